/*
 * Moves, scales, fades and highlights one character. All timed changes go through Change, which
 * keeps one tween per Aspect, so a new move replaces the old move but leaves a running fade alone.
 * ApplyTransition works on the node itself and on flipContainer, TrySetHighlightState on
 * selectionContainer and the tint, so a highlight can play during a walk without either disturbing
 * the other. ResetMotion stops what runs and puts the defaults back.
 */
namespace Velmorin.Client.Features;

partial class DSECharacter
{
    /// <summary>What can be on its way. A new change of one stops the one before.</summary>
    enum Aspect { Position, Scale, Fade, HighlightScale, HighlightColor, HighlightHeight, SelectionLight }

    /// <summary>
    /// Indexed by the number of the Aspect, so the enum's values must run from 0 without gaps. A
    /// tween stays in its slot after it has ended, until the next change of that aspect.
    /// </summary>
    readonly Tween?[] tweens = new Tween?[Enum.GetValues<Aspect>().Length];
    CharacterSelectionRestrictionSettings restrictions = new();
    /// <summary>
    /// The size without the flip. SetSize adds the mirrored sign, so a scale tween can start from
    /// here whichever way the character faces.
    /// </summary>
    Vector2 size = Vector2.One;
    bool isFlipped;

    /// <summary>The light that the character stands in.</summary>
    public SKColor Color
    {
        get => Figure.Tint;
        private set => Figure.Tint = image.Target.Tint = value;
    }

    /// <summary>Moves, scales and fades at the same time; ends with the last of them.</summary>
    public Task ApplyTransition(CharacterTransitionData data, SkipEffectData skip)
    {
        List<Task> changes = [];
        if (data.PosTarget is { } place)
        {
            if (data.PosAnchor is { } anchor) AnchorMin = AnchorMax = anchor;
            if (data.PosStart is { } start) Position = start;
            changes.Add(Change(Aspect.Position, this.MoveTo(place, Seconds(data.PosTime), EaseOf(data.PosEase))));
            // The facing is only looked at together with a move, and null keeps the present one.
            // SetSize then shows it at once, even if no scale change follows.
            isFlipped = data.Flip ?? isFlipped;
            SetSize(size);
        }
        if (data.ScaleTarget is { } scale)
        {
            changes.Add(Change(Aspect.Scale, Tween.Between(data.ScaleStart ?? size, scale, SetSize, Seconds(data.ScaleTime), EaseOf(data.ScaleEase))));
        }
        if (data.FadeTarget is { } alpha)
        {
            Alpha = data.FadeStart ?? Alpha;
            changes.Add(Change(Aspect.Fade, this.FadeTo(alpha, Seconds(data.FadeTime), EaseOf(data.FadeEase))));
        }
        return Task.WhenAll(changes);

        float Seconds(float? time) => skip.Seconds(time ?? 0);

        static Ease EaseOf(SceneEase? ease) => (Ease?)ease ?? Ease.Linear;
    }

    /// <param name="column">A share of the stage's width.</param>
    public void GlideToColumn(float column, float seconds) => Change(Aspect.Position, Tween.Between(AnchorMin.X, column, x =>
    {
        // The anchor travels while Position is held at zero, so an offset left by an earlier move
        // is dropped at the first step.
        AnchorMin = AnchorMax = AnchorMin with { X = x };
        Position = Vector2.Zero;
    }, seconds, Ease.InOutSine));

    /// <summary>Without settings nothing is restricted.</summary>
    public void SetCanBeDeselected(CharacterSelectionRestrictionSettings? settings) => restrictions = settings ?? new();

    /// <summary>Takes on a look, as far as the character's restrictions allow.</summary>
    public Task TrySetHighlightState(CharacterSelectionState state, DSECharacterDirectorSettings settings, bool instant)
    {
        // Overrides the caller: somebody who can't be deselected gets the active look even when
        // the inactive or hidden one was asked for.
        if (restrictions.CanBeDeselected == false) state = settings.ActiveCharacterState;
        // With the zoom restricted, height and colour still go to the values of the wanted state,
        // but at the active state's pace.
        var pace = restrictions.RestrictSelectZoom == true ? settings.ActiveCharacterState : state;
        var (seconds, ease) = (instant ? 0 : pace.ScaleDuration, pace.ScaleEase);
        // A restricted aspect passes null, which still stops its running tween and leaves the look
        // where it had got to.
        return Task.WhenAll(
            Change(Aspect.HighlightScale, restrictions.RestrictSelectZoom == true ? null : selectionContainer.ScaleTo(state.ScaleValue, seconds, ease)),
            Change(Aspect.HighlightHeight, restrictions.RestrictSelectPos == true ? null : selectionContainer.MoveYTo(state.PosY, seconds, ease)),
            Change(Aspect.HighlightColor, restrictions.RestrictSelectFade == true ? null : Tween.To(() => Color, c => Color = c, state.Color, seconds, ease)));
    }

    /// <summary>The rays behind somebody who is about to be picked.</summary>
    public void ToggleChoiceSelection(bool on, float seconds)
    {
        // Active goes on before the fade in, or nothing would be seen of it, and goes off only
        // once the fade out is complete.
        selectionLight.Active |= on;
        Change(Aspect.SelectionLight, selectionLight.FadeTo(on ? 1 : 0, seconds).OnComplete(() => selectionLight.Active = on));
    }

    public void ForceFinishTween()
    {
        foreach (var tween in tweens) tween?.Complete();
    }

    /// <summary>
    /// Null empties the slot and gives a finished task. The new tween is stored before the old one
    /// is stopped, so code that answers to that stop already finds the new one.
    /// </summary>
    Task Change(Aspect aspect, Tween? tween)
    {
        var before = tweens[(int)aspect];
        tweens[(int)aspect] = tween;
        if (tween is not null) this.Play(tween);
        before?.Stop();
        return tween?.Ended() ?? Task.CompletedTask;
    }

    void SetSize(Vector2 value)
    {
        size = value;
        // A size of (1.2, 1.2) becomes (-1.2, 1.2) when flipped.
        flipContainer.Scale = isFlipped ? value with { X = -value.X } : value;
    }

    void ResetMotion()
    {
        // Stopped first, since a running tween would write over the defaults set below.
        foreach (var tween in tweens) tween?.Stop();
        SetCanBeDeselected(null);
        ToggleChoiceSelection(false, 0);
        (selectionContainer.Scale, selectionContainer.Position, Color) = (Vector2.One, Vector2.Zero, SKColors.White);
        this.AtBottom(0);
        (Alpha, isFlipped) = (1, false);
        // Comes after isFlipped is cleared, or the mirrored sign would stay in the scale.
        SetSize(Vector2.One);
    }
}
