namespace Velmorin.Client.Features;

/// <summary>A step of an <see cref="ExecutionFlowGraph{TNode,TConnector,TCondition}"/>.</summary>
public abstract class Node<TConnector, TCondition>(int id)
    where TConnector : INodeConnector<TCondition> where TCondition : class, INodeCondition
{
    public int Id => id;

    /// <summary>The exits; an earlier one goes before a later one.</summary>
    public List<TConnector> NextNodes { get; init; } = [];

    public void AddNextNode(TConnector connector) => NextNodes.Add(connector);
}

/// <summary>An exit of a node.</summary>
public interface INodeConnector<out TCondition> where TCondition : class, INodeCondition
{
    /// <summary>Of the node that it leads to.</summary>
    int Id { get; }

    /// <summary>Without one the exit is always open.</summary>
    TCondition? Condition { get; }
}

public interface INodeCondition
{
    /// <summary>It listens from before the node's work, instead of after it.</summary>
    bool StartCheckImmediately { get; }
}

public static class NodeUtils
{
    public const int NullNodeId = -1;
}
