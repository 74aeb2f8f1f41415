using System.Reflection;

namespace Velmorin.Client.Features;

/// <summary>What must come true for an exit of a node to be taken.</summary>
public abstract class TutorialNodeCondition : INodeCondition
{
    public virtual bool StartCheckImmediately => false;

    /// <inheritdoc cref="TutorialAction.EditorDescription"/>
    public string EditorDescription => TutorialAction.Describe(GetType().GetCustomAttribute<TutorialNodeConditionAttribute>()?.ConditionType, this);

    /// <summary>Those that wait never say no: they are cancelled when another exit wins.</summary>
    public abstract Task<bool> Check(TutorialDependencies dependencies, CancellationToken token, Func<bool> logsEnabled);

    public override string ToString() => "";

    protected void Log(Func<bool> logsEnabled, string step)
    {
        if (logsEnabled()) LogUtil.Log(this, step, memberName: nameof(Check));
    }
}

public enum TutorialNodeConditionType { Instant, Trigger, Delay, Unlock, WaitForObjectState }

[AttributeUsage(AttributeTargets.Class)]
public sealed class TutorialNodeConditionAttribute(TutorialNodeConditionType conditionType) : Attribute
{
    public TutorialNodeConditionType ConditionType => conditionType;
}
