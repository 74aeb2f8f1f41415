namespace Velmorin.Playthrough;

public sealed class FellowWindowTests : FellowsTest
{
    const string Collection = "FellowCollectionWindow/", Person = Info + "commonDataView/";

    string? Figure => Find<AddressableSkeletonDataLoader>(Person + "animation").Target.Data?.Name;

    [Fact]
    public void The_collection_sorts_by_rarity_and_power_and_filters_both_shelves()
    {
        StartWith(At(1, "kofi"), At(30), At(1, "nerys"));
        Show<FellowCollectionWindow>(hideOtherWindows: true);
        Assert.Equal(["nerys", "tamsin", "kofi"], Ids("unlockedContainer"));
        Assert.Equal(["isaura", "zahira"], Ids("lockedContainer").Take(2).Order());

        Tap(Collection + "filter/Diligent");
        Assert.Equal(["tamsin", "linh"], All<FellowPreview>().Select(card => card.Id));
        Tap(All<FellowPreview>()[1]);
        Assert.Equal((FellowInfoPageType.Locked, 9), (InfoWindow.Data.Page, InfoWindow.Data.AllIds.Count));

        IEnumerable<string> Ids(string shelves) => All<FellowPreview>(Collection + shelves).Select(card => card.Id);
    }

    [Fact]
    public void Quick_steps_end_with_the_right_figure_backdrop_and_numbers()
    {
        StartWith(At(30), At(12, "kofi"), At(50, "nerys"), At(7, "dario"));
        Own("skill_scroll", 100);
        Show(new FellowInfoWindow.ShowData("tamsin") { AllIds = ["tamsin", "kofi", "ilvar", "nerys", "dario"], Page = FellowInfoPageType.Aptitude });
        // Its numbers are still counting when the next one comes.
        Host.Tap(Find(Info + "aptitudePage/upgradeButton"));
        Host.Tap(Find(Info + "previousButton"));
        Host.Tap(Find(Info + "previousButton"));
        Wait(1);
        AssertShows("nerys", "scene-library");
        Assert.Equal($"{new FellowCharacter(Player, "nerys").GetStats().Power} Power", Text(Person + "characteristicContainer/power"));

        Tap(Info + "previousButton");
        AssertShows("ilvar", "scene-deck");
        Assert.False(Sees(Person + "characteristicContainer") || Sees(Info + "sideBar"));

        for (var i = 0; i < 9; i++) Host.Tap(Find(Info + "nextButton"));
        Wait(1);
        AssertShows("kofi", "dialogue-garden");
        Assert.Equal("12", Text(Info + "levelUpPage/level"));

        void AssertShows(string id, string backdrop) =>
            Assert.Equal(($"{id}_SkeletonData", backdrop), (Figure, Find<Backdrop>(Person + "customBG").Address));
    }

    [Fact]
    public void The_panel_is_never_empty_however_quickly_its_pages_change()
    {
        StartWith(At(30));
        Open(id: "tamsin");
        foreach (var page in new[] { "Operation", "Aptitude", "Operation", "LevelUp" })
        {
            Host.Tap(Find(Info + "sideBar/" + page));
            for (var frame = 0; frame < 4; frame++)
            {
                Assert.InRange(All<CharacterPage>().Sum(shown => shown.Alpha), 0.45f, 1.01f);
                Host.Step();
            }
        }
        Wait(0.5);
        Assert.Equal(("levelUpPage", 1), (Assert.Single(All<CharacterPage>()).Name, All<CharacterPage>()[0].Alpha));
    }

    [Fact]
    public void The_next_persons_list_begins_at_its_top()
    {
        StartWith(At(5));
        Show(new FellowInfoWindow.ShowData("ilvar") { AllIds = ["ilvar", "dario"] });
        Tap(Info + "lockedPage/skillsButton");
        var list = Find(Info + "lockedPage").Tree().OfType<ScrollView>().Single();
        list.Offset = list.Range;
        Assert.True(list.Offset.Y > 0);

        Tap(Info + "nextButton");
        Assert.Equal(0, list.Offset.Y);
    }

    [Fact]
    public void A_look_that_was_tried_on_goes_with_its_page()
    {
        StartWith(At(5));
        Open(FellowInfoPageType.Skins);
        Tap(Info + "skinsPage/cards/SkinPreview_festive");
        Assert.Equal(("tamsin_festive_SkeletonData", true), (Figure, Sees(Person + "lockDisc")));
        Tap(Info + "closePageButton");
        Assert.Equal(("tamsin_SkeletonData", false), (Figure, Sees(Person + "lockDisc")));
    }

    [Fact]
    public void Taps_on_the_person_go_through_the_phrases_but_not_too_quickly()
    {
        StartWith(At(5));
        Open();
        foreach (var (wait, phrase) in new[] { (0, 1), (0, 1), (2, 2) })
        {
            Wait(wait);
            Tap(Person + "characterButton");
            Assert.Equal(Get<LocalizationManager>().GetTranslation($"#tap_tamsin_{phrase}"), Find<SpeechBubble>(Person + "characterPhraseBubble").Text);
        }
    }

    [Fact]
    public void A_stranger_is_invited_for_exactly_the_price_and_introduced()
    {
        StartWith(At(5));
        Own("summon_resource_barrel_fellow", 18);
        Open(id: "ilvar");
        Tap(Info + "lockedPage/buyButton");
        AssertAsksFor("summon_resource_barrel_fellow", 12);

        Own("summon_resource_barrel_fellow", 30);
        Tap(Info + "lockedPage/buyButton");
        Assert.True(Profile.HasFellow("ilvar"));
        Assert.Equal((true, false), (IsShown<RewardsWindow>(), IsShown<FellowInfoWindow>()));
    }

    [Fact]
    public void The_price_of_an_event_is_shown_and_paid_before_its_hub_was_ever_opened()
    {
        Start(Sample.Veteran, (profile, _) => profile.MicrotransactionEventData = new());
        Own("summon_resource_barrel_fellow", 33);
        Open(id: "zahira");
        Assert.Equal("33/32 Invite", Text(Info + "lockedPage/buyButton"));

        Tap(Info + "lockedPage/buyButton");
        Assert.Equal((true, 1UL), (Profile.HasFellow("zahira"), Player.Count("summon_resource_barrel_fellow")));
    }

    [Theory]
    [InlineData("fellow_level_total", "", "kofi", "levelUpPage/upgradeButton")]
    [InlineData("fellow_upgrade_operation_skill_total", "kofi", "kofi", "sideBar/Operation")]
    [InlineData("fellows_with_artifact_total", "", "tamsin", "levelUpPage/artifactView")]
    public void A_quest_leads_to_the_card_and_on_to_the_button(string type, string modulation, string fellow, string control)
    {
        StartWith(At(200), At(10, "kofi"));
        var goTo = Get<QuestGoToController>();

        Host.Run(() => goTo.GoTo(new QuestProgressConfigData(type, "300", modulation)));
        Settle();
        Assert.Equal(fellow, Assert.IsType<FellowPreview>(goTo.PointsAt).Id);
        Tap(goTo.PointsAt);
        Until(() => goTo.PointsAt == Find(Info + control), 2);
    }
}
