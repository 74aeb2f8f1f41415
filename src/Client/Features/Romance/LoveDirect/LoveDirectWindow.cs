/*
 * Runs one chat from its list of steps. PrepareForShow empties the window, looks up the chat and
 * its steps, fills names, portraits and counters, and starts StartSteps for as long as the window
 * shows. That loop takes the steps one after another: InitStep adds a name where needed, lets
 * ShowStep append the fitting view, and waits for its task before the next step begins. The
 * player's record decides which steps appear at once and which are new. Answers and unlocked
 * pictures go through the player's commands.
 */
namespace Velmorin.Client.Features;

/// <summary>A chat by gull post. What was read before is there at once; the rest comes message by message, and waits for the player's answers.</summary>
public sealed partial class LoveDirectWindow(GameUi ui, GalleryModule gallery, SoundManager sound) : UIWindowBase<LoveDirectWindow.ShowData>
{
    public sealed record ShowData(string DirectId) : IShows<LoveDirectWindow>;

    const string PlayerPortrait = "i_character_heroine_preview_big";

    /// <summary>Whoever has scrolled further up than this share is reading, and is left there.</summary>
    const float AutoScrollEpsilon = 0.2f;
    const double ScrollSeconds = 0.3;

    LoveDirectStepData? lastStepData;
    /// <summary>
    /// Game time until which a scroll to the bottom counts as still running.
    /// </summary>
    double scrollsUntil;

    /// <summary>
    /// Looked up at each use, so that what a command has changed is seen by the next step. Null
    /// while the player has no record of this chat.
    /// </summary>
    LoveDirectDialogueServerData? Record => ui.Player.Profile.LoveDirect.Find(Data.DirectId);

    protected override void PrepareForShow()
    {
        // Comes before the checks, so that a chat that can't be found leaves an empty window and
        // not the messages of the last one.
        Clear();
        if (!ui.Player.Table<LoveDirectDataProvider>().Directs.TryGetValue(Data.DirectId, out var direct))
        {
            LogUtil.LogError(this, $"Couldn't find LoveDirect data for id \"{Data.DirectId}\"");
            return;
        }
        var steps = ui.Player.Table<LoveDirectStepsDataProvider>().StepsOf(Data.DirectId);
        if (steps.Count == 0)
        {
            LogUtil.LogError(this, $"Couldn't find LoveDirect steps for id \"{Data.DirectId}\"");
            return;
        }

        var fellow = new FellowCharacter(ui.Player, direct.CharacterId);
        (characterPortrait.Address, playerPortrait.Address) = (fellow.WornAssets.PreviewBig, PlayerPortrait);
        characterNameLabel.Text = Localization.GetTranslation(fellow.TextKey(FellowLocalization.Name));
        // Must be set before the steps start: author labels and the name within messages are read
        // from this label.
        playerNameLabel.Text = ui.Player.Profile.Profile.PlayerName ?? "";
        playerPlate.Active = playerNameLabel.Text.Length > 0;

        // Each resource gets one counter, in the order in which the steps first ask for it; those
        // beyond the second get none.
        var resources = steps.Select(step => step.PriceResource).Where(id => !string.IsNullOrWhiteSpace(id)).Distinct();
        resourceCounters.Show(resources.Take(MostCounters), () => new ResourceCounter(ui), (counter, id) => counter.Resource = id!);
        sound.PlayMusicWhile(Showing, "bgm_tender");
        Showing.Start(token => StartSteps(steps, token));
    }

    protected override void OnShowStart()
    {
        characterSide.Arrive(new(-120, 0));
        playerSide.Arrive(new(120, 0));
    }

    protected override void OnHide() => Clear();

    void Clear()
    {
        lastStepData = null;
        characterPortrait.Address = playerPortrait.Address = characterNameLabel.Text = playerNameLabel.Text = "";
        foreach (var counter in resourceCounters) counter.Active = false;
        // Copied first, because destroying an element changes the list of children.
        foreach (var element in chatContainer.Children.ToList()) element.DestroyNow();
    }

    async Task StartSteps(IReadOnlyList<LoveDirectStepData> steps, CancellationToken token)
    {
        foreach (var step in steps)
        {
            token.ThrowIfCancellationRequested();
            // With a current step of 3, steps 1 to 3 appear at once and 4 is new. This relies on
            // ids that rise along the list.
            var isNew = (Record?.CurrentStep ?? 0) < step.StepId;
            // Stored before the step is shown, so a chat closed in the middle of a message has it
            // at once next time. If the command is refused, the chat stops here.
            if (isNew && !ui.Player.Execute(new LoveDirectSetCurrentStepCommand { DirectId = Data.DirectId, StepId = step.StepId })) return;
            await InitStep(step, instant: !isNew, token);
            // Only after InitStep, which compares the step with the one before it to decide on a
            // name.
            lastStepData = step;
        }
    }

