/*
 * Lets the player pick one of the characters on stage. VisualChoiceTask lines them up and waits on
 * pendingChoice; hovering changes a character's look, and a click opens confirmView. A refusal
 * brings back the normal looks, while a yes starts CompleteVisualChoice, which takes the option,
 * plays the exits and movement and only then ends the wait. CurrentChoiceCharacters holds the
 * candidates meanwhile, and choiceLocked keeps the pointer from changing anything once one is
 * clicked.
 */
namespace Velmorin.Client.Features;

partial class DSECharacterDirector
{
    const float LookSeconds = 0.15f, HideSeconds = 0.3f, HiddenDepth = 75;

    static readonly ShapeStyle promptPill = new(Form.Pill, Colors.Head)
    {
        Outline = new(Colors.White, 4),
        Edge = new(Colors.DeepSea, 8),
        Shadow = new(Colors.Shade(0.42f), 30, 14),
    };

    readonly UIStateChanger promptState = new();
    readonly Label prompt = new(Texts.Waiting) { Fit = TextFit.Shrink };
    readonly DSEVisualChoiceLabel[] captions = [.. Enumerable.Range(0, DSEChoiceData.MostChoices).Select(_ => new DSEVisualChoiceLabel())];
    readonly DSEVisualChoiceConfirmView confirmView = new();

    /// <summary>From a pick until it is taken back: the others don't answer the pointer.</summary>
    bool choiceLocked;

    /// <summary>Those who can be picked now, by the ids of their options.</summary>
    public Dictionary<string, DSECharacter> CurrentChoiceCharacters { get; } = [];

    Node VisualChoiceLayout() => new Node
    {
        new Row(20) { new Picture("hand-tap-fill") { Tint = Colors.LightGold }.Sized(56, 56), prompt }.Padded(new(38, 0, 56, 0)).On(promptPill)
            .AtBottom(80, height: 120).When(UIStateChanger.OnState, show: true, alpha: 1, of: promptState),
        new Node { captions }.FillBottom(0, 180),
        confirmView,
    }.Fill();

    /// <summary>Stands the options side by side and ends when one has been picked and has played its part. Also a replay waits for that.</summary>
    public async Task VisualChoiceTask(DSEVisualChoicesData data, SkipEffectData skip, Action<string>? onChoose = null)
    {
        CancelChoice();
        // Without options there would be nobody to click, and the wait below would not be ended by
        // a pick.
        if (data.Choices.Count == 0)
        {
            LogUtil.LogError(this,
                $"DialogueId {Controller.CurrentDialogueId}, Step {Controller.CurrentStepIndex} VisualChoice: No valid choices found, skipping.");
            return;
        }

        // Set before anybody gets pointer actions, because the hover and click handlers do nothing
        // while pendingChoice is null.
        var taken = pendingChoice = new Signal();
        prompt.Text = Controller.GetLocalization(data.LocalizationKey);
        foreach (var (i, option) in data.Choices.Index())
        {
            // The middle of equal shares of the width: four options stand at 0.125, 0.375, 0.625
            // and 0.875.
            var column = (i + 0.5f) / data.Choices.Count;
            var character = LineUp(data, option, column, skip);
            // There are only MostChoices captions. An option beyond them gets null and can still
            // be picked, just without a caption.
            var caption = captions.ElementAtOrDefault(i);
            caption?.Init(Controller.GetLocalization(option.ChoiceLocalizationKey), column, Size.X / data.Choices.Count);
            character.SetOnHover(() => OnHoverVisualChoice(data, character, caption, true), () => OnHoverVisualChoice(data, character, caption, false));
            character.SetOnClick(() => OnClickVisualChoice(data, option, onChoose));
        }
        ToggleVisualChoiceLabel(true);
        await taken.Wait(SceneEndCt);
    }

