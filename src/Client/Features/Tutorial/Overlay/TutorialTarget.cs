namespace Velmorin.Client.Features;

/// <summary>What a part of the overlay lies on. It may come late, move, be covered by a window, and be made anew.</summary>
sealed class TutorialTarget(TutorialPosition position, Game game)
{
    Node? found;

    public TutorialPosition Position => position;

    /// <summary>Null for a place on the screen, and while nothing is there. The path is only walked as long as that lasts.</summary>
    public Node? Node
    {
        get
        {
            if (found is not { ActiveInTree: true }) found = position.FindTarget(game) ?? found;
            return found is { ActiveInTree: true } ? found : null;
        }
    }

    /// <summary>There is something, and its window doesn't still wait for the one before to go.</summary>
    public bool HasAppeared => Node is { } node && node.FindAbove<UIWindowBase>()?.StateChanger is null or { CurrentState: UIStateChanger.OnState };

    /// <summary>It has been there, and the player can't see it now.</summary>
    public bool IsCovered => found is not null && !found.IsInSight();
}

static class SteppingAside
{
    /// <summary>Call it in each frame: fades a part of the overlay out for as long as what it is about is covered.</summary>
    public static void StepAside(this Node part, bool isAside)
    {
        var step = (float)part.Game.Clocks.RealStep / Motion.Change.Seconds;
        part.Alpha = Math.Clamp(part.Alpha + (isAside ? -step : step), 0, 1);
    }
}
