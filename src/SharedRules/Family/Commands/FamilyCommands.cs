using static System.FormattableString;

namespace Velmorin.SharedRules;

public sealed class FamilyUpgradeStellaLevelCommand : CommandDataBase
{
    public string Id = "";

    public override string ToString() => $"Id:\"{Id}\"";
}

public sealed class FamilyUpgradeBondCommand : CommandDataBase
{
    public string Id = "";

    public override string ToString() => $"Id:\"{Id}\"";
}

public sealed class FamilyUpgradeBlessingSkillCommand : CommandDataBase
{
    public string Id = "";
    public string SkillId = "";
    public int Levels;

    public override string ToString() => Invariant($"Id:\"{Id}\", SkillId:\"{SkillId}\", Levels:{Levels}");
}

public sealed class FamilyUpgradeBuildingSkillCommand : CommandDataBase
{
    public string Id = "";
    public string SkillId = "";

    /// <summary>The surer way, which costs another resource.</summary>
    public bool EasyUpgrade;

    public override string ToString() => $"Id:\"{Id}\", SkillId:\"{SkillId}\", EasyUpgrade:{EasyUpgrade}";
}

public sealed class FamilyGiftCommand : CommandDataBase
{
    public string Id = "";
    public string GiftId = "";
    public ulong Count;

    public override bool CanBeMerged => true;

    public override bool Merge(CommandDataBase anotherCommandDataBase)
    {
        if (anotherCommandDataBase is not FamilyGiftCommand later || later.Id != Id || later.GiftId != GiftId) return false;
        ClientUtcDateTime = later.ClientUtcDateTime;
        Count += later.Count;
        return true;
    }

    public override string ToString() => Invariant($"Id:\"{Id}\", GiftId:\"{GiftId}\", Count:\"{Count}\"");
}
