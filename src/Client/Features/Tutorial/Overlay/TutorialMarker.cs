namespace Velmorin.Client.Features;

/// <summary>What pointer and bubble share: they wait for their place, stay on it, and do one thing at a time. They take no taps.</summary>
public abstract class TutorialMarker : Stack, ILateUpdates
{
    Lifetime operation = Lifetime.Over;
    TutorialTarget? target;
    CancellationToken? waitForTarget;

    protected TutorialMarker() => BlocksPointer = false;

    /// <summary>The tutorial that asked for it last, and whose end takes it away.</summary>
    public string? ShownBy { get; set; }

    public bool IsOn => StateChanger.CurrentState == UIStateChanger.OnState;

    /// <summary>Another window lies over what it stands at.</summary>
    public bool IsCovered => IsOn && target is { IsCovered: true };

    /// <summary>What it is to stand at is on a screen that the player is not on.</summary>
    public bool WaitsForTarget => waitForTarget is { IsCancellationRequested: false };

    /// <summary>What it stands at; null for a place on the screen.</summary>
    public Node? Target => target?.Node;

    protected abstract UIStateChanger StateChanger { get; }

    /// <summary>Ends whatever it still waits for.</summary>
    public CancellationToken ResetCancellationToken()
    {
        operation.End();
        return operation = Life.Nested();
    }

    public void Close(bool animated = true)
    {
        ShownBy = null;
        var token = ResetCancellationToken();
        Life.Start(() => Toggle(false, token, animated));
    }

    /// <summary>Tutorials run side by side: one that another has taken over meanwhile stays.</summary>
    public void CloseIfShownBy(string? tutorialId)
    {
        if (ShownBy == tutorialId) Close();
    }

    /// <summary>A token that is cancelled ends it without an error.</summary>
    public virtual async Task Toggle(bool isOn, CancellationToken token, bool animated = true, Action? onComplete = null)
    {
        await Quietly(StateChanger.SetState(UIStateChanger.StateFor(isOn), animated ? null : 0, Ease.InOutCubic, cancelPrevious: true, token, onComplete));
    }

    /// <summary>One that is closed while it stands aside doesn't come back for that.</summary>
    internal virtual void GiveWay(bool isInTheWay) => this.StepAside(IsOn ? isInTheWay : Alpha < 1);

    /// <summary>Goes there, once there is something at the path. False when the token came first.</summary>
    protected async Task<bool> TakePlace(TutorialPosition? position, CancellationToken token)
    {
        if (position is null) return true;
        var next = new TutorialTarget(position, Game);
        if (position.HasTarget && !next.HasAppeared)
        {
            // Meanwhile it must not stand at the place before.
            if (IsOn) Life.Start(() => Toggle(false, token));
            waitForTarget = token;
            await Quietly(Game.Frame.Until(() => next.HasAppeared, token));
        }
        if (token.IsCancellationRequested) return false;
        (target, waitForTarget) = (next, null);
        position.Apply(this);
        return true;
    }

    protected static async Task Quietly(Task wait)
    {
        try
        {
            await wait;
        }
        catch (OperationCanceledException)
        {
            // The next operation has taken over.
        }
    }

    void ILateUpdates.LateUpdate()
    {
        if (IsOn && target?.Node is { } node) target.Position.Follow(this, node);
    }
}
