namespace Velmorin.SharedRules;

/// <summary>One change of a balance, told when its command has ended.</summary>
public sealed record PendingResourceAnalyticsEvent(string ResourceId, string Diff, string Total, CommandDataBase Command,
    ResourcesProvider ResourcesProvider);
