/*
 * Checks when the badges light up that lead a player to something affordable or new. A run is
 * prepared with fellows or family members, resources are given, and a FellowBadgeManager built on
 * the run's rules is asked about the profile. The same manager is asked again after gifts and
 * commands, so its answers have to follow the profile as it is now. Many cases come in pairs, one
 * just short of the needed amount or level and one that just reaches it.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class FellowBadgeTests
{
    [Fact]
    public void Level_or_limit_break()
    {
        // The step from level 19 to 20 costs 200 experience, so 199 is one short.
        Assert.Equal((false, true), (LevelUp(19, 0, "fellow_xp", 199), LevelUp(19, 0, "fellow_xp", 200)));
        // At level 20 the limit has to be broken first, so experience no longer helps. Two stones
        // do, together with the 5 gold that each case receives.
        Assert.Equal((false, true), (LevelUp(20, 0, "fellow_xp", 1000), LevelUp(20, 0, "limit_break_stone", 2)));
        // Level 50 is the cap and no limit break is left after 60, so no amount of experience
        // lights the badge.
        Assert.False(LevelUp(50, 60, "fellow_xp", 100_000));

        static bool LevelUp(int level, int lastLimitBreak, string resourceId, ulong count)
        {
            var run = FellowSample.Player(new FellowOwnedData { Id = "ann", Level = level, LastLimitBreakLevel = lastLimitBreak })
                .Give("gold", 5).Give(resourceId, count);
            return new FellowBadgeManager(run.Rules).LevelUpFellowBadge(run.Profile, run.Fellow());
        }
    }

    /// <summary>
    /// The first operation level costs 1.5 scrolls, rounded to 2. Awakening needs both level 20 and
    /// 3 pearls, and ends at awakening level 2, where even 100 pearls show nothing. The first
    /// stella level costs 5 fragments.
    /// </summary>
    [Theory]
    [InlineData("operation", 1, 0, 0, "skill_scroll", 1, false)]
    [InlineData("operation", 1, 0, 0, "skill_scroll", 2, true)]
    [InlineData("awaken", 19, 0, 0, "awaken_pearl", 3, false)]
    [InlineData("awaken", 20, 0, 0, "awaken_pearl", 2, false)]
    [InlineData("awaken", 20, 0, 0, "awaken_pearl", 3, true)]
    [InlineData("awaken", 20, 2, 0, "awaken_pearl", 100, false)]
    [InlineData("stella", 1, 0, 0, "fellowfragment_ann", 4, false)]
    [InlineData("stella", 1, 0, 0, "fellowfragment_ann", 5, true)]
    [InlineData("stella", 1, 0, 2, "gold", 1, true)] // the last one is free
    [InlineData("stella", 1, 0, 3, "gold", 1, false)]
    [InlineData("skin", 1, 0, 0, "fellowskin_ann_gala", 1, true)]
    [InlineData("skin", 9, 0, 0, "familyskin_ann_gala", 1, false)]
    [InlineData("skin", 10, 0, 0, "gold", 1, true)] // one that opened by itself and was not seen yet
    public void What_a_fellow_can_do_now(string badge, int level, int awakenLevel, int stellaLevel, string resourceId, ulong count, bool shows)
    {
        // The hidden skin opens at level 1: it is seen.
        var run = FellowSample.Prepare(
            player => player.Fellows.OwnedSkins = new() { ["ann"] = new() { ["secret"] = new() { Level = 1, Seen = true } } },
            new FellowOwnedData { Id = "ann", Level = level, AwakenLevel = awakenLevel, StellaLevel = stellaLevel }).Give(resourceId, count);
        var badges = new FellowBadgeManager(run.Rules);
        using var log = RecordingLog.Start();

        // The last arm takes the skin rows, and would also take a misspelt badge name.
        Assert.Equal(shows, badge switch
        {
            "operation" => badges.OperationFellowBadge(run.Profile, "ann"),
            "awaken" => badges.AwakenFellowBadge(run.Profile, "ann"),
            "stella" => badges.StellaFellowBadge(run.Profile, "ann"),
            _ => badges.SkinFellowBadge(run.Profile, "ann"),
        });
        // This holds in one direction only: when the asked badge is dark, another kind may still
        // be lit.
        Assert.True(!shows || badges.HasAnyFellowBadge(run.Profile));
        // Ids are matched by case, so "Ann" is a fellow the player does not own. Asking about her
        // gives false and must not log an error.
        Assert.False(badges.HasFellowBadge(run.Profile, "Ann"));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void An_owned_skin()
    {
        var run = FellowSample.Prepare(
            player => player.Fellows.OwnedSkins = new() { ["ann"] = new() { ["gala"] = new() { Level = 2, Seen = true } } },
            new FellowOwnedData { Id = "ann" });
        var badges = new FellowBadgeManager(run.Rules);
        // The skin has been seen and there is nothing to spend on it, so neither novelty nor an
        // upgrade lights the badge.
        Assert.False(badges.FellowSkinHasBadge(run.Profile, "ann", "gala"));

        run.Give("skill_scroll", 2);
        Assert.True(badges.FellowSkinSkillUpgrade(run.Profile, "ann", "gala"));

        run.Give("fellowskin_ann_gala", 2);
        Assert.True(badges.FellowSkinUpgrade(run.Profile, "ann", "gala"));
        // This takes gala from level 2 to 3, after which no further raise is offered.
        run.Run(new FellowUpgradeSkinCommand { FellowId = "ann", SkinId = "gala" });
        Assert.False(badges.FellowSkinUpgrade(run.Profile, "ann", "gala"));
    }

    [Fact]
    public void Skills_of_a_locked_skin_can_t_be_learnt_yet()
    {
        var run = new DualRun(player => player.AddFellow(new() { Id = "tamsin", Level = 1 })).Give("skill_scroll", 100);
        var badges = new FellowBadgeManager(run.Rules);
        // Scrolls alone light nothing: the skin is locked and the item that buys it is missing.
        // Once it is bought, the same scrolls are enough for its skills.
        Assert.False(badges.FellowSkinHasBadge(run.Profile, "tamsin", "festive"));

        run.Give("fellowskin_tamsin_festive", 1).Run(new FellowExchangeSkinCommand { FellowId = "tamsin", SkinId = "festive" });
        Assert.True(badges.FellowSkinSkillUpgrade(run.Profile, "tamsin", "festive"));
    }

    [Fact]
    public void Family_members()
    {
        var run = FamilySample.Player("amara", "rafe");
        var badges = new FellowBadgeManager(run.Rules);
        var amara = run.Member();
        Assert.Equal((false, false, false, false, true), (badges.HasDateBadge(run.Profile), badges.StellaFamilyBadge(run.Profile, amara),
            badges.BlessingBadgePage(run.Profile, amara), badges.BuildingSkillsFamilyBadge(run.Profile, amara), badges.BondFamilyBadge(run.Profile, amara)));

        // 1.5, cut down.
        run.Give("gems", 5).Give("blessing_point_amara", 1);
        Assert.Equal((true, true), (badges.StellaFamilyBadge(run.Profile, amara), badges.BlessingBadgePage(run.Profile, amara)));

        // The badge for building skills was dark above and depends on the member's intimacy, which
        // this bonus raises.
        amara.FixedIntimacyBonus["Gifts"] = 2;
        Assert.True(badges.BuildingSkillsFamilyBadge(run.Profile, amara));
        // No bond follows this one, so the badge that was lit at the start goes out.
        amara.Bond = FamilyBond.ForeverPlusPlus;
        Assert.False(badges.BondFamilyBadge(run.Profile, amara));

        run.Give("familyskin_amara_festive", 1);
        // One item both buys and raises a skin. While the skin is not owned, only the purchase is
        // offered.
        Assert.Equal((true, false, true), (badges.FamilySkinUnlock(run.Profile, "amara", "festive"),
            badges.FamilySkinUpgrade(run.Profile, "amara", "festive"), badges.HasAnyFamilyBadge(run.Profile)));
    }
}
