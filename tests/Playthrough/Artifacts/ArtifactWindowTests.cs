/*
 * Plays through the artifact window of a fellow: putting artifacts on and off, levelling,
 * awakening, reforging skills and raising materias. The tests set up the artifacts and resources
 * they need, tap the controls, and compare the profile with what the window shows. The window has
 * a list, a pedestal for the worn artifact and pages for its upgrades, and taps on one part change
 * what the others show. Several tests therefore depend on the order of their taps.
 */
namespace Velmorin.Playthrough;

public sealed class ArtifactWindowTests : ArtifactsTest
{
    const string Materia = Pages + "materiasPage/";

    /// <summary>
    /// Gives the rows from top to bottom, and is empty while the list is hidden.
    /// </summary>
    List<string> Listed => All<FellowArtifactsWindowElement>().ConvertAll(row => row.UID);

    /// <summary>
    /// The row is found by the artifact's uid, so the list must be open and hold that artifact.
    /// </summary>
    void PutOn(string uid) => Tap($"{Window}artifactsAllContainer/FellowArtifactsWindowElement_{uid}/selectButton");

    [Fact]
    public void An_artifact_is_put_on_swapped_and_taken_off()
    {
        StartOwning(Piece("b", "lantern"), Piece("worn", "trident", wearer: "kofi"), Piece("a", "lantern"), Piece("best", "compass", 9));
        Open();
        Tap(Info + "levelUpPage/artifactView");
        // The order isn't that of the profile: "a" comes before its equal "b", and what another
        // fellow wears comes last.
        Assert.Equal(["best", "a", "b", "worn"], Listed);
        Keep("list alone");

        PutOn("best");
        Assert.Equal("tamsin", Owned("best").OwnerFellowId);
        // What Tamsin wears herself leaves the list.
        Assert.Equal(["a", "b", "worn"], Listed);
        Keep("list");
        PutOn("worn");
        // The trident moves over from Kofi, and the compass it replaces is left without a wearer.
        Assert.Equal(("tamsin", ""), (Owned("worn").OwnerFellowId, Owned("best").OwnerFellowId));

        Tap(Pedestal + "changeButton");
        // The change button hides the list here; taking the artifact off brings it back with all
        // four rows and hides the pedestal.
        Assert.Empty(Listed);
        Keep("pedestal alone");
        Tap(Pedestal + "unequipButton");
        Assert.Equal((4, false, ""), (Listed.Count, Sees(Window + "artifactContainer"), Owned("worn").OwnerFellowId));
    }

    [Fact]
    public void Who_wears_what_the_sheet_has_lost_wears_nothing()
    {
        // The error is announced before the game starts with an id that the sheet doesn't have.
        ExpectError("Can not find artifact with id sundial");
        StartOwning(Piece("gone", "sundial", wearer: "tamsin"), Piece("a", "lantern"));
        Open();
        Assert.Equal(Said("#fellow_no_artifact"), Text(Info + "levelUpPage/artifactView/artifactLevel"));
        Tap(Info + "levelUpPage/artifactView");
        PutOn("a");
        // The unknown artifact still names Tamsin as its wearer in the profile, so putting on
        // another has to clear that, or she would wear two.
        Assert.Equal(("", "tamsin"), (Owned("gone").OwnerFellowId, Owned("a").OwnerFellowId));
    }

