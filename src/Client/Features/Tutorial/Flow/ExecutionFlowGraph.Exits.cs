using static Velmorin.Client.Features.NodeUtils;

namespace Velmorin.Client.Features;

partial class ExecutionFlowGraph<TNode, TConnector, TCondition>
{
    /// <summary>The race of one node's exits. The first to come true wins, and all others are called off.</summary>
    sealed class NextNodeSearchContext(ExecutionFlowGraph<TNode, TConnector, TCondition> graph, TNode node, CancellationToken token) : IDisposable
    {
        const string Succeeded = "<color=#88ff88>succeeded</color>";

        readonly CancellationTokenSource checks = CancellationTokenSource.CreateLinkedTokenSource(token);
        readonly bool[] started = new bool[node.NextNodes.Count];
        readonly Signal<bool> decided = new();
        int nextId = NullNodeId;
        int runningChecks;
        bool isOver;
        bool isAwaited;

        /// <param name="isEarly">Before the node's work: only conditions that ask for it begin.</param>
        public void StartConnectorChecks(bool isEarly)
        {
            for (var i = 0; i < started.Length && !isOver; i++)
            {
                var exit = node.NextNodes[i];
                if (started[i] || exit.Id == NullNodeId || (isEarly && exit.Condition is not { StartCheckImmediately: true })) continue;
                started[i] = true;
                graph.Log($"Node {node.Id}: Starting to check node connector {exit.Id}");
                if (exit.Condition is { } condition)
                {
                    _ = Check(exit, condition);
                    continue;
                }
                foreach (var later in node.NextNodes.Skip(i + 1)) graph.State.Nodes[later.Id] = NodeRuntimeState.Canceled;
                Choose(exit);
            }
        }

        /// <summary>No node when all exits have said no.</summary>
        public async Task<int> WaitForNextNode()
        {
            isAwaited = true;
            if (isOver || runningChecks > 0) await decided.Wait(token);
            token.ThrowIfCancellationRequested();
            graph.Log(nextId == NullNodeId
                ? $"Node {node.Id}: All nodes failed, stopping."
                : $"Node {node.Id}: Next node {nextId} <color=#8888ff>selected</color>");
            return nextId;
        }

        /// <summary>A node that fails leaves nobody listening either.</summary>
        public void Dispose()
        {
            isOver = true;
            checks.Cancel();
            checks.Dispose();
        }

        async Task Check(TConnector exit, TCondition condition)
        {
            runningChecks++;
            try
            {
                if (await graph.CheckCondition(condition, checks.Token)) Choose(exit);
                else Lose(exit, NodeRuntimeState.Failed, "<color=#ff8888>failed</color>");
            }
            catch (OperationCanceledException)
            {
                Lose(exit, NodeRuntimeState.Canceled, "<color=#ff8888>canceled</color>");
            }
            catch (Exception error)
            {
                if (isOver) return;
                isOver = true;
                decided.Fail(error);
            }
            if (--runningChecks == 0 && isAwaited && !isOver) decided.Set(false);
        }

        void Choose(TConnector exit)
        {
            if (isOver) return;
            (isOver, nextId) = (true, exit.Id);
            Log(exit, Succeeded);
            checks.Cancel();
            decided.Set(true);
        }

        void Lose(TConnector exit, NodeRuntimeState state, string outcome)
        {
            Log(exit, outcome);
            graph.State.Nodes[exit.Id] = state;
        }

        void Log(TConnector exit, string outcome) => graph.Log($"Node {node.Id}: Node connector {exit.Id} {outcome}", nameof(StartConnectorChecks));
    }
}
