namespace Velmorin.SharedRules;

public abstract class CommandDataBase : ICommandData
{
    /// <summary>When the player did it: UTC, "yyyy-MM-dd HH:mm:ss".</summary>
    public string ClientUtcDateTime;

    protected CommandDataBase() => ClientUtcDateTime = RulesClock.TimeOfDay.ToISOFormat();

    /// <summary>
    /// Whether a later command of the same type may be folded into this one. Only for commands that the rules accepted:
    /// with one that was refused, the server would refuse the others too.
    /// </summary>
    public virtual bool CanBeMerged => false;

    /// <summary>Takes the later command into this one; false when they have different targets and both must stay.</summary>
    public virtual bool Merge(CommandDataBase anotherCommandDataBase) => false;
}
