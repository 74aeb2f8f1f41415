namespace Velmorin.Client.Features;

[TutorialNodeCondition(TutorialNodeConditionType.Instant)]
public sealed class TutorialNodeConditionInstant : TutorialNodeCondition
{
    public override Task<bool> Check(TutorialDependencies dependencies, CancellationToken token, Func<bool> logsEnabled) => Task.FromResult(true);
}

/// <summary>Listens from before the node's actions, so it also hears what they cause.</summary>
[TutorialNodeCondition(TutorialNodeConditionType.Trigger)]
public sealed class TutorialNodeConditionTrigger : TutorialNodeCondition
{
    public string TriggerName { get; init; } = "";

    public override bool StartCheckImmediately => true;

    public override async Task<bool> Check(TutorialDependencies dependencies, CancellationToken token, Func<bool> logsEnabled)
    {
        Log(logsEnabled, $"Awaiting trigger \"{TriggerName}\"");
        await dependencies.TriggerBus.WaitNextAsync(TriggerName, token);
        return true;
    }

    public override string ToString() => TriggerName;
}

[TutorialNodeCondition(TutorialNodeConditionType.Delay)]
public sealed class TutorialNodeConditionDelay : TutorialNodeCondition
{
    public float DelaySeconds { get; init; }

    public override async Task<bool> Check(TutorialDependencies dependencies, CancellationToken token, Func<bool> logsEnabled)
    {
        Log(logsEnabled, $"Awaiting {DelaySeconds} seconds");
        await dependencies.Game.Frame.Delay(DelaySeconds, token);
        Log(logsEnabled, $"Done waiting for {DelaySeconds} seconds, isCancellationRequested = {token.IsCancellationRequested}");
        return true;
    }

    public override string ToString() => $"{DelaySeconds:0.##}s";
}

/// <summary>Asks the profile once, when the node's actions have ended.</summary>
[TutorialNodeCondition(TutorialNodeConditionType.Unlock)]
public sealed class TutorialNodeConditionUnlock : TutorialNodeCondition
{
    public BinaryUnlockData Unlock { get; init; } = new();

    public override Task<bool> Check(TutorialDependencies dependencies, CancellationToken token, Func<bool> logsEnabled) =>
        Task.FromResult(dependencies.Player.IsUnlocked(Unlock.ToQuest()));

    public override string ToString() => $"{Unlock.Type} | {Unlock.Value} | {Unlock.Modulation}";
}

/// <summary>Waits until something is there, or gone. What doesn't exist counts as gone once no window is on its way.</summary>
[TutorialNodeCondition(TutorialNodeConditionType.WaitForObjectState)]
public sealed class TutorialNodeConditionWaitForObjectState : TutorialNodeCondition
{
    [TutorialPath]
    public string Path { get; init; } = "";

    public bool Value { get; init; }

    public override async Task<bool> Check(TutorialDependencies dependencies, CancellationToken token, Func<bool> logsEnabled)
    {
        Log(logsEnabled, $"Waiting for {Path} toggle {Value}");
        var game = dependencies.Game;
        await game.Frame.Until(() => game.Root.Find(Path) is not null ? Value : !Value && dependencies.WindowManager.HasArrived, token);
        Log(logsEnabled, $"Done waiting for {Path} toggle {Value}, isCancellationRequested = {token.IsCancellationRequested}");
        return true;
    }

    public override string ToString() => $"({(Value ? "On" : "Off")}) {TutorialPathAttribute.LastStep(Path)}";
}
