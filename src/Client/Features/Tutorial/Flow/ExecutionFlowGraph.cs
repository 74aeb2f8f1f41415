using System.Runtime.CompilerServices;
using static Velmorin.Client.Features.NodeUtils;

namespace Velmorin.Client.Features;

/// <summary>
/// Runs a graph: a node does its work, its exits race, and the winner names the next node. This file holds the way from node to
/// node, <c>ExecutionFlowGraph.Exits</c> the race.
/// </summary>
public abstract partial class ExecutionFlowGraph<TNode, TConnector, TCondition>
    where TNode : Node<TConnector, TCondition> where TConnector : INodeConnector<TCondition> where TCondition : class, INodeCondition
{
    readonly Dictionary<int, TNode> nodes = [];

    public int StartNodeId { get; private set; } = NullNodeId;

    public GraphRuntimeState State { get; private set; } = new();

    protected virtual bool LogsEnabled => true;

    protected virtual string LogPrefix => "";

    /// <summary>An id that is there keeps its first node.</summary>
    public void AddNode(TNode node)
    {
        if (!nodes.TryAdd(node.Id, node)) LogUtil.LogError(this, $"{LogPrefix}Duplicate node id {node.Id}.");
    }

    public void SetStartNode(int nodeId) => StartNodeId = nodeId;

    /// <summary>Ends when a node has no way on; is cancelled by the token; fails with the first error of a node.</summary>
    public async Task Execute(CancellationToken token)
    {
        if (!nodes.ContainsKey(StartNodeId))
        {
            LogUtil.LogError(this, LogPrefix + "Start node not found, stopping graph.");
            return;
        }
        State = new();
        var end = GraphEnd.Failed;
        try
        {
            for (var id = StartNodeId; id != NullNodeId;)
            {
                if (!nodes.TryGetValue(id, out var node))
                {
                    LogUtil.LogError(this, $"{LogPrefix}Node {id} not found!");
                    break;
                }
                id = await PassThrough(node, token);
            }
            Log("No next node, stopping graph.");
            end = GraphEnd.Finished;
        }
        catch (OperationCanceledException)
        {
            Log("Cancellation requested, stopping graph.");
            end = GraphEnd.Canceled;
            throw;
        }
        finally
        {
            Cleanup(end);
        }
    }

    protected virtual void OnStartNodeExecution(int nodeId)
    {
    }

    protected virtual void OnFinishNodeExecution(int nodeId)
    {
    }

    protected abstract Task<bool> CheckCondition(TCondition condition, CancellationToken token);

    protected abstract Task ExecuteNode(TNode node, CancellationToken token);

    /// <summary>The node is left, in whatever way.</summary>
    protected abstract Task DisposeNode(TNode node, bool graphExecutionCanceled);

    /// <summary>Once, after the last node was left.</summary>
    protected abstract void Cleanup(GraphEnd end);

    protected void Log(string step, [CallerMemberName] string member = "")
    {
        if (LogsEnabled) LogUtil.Log(this, LogPrefix + step, memberName: member);
    }

    /// <summary>Gives the id of the next node.</summary>
    async Task<int> PassThrough(TNode node, CancellationToken token)
    {
        Log($"Node {node.Id}: Starting execution");
        Log($"Node {node.Id}, possible next nodes: {(node.NextNodes.Count > 0 ? string.Join(',', node.NextNodes.Select(exit => exit.Id)) : "none")}");
        try
        {
            using var search = new NextNodeSearchContext(this, node, token);
            search.StartConnectorChecks(isEarly: true);
            await Work(node, token);
            State.Nodes[node.Id] = NodeRuntimeState.Waiting;
            search.StartConnectorChecks(isEarly: false);
            var next = await search.WaitForNextNode();
            State.Nodes[node.Id] = NodeRuntimeState.Completed;
            return next;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            var message = $"{LogPrefix}Node {node.Id}: Execution error";
            LogUtil.LogError(this, message, memberName: nameof(Execute));
            throw new InvalidOperationException(message, error);
        }
        finally
        {
            await DisposeNode(node, token.IsCancellationRequested);
        }
    }

    async Task Work(TNode node, CancellationToken token)
    {
        State.Nodes[node.Id] = NodeRuntimeState.Working;
        OnStartNodeExecution(node.Id);
        try
        {
            await ExecuteNode(node, token);
        }
        catch (OperationCanceledException)
        {
            // Only the graph's own token ends the run: work that was called off counts as done.
        }
        OnFinishNodeExecution(node.Id);
        token.ThrowIfCancellationRequested();
    }
}
