using System.Reflection;

namespace Velmorin.Client.Features;

/// <summary>Something that a node does. The sheet names the class and fills its properties; one that it leaves out is zero or empty.</summary>
public abstract class TutorialAction
{
    /// <summary>Its kind and what is its own, for a drawing of the graph.</summary>
    public string EditorDescription => Describe(GetType().GetCustomAttribute<TutorialActionAttribute>()?.ActionType, this);

    /// <summary>The node's ordinary exits wait until this has ended.</summary>
    public virtual Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token) => Task.CompletedTask;

    /// <summary>The node is left.</summary>
    public virtual Task Dispose(TutorialDependencies dependencies, bool graphExecutionCanceled) => Task.CompletedTask;

    public override string ToString() => "";

    internal static string Describe(Enum? kind, object step) =>
        (kind?.ToString() ?? step.GetType().Name) + (step.ToString() is { Length: > 0 } text ? ": <alpha=#AA>" + text : "");
}

/// <summary>An action that waits for nothing.</summary>
public abstract class InstantTutorialAction : TutorialAction
{
    public sealed override Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        Do(tutorialId, dependencies);
        return Task.CompletedTask;
    }

    public sealed override Task Dispose(TutorialDependencies dependencies, bool graphExecutionCanceled)
    {
        Leave(dependencies, graphExecutionCanceled);
        return Task.CompletedTask;
    }

    protected abstract void Do(string tutorialId, TutorialDependencies dependencies);

    protected virtual void Leave(TutorialDependencies dependencies, bool isCanceled)
    {
    }
}
