namespace Velmorin.Client.Features;

/// <summary>Where a run stands. Only for whoever looks into it; the graph never reads it.</summary>
public sealed class GraphRuntimeState
{
    public Dictionary<int, NodeRuntimeState> Nodes { get; } = [];
}

public enum NodeRuntimeState { Default, Working, Waiting, Completed, Failed, Canceled }

/// <summary>How a run has ended.</summary>
public enum GraphEnd { Finished, Canceled, Failed }