    [Fact]
    public void It_is_levelled_and_awakened_to_its_end()
    {
        var lantern = Piece("a", "lantern", 19);
        lantern.AwakenLevel = 1;
        StartOwning(lantern);
        Own(Polish, 3);
        Own(Salt, 20);
        OpenPages("a");
        Tap(Pedestal + "artifactUpgradeButton");
        // The upgrade costs 5: with 3 owned, 2 are missing.
        AssertAsksFor(Polish, 2);
        Own(Polish, 50);
        Tap(Pedestal + "artifactUpgradeButton");
        Tap(Pedestal + "artifactUpgradeButton");
        // The second tap finds the artifact at its last level and costs nothing, so 50 less one
        // price of 5 leaves 45.
        Assert.Equal((20, 45UL, false), (Owned("a").Level, Player.Count(Polish), HasDot(Pedestal + "artifactUpgradeButton")));

        // The second slot is still closed; tapping it and agreeing leads to the awaken page, where
        // the last awakening adds that skill.
        Tap(Skills + "skillSlots/skill1");
        Tap(Yes);
        Assert.True(HasDot(Pages + "openAwakenPageButton"));
        Keep("awaken", after: 1);
        Tap(Pages + "awakenPage/awakenButton");
        Assert.Equal((2, 2, false), (Owned("a").AwakenLevel, Owned("a").Skills.Count, Sees(Pages + "awakenPage/awakenButton")));
        Keep("awakened");
        Tap(Pages + "openSkillsPageButton");
        Assert.Equal(2, All<ArtifactSkillViewItem>(Skills + "skillSlots").Count);
    }

    /// <summary>
    /// For a wearer, a fitting type outweighs a higher value: Diligent 5 is better than Brave 10.
    /// Losing the better one raises a question, whether by drawing over a waiting result or by
    /// keeping a worse one. Equal results leave nothing to keep. Without a wearer neither step
    /// asks, even when 10 gives way to 5.
    /// </summary>
    [Theory]
    [InlineData("tamsin", Other, 10, Hers, 5, true, true, false)]
    [InlineData("tamsin", Hers, 2, Other, 9, true, false, true)]
    [InlineData("tamsin", Hers, 4, Hers, 4, false, false, false)]
    [InlineData("", Other, 10, Hers, 5, true, false, false)]
    public void Nothing_good_is_lost_without_a_question(string wearer, CoreType type, int value, CoreType waiting, int waitingValue,
        bool canKeep, bool asksBeforeEnhancing, bool asksBeforeKeeping)
    {
        // Two equal skills, because the draw on the first replaces its waiting result; the second
        // still has its own for the accept button.
        StartOwning(Piece("a", "compass", 1, wearer, Skill(type, value, waiting, waitingValue), Skill(type, value, waiting, waitingValue)));
        Own("gold", 1_000_000);
        OpenPages("a");
        Assert.Equal(canKeep, Sees(Skills + "acceptButton"));

        Tap(Skills + "enhanceButton");
        Assert.Equal(asksBeforeEnhancing, IsShown<TwoButtonsWindow>());
        if (asksBeforeEnhancing)
        {
            Keep("question");
            Press(Key.Escape);
            // Escape gives up the draw altogether, while the left button, tapped next, goes on
            // with it and raises the count to 1.
            Assert.Equal(0, Owned("a").Skills[0].EnhanceCountGold);
            Tap(Skills + "enhanceButton");
            Tap(No);
        }
        Assert.Equal(1, Owned("a").Skills[0].EnhanceCountGold);
        if (!canKeep) return;

        // Selects the second skill, whose waiting result has not been touched.
        Tap(Skills + "skillSlots/skill1");
        Tap(Skills + "acceptButton");
        Assert.Equal(asksBeforeKeeping, IsShown<TwoButtonsWindow>());
        if (asksBeforeKeeping) Tap(Yes);
        Assert.Equal((waiting, waitingValue), (Owned("a").Skills[1].CoreType, Owned("a").Skills[1].Value));
    }