    async Task InitStep(LoveDirectStepData step, bool instant, CancellationToken token)
    {
        // Asked before anything is appended, since a new message lengthens the chat and would make
        // the player seem to have scrolled up.
        var follows = instant || IsChatScrolledToBottom();
        TryAddMessageAuthorLabel(step);
        // Not awaited yet: the view is already in the chat when the call returns, and the task may
        // last until the player has answered.
        var shown = ShowStep(step, instant, token);
        // Right away, so that answers and prices are in sight while they are waited for.
        if (follows) ScrollChatToBottom(instant);
        await shown;
        // Once more, because the view may have grown while it was waited for.
        if (follows) ScrollChatToBottom(instant);
    }

    Task ShowStep(LoveDirectStepData step, bool instant, CancellationToken token)
    {
        var completion = Record?.CompletionOf(step.StepId);
        switch (step.StepType)
        {
            case LoveDirectStepType.npc:
                return Append(new LoveDirectNpcMessageView()).Init(WordsOf(step.Content), instant, token);
            case LoveDirectStepType.player:
                // The content lists translation keys: "a; b;" gives two options, without blanks or
                // an empty last one.
                var options = step.Content.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(WordsOf).ToList();
                // No stored answer, or one that isn't a number, counts as 0.
                var stored = int.TryParse(completion, CultureInfo.InvariantCulture, out var number) ? number : 0;
                return Append(new LoveDirectPlayerMessageView(ui)).Init(options, stored, instant, step.Price, choice => OnPlayerChoiceSelected(step, choice), token);
            case LoveDirectStepType.gallery:
                // Null when the gallery doesn't know the picture; the message is appended all the
                // same.
                var photo = ui.Player.Table<GalleryDataProvider>().Gallery.GetValueOrDefault(step.Content)?.Preview;
                return Append(new LoveDirectGalleryMessageView(ui)).Init(photo, !string.IsNullOrEmpty(completion), instant, step.Price, () => TryOpenGallery(step), token);
            default:
                // Logged and passed over, so that the steps after it still appear.
                LogUtil.LogError(this, $"stepType {step.StepType} not implemented", memberName: nameof(InitStep));
                return Task.CompletedTask;
        }
    }

    /// <summary>A name stands wherever the other one begins to write. Pictures are the character's.</summary>
    void TryAddMessageAuthorLabel(LoveDirectStepData step)
    {
        var isPlayer = step.StepType == LoveDirectStepType.player;
        // The first step always gets a name. A picture after a character's message gets none, as
        // both count as the character's.
        if (lastStepData is not null && (lastStepData.StepType == LoveDirectStepType.player) == isPlayer) return;
        Append(new LoveDirectMessageAuthorLabel(isPlayer ? playerNameLabel.Text : characterNameLabel.Text, isPlayer, indented: lastStepData is not null));
    }

    T Append<T>(T element) where T : Node
    {
        chatContainer.Add(element);
        return element;
    }

    /// <summary>
    /// Tags are taken out of the name here, since it becomes part of a text in which they could
    /// take effect.
    /// </summary>
    string WordsOf(string key) => Localization.GetTranslation(key).Replace("%player_name%", playerNameLabel.Text.WithoutTags());

    /// <summary>
    /// True while a scroll is still on its way, when there is next to nothing to scroll, or near
    /// the bottom, which is position 0. Without the first case, a message that comes during a slide
    /// could find the chat too far up and stop following.
    /// </summary>
    bool IsChatScrolledToBottom() =>
        Game.Clocks.Game <= scrollsUntil || chatScrollRect.Range.Y <= 0.5f || chatScrollRect.VerticalPosition <= AutoScrollEpsilon;

    void ScrollChatToBottom(bool instant)
    {
        scrollsUntil = Game.Clocks.Game + ScrollSeconds;
        if (instant)
        {
            chatScrollRect.VerticalPosition = 0;
            return;
        }
        // The range has to include the message just added, or the scroll would end above it.
        LayoutNow();
        chatScrollRect.ScrollTo(chatScrollRect.Range, ScrollSeconds);
    }
}
