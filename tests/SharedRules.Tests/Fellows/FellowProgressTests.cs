/*
 * Takes fellows through their ways of growing, by level, limit break, awakening, stella level and
 * skill, and checks what each step costs and why it is refused. Commands run one after another on
 * the same profile, so the amounts given at the start are chosen to run out at a certain step. A
 * refusal is often followed by the smallest gift that lets the same command pass, which fixes the
 * price exactly. One test plays the game's own data, and the last two send commands that make no
 * sense.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class FellowProgressTests
{
    const string Experience = "fellow_xp", Stones = "limit_break_stone", Pearls = "awaken_pearl", Fragments = "fellowfragment_ann";

    [Fact]
    public void Levels_stop_at_a_limit_until_it_is_broken()
    {
        var run = FellowSample.Prepare(player => player.QuestsData.Quests = [new() { Type = "fellow_level" }, new() { Type = "fellow_level_up" }],
            new FellowOwnedData { Id = "ann", Level = 18 }).Give(Experience, 1000).Give(Stones, 3).Give("gold", 4);
        // Three levels would pass the limit at 20. The command is refused as a whole and does not
        // stop at 20, as the 18 in the next message shows.
        run.AssertRefused(LevelUp(3), "[FellowModule] LevelUp: Cannot level up fellow ann to 21. Next limit break is at level 20.");
        run.AssertRefused(Break, "Cannot limit break fellow ann! Next limit break is at level 20, current level is 18.");

        // 190.5 and 200.5, each rounded to the even number.
        run.Run(LevelUp(2));
        // Each step is rounded by itself: 190 + 200 = 390, which leaves 610. Rounding the sum
        // would take 391.
        Assert.Equal((20, 610UL), (run.Fellow().Level, run.Count(Experience)));
        run.AssertRefused(LevelUp(1), "Next limit break is at level 20.");

        // The 3 stones are enough, so the message names the gold, of which one is missing.
        run.AssertRefused(Break, "Not enough resources to limit break fellow ann. Required: 5, Available: 4.");
        run.Give("gold", 1).Run(Break, LevelUp(2));

        // The break takes 2 stones and 5 gold. The two levels after it cost 210 + 220 = 430, and
        // 610 - 430 = 180.
        Assert.Equal((22, 20, 1UL, 0UL, 180UL), (run.Fellow().Level, run.Fellow().LastLimitBreakLevel, run.Count(Stones), run.Count("gold"), run.Count(Experience)));
        Assert.Equal((123 * 22UL, 123 * 22UL), (run.Power("ann"), run.Profile.Statistic.FellowPower));
        // Both kinds of quest count levels and not commands: two commands of two levels make 4,
        // and the refused ones add nothing.
        Assert.All(run.Profile.QuestsData.Quests, quest => Assert.Equal(4UL, quest.Progress));
        run.AssertEqual();
    }

    [Fact]
    public void After_the_last_limit_only_the_cap_holds()
    {
        // Level 49 is one below the cap, the last limit is already broken, and the experience is
        // one short of the price.
        var run = FellowSample.Player(new FellowOwnedData { Id = "ann", Level = 49, LastLimitBreakLevel = 60 }).Give(Experience, 499);
        // The cap is checked before the price: the experience would not do for this either, but
        // the message speaks of the level.
        run.AssertRefused(LevelUp(2), "Cannot level up fellow ann to 51. Max level is 50.");
        run.AssertRefused(LevelUp(1), "Not enough resources to level up fellow ann to level 50. Required: 500, Available: 499.");
        run.AssertRefused(Break, "Cannot limit break fellow ann! There is no limit break left.");
        run.Give(Experience, 1).Run(LevelUp(1)).AssertEqual();
        Assert.Equal(50, run.Fellow().Level);
    }

    [Fact]
    public void Awakening_asks_for_the_fellow_s_own_level()
    {
        // cid is at level 40 to show that the level of another fellow does not open ann's
        // awakening, which asks for 20.
        var run = FellowSample.Player(new() { Id = "ann", Level = 19 }, new() { Id = "cid", Level = 40, AwakenLevel = 2 }).Give(Pearls, 6);
        run.AssertRefused(Awaken(), "Fellow ann awakening level 1 is locked. Unlock condition not met: fellow_level_total 20 ann");
        run.AssertRefused(Awaken("cid"), "No awakening level 3 in config!");

        // 200 experience pay exactly for the step to level 20, and the awakening takes 3 of the 6
        // pearls.
        run.Give(Experience, 200).Run(LevelUp(1), Awaken());
        run.AssertRefused(Awaken(), "Not enough resources to upgrade fellow ann awakening level to 2. Required: 4, Available: 3.");
        // The second awakening costs 4, so the one pearl given here empties the stock.
        run.Give(Pearls, 1).Run(Awaken()).AssertEqual();

        Assert.Equal((2, 0UL), (run.Fellow().AwakenLevel, run.Count(Pearls)));
        // Level 2 is the most that ann may reach, so the refusal no longer depends on pearls.
        run.AssertRefused(Awaken(), "Fellow ann already at max allowed awakening level 2.");
    }

    [Fact]
    public void Stella_levels_end_with_the_highest_rarity()
    {
        // The first stella level costs 5 fragments and the second 7. Of 11 there are 6 left after
        // the first, one too few.
        var run = FellowSample.Player(new() { Id = "ann" }, new() { Id = "cid" }).Give(Fragments, 11);
        run.Run(Star());
        run.AssertRefused(Star(), "Not enough resource fellowfragment_ann to upgrade stella for ann. Required: 7, Available: 6.");
        run.Give(Fragments, 1).Run(Star()).AssertEqual();

        Assert.Equal((2, 0UL, FellowRarity.SRp), (run.Fellow().StellaLevel, run.Count(Fragments), run.Rules.FellowModule.GetRarity(run.Profile, run.Fellow())));
        run.AssertRefused(Star(), "ann is already at max rarity SRp with max (1) stella levels.");
        // cid has no stella levels in the configuration, which is refused with a reason of its
        // own.
        run.AssertRefused(Star("cid"), "No stella level data found for fellow cid at level 1.");
    }

    [Fact]
    public void A_skill_costs_by_the_number_of_the_bought_level()
    {
        var run = FellowSample.Player(new FellowOwnedData { Id = "ann" }).Give("skill_scroll", 15);

        // 1.5, 2.5 | 3.5, 4.5, 5.5
        run.Run(Learn("team", 2));
        Assert.Equal(11UL, run.Count("skill_scroll"));
        // Two bought levels mean skill level 3, so three more lead to 6. Their prices, rounded to
        // the even number, are 4 + 4 + 6 = 14.
        run.AssertRefused(Learn("team", 3), "Not enough resource skill_scroll to level up skill team for ann to level 6. Required: 14, Available: 11.");
        // 11 + 5 = 16 scrolls pay 14 for team and 2 for the first level of work.
        run.Give("skill_scroll", 5).Run(Learn("team", 3), Learn("work", 1, FellowSkillCategory.Operation)).AssertEqual();
        // The record counts bought levels, one less than the level in the messages.
        Assert.Equal([("team", 5), ("work", 1)], run.Fellow().Skills.Select(skill => (skill.Id, skill.UpgradeLevel)));
    }

    [Fact]
    public void The_first_days_of_a_fellow_of_the_game()
    {
        // This player has the game's own configuration and not the sample, so exact powers are not
        // written down here.
        var run = new DualRun(player => player.Fellows.Collection = [new() { Id = "tamsin", Level = 1 }]);
        foreach (var resource in new[] { Experience, Stones, Pearls, "skill_scroll", "fellowfragment_tamsin", "fellowskin_tamsin_festive" })
        {
            run.Give(resource, 100_000);
        }

        var powers = new List<ulong>();
        // The order matters: nine levels lead from 1 to 10, where the limit is broken, and ten
        // more to 20, where the awakening follows. The skin has to be bought before it and its
        // skill can be raised.
        foreach (CommandDataBase command in new CommandDataBase[]
        {
            new FellowLevelUpCommand { Id = "tamsin", Levels = 9 },
            new FellowLimitBreakCommand { Id = "tamsin" },
            new FellowLevelUpCommand { Id = "tamsin", Levels = 10 },
            new FellowUpgradeAwakenLevelCommand { Id = "tamsin" },
            new FellowUpgradeStellaLevelCommand { Id = "tamsin" },
            new FellowUpgradeSkillCommand { Id = "tamsin", SkillId = "apt_self_r", Levels = 5 },
            new FellowExchangeSkinCommand { FellowId = "tamsin", SkinId = "festive" },
            new FellowUpgradeSkinCommand { FellowId = "tamsin", SkinId = "festive" },
            new FellowUpgradeSkinSkillCommand { Id = "tamsin", SkinId = "festive", SkillId = "s1", Levels = 3 },
        })
        {
            run.Run(command).AssertEqual();
            powers.Add(run.Profile.Statistic.FellowPower);
        }

        // Equal only if the list is already in rising order and without repetition, so each
        // command must have raised the power.
        Assert.Equal(powers.Distinct().Order(), powers);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(int.MinValue)]
    [InlineData(int.MaxValue)]
    public void Absurd_numbers_of_levels_are_refused(int levels)
    {
        // There is plenty to spend, and both the level and the skill stand above their start. One
        // level less would be a valid level, so -1 has to be refused for its sign, and adding
        // int.MaxValue must not wrap round to a small number.
        var run = FellowSample.Player(new FellowOwnedData { Id = "ann", Level = 18, Skills = [new() { Id = "team", UpgradeLevel = 3 }] })
            .Give(Experience, 1000).Give("skill_scroll", 1000).Give("fellowskin_ann_gala", 1)
            .Run(new FellowExchangeSkinCommand { FellowId = "ann", SkinId = "gala" });

        run.AssertRefused(LevelUp(levels), "Cannot level up");
        run.AssertRefused(Learn("team", levels), "Cannot level up");
        run.AssertRefused(new FellowUpgradeSkinSkillCommand { Id = "ann", SkinId = "gala", SkillId = "a", Levels = levels }, "Cannot level up");
    }

    /// <summary>
    /// Ids are matched by case. ghost is owned but has no configuration, which differs from not
    /// being owned. A skill asked for under the wrong category, or one that does not exist, counts
    /// as not unlocked. Ten more levels of team would lead from 1 to 11, past its 10.
    /// </summary>
    public static TheoryData<CommandDataBase, string> ForeignCommands => new()
    {
        { new FellowLevelUpCommand { Id = "Ann", Levels = 1 }, "LevelUp: No owned data for \"Ann\" in profile!" },
        { new FellowLevelUpCommand { Id = "ghost", Levels = 1 }, "LevelUp: Couldn't find config entry for \"ghost\"!" },
        { new FellowLimitBreakCommand { Id = "" }, "LimitBreak: No owned data for \"\" in profile!" },
        { new FellowUpgradeAwakenLevelCommand { Id = "bob" }, "UpgradeAwakenLevel: Fellow bob already at max allowed awakening level 0." },
        { new FellowUpgradeStellaLevelCommand { Id = "bob" }, "UpgradeStellaLevel: Fellow bob is not upgradeable." },
        { Learn("nothing", 1), "UpgradeSkill: Skill with ID nothing not found in skills data." },
        { Learn("pride", 1), "UpgradeSkill: Skill pride is not unlocked for ann. Reason: " },
        { Learn("flair", 1), "UpgradeSkill: Skill flair is not unlocked for ann. Reason: " },
        { Learn("team", 1, FellowSkillCategory.Skin), "UpgradeSkill: Skill team is not unlocked for ann. Reason: " },
        { Learn("team", 1, (FellowSkillCategory)77), "UpgradeSkill: Skill team is not unlocked for ann. Reason: " },
        { Learn("team", 10), "UpgradeSkill: Cannot level up skill team for fellow ann to 11. Max level is 10." },
        { new FellowLevelUpCommand { Id = "ann", Levels = 1, ClientUtcDateTime = "yesterday" }, "yesterday" },
    };

    /// <summary>
    /// The three fellows are owned and there is experience to spend, so a command fails for the
    /// reason in its row and not for want of either.
    /// </summary>
    [Theory]
    [MemberData(nameof(ForeignCommands))]
    public void What_the_fellow_can_t_do_is_refused(CommandDataBase command, string reason) =>
        FellowSample.Player(new() { Id = "ann", Level = 1 }, new() { Id = "bob" }, new() { Id = "ghost" }).Give(Experience, 1000)
            .AssertRefused(command, reason);

    static FellowLimitBreakCommand Break => new() { Id = "ann" };

    static FellowLevelUpCommand LevelUp(int levels) => new() { Id = "ann", Levels = levels };

    static FellowUpgradeAwakenLevelCommand Awaken(string id = "ann") => new() { Id = id };

    static FellowUpgradeStellaLevelCommand Star(string id = "ann") => new() { Id = id };

    /// <summary>
    /// Levels is added to what was bought before. The category has to fit the skill, so a skill
    /// outside Aptitude must name its own.
    /// </summary>
    static FellowUpgradeSkillCommand Learn(string skillId, int levels, FellowSkillCategory category = FellowSkillCategory.Aptitude) =>
        new() { Id = "ann", SkillId = skillId, SkillCategory = category, Levels = levels };
}
