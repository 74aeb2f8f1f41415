/*
 * Takes a family member's skin through its life by commands: it is bought with its own item,
 * raised, worn and taken off, and its skill is learnt. The commands of a test run in order on one
 * profile, so a later step builds on what earlier ones spent and recorded. Refusals are tested
 * between the steps, with the cause removed only afterwards.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class FamilySkinTests
{
    const string Festive = "familyskin_amara_festive", Work = "familyskin_amara_work";

    [Fact]
    public void A_skin_is_bought_raised_and_worn()
    {
        var run = FamilySample.Player("amara");
        var (buy, raise) = (new FamilyExchangeSkinCommand { FamilyId = "amara", SkinId = "festive" }, new FamilyUpgradeSkinCommand { FamilyId = "amara", SkinId = "festive" });
        run.AssertRefused(buy, "Not enough resource to unlock skin festive!");
        run.Give(Festive, 5).AssertRefused(raise, "Skin festive is not unlocked!");
        run.AssertRefused(Wear("festive"), "Skin festive is not unlocked!");

        // The purchase gives level 1 and three raises lead to level 4. That spends four of the
        // five items and leaves one for the raise further down.
        run.Run(buy, raise, raise, raise, Wear("festive"), new FamilySetSeenSkinCommand { FamilyId = "amara", SkinId = "festive" }).AssertEqual();

        var skin = run.Profile.Family.OwnedSkins!["amara"]["festive"];
        Assert.Equal((4, true, "festive", 1UL), (skin.Level, skin.Seen, run.Member().Skin, run.Count(Festive)));
        Assert.Equal("amara_festive_small", run.Rules.FamilyModule.GetAssets(run.Profile, run.Member())?.PreviewSmall);
        run.AssertRefused(buy, "Character amara already has skin festive in collection!");
        Assert.Equal(5, run.Run(raise).Profile.Family.OwnedSkins!["amara"]["festive"].Level);

        // An empty skin id takes the skin off, which brings back the member's own preview.
        run.Run(Wear("")).AssertEqual();
        Assert.Equal("amara_small", run.Rules.FamilyModule.GetAssets(run.Profile, run.Member())?.PreviewSmall);
    }

    [Fact]
    public void A_skin_that_a_condition_unlocked_has_its_first_level_without_a_record()
    {
        var run = FamilySample.Player("amara").Give(Work, 1);
        Assert.Equal(1, run.Rules.FamilyModule.GetCurrentSkinLevel(run.Profile, "amara", "work"));

        // The raise starts from the implied level 1 and writes the first record, which therefore
        // begins at level 2.
        run.Run(new FamilyUpgradeSkinCommand { FamilyId = "amara", SkinId = "work" }).AssertEqual();

        Assert.Equal(2, run.Profile.Family.OwnedSkins!["amara"]["work"].Level);
    }

    [Fact]
    public void A_skin_s_skill_opens_with_the_skin_s_level()
    {
        var run = FamilySample.Player("amara").Give(Festive, 3).Give("skill_scroll", 9)
            .Run(new FamilyExchangeSkinCommand { FamilyId = "amara", SkinId = "festive" }, new FamilyUpgradeSkinCommand { FamilyId = "amara", SkinId = "festive" });
        // Bought and raised once, the skin is at level 2, which is too low for k1. The third item
        // pays for the level that opens it.
        run.AssertRefused(Learn(1), "Skill k1 is not unlocked for amara.");
        run.Run(new FamilyUpgradeSkinCommand { FamilyId = "amara", SkinId = "festive" });

        // Messages count from level 1, so four more lead to level 5. Four levels cost 10 scrolls
        // and three cost 6, which is why 9 scrolls leave 3 below.
        run.AssertRefused(Learn(4), "Not enough resource skill_scroll to level up skill k1 for amara to level 5. Required: 10, Available: 9.");
        run.AssertRefused(Learn(5), "Cannot level up skill k1 for amara to 6. Max level is 5.");
        run.AssertRefused(Learn(-1), "Cannot level up skill k1 for amara to 0.");
        // 1 + int.MaxValue does not fit in an int; the message must show the true sum and not a
        // wrapped negative one.
        run.AssertRefused(Learn(int.MaxValue), "Cannot level up skill k1 for amara to 2147483648.");
        run.Run(Learn(2), Learn(1)).AssertEqual();

        Assert.Equal((3, 3UL), (Assert.Single(run.Member().Skills!).UpgradeLevel, run.Count("skill_scroll")));
        run.AssertRefused(Learn(1, skill: "e1"), "Couldn't find skill with id e1 in skin festive!");
        run.AssertRefused(Learn(1, skin: "nothing"), "Couldn't find skin with id nothing!");
    }

    static FamilySetSkinCommand Wear(string skinId) => new() { FamilyId = "amara", SkinId = skinId };

    /// <summary>
    /// Levels is the number of levels to add, not the level to reach.
    /// </summary>
    static FamilyUpgradeSkinSkillCommand Learn(int levels, string skin = "festive", string skill = "k1") =>
        new() { Id = "amara", SkinId = skin, SkillId = skill, Levels = levels };
}