    [Fact]
    public void The_selected_skill_is_forgotten_with_its_artifact()
    {
        // Six skills against one: a selection left at index 5 would point past the end of the
        // lantern's list.
        StartOwning(Piece("six", "trident", 18, "tamsin", Skill(Hers, 3, Hers, 8), Skill(Hers, 9), Skill(Other, 4), Skill(Hers, 7), Skill(Hers, 1), Skill(Other, 2)),
            Piece("one", "lantern"));
        Own(Flux, 6);
        OpenPages("six");
        Keep("skills", after: 1);
        Tap(Skills + "skillSlots/scrollToRightButton");
        Tap(Skills + "skillSlots/skill5");
        Tap(Pedestal + "unequipButton");
        PutOn("one");
        Tap(Pedestal + "enhanceButton");

        Tap(Skills + "advancedReforgeButton");

        // The draw goes to the only skill there is, so the selection has started again at the
        // first.
        Assert.Equal(1, Owned("one").Skills[0].EnhanceCountAdvanced);
        Assert.False(Sees(Skills + "skillSlots/scrollToRightButton"));
    }

    [Fact]
    public void A_materia_is_opened_raised_and_breaks_its_limit()
    {
        StartOwning(Piece("a", "astrolabe", 18, "tamsin"));
        Change(profile => profile.Profile.PlayerRank = 9);
        // Enough for the four upgrades below; none is needed after that, because the fifth tap
        // asks for another resource.
        Own(Polish, 4 * 48);
        OpenPages("a");
        Tap(Pages + "openMaterialsPageButton");
        Assert.False(Sees(Materia + "upgradeButton"));
        Keep("no materia");
        Tap(Materia + "materiaSlots/materia2");
        // The third slot can't be opened yet and asks nothing, unlike the first one below.
        Assert.False(IsShown<TwoButtonsWindow>());

        // Taken before the materia is opened, so the gain includes its first level. Five levels at
        // 4 each make 20, and the next would make 24.
        var before = new FellowCharacter(Player, "tamsin").GetStats().Aptitude;
        Tap(Materia + "materiaSlots/materia0");
        Tap(Yes);
        for (var level = 1; level < 5; level++) Tap(Materia + "upgradeButton");
        Assert.Equal(before + 20, new FellowCharacter(Player, "tamsin").GetStats().Aptitude);
        const string aptitude = "#artifact_window_materia_main_skill_aptitude_descr";
        Assert.Equal($"{Said(aptitude, 20)} {Said(aptitude + "_next", 24)}", Text(Materia + "mainSkillRow"));

        // At level 5 the same button breaks the limit instead, and asks for the 2 items that are
        // missing.
        Tap(Materia + "upgradeButton");
        AssertAsksFor(ResourcesUtils.ArtifactMateriaLimitBreakResource, 2);
        Own(ResourcesUtils.ArtifactMateriaLimitBreakResource, 2);
        Tap(Materia + "upgradeButton");
        Assert.Equal((2, 3), (Owned("a").Materias[0].Skills.Count, All<ArtifactMateriaSkillViewItem>().Count));
        // Matches ordinary and full-width brackets, around a gain such as +12.5K.
        Assert.Matches(@"[(（]\+[\d.]+K?[)）]", Text(Pages + "materiasPage"));
        Keep("materia");
        Tap(Pages + "materiaInfoButton");
        Keep("materia skills");
    }

    [Fact]
    public void A_reward_shows_what_the_artifact_can_become()
    {
        Start();
        Get<GameUi>().Go(new Doors.Artifact("trident"));
        // The player owns no trident here, so the slots come from the sheet, and the buttons that
        // would change an owned piece stay away.
        Assert.Equal(3, All<ArtifactSkillViewItem>(Skills + "skillSlots").Count);
        Assert.Equal(("+90% " + Said("#artifact_highest_bonus"), "0/9 " + Said("#label_page_skills")), (Text(Pedestal + "powerBuff"), Text(Pedestal + "skills")));
        Assert.DoesNotContain([Skills + "enhanceButton", Skills + "autoButton", Pages + "openAwakenPageButton", Pedestal + "artifactUpgradeButton"], Sees);
        Keep();
        // Checks the sheet itself: a row whose two columns disagree would promise more or fewer
        // awakenings than it describes.
        Assert.All(Player.Table<ArtifactsConfigProvider>().artifacts.Values, row => Assert.Equal(row.AwakenCount, row.AwakenLevelsAddSkill.Count));
    }
}
