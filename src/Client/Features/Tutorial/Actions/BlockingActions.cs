namespace Velmorin.Client.Features;

/// <summary>What may still be touched, and which named actions ("UI/Close", "UI/Confirm") are switched off.</summary>
public abstract class TutorialInputBlock : TutorialAction
{
    public List<string> InputActions { get; init; } = [];

    public List<ScreenRect01> ScreenAreas { get; init; } = [];

    [TutorialPath]
    public List<string> RectTransformPaths { get; init; } = [];

    public void RemoveFrom(InputGate gate)
    {
        foreach (var area in ScreenAreas) gate.RemoveAllowedArea01(area.ToString());
        foreach (var path in RectTransformPaths) gate.RemoveAllowedTargetPath(path);
        foreach (var name in InputActions) gate.RemoveBlockedInputAction(name);
    }

    public override string ToString() =>
        string.Join(", ", RectTransformPaths.Select(TutorialPathAttribute.LastStep).Concat(ScreenAreas.Select(area => area.ToString())));
}

[TutorialAction(TutorialActionType.AddInputBlock, "#804040")]
public sealed class TutorialActionAddInputBlock : TutorialInputBlock
{
    /// <summary>Otherwise the block outlives its node.</summary>
    public bool RemoveAfter { get; init; }

    public override Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token)
    {
        var gate = dependencies.TutorialView.InputGate;
        foreach (var area in ScreenAreas) gate.AddAllowedArea01(area.ToString(), area);
        foreach (var path in RectTransformPaths) gate.AddAllowedTargetPath(path);
        foreach (var name in InputActions) gate.AddBlockedInputAction(name);
        return Task.CompletedTask;
    }

    public override Task Dispose(TutorialDependencies dependencies, bool graphExecutionCanceled)
    {
        if (RemoveAfter || graphExecutionCanceled) RemoveFrom(dependencies.TutorialView.InputGate);
        return Task.CompletedTask;
    }
}

[TutorialAction(TutorialActionType.RemoveInputBlock, "#608040")]
public sealed class TutorialActionRemoveInputBlock : TutorialInputBlock
{
    public override Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token)
    {
        RemoveFrom(dependencies.TutorialView.InputGate);
        return Task.CompletedTask;
    }
}

/// <summary>Commands still run, but the server hears of them only later: a game that ends meanwhile is back where it was before.</summary>
[TutorialAction(TutorialActionType.AddServerCommandsBlock, "#a06060")]
public sealed class TutorialActionAddServerCommandsBlock : InstantTutorialAction
{
    protected override void Do(string tutorialId, TutorialDependencies dependencies) => dependencies.GameProfileProvider.AddSendCommandBlocker(tutorialId);
}

[TutorialAction(TutorialActionType.RemoveServerCommandsBlock, "#80a060")]
public sealed class TutorialActionRemoveServerCommandsBlock : InstantTutorialAction
{
    protected override void Do(string tutorialId, TutorialDependencies dependencies) => dependencies.GameProfileProvider.RemoveSendCommandBlocker(tutorialId);
}
