namespace Velmorin.LocalServer;

/// <summary>A player whom a session has proved.</summary>
public sealed class Caller(Guid id, Profiles profiles)
{
    public Guid Id => id;

    /// <inheritdoc cref="RulesClock.LeadOver"/>
    public TimeSpan ClockLead { get; init; }

    /// <summary>During a batch, as far as its commands have come. Only commands change it.</summary>
    public VelmorinGameProfile Profile => profiles.InPlay(id);

    public string ServerName => Profile.ServerName;
}
