using static System.FormattableString;

namespace Velmorin.SharedRules;

public sealed class FamilyDateCommand : CommandDataBase
{
    /// <summary>The partner; the rules fill in whom a random date drew.</summary>
    public string Id = "";
    public DateType Type;

    public override string ToString() => $"Id:\"{Id}\", Type:\"{Type}\"";

    public enum DateType
    {
        Random = 0,
        Single = 1,
        Double = 2,
    }

    /// <summary>What one date brought, for the result windows.</summary>
    public sealed record DateResult(string FamilyId, string DateId, ulong BlessingPoints, int AmbassadorCount);
}

/// <summary>Several random dates at once.</summary>
public sealed class FamilyMultiDateCommand : CommandDataBase
{
    public ulong Count;

    public override string ToString() => Invariant($"Count:\"{Count}\"");
}
