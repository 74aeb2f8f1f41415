/*
 * Follows skins through their commands: buying, raising, wearing, marking as seen and learning
 * their skills, with the refusals on the way. A skin's level is kept in OwnedSkins under the
 * fellow's id, while the worn skin and the bought skill levels are in the fellow's own record.
 * That is why a skin can be owned before its fellow, but not worn. Refusals are checked by their
 * text, which also shows which check comes first when a command has several faults.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class FellowSkinTests
{
    /// <summary>
    /// Each skin has a resource of its own, named after fellow and skin. Buying and raising take
    /// one each.
    /// </summary>
    const string Gala = "fellowskin_ann_gala", Work = "fellowskin_ann_work";

    [Fact]
    public void A_skin_is_bought_raised_and_worn()
    {
        var run = FellowSample.Player(new FellowOwnedData { Id = "ann" });
        var (buy, raise) = (new FellowExchangeSkinCommand { FellowId = "ann", SkinId = "gala" }, new FellowUpgradeSkinCommand { FellowId = "ann", SkinId = "gala" });
        run.AssertRefused(buy, "ExchangeSkin: Not enough resource to unlock skin gala!");
        // With two pieces in hand, the refusal can only come from the missing skin, not from its
        // price.
        run.Give(Gala, 2).AssertRefused(raise, "UpgradeSkin: Skin gala is not unlocked!");
        run.AssertRefused(Wear("gala"), "SetSkin: Skin gala is not unlocked!");
        run.AssertRefused(new FellowSetSeenSkinCommand { FellowId = "ann", SkinId = "gala" }, "SetSeenSkin: Skin gala is not unlocked!");

        // The order matters: raising, wearing and marking as seen all need the skin that the first
        // command buys. The two pieces pay for buying and for level 2, so none is left.
        run.Run(buy, raise, Wear("gala"), new FellowSetSeenSkinCommand { FellowId = "ann", SkinId = "gala" }).AssertEqual();

        var skin = run.Profile.Fellows.OwnedSkins!["ann"]["gala"];
        Assert.Equal((2, true, "gala", 0UL), (skin.Level, skin.Seen, run.Fellow().Skin, run.Count(Gala)));
        Assert.Equal("ann_gala_small", run.Rules.FellowModule.GetAssets(run.Profile, run.Fellow())?.PreviewSmall);
        run.AssertRefused(buy, "Character ann already has skin gala in collection!");
        run.AssertRefused(raise, "Character ann doesn't have enough resource to upgrade skin gala!");
        // Two pieces are given and one is spent on level 3, so the second refusal is about the
        // maximum and not about the price.
        run.Give(Gala, 2).Run(raise).AssertRefused(raise, "Skin gala is already at max level 3.");

        // An empty skin id takes the skin off, and the pictures of the fellow's own row come back.
        run.Run(Wear("")).AssertEqual();
        Assert.Equal("ann_small", run.Rules.FellowModule.GetAssets(run.Profile, run.Fellow())?.PreviewSmall);
    }

    [Fact]
    public void A_skin_may_come_before_its_fellow()
    {
        var run = FellowSample.Player().Give(Gala, 1).Run(new FellowExchangeSkinCommand { FellowId = "ann", SkinId = "gala" }).AssertEqual();
        Assert.Equal(1, run.Rules.FellowModule.GetCurrentSkinLevel(run.Profile, "ann", "gala"));
        // Wearing writes to the fellow's record, and there is none yet.
        run.AssertRefused(Wear("gala"), "No owned data for \"ann\" in profile!");
    }

    [Fact]
    public void A_skin_that_a_condition_unlocks_has_its_first_level_without_a_record()
    {
        var fellows = FellowSample.Player(new FellowOwnedData { Id = "ann", Level = 9 });
        // The condition asks for ann's level 10, so at 9 the skin has level 0. An empty skin id
        // stands for the fellow's own look, which has level 1.
        Assert.Equal((0, 1), (Level(fellows, "work"), Level(fellows, "")));

        var run = FellowSample.Player(new FellowOwnedData { Id = "ann", Level = 10 }).Give(Work, 1);
        Assert.Equal(1, Level(run, "work"));
        // No record exists before this command. Raising starts from the level that the condition
        // gave, so one piece leads to level 2, and the record made for it isn't marked as seen.
        run.Run(new FellowUpgradeSkinCommand { FellowId = "ann", SkinId = "work" }).AssertEqual();
        Assert.Equal((2, false), (Level(run, "work"), run.Profile.Fellows.OwnedSkins!["ann"]["work"].Seen));

        static int Level(DualRun run, string skinId) => run.Rules.FellowModule.GetCurrentSkinLevel(run.Profile, "ann", skinId);
    }

    [Fact]
    public void A_skin_s_skill_opens_with_the_skin_s_level()
    {
        var run = FellowSample.Player(new FellowOwnedData { Id = "ann" }).Give(Gala, 1).Give("skill_scroll", 9)
            .Run(new FellowExchangeSkinCommand { FellowId = "ann", SkinId = "gala" });

        // Slot "b" opens at skin level 3, and gala has just been bought at level 1.
        run.AssertRefused(Learn("b", 1), "UpgradeSkinSkill: Skill b is not unlocked for ann.");
        // The skin gives "a" its first level, so 5 more would make 6.
        run.AssertRefused(Learn("a", 5), "Cannot level up skill a for ann to 6. Max level is 5.");
        // Going from level 1 to 5 costs 2 + 2 + 4 + 4 = 12 scrolls, as each step is rounded by
        // itself.
        run.AssertRefused(Learn("a", 4), "Not enough resource skill_scroll to level up skill a for ann to level 5. Required: 12, Available: 9.");
        run.Run(Learn("a", 2)).AssertEqual();

        // 1.5 and 2.5 both cost 2.
        Assert.Equal((5UL, 2), (run.Count("skill_scroll"), run.Fellow().Skills.Find(skill => skill.Id == "a")!.UpgradeLevel));
    }

    /// <summary>
    /// Unlike fellow ids in queries, skin ids are compared with case, so "Gala" isn't found. The
    /// last cases show the order of checks when learning: the fellow's record, the skin, its skill
    /// slot, and only then whether the skin is unlocked. "e1" is refused because it is an effect
    /// slot, not a skill slot.
    /// </summary>
    public static TheoryData<CommandDataBase, string> ForeignCommands => new()
    {
        { new FellowExchangeSkinCommand { FellowId = "ann" }, "ExchangeSkin: Empty !" },
        { new FellowExchangeSkinCommand { FellowId = "ann", SkinId = "Gala" }, "ExchangeSkin: Couldn't find skin Gala!" },
        { new FellowUpgradeSkinCommand { FellowId = "bob", SkinId = "gala" }, "UpgradeSkin: Couldn't find skin gala!" },
        { new FellowSetSeenSkinCommand { FellowId = "ann" }, "SetSeenSkin: Empty !" },
        { new FellowSetSkinCommand { FellowId = "bob", SkinId = "gala" }, "SetSkin: bob doesn't have skin \"gala\" in config!" },
        { new FellowSetSkinCommand { FellowId = "cid" }, "SetSkin: No owned data for \"cid\" in profile!" },
        { Learn("a", 1, fellow: "cid"), "UpgradeSkinSkill: No owned data for \"cid\" in profile!" },
        { Learn("a", 1, skin: ""), "UpgradeSkinSkill: Couldn't find skin with id !" },
        { Learn("a", 1, fellow: "bob"), "UpgradeSkinSkill: Couldn't find skin with id gala!" },
        { Learn("e1", 1), "UpgradeSkinSkill: Couldn't find skill with id e1 in skin gala!" },
        { Learn("a", 1), "UpgradeSkinSkill: Skin with ID gala not unlocked for ann!" },
    };

    [Theory]
    [MemberData(nameof(ForeignCommands))]
    public void What_isn_t_there_is_refused(CommandDataBase command, string reason) =>
        FellowSample.Player(new() { Id = "ann" }, new() { Id = "bob" }).AssertRefused(command, reason);

    static FellowSetSkinCommand Wear(string skinId) => new() { FellowId = "ann", SkinId = skinId };

    static FellowUpgradeSkinSkillCommand Learn(string skill, int levels, string skin = "gala", string fellow = "ann") =>
        new() { Id = fellow, SkinId = skin, SkillId = skill, Levels = levels };
}
