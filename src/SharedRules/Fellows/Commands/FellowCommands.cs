/*
 * Carries the player's requests to raise a fellow: levels, limit breaks, awakening, stella and
 * skills. They hold data and a text form, and level-ups can also be merged into one command.
 */
using static System.FormattableString;

namespace Velmorin.SharedRules;

public sealed class FellowLevelUpCommand : CommandDataBase
{
    public string Id = "";
    public int Levels;

    public override bool CanBeMerged => true;

    /// <summary>
    /// Joins a later level-up of the same fellow: 3 levels and then 2 become 5, with the later
    /// time. Any other command returns false and leaves this one unchanged.
    /// </summary>
    public override bool Merge(CommandDataBase anotherCommandDataBase)
    {
        if (anotherCommandDataBase is not FellowLevelUpCommand later || later.Id != Id) return false;
        ClientUtcDateTime = later.ClientUtcDateTime;
        Levels += later.Levels;
        return true;
    }

    public override string ToString() => Invariant($"Id:\"{Id}\", Levels:{Levels}");
}

public sealed class FellowLimitBreakCommand : CommandDataBase
{
    public string Id = "";

    public override string ToString() => $"Id:\"{Id}\"";
}

public sealed class FellowUpgradeAwakenLevelCommand : CommandDataBase
{
    public string Id = "";

    public override string ToString() => $"Id:\"{Id}\"";
}

public sealed class FellowUpgradeStellaLevelCommand : CommandDataBase
{
    public string Id = "";

    public override string ToString() => $"Id:\"{Id}\"";
}

public sealed class FellowUpgradeSkillCommand : CommandDataBase
{
    public string Id = "";
    public string SkillId = "";
    public FellowSkillCategory SkillCategory;
    public int Levels;

    /// <summary>
    /// Invariant keeps the number's text independent of the device's culture.
    /// </summary>
    public override string ToString() =>
        Invariant($"Id:\"{Id}\", SkillId:\"{SkillId}\", SkillCategory: \"{SkillCategory}\", Levels:{Levels}");
}
