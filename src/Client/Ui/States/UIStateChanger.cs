using Velmorin.Engine.Scene;
using Velmorin.Engine.Tweens;

namespace Velmorin.Client.Ui.States;

/// <summary>One row of a widget's own transitions: "*" or nothing matches any state.</summary>
public sealed record StatesTransition(string? FromState, string? ToState, float Time = 0.175f, Ease Ease = Ease.Default)
{
    internal bool Joins(string? from, string to) => Matches(FromState, from) && Matches(ToState, to);

    static bool Matches(string? pattern, string? state) => string.IsNullOrEmpty(pattern) || pattern == "*" || pattern == state;

    public override string ToString() => FormattableString.Invariant($"{FromState} -> {ToState} ({Time:0.#####}, Ease: {Ease})");
}

/// <summary>
/// Changes the look of a widget by the name of a state. What each node does in a state stands at the node itself
/// (<c>new Picture("i_lock").When("locked", show: true)</c>); the changer of the widget's root brings all of them there together.
/// </summary>
public sealed class UIStateChanger(Node root)
{
    public const string OnState = "on";
    public const string OffState = "off";

    Tween? transition;

    public float DefaultTransitionTime { get; init; } = 0.175f;

    public IReadOnlyList<StatesTransition> CustomTransitions { get; init; } = [];

    /// <summary>The state asked for last; null before the first.</summary>
    public string? CurrentState { get; private set; }

    /// <summary>Ends when the widget has reached the state.</summary>
    /// <param name="overrideTime">Seconds; 0 changes everything before the call returns.</param>
    /// <param name="cancelPrevious">Stops a running transition where it is, instead of letting it jump to its end.</param>
    public Task SetState(string state, float? overrideTime = null, Ease ease = Ease.Default, bool cancelPrevious = false,
        CancellationToken? token = null, Action? onComplete = null)
    {
        if (cancelPrevious) transition?.Stop();
        else transition?.Complete();
        var custom = CustomTransitions.FirstOrDefault(t => t.Joins(CurrentState, state));
        var time = overrideTime ?? custom?.Time ?? DefaultTransitionTime;
        if (custom is not null) ease = custom.Ease;
        CurrentState = state;
        if (Math.Abs(time) < 1e-6f)
        {
            foreach (var element in StateElements.Of(root)) element.SetStateInstant(state);
            onComplete?.Invoke();
            return Task.CompletedTask;
        }
        var sequence = new TweenSequence();
        foreach (var element in StateElements.Of(root)) sequence.Insert(0, element.SetState(state, time, ease));
        sequence.Insert(0, new TweenSequence().Pause(time));
        if (onComplete is not null) sequence.Call(onComplete);
        transition = root.Play(sequence);
        return transition.Ended(token ?? root.Life);
    }
}
