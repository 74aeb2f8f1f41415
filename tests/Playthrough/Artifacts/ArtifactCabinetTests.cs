/*
 * Checks the cabinet of artifacts, the window that recycles them, and the pointer that leads a
 * quest through the cabinet to a button. Most tests start from the same five artifacts and read
 * the cards in the order in which they are shown. Recycling and quests begin in the cabinet and go
 * on in a window opened from it, so each step depends on which window is on top.
 */
namespace Velmorin.Playthrough;

public sealed class ArtifactCabinetTests : ArtifactsTest
{
    const string Cabinet = "ArtifactsWindow/", Recycling = "ArtifactsRecycleWindow/";

    /// <summary>
    /// Reads the window on top, so the same property gives the cabinet's cards or, once recycling
    /// is open, the cards offered there.
    /// </summary>
    List<ArtifactsWindowElement> Cards => All<ArtifactsWindowElement>();

    /// <summary>
    /// The wearer of "lost" is not among the player's fellows, so it can be recycled like an unworn
    /// piece, while "worn" can't.
    /// </summary>
    void StartWithSome() => StartOwning(Piece("n5", "lantern", 5), Piece("ssr", "astrolabe", 10), Piece("n1", "logbook"),
        Piece("lost", "spyglass", 2, "nobody"), Piece("worn", "compass", 5, "tamsin", Skill(Other, 3)));

    [Fact]
    public void The_cabinet_shows_what_is_owned_and_what_there_is()
    {
        StartWithSome();
        Show<ArtifactsWindow>();
        Assert.Equal(["worn", "ssr", "lost", "n5", "n1"], Cards.Select(card => card.UID));
        Assert.True(HasDot(Cabinet + "ownedArtifactsButton"));

        Tap(Cabinet + "configCollectionButton");
        // The collection has a card for what is not owned too; those are faded, and the first of
        // them opens without an owned artifact.
        Assert.Equal((24, "sirenlyre"), (Cards.Count, Cards[0].UID));
        Assert.Equal(["astrolabe", "compass", "spyglass", "lantern", "logbook"], Cards.Where(card => !card.IsFaded).Select(card => card.UID));
        Keep("collection");
        Tap(Cards[0]);
        Assert.Null(Assert.IsType<FellowArtifactsWindow>(TopWindow).Data.OwnedArtifact);
        Press(Key.Escape);
        Show<HomeMainWindow>(hideOtherWindows: true);
        Assert.True(Get<GameUi>().HasDot(Entrance.Artifacts.Dot()));
        Host.Run(Get<HubServices>().WayOf(Entrance.Artifacts).Open);
        // Going in through the entrance puts out its dot and shows the five owned cards again, not
        // the collection.
        Assert.Equal((5, false), (Cards.Count, Get<GameUi>().HasDot(Entrance.Artifacts.Dot())));
    }

    [Fact]
    public void What_nobody_wears_is_recycled()
    {
        StartWithSome();
        Own(Polish, 0);
        Show<ArtifactsWindow>();
        Tap(Cabinet + "recycleButton");
        Assert.Equal(["ssr", "lost", "n1", "n5"], Cards.Select(card => card.UID));
        // Nothing is selected yet, so the button answers with a message only.
        Tap(Recycling + "recycleButton");
        Assert.IsType<InfoWindow>(TopWindow);
        Press(Key.Escape);

        // "n1" is picked by hand first. The first tap on the N row then adds "n5" for a total of
        // 60, the second clears both, and the third selects them again.
        Tap(Cards[2]);
        Tap(Recycling + "raritySetSelection/headerButton");
        foreach (var total in (ulong[])[60, 0, 60])
        {
            Tap(Recycling + "raritySetSelection/rows/N");
            Assert.Equal(total, Find<CountingLabel>(Recycling + "resourceAfterRecycle").Value);
        }
        Keep();
        Tap(Recycling + "recycleButton");

        Until(IsShown<RewardsWindow>);
        Assert.Equal(60UL, Player.Count(Polish));
        // The rewards window is on top now, so the recycling window has to be named.
        Assert.Equal(["ssr", "lost"], All<ArtifactsWindowElement>("ArtifactsRecycleWindow").Select(card => card.UID));
    }

    [Theory]
    [InlineData("artifacts_level_up", "lost", Pedestal + "artifactUpgradeButton")]
    [InlineData("artifacts_enhance", "worn", Skills + "enhanceButton")]
    [InlineData("artifacts_awaken_total", "worn", Pages + "openAwakenPageButton")]
    public void A_quest_leads_over_a_card_to_its_button(string type, string card, string button)
    {
        StartWithSome();
        // Polish for exactly one upgrade of the spyglass, which is the artifact "lost".
        Own(Polish, Player.Table<ArtifactsConfigProvider>().artifacts["spyglass"].UpgradePrice);
        var goTo = Get<QuestGoToController>();
        Show<ArtifactsWindow>();
        goTo.HandOn<ArtifactsWindow>(new(type, "1", ""));
        Until(() => goTo.PointsAt is ArtifactsWindowElement pointed && pointed.UID == card, 2);
        Tap(goTo.PointsAt!);
        Until(() => goTo.PointsAt == Find(button), 2);
    }

    [Theory]
    [InlineData(Sample.Veteran)]
    [InlineData(Sample.Newcomer)]
    public void Full_and_empty(Sample sample)
    {
        Start(sample);
        Show<ArtifactsWindow>();
        Keep($"{sample}");
        // Without cards the pattern doesn't match, and the test goes straight on to recycling.
        if (Cards is [var best, ..])
        {
            Tap(best);
            Keep($"{sample} best");
            Press(Key.Escape);
        }
        Tap(Cabinet + "recycleButton");
        Keep($"{sample} recycling");
    }
}
