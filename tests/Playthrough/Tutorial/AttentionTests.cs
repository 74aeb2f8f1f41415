namespace Velmorin.Playthrough;

/// <summary>Who speaks to the player first, and who waits.</summary>
public sealed class AttentionTests : PlayedTutorials
{
    string? Scene => (TopWindow as DialogueWindow)?.CurrentDialogueId;

    [Theory]
    [InlineData(1)]
    [InlineData(1.01)]
    [InlineData(1.02)]
    public void When_a_celebration_ends_a_new_tab_is_greeted_first_and_then_the_guide_speaks(double seconds)
    {
        Start();
        Show<VillageMainUIWindow>(hideOtherWindows: true);
        Show(new InfoWindow.ShowData("Hello"));
        Change(profile => profile.Village.VillageQuestId["village"] = 3);
        Get<Attention>().Celebrate(seconds);
        RunAs("guide", Step(1, [Says("#tut_farm")], When(2, "never")), Step(2, []));
        Press(Key.Escape);

        Until(() => All<Opening>().Count == 1 || Speaks(), 1.2);
        Until(() => All<Opening>().Count == 0 || Speaks(), 2);
        Assert.False(Speaks());
        Until(Speaks, 1);

        bool Speaks() => View.TextBubble.IsOn && View.TextBubble.Find<Label>()!.VisibleCharacters > 0;
    }

    [Fact]
    public void After_a_celebration_the_guide_does_not_come_back_with_what_she_said_before()
    {
        StartLesson();
        RunAs("guide", Step(1, [Says("#tut_farm", hideAfter: false)], When(2, "built")), Step(2, [Says("#tut_free")], When(3, "never")), Step(3, []));
        Wait(2);
        Get<Attention>().Celebrate(1);
        Tutorials.Trigger("built");
        Wait(0.5);

        for (var time = 0.0; time < 1.5; time += Host.FrameTime)
        {
            Host.Step();
            Assert.False(View.Alpha > 0 && View.TextBubble.Find<Label>() is { VisibleCharacters: > 0 } words && words.Text == Said("#tut_farm"), $"{time}");
        }
        Assert.Equal(Said("#tut_free"), View.TextBubble.Find<Label>()!.Text);
    }

    [Fact]
    public void A_scene_waits_until_the_reward_has_been_seen_and_no_quick_tap_gets_ahead_of_it()
    {
        Start((profile, _) =>
        {
            profile.Village.VillageQuestId["village"] = 9;
            profile.Tutorial.TutorialProgress.Remove("seen_meet_kofi");
        });
        Give(ResourcesUtils.Gold, 1_000_000);
        Execute(new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.Market });
        Host.Tap("VillageMainUIWindow/questInfoBadge");
        Assert.Equal(10, Profile.Village.VillageQuestId["village"]);

        for (var time = 0.0; time < 1; time += 0.25)
        {
            Wait(0.25);
            Host.Tap("VillageMainUIWindow/questInfoBadge");
            Assert.IsType<VillageMainUIWindow>(TopWindow);
        }
        Until(() => Scene == "meet_kofi", 1);
    }

    [Fact]
    public void A_new_tile_at_home_is_greeted_before_the_scene_of_the_same_visit()
    {
        Start((profile, _) => profile.Stage.stage_num = 3);
        Show<HomeMainWindow>(hideOtherWindows: true);
        Show<FellowCollectionWindow>(hideOtherWindows: true);
        Change(profile =>
        {
            profile.Profile.PlayerRank = 3;
            profile.Tutorial.TutorialProgress.Remove("seen_story_2_1");
        });
        _ = Windows.Show<HomeMainWindow>(hideOtherWindows: true);

        Until(() => All<Opening>().Count == 1, 1);
        Wait(Opening.Seconds - 0.1);
        Assert.Null(Scene);
        Until(() => Scene == "story_2_1", 1);
    }

    [Fact]
    public void Between_two_parts_of_the_story_there_is_some_play_and_none_is_lost_or_read_before()
    {
        Start((profile, _) =>
        {
            profile.Stage.stage_num = 3;
            foreach (var part in (string[])["1_3", "2_1", "2_2"]) profile.Tutorial.TutorialProgress.Remove("seen_story_" + part);
        });
        EndScene("story_1_3");
        ComeToTown();
        Assert.Null(Scene);
        Assert.False(AlbumHasDot());

        Wait(45);
        ComeToTown();
        EndScene("story_2_1");
        Assert.True(AlbumHasDot());

        Restart();
        EndScene("story_2_2");

        bool AlbumHasDot() => new GalleryNotificationService(Player.Rules).ChapterHasBadge(Profile, "ch2");
    }

    [Theory]
    [InlineData(false, "OfflineRewardsWindow RewardsWindow ThreeDaysBundleWindow LoginBonus7DaysWindow", "")]
    [InlineData(true, "OfflineRewardsWindow DialogueWindow FellowNewWindow RewardsWindow", "ThreeDaysBundleWindow LoginBonus7DaysWindow")]
    public void After_a_start_each_comes_in_its_turn_and_nobody_is_introduced_twice(bool sceneIsDue, string atFirst, string atNextVisit)
    {
        RewardBase paid = sceneIsDue ? new(RewardType.Fellow, "linh", 1) : new(RewardType.Resource, "gems", 5);
        Services = services => services.OnLoading<GameUi>(LoadingStep.AfterLoading, ui => ui.ShowGainsInTurn([paid]));
        Start(Sample.Veteran, (profile, _) =>
        {
            if (sceneIsDue) profile.Tutorial.TutorialProgress.Remove("seen_meet_linh");
        });
        Restart(TimeSpan.FromDays(1));

        Assert.Equal(atFirst, CloseAll());
        Show<CityMainWindow>(hideOtherWindows: true);
        Show<HomeMainWindow>(hideOtherWindows: true);
        Assert.Equal(atNextVisit, CloseAll());

        string CloseAll()
        {
            var seen = new List<string>();
            for (Wait(2); TopWindow is not HomeMainWindow; Wait(2))
            {
                seen.Add(TopWindow!.GetType().Name);
                if (Scene is null) Press(Key.Escape);
                else Tap("DialogueWindow/SkipButton");
            }
            return string.Join(' ', seen);
        }
    }

    [Fact]
    public void Whose_card_is_there_has_no_second_scene_however_the_game_ends()
    {
        Start((profile, rules) =>
        {
            profile.Tutorial.TutorialProgress.Remove("seen_meet_linh");
            rules.RewardsApplier.ApplyRewards(profile, new RewardBase(RewardType.Fellow, "linh", 1), new ProduceGoldCommand());
        });
        Until(() => Scene == "meet_linh", 1);
        Tap("DialogueWindow/SkipButton");
        Until(() => TopWindow is FellowNewWindow { IsAtRest: true }, 1);

        Kill();
        Launch();
        SetSail();
        Wait(1);
        Assert.IsType<VillageMainUIWindow>(TopWindow);
    }

    void ComeToTown()
    {
        Show<FellowCollectionWindow>(hideOtherWindows: true);
        Show<VillageMainUIWindow>(hideOtherWindows: true);
        Wait(1);
    }

    void EndScene(string id)
    {
        Until(() => Scene == id, 2);
        Wait(0.5);
        Tap("DialogueWindow/SkipButton");
        while (TopWindow is not VillageMainUIWindow) Press(Key.Escape);
    }
}
