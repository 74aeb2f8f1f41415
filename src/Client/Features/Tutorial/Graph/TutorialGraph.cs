namespace Velmorin.Client.Features;

/// <summary>One run of a tutorial. A node's work is its actions, side by side; the end saves, tidies up and shows the rewards.</summary>
public sealed class TutorialGraph : ExecutionFlowGraph<TutorialNode, TutorialNodeConnector, TutorialNodeCondition>
{
    readonly TutorialDependencies dependencies;
    readonly TutorialLeftovers leftovers;
    readonly Func<bool>? logsEnabled;
    bool isAtNodeWithoutActions;

    public TutorialGraph(string tutorialId, List<TutorialNode>? nodes, TutorialDependencies dependencies, List<RewardBase>? rewards,
        bool sendProgress, Func<bool>? logsEnabled)
    {
        (TutorialId, Rewards, SendProgress) = (tutorialId, [.. rewards ?? []], sendProgress);
        (this.dependencies, this.logsEnabled) = (dependencies, logsEnabled);
        leftovers = new(tutorialId, dependencies);
        if (nodes is not [var first, ..]) return;
        SetStartNode(first.Id);
        nodes.ForEach(AddNode);
    }

    public string TutorialId { get; }

    public bool SendProgress { get; }

    public List<RewardBase> Rewards { get; }

    public string DebugInfo => $"Tutorial '{TutorialId}': \n" + string.Concat(State.Nodes.Select(node =>
        node.Value is NodeRuntimeState.Working or NodeRuntimeState.Waiting ? $"Node {node.Key}: {node.Value}, \n" : "\n"));

    /// <summary>It neither says nor shows anything: it only waits, or the player has opened a window over what it points at.</summary>
    public bool WaitsInSilence => dependencies.TutorialView.Ping is { IsOn: true } ping && ping.ShownBy == TutorialId ? ping.IsCovered : isAtNodeWithoutActions;

    protected override bool LogsEnabled => logsEnabled?.Invoke() == true;

    protected override string LogPrefix => $"[Tutorial] \"{TutorialId}\", ";

    protected override void OnStartNodeExecution(int nodeId) => Log($"Node {nodeId}");

    protected override void OnFinishNodeExecution(int nodeId) => Log($"Node {nodeId}");

    protected override Task<bool> CheckCondition(TutorialNodeCondition condition, CancellationToken token) =>
        condition.Check(dependencies, token, () => LogsEnabled);

    protected override async Task ExecuteNode(TutorialNode node, CancellationToken token)
    {
        Log($"Node {node.Id}: start actions");
        isAtNodeWithoutActions = node.Actions.Count == 0;
        var running = node.Actions.ConvertAll(action => ExecuteNodeAction(action, node.Id, token));
        // One by one as they end: the first that fails ends the work, whatever the others still wait for.
        while (running.Count > 0)
        {
            var ended = await Task.WhenAny(running);
            running.Remove(ended);
            await ended;
        }
        Log($"Node {node.Id}: finished all actions");
    }

    protected override Task DisposeNode(TutorialNode node, bool graphExecutionCanceled)
    {
        isAtNodeWithoutActions = false;
        return Task.WhenAll(node.Actions.ConvertAll(action => DisposeNodeAction(action, graphExecutionCanceled)));
    }

    protected override void Cleanup(GraphEnd end)
    {
        Log($"Tutorial \"{TutorialId}\"");
        var completes = SendProgress && end == GraphEnd.Finished;
        var rewardsAreDue = completes && !dependencies.Player.Profile.Tutorial.IsCompleted(TutorialId);
        try
        {
            if (completes) SaveProgress();
        }
        catch (Exception error)
        {
            LogUtil.LogError(this, error);
        }
        leftovers.Release(end);
        if (rewardsAreDue && dependencies.Player.Profile.Tutorial.IsCompleted(TutorialId))
            dependencies.Scope.Life.Start(() => dependencies.Ui.ShowRewards(Rewards));
    }

    async Task ExecuteNodeAction(TutorialAction action, int nodeId, CancellationToken token)
    {
        var described = action.GetType().Name + (action.ToString() is { Length: > 0 } text ? $" ({text})" : "");
        Log($"Node {nodeId}: <color=#dddd66>Start</color> {described}");
        leftovers.BeforeExecute(action);
        await action.Execute(TutorialId, dependencies, token);
        Log($"Node {nodeId}: <color=#66dd66>Finish</color> {described}");
    }

    async Task DisposeNodeAction(TutorialAction action, bool graphExecutionCanceled)
    {
        leftovers.BeforeDispose(action, graphExecutionCanceled);
        await action.Dispose(dependencies, graphExecutionCanceled);
    }

    void SaveProgress()
    {
        var player = dependencies.Player;
        var progress = player.Profile.Tutorial.TutorialProgress.GetValueOrDefault(TutorialId);
        player.Execute(new TutorialSaveProgressCommand { Id = TutorialId, Progress = progress with { IsCompleted = true } });
        if (TutorialId.Length == 0 || TutorialId != player.Constants.main_tutorial_final_id) return;
        player.Execute(new TutorialSetMainTutorCompletedCommand { Completed = true });
        dependencies.Portal.Sdk.TrackTutorialComplete();
    }
}
