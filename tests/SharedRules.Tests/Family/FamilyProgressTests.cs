namespace Velmorin.SharedRules.Tests;

public sealed class FamilyProgressTests
{
    [Fact]
    public void Stella_levels_lead_to_the_next_rarity_and_end_at_the_highest()
    {
        var run = FamilySample.Player("amara", "rafe", "bram").Give("gems", 10).Give("gold", 9);
        var up = new FamilyUpgradeStellaLevelCommand { Id = "amara" };

        run.AssertRefused(up, "Not enough resource gold to upgrade stella for amara. Required: 10, Available: 9.");
        run.Give("gold", 1).Run(up, up).AssertEqual();

        Assert.Equal((2, 0UL, 0UL), (run.Member().StellaLevel, run.Count("gems"), run.Count("gold")));
        Assert.Equal(FellowRarity.SR, run.Rules.FamilyModule.GetRarity(run.Profile, run.Member()));
        run.AssertRefused(up, "amara is already at max rarity SR with max (1) stella levels.");
        run.AssertRefused(new FamilyUpgradeStellaLevelCommand { Id = "rafe" }, "rafe is not upgradeable.");
        run.AssertRefused(new FamilyUpgradeStellaLevelCommand { Id = "bram" }, "No stella level data found for bram at level 1.");
    }

    [Fact]
    public void A_bond_asks_for_what_the_next_one_needs()
    {
        var run = FamilySample.Player(player => player.QuestsData.Quests = [new() { Type = "family_increase_intimacy", Modulation = "" }], "amara", "rafe");
        var up = new FamilyUpgradeBondCommand { Id = "amara" };

        run.Run(up).AssertEqual();
        Assert.Equal((FamilyBond.Friendly, 20UL, 31UL, 20UL), (run.Member().Bond, run.Profile.Statistic.MaxIntimacyFamily,
            run.Profile.Statistic.MaxBlessingFamily, run.Profile.QuestsData.Quests[0].Progress));

        run.AssertRefused(up, "not enough intimacy to upgrade bond for amara.");
        run.AssertRefused(new FamilyUpgradeBondCommand { Id = "rafe" }, "not enough blessing power to upgrade bond for rafe.");
        At(FamilyBond.AffectionatePlus).AssertRefused(up, "not enough total family to upgrade bond for amara.");
        At(FamilyBond.AffectionatePlusPlus).AssertRefused(up, "no requirement of bond Loving found to upgrade bond for amara.");
        At(FamilyBond.ForeverPlusPlus).AssertRefused(up, "amara is already at max bond.");

        static DualRun At(FamilyBond bond) => FamilySample.Player(player => player.Family.Collection![0].Bond = bond, "amara");
    }

    [Fact]
    public void Blessings_are_paid_with_the_member_s_own_points()
    {
        // The steps cost 1.5, 2.5, 3.5, 4.5 and 5.5: halves go to the even number.
        var run = FamilySample.Player("amara").Give("blessing_point_amara", 17);

        run.Run(Bless("bless", 0), Bless("bless", 2)).AssertEqual();
        Assert.Equal((2, 13UL), (run.Member().BlessingSkills["bless"].UpgradeLevel, run.Count("blessing_point_amara")));

        run.AssertRefused(Bless("bless", 3),
            "Not enough resource blessing_point_amara to level up skill bless for amara to level 6. Required: 14, Available: 13.");
        run.Give("blessing_point_amara", 1).Run(Bless("bless", 3)).AssertEqual();
        run.AssertRefused(Bless("bless", 1), "Cannot level up skill bless for amara to 7. Max level is 6.");
        run.AssertRefused(Bless("bless", -1), "Cannot level up skill bless for amara to 5.");
        run.AssertRefused(Bless("bless", int.MaxValue), "Cannot level up skill bless for amara to 2147483653.");
        run.AssertRefused(Bless("bless_friend", 1), "Skill bless_friend is not unlocked for amara.");
        run.AssertRefused(Bless("craft", 1), "Skill craft is not unlocked for amara.");
        run.AssertRefused(Bless("nothing", 1), "Skill with ID nothing not found in skills data.");
    }

    [Theory]
    [InlineData("1.0.81", false)]
    [InlineData("1.0.82", true)]
    public void Old_clients_see_no_new_power_after_a_blessing(string version, bool isUpdated)
    {
        var run = FamilySample.Player(player =>
        {
            player.Profile.Version = version;
            player.AddFellow(new() { Id = "tamsin", Level = 1 });
        }, "amara").Run(Bless("bless", 0)).AssertEqual();

        Assert.Equal(isUpdated, run.Profile.Statistic.FellowPower > 0);
    }

    [Fact]
    public void Every_attempt_at_a_craft_costs_more_and_one_draw_decides_about_all_levels()
    {
        for (var seed = 1; seed <= 40; seed++)
        {
            var run = FamilySample.Player(player => (player.RandomSeed, player.Family.Collection![0].FixedIntimacyBonus["Gifts"]) = (seed, 2), "amara")
                .Give("handcraft_kit", 30);
            var gained = new DeterministicRandom(seed).Next(0, 1_000_000) switch { < 100_000 => 0, < 500_000 => 1, < 900_000 => 2, _ => 3 };
            var craft = run.Rules.FamilyModule.GetBuildingSkillsConfigData(run.Profile).Find(craft => craft.Id == "weave")!;
            Assert.Equal(gained, run.Rules.FamilyModule.GetBuildingSkillGain(run.Profile, run.Member(), craft, easy: false));

            run.Run(Weave()).AssertEqual();

            Assert.Equal((gained, 1, 20UL, seed + 1),
                (run.Member().BuildingSkills["weave"].LevelUpgradeCount, run.Member().BuildingSkills["weave"].UpgradeAttempts, run.Count("handcraft_kit"), run.Profile.RandomSeed));
        }
    }

    [Fact]
    public void The_easy_way_to_a_craft_counts_and_costs_apart()
    {
        var run = FamilySample.Player("amara");
        run.AssertRefused(Weave(), "amara doesn't have enough intimacy: 10/12");
        run = FamilySample.Player(player => player.Family.Collection![0].FixedIntimacyBonus["Gifts"] = 2, "amara").Give("gems", 12);
        run.AssertRefused(Weave(), "Not enough resource handcraft_kit to level up skill weave for amara. Required: 10, Available: 0.");

        run.Run(Weave(easy: true)).AssertEqual();

        Assert.Equal((3, 1, 0, 0UL), (run.Member().BuildingSkills["weave"].LevelUpgradeCount, run.Member().BuildingSkills["weave"].EasyUpgradeAttempts,
            run.Member().BuildingSkills["weave"].UpgradeAttempts, run.Count("gems")));
        run.AssertRefused(Weave(easy: true), "Required: 14, Available: 0.");
        run.Give("gems", 14).AssertRefused(Weave(easy: true), "Skill weave is already at max level 4 for id amara.");
        run.AssertRefused(Weave("sleep"), "couldn't find building skill sleep in config");
        run.AssertRefused(Weave("dream"), "Skill with ID nothing (building skill \"dream\") not found in skills data.");
    }

    static FamilyUpgradeBlessingSkillCommand Bless(string skillId, int levels) => new() { Id = "amara", SkillId = skillId, Levels = levels };

    static FamilyUpgradeBuildingSkillCommand Weave(string skillId = "weave", bool easy = false) => new() { Id = "amara", SkillId = skillId, EasyUpgrade = easy };
}
