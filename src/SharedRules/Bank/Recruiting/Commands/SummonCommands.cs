namespace Velmorin.SharedRules;

public sealed class SummonCommand : CommandDataBase
{
    public int Id;

    /// <summary>The chance event that gives the lower price; empty for none.</summary>
    public Guid ActivityGuid;
}
