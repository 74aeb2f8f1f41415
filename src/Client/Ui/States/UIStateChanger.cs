namespace Velmorin.Client.Ui;

/// <summary>One row of a widget's own transitions: "*" or nothing matches any state.</summary>
public sealed record StatesTransition(string? FromState, string? ToState, float Time = 0.175f, Ease Ease = Ease.Default)
{
    internal bool Joins(string? from, string to) => Matches(FromState, from) && Matches(ToState, to);

    static bool Matches(string? pattern, string? state) => string.IsNullOrEmpty(pattern) || pattern == "*" || pattern == state;

    public override string ToString() => FormattableString.Invariant($"{FromState} -> {ToState} ({Time:0.#####}, Ease: {Ease})");
}

/// <summary>
/// Changes the look of a widget by the name of a state. What a node does in a state stands at the node itself:
/// <c>new Picture("i_lock").When("locked", show: true)</c>.
/// </summary>
/// <remarks>
/// <c>new UIStateChanger(this)</c> brings everything below the widget's root there. A widget that needs several changers
/// makes the others without a root and names them: <c>.When("Info", show: true, of: pages)</c>.
/// </remarks>
public class UIStateChanger
{
    public const string OnState = "on";
    public const string OffState = "off";

    public static string StateFor(bool on) => on ? OnState : OffState;

    readonly Node? root;
    readonly List<UIStateElementBase> elements = [];
    Tween? transition;

    /// <summary>For the elements that name this changer.</summary>
    public UIStateChanger()
    {
    }

    /// <summary>For all elements below a widget's root that name no other changer.</summary>
    public UIStateChanger(Node root)
    {
        this.root = root;
        var marks = root.Extra<StateElements>();
        if (marks.HasOwnChanger) throw new InvalidOperationException($"{root} has a changer already: make the second one without a root and name it in the layout.");
        marks.HasOwnChanger = true;
    }

    /// <summary>What was given to this changer by name, in the order of the layout.</summary>
    public IList<UIStateElementBase> Elements => elements;

    public float DefaultTransitionTime { get; init; } = 0.175f;

    public IReadOnlyList<StatesTransition> CustomTransitions { get; init; } = [];

    /// <summary>The state asked for last; null before the first.</summary>
    public string? CurrentState { get; private set; }

    /// <summary>Sets off for a state; nobody waits. Errors go where all errors go.</summary>
    public async void Go(string state, bool instant = false)
    {
        try
        {
            await SetState(state, instant ? 0 : null);
        }
        catch (OperationCanceledException)
        {
            // The widget was destroyed on the way.
        }
    }

    /// <summary>Ends when the widget has reached the state.</summary>
    /// <param name="overrideTime">Seconds; 0 changes everything before the call returns.</param>
    /// <param name="cancelPrevious">Stops a running transition where it is, instead of letting it jump to its end.</param>
    /// <param name="token">Ends the waiting, not the transition.</param>
    public async Task SetState(string state, float? overrideTime = null, Ease ease = Ease.Default, bool cancelPrevious = false,
        CancellationToken? token = null, Action? onComplete = null)
    {
        if (Change(state, overrideTime, ease, cancelPrevious, onComplete) is { } owner) await transition!.Ended(token ?? owner.Life);
    }

    /// <summary>Gives the node that the transition lives with, or null when everything is done.</summary>
    Node? Change(string state, float? overrideTime, Ease ease, bool cancelPrevious, Action? onComplete)
    {
        var previous = transition;
        if (cancelPrevious) previous?.Stop();
        else previous?.Complete();
        // Whoever waited for its end may have set off for the next state. That is out of date already.
        if (transition != previous) transition?.Stop();
        var custom = CustomTransitions.FirstOrDefault(t => t.Joins(CurrentState, state));
        var time = overrideTime ?? custom?.Time ?? DefaultTransitionTime;
        if (custom is not null) ease = custom.Ease;
        CurrentState = state;

        List<UIStateElementBase> all = [.. elements];
        if (root is not null) StateElements.Collect(root, all);
        // Nobody sees a widget that is in no scene yet.
        if (Nearly.Equal(time, 0) || (root ?? all.FirstOrDefault()?.Target) is not { IsInScene: true } owner)
        {
            foreach (var element in all) element.SetStateInstant(state);
            onComplete?.Invoke();
            return null;
        }
        var sequence = new TweenSequence();
        sequence.Insert(0, new TweenSequence().Pause(time));
        foreach (var element in all) sequence.Insert(0, element.SetState(state, time, ease));
        if (onComplete is not null) sequence.Call(onComplete);
        transition = owner.Play(sequence);
        return owner;
    }
}