    /// <summary>Somebody new rises into the column; who is on stage already walks there.</summary>
    DSECharacter LineUp(DSEVisualChoicesData data, DSEVisualChoiceData option, float column, SkipEffectData skip)
    {
        // Whatever the option's own transition says about fading, the character ends fully opaque.
        var transition = new CharacterTransitionData(option.Transition ?? new()) { FadeTarget = 1, FadeTime = HideSeconds };
        if (!CurrentCharacters.TryGetValue(option.Id, out var character))
        {
            // A newcomer starts opaque but in the Hidden look, lowered and with a clear tint. The
            // change to Normal further down is what makes it rise and appear.
            character = Enter(option.Id, CharacterLayer.Default);
            _ = SetVisualChoiceState(data, character, DSEVisualChoiceViewState.Hidden, instant: true);
            (transition.PosStart, transition.FadeStart) = (Vector2.Zero, 1);
        }
        // The column is given by the anchor, and the offset from it goes to zero. Without
        // MoveOnStart the place is left to the option's own transition.
        if (option.MoveOnStart) (transition.PosTarget, transition.PosTime, transition.PosAnchor) = (Vector2.Zero, HideSeconds, new(column, 0));

        // Add throws on a key that is already there, so the ids within one choice must differ and
        // the last choice must have been cleared.
        CurrentChoiceCharacters.Add(option.Id, character);
        character.DataId = option.Id;
        // Not awaited, so the choice can be open before the visual has loaded.
        Life.Start(() => UpdateCharacter(new DSECharacterDirectorData
        {
            Name = option.Id,
            VisualName = option.VisualName,
            Expression = option.Expression,
            VisualType = option.VisualType,
            Transition = transition,
            OffsetScaleSettings = option.OffsetScaleSettings,
            ImageSettings = option.ImageSettings,
        }, skip));
        _ = SetVisualChoiceState(data, character, DSEVisualChoiceViewState.Normal, instant: skip.NeedFastForward);
        return character;
    }

    void OnHoverVisualChoice(DSEVisualChoicesData data, DSECharacter character, DSEVisualChoiceLabel? caption, bool over)
    {
        if (choiceLocked || pendingChoice is null) return;
        // While the interface isn't interactive, entering counts as leaving: the caption fades out
        // and the look goes back to Normal.
        over &= Controller.UIInteractive;
        if (over) ToggleVisualChoiceLabel(false);
        if (over) Sound(Sounds.Tab);
        caption?.Fade(over ? 1 : 0, LookSeconds);
        // Somebody who is leaving or has been picked must not be brought back to another look by
        // the pointer.
        if (character.ChoiceState is DSEVisualChoiceViewState.Hidden or DSEVisualChoiceViewState.Selected) return;
        _ = SetVisualChoiceState(data, character, over ? DSEVisualChoiceViewState.Highlighted : DSEVisualChoiceViewState.Normal);
    }

    public void OnClickVisualChoice(DSEVisualChoicesData data, DSEVisualChoiceData option, Action<string>? onChoose)
    {
        // While the words are hidden, the question that follows would be hidden with them.
        if (choiceLocked || pendingChoice is null || !Controller.UIInteractive) return;
        choiceLocked = true;
        ToggleVisualChoiceLabel(false);
        // The first action refuses and the second accepts; both end in Answer.
        confirmView.Init(Controller.GetLocalization(option.ConfirmLocalizationKey), () => Answer(null), () => Answer(option.Id));
        confirmView.Toggle(true);
        Sound(Sounds.Open);

        void Answer(string? chosen)
        {
            confirmView.Toggle(false);
            // A refusal frees the pointer again, an accepted pick keeps it locked.
            choiceLocked = chosen is not null;
            // After a refusal chosen is null, which matches no id, so everybody returns to Normal.
            foreach (var (id, character) in CurrentChoiceCharacters)
                _ = SetVisualChoiceState(data, character, id == chosen ? DSEVisualChoiceViewState.Selected : DSEVisualChoiceViewState.Normal);
            foreach (var caption in captions) caption.Fade(0, LookSeconds);
            if (choiceLocked) Life.Start(() => CompleteVisualChoice(data, option, onChoose));
        }
    }

