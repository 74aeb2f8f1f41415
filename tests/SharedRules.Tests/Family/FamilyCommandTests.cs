namespace Velmorin.SharedRules.Tests;

public sealed class FamilyCommandTests
{
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("nobody")]
    [InlineData("AMARA")]
    [InlineData("%family_id%")]
    public void Commands_about_nobody_change_nothing(string? id)
    {
        var run = FamilySample.Player("amara", "rafe").Give("gems", 100).Give("gift_orchid", 100).Give("date_energy", 0);
        CommandDataBase[] commands =
        [
            new FamilyUpgradeStellaLevelCommand { Id = id! },
            new FamilyUpgradeBondCommand { Id = id! },
            new FamilyUpgradeBlessingSkillCommand { Id = id!, SkillId = "bless" },
            new FamilyUpgradeBlessingSkillCommand { Id = "amara", SkillId = id! },
            new FamilyUpgradeBuildingSkillCommand { Id = id!, SkillId = "weave" },
            new FamilyUpgradeBuildingSkillCommand { Id = "amara", SkillId = id! },
            new FamilyMultiDateCommand { Count = 1 },
            new FamilyGiftCommand { Id = id!, GiftId = "gift_orchid", Count = 1 },
            new FamilyGiftCommand { Id = "amara", GiftId = id!, Count = 1 },
            new FamilySetSkinCommand { FamilyId = id!, SkinId = "work" },
            new FamilyExchangeSkinCommand { FamilyId = id!, SkinId = "work" },
            new FamilyExchangeSkinCommand { FamilyId = "amara", SkinId = id! },
            new FamilyUpgradeSkinCommand { FamilyId = id!, SkinId = "work" },
            new FamilySetSeenSkinCommand { FamilyId = id!, SkinId = "work" },
            new FamilyUpgradeSkinSkillCommand { Id = id!, SkinId = "work", SkillId = "k1", Levels = 1 },
            new FamilyUpgradeSkinSkillCommand { Id = "amara", SkinId = id!, SkillId = id!, Levels = 1 },
        ];

        // As they arrive at the server, where a null is nobody's id either.
        Assert.All(commands, command => run.AssertRefused(run.Rules.CommandTypes.Read(CommandTypes.Write(command)), ""));
    }
}
