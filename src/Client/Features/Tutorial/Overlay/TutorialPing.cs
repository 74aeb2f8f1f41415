using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Features;

/// <summary>The tutorials' pointer.</summary>
public sealed class TutorialPing : TutorialMarker
{
    [Unnamed] readonly PointerView pointer = new();

    public TutorialPing() => Add(new Node { pointer }.When(UIStateChanger.OnState, show: true, alpha: 1, of: StateChanger));

    protected override UIStateChanger StateChanger { get; } = new();

    /// <summary>Waits for its target if that isn't there yet. With neither circles nor arrow it goes.</summary>
    public async Task Init(bool circlesOn, bool arrowOn, TutorialPosition? tutorialPosition = null, bool animated = true)
    {
        var (token, isOn) = (ResetCancellationToken(), circlesOn || arrowOn);
        if (isOn)
        {
            if (tutorialPosition is { HasTarget: true } && tutorialPosition.FindTarget(Game) is null)
                LogUtil.LogLine(LogLevel.Warning, $"TutorialPosition {tutorialPosition.Path} not found!");
            if (!await TakePlace(tutorialPosition, token)) return;
            (pointer.HasCircles, pointer.HasArrow, pointer.Thing) = (circlesOn, arrowOn, Target);
        }
        await Toggle(isOn, token, animated);
    }
}