    /// <summary>The others leave, the chosen one glides to the middle and may leave too.</summary>
    async Task CompleteVisualChoice(DSEVisualChoicesData data, DSEVisualChoiceData option, Action<string>? onChoose)
    {
        var (token, chosen) = (SceneEndCt, CurrentChoiceCharacters[option.Id]);
        // Done before anything moves, so that nobody reacts to the pointer during the exits.
        foreach (var character in CurrentChoiceCharacters.Values) character.ResetButtonFunctions();
        onChoose?.Invoke(option.Id);
        Take(option);
        // These exits run beside the chosen one's movement and aren't waited for. Options without
        // ExitIfNotSelected stay on stage.
        foreach (var other in data.Choices.Where(other => other != option && other.ExitIfNotSelected))
            Life.Start(() => Leave(data, other.Id, token));

        if (option.MoveToCenterIfSelected)
        {
            // The glide gives no task to await, so a wait of the same length stands in for its
            // end.
            chosen.GlideToColumn(0.5f, data.SelectionMovementSeconds);
            await Wait(data.SelectionMovementSeconds, token);
        }
        if (option.ExitIfSelected)
        {
            await Wait(data.SelectionDelaySeconds, token);
            await Leave(data, option.Id, token);
        }
        else
        {
            // Only the rays go out; a chosen one who stays keeps the Selected tint.
            chosen.ToggleChoiceSelection(false, LookSeconds);
        }
        // Once the scene has ended, the dictionary and pendingChoice may already serve another
        // choice, so they are left alone.
        if (token.IsCancellationRequested) return;
        CurrentChoiceCharacters.Clear();
        EndChoice();
    }

    /// <summary>The key is free at once: the next step may bring somebody under it.</summary>
    async Task Leave(DSEVisualChoicesData data, string id, CancellationToken token)
    {
        // Already out of CurrentCharacters while it fades, it gets no more highlights or lip
        // movement from the bubble. It goes back to the pool only after the Hidden look is
        // reached.
        if (!CurrentCharacters.Remove(id, out var character)) return;
        await SetVisualChoiceState(data, character, DSEVisualChoiceViewState.Hidden);
        if (!token.IsCancellationRequested) Pool.Release(character);
    }

    /// <summary>
    /// The task covers the highlight but not the fade of the rays. The character's restrictions
    /// still apply, so the look reached can differ from the state stored in ChoiceState.
    /// </summary>
    public Task SetVisualChoiceState(DSEVisualChoicesData data, DSECharacter character, DSEVisualChoiceViewState state, bool instant = false)
    {
        var standsOut = state is DSEVisualChoiceViewState.Highlighted or DSEVisualChoiceViewState.Selected;
        character.ChoiceState = state;
        // Brought forward so that its neighbours don't cover it.
        if (standsOut) character.MoveToFront();
        character.ToggleChoiceSelection(standsOut, instant ? 0 : LookSeconds);
        return character.TrySetHighlightState(GetSelectionState(data, state), Settings, instant);
    }

    public static CharacterSelectionState GetSelectionState(DSEVisualChoicesData data, DSEVisualChoiceViewState state)
    {
        var fade = state switch
        {
            DSEVisualChoiceViewState.Highlighted => data.HighlightedFade,
            DSEVisualChoiceViewState.Selected => data.SelectedFade,
            _ => data.NormalFade,
        };
        // The fade says how much light is taken away: 0 leaves white, which changes no colour, 0.4
        // gives 0.6 per channel, a grey of 153, and 1 gives black.
        var grey = (SKColor)new SKColorF(1 - fade, 1 - fade, 1 - fade).Clamp();
        // Hidden takes the grey of NormalFade with no opacity and sinks by HiddenDepth, at the
        // slower HideSeconds.
        return state == DSEVisualChoiceViewState.Hidden
            ? new(1, HideSeconds, Ease.Default, grey.WithAlpha(0), -HiddenDepth)
            : new(1, LookSeconds, Ease.Default, grey);
    }

    void ToggleVisualChoiceLabel(bool on, bool instant = false) => promptState.Go(UIStateChanger.StateFor(on), instant);

    void ResetVisualChoice()
    {
        confirmView.Toggle(false, instant: true);
        ToggleVisualChoiceLabel(false, instant: true);
        // The handlers are removed before the dictionary is cleared, since it is the list of who
        // has them. The characters themselves stay on stage here.
        foreach (var character in CurrentChoiceCharacters.Values) character.ResetButtonFunctions();
        CurrentChoiceCharacters.Clear();
        foreach (var caption in captions) caption.Fade(0, 0);
    }
}

public enum DSEVisualChoiceViewState { Normal, Hidden, Highlighted, Selected }
