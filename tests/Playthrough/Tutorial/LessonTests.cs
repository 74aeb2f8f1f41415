namespace Velmorin.Playthrough;

/// <summary>The tutorials that come after the first, each over its own window.</summary>
public sealed class LessonTests : PlayedTutorials
{
    [Fact]
    public void Each_lesson_speaks_once_over_its_window_and_gives_it_back()
    {
        Start(Sample.Veteran, (profile, _) =>
        {
            foreach (var id in profile.Tutorial.TutorialProgress.Keys.Where(id => id.StartsWith("t_")).ToArray()) profile.Tutorial.TutorialProgress.Remove(id);
            (profile.Stage.inner_id, profile.Stage.step) = (6, 4);
        });

        Learn("t_boss", () => Show<StageNegotiateWindow>());
        Learn("t_roaming", () => Show<RoamingWindow>());
        Learn("t_embassy", () => Show<EmbassyWindow>());
        Learn("t_pvp", () => Show<PvPWindow>());
        Learn("t_fountain", () => Show<SummonFountainOfWishesWindow>());
        Learn("t_chat", () =>
        {
            Show<HomeMainWindow>(hideOtherWindows: true);
            for (Wait(0.5); TopWindow is not HomeMainWindow; Wait(0.5)) Press(Key.Escape);
            Tap("HomeMainWindow/storyBtn");
            return TopWindow!;
        });
    }

    [Theory]
    [InlineData(nameof(VillageMainUIWindow))]
    [InlineData(nameof(HomeMainWindow))]
    public void The_first_housemate_shows_the_way_to_the_house_from_the_town_and_from_home(string screen)
    {
        Start(Sample.FirstHour, (profile, _) =>
        {
            profile.Tutorial.MainTutorialCompleted = false;
            profile.Tutorial.TutorialProgress.Remove("intro2");
        });
        Host.Run(() => RunAs("way", Step(1, [screen == nameof(HomeMainWindow) ? new TutorialActionGoToHome() : new TutorialActionGoToVillage()])));
        Keep(screen, after: Pictures.AreWanted ? 3 : 1);
        Assert.Equal(screen, TopWindow!.Name);

        Host.Tap(View.Ping.ToCanvas(View.Ping.Size / 2));
        Until(() => TopWindow is FamilyCollectionWindow, 2);
        Listen("intro2");

        Assert.True(Profile.Tutorial.MainTutorialCompleted);
    }

    [Fact]
    public void Whoever_has_other_things_to_do_first_is_left_in_peace_until_she_visits_the_house()
    {
        Start(Sample.FirstHour, (profile, _) => profile.Tutorial.TutorialProgress.Remove("intro2"));
        Show<VillageMainUIWindow>(hideOtherWindows: true);
        Host.FrameTime = 1 / 20d;
        Wait(62);
        Assert.False(View.ClickToContinue.IsOn || View.TextBubble.IsOn || View.Ping.IsOn);

        Show<FamilyCollectionWindow>();

        Listen("intro2");
    }

    [Fact]
    public void A_tutorial_waits_while_the_heroine_is_dressed()
    {
        StartLesson();
        var dressing = new TutorialActionCharacterCustomization { CharacterId = Heroine.CharacterName, CharacterAssetName = Heroine.Skeleton };
        var run = RunAs("a", Step(1, [dressing], When(2, "CustomizationApplied_" + Heroine.CharacterName)), Step(2, []));
        Wait(1);
        Assert.True(IsShown<CharacterCustomizationWindow>() && !run.IsCompleted);

        Tap("CharacterCustomizationWindow/customizationView/applyButton");
        Tap("TwoButtonsWindow/rightConfirmButton");

        Until(() => run.IsCompletedSuccessfully, 2);
    }

    [Fact]
    public void After_the_first_hour_the_player_has_seen_what_was_reached_and_no_more()
    {
        Start(Sample.FirstHour, tutorials: true);
        Show<VillageMainUIWindow>(hideOtherWindows: true);

        Assert.False(Tutorials.IsAnyTutorialRunning, Tutorials.DebugInfo);
        Assert.All(["intro", "intro2", "seen_meet_kofi", "t_embassy"], id => Assert.True(Tutorials.IsTutorialCompleted(id), id));
        Assert.All(["seen_story_6_4", "t_chat"], id => Assert.False(Tutorials.IsTutorialCompleted(id), id));
    }

    void Learn(string id, Func<UIWindowBase> open)
    {
        Show<VillageMainUIWindow>(hideOtherWindows: true);
        var window = open();
        Listen(id);
        Assert.Same(window, TopWindow);

        Press(Key.Escape);
        open();
        Settle();
        Assert.False(Tutorials.IsAnyTutorialRunning, id);
    }

    /// <summary>Taps through two bubbles and takes the reward.</summary>
    void Listen(string id)
    {
        foreach (var bubble in (int[])[1, 2])
        {
            Until(() => View.ClickToContinue.IsOn && View.TextBubble.IsOn, 2, $"{id} speaks");
            Keep($"{id}-{bubble}", after: Pictures.AreWanted ? 3.2 : 0.3);
            Host.Tap(Game.CanvasSize / 2);
        }
        Until(() => TopWindow is RewardsWindow, 2);
        for (var presses = 0; presses < 5 && IsShown<RewardsWindow>(); presses++) Press(Key.Escape);
        Assert.True(Tutorials.IsTutorialCompleted(id) && !View.TextBubble.IsOn && !View.Ping.IsOn, id);
    }
}
