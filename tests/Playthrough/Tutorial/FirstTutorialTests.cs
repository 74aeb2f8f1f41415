using static Velmorin.SharedRules.VillageBuildingType;

namespace Velmorin.Playthrough;

/// <summary>The game's own tutorials in the real town, played by somebody who taps wherever a pointer stands.</summary>
public sealed class FirstTutorialTests : PlayedTutorials
{
    const string Farm = "VillageMainUIWindow/FishFarm", Badge = "VillageMainUIWindow/questInfoBadge";

    readonly List<string> scenes = [], introduced = [];

    VillageMainUIWindow Town => Host.Run(Windows.GetWindow<VillageMainUIWindow>);

    /// <summary>The node that the first tutorial is at; 0 after its end.</summary>
    int IntroNode => Tutorials.IsTutorialRunning("intro", out var running)
        ? running.Graph.State.Nodes.Single(node => node.Value is NodeRuntimeState.Working or NodeRuntimeState.Waiting).Key
        : 0;

    [Fact]
    public void A_new_player_is_led_through_the_town_by_the_pointer()
    {
        Start(tutorials: true);
        var gems = Player.Count("gems");
        var pictures = new Dictionary<int, string> { [23] = "name", [4] = "farm", [5] = "card", [7] = "fishing", [10] = "shop", [16] = "deck", [22] = "sailed", [19] = "free" };

        PlayIntro(node =>
        {
            if (TopWindow is VillageMainUIWindow or StageWindow or ChangeNameWindow && pictures.Remove(node, out var name)) Keep(name, after: Pictures.AreWanted ? 3 : 0.3);
            Assert.Empty(WindowChecks.Faults(View));
        });

        Assert.Empty(pictures);
        // The ferry was skipped, and the question on it with it.
        Assert.Equal("Wren", Profile.Profile.PlayerName);
        Assert.Empty(Town.Map.ManualScrollBlockers);
        Assert.Equal(["story_1_1", "ask_name", "meet_tamsin", "story_1_2"], scenes.Take(4));
        Assert.Equal(["tamsin"], introduced);
        Assert.True(IsShown<RewardsWindow>());
        Assert.Equal(gems + 80, Player.Count("gems"));
    }

    [Fact]
    public void The_card_leads_on_to_the_first_housemate_who_ends_the_main_tutorial()
    {
        Start(tutorials: true);
        PlayIntro(_ => { });

        for (var steps = 0; !Profile.Tutorial.MainTutorialCompleted; steps++)
        {
            Assert.True(steps < 600, $"Stuck at quest {Profile.Village.VillageQuestId["village"]} in {TopWindow?.Name}.");
            if (TopWindow is VillageMainUIWindow && View.TextBubble.IsOn) Keep("housemate", after: 1);
            PlayOn();
        }

        Assert.Equal(["meet_kofi", "meet_amara"], scenes.Where(id => id.StartsWith("meet_")).Skip(1));
        Assert.Equal(["tamsin", "kofi", "amara"], introduced);
        Assert.True(IsShown<FamilyCollectionWindow>());
    }

    [Fact]
    public void Closed_at_each_node_the_game_goes_on_from_there_and_pays_once()
    {
        Start(tutorials: true);
        var gems = Player.Count("gems");
        var resumed = new SortedDictionary<int, int>();

        PlayIntro(node =>
        {
            if (resumed.ContainsKey(node)) return;
            ComeBack();
            resumed[node] = IntroNode;
            // The pointer waits for the screen.
            Wait(0.5);
        });
        ComeBack();

        // Before the farm stands, the ferry comes again. A scene that was cut short plays once more, and brings the card of whoever joined.
        Assert.Equal(
            "2>2 3>2 4>2 5>5 7>6 8>6 9>9 10>10 11>11 12>12 13>13 14>14 15>15 16>15 17>15 19>19 22>18 23>2",
            string.Join(' ', resumed.Select(pair => $"{pair.Key}>{pair.Value}")));
        Assert.Equal((0, gems + 80), (IntroNode, Player.Count("gems")));
    }

    [Fact]
    public void Whoever_leaves_the_deck_early_is_let_alone_and_then_called_back()
    {
        Start(tutorials: true);
        PlayIntro(_ => { }, until: 16);

        Show<FellowCollectionWindow>(hideOtherWindows: true);
        Wait(1);
        Assert.Equal((15, 0, false), (IntroNode, View.TextBubble.Alpha, View.Ping.IsOn));

        Show<VillageMainUIWindow>(hideOtherWindows: true);
        Wait(1);
        Assert.Equal((1, true), (View.TextBubble.Alpha, View.Ping.IsOn));
        PlayIntro(_ => { });
    }

    [Fact]
    public void The_hole_lies_on_the_farm_at_any_zoom_and_only_the_farm_answers()
    {
        Start(tutorials: true);
        PlayIntro(_ => { }, until: 4);
        var (town, veil) = (Town, View.Fade.Find<HoleVeil>()!);

        town.Map.LookAt(town.ViewOf(FishFarm).Plot.Ground + new Vector2(200, -100), 0.8f);
        Game.SetView(new(1280, 1024));
        Settle();

        var middle = TutorialPosition.TargetAnchorWorldPoint(Find(Farm), new(0.5f));
        var hole = veil.Material.GetVectors("_Circles")[0];
        Assert.InRange(Vector2.Distance(middle, new Vector2(hole.X, hole.Y) * Game.CanvasSize), 0, 0.1f);
        Assert.Equal(170 * Game.PixelScale, hole.Z);
        // Dragged under the tab bar, the farm would be out of reach.
        Host.Drag(middle, middle with { Y = 50 });
        Host.Tap(Badge);
        Settle();
        Assert.Equal(middle, TutorialPosition.TargetAnchorWorldPoint(Find(Farm), new(0.5f)));
        Assert.Same(town, TopWindow);
        Host.Tap(middle);
        Until(() => IntroNode == 5, 1);
    }

    [Fact]
    public void A_scene_that_is_due_plays_once_in_the_town_and_its_lesson_outlasts_a_restart()
    {
        Start((profile, rules) =>
        {
            profile.Tutorial.MainTutorialCompleted = false;
            foreach (var id in (string[])["seen_meet_amara", "intro2"]) profile.Tutorial.TutorialProgress.Remove(id);
            rules.RewardsApplier.ApplyRewards(profile, new RewardBase(RewardType.Family, "amara", 1), new ProduceGoldCommand());
        });
        Until(() => Get<DialogueStepInfoProvider>().IsDialogActive);

        Tutorials.Trigger("DialogueFinished_meet_amara");
        Assert.True(Tutorials.IsTutorialRunning("intro2", out _));
        Restart();

        Assert.False(IsShown<DialogueWindow>());
        Tutorials.Trigger("FamilyCollectionWindow_OnShowFinish");
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.True(Profile.Tutorial.MainTutorialCompleted);
    }

    [Fact]
    public void Whoever_has_joined_is_introduced_after_their_scene_in_a_later_start_too()
    {
        Start((profile, _) =>
        {
            profile.Tutorial.TutorialProgress.Remove("seen_meet_joren");
            profile.Profile.PlayerRank = 3;
        });
        Show<ProfileNewFellowsWindow>();
        Tap(All<UIButton>(nameof(ProfileNewFellowsWindow)).First(button => button.Name == "getButton"));
        Until(() => Get<DialogueStepInfoProvider>().IsDialogActive);
        Restart();
        Until(() => Get<DialogueStepInfoProvider>().IsDialogActive);

        Host.Tap("DialogueWindow/SkipButton");

        Until(() => TopWindow is FellowNewWindow { Data.Id: "joren" });
    }

    [Fact]
    public void A_tutorial_can_lead_to_the_town_move_its_map_and_claim_its_quest()
    {
        StartLesson();
        Execute(new AddVillageBuildingCommand { VillageBuildingType = FishFarm });
        Host.Run(() => RunAs("a", Step(1, [new TutorialActionShowWindow { WindowName = nameof(VillageMainUIWindow) }])));
        Settle();
        Assert.True(TopWindow == Town && Lesson.Active);

        Host.Run(() => RunAs("b",
            Step(1, [new TutorialActionGoToVillage(), new TutorialActionAddMainScrollBlock()], To(2)),
            Step(2, [new TutorialActionScrollToBuilding { Position = new(0.5f, 0.2f), ZoomValue = 1.1f, AnimationTime = 0.3f }], To(3)),
            Step(3, [new TutorialActionClaimVillageQuest(), new TutorialActionClaimVillageQuest(), new TutorialActionRemoveMainScrollBlock()])));

        Assert.Equal((false, 2, 0), (Lesson.Active, Profile.Village.VillageQuestId["village"], Town.Map.ManualScrollBlockers.Count));
        Assert.Equal(1.1f, Town.Map.Zoom, 0.001f);
    }

    void ComeBack()
    {
        Restart();
        if (IsShown<OfflineRewardsWindow>()) Tap("OfflineRewardsWindow/okButton");
    }

    void PlayIntro(Action<int> atNode, int until = 0)
    {
        Host.FrameTime = 1 / 20d;
        for (var steps = 0; IntroNode != until; steps++)
        {
            Assert.True(steps < 300, $"Stuck at node {IntroNode} in {TopWindow?.Name}.");
            atNode(IntroNode);
            PlayOn();
        }
    }

    void PlayOn()
    {
        var pointer = Game.Root.Tree().OfType<PointerView>().FirstOrDefault(view => view is { ActiveInTree: true, Alpha: 1 } && (view.FindAbove<TutorialPing>() is not { } ping || ping.Alpha * View.Alpha == 1));
        var isQuestDone = Get<VillageQuestsRoadmapService>().GetQuestState("village")!.IsCompleted;
        if (TopWindow is DialogueWindow dialogue) Leave(dialogue);
        else if (TopWindow is ChangeNameWindow naming) SayName(naming);
        else if (TopWindow is FellowNewWindow or FamilyNewWindow) Welcome(TopWindow);
        else if (View.ClickToContinue.IsOn) Host.Tap(Game.CanvasSize / 2);
        else if (TopWindow is VillageQuestInfo) FollowQuest();
        else if (TopWindow is FellowCollectionWindow && isQuestDone) Show<VillageMainUIWindow>(hideOtherWindows: true);
        else if (TopWindow is not (VillageMainUIWindow or StageWindow) && isQuestDone) Host.Press(Key.Escape);
        else if (TopWindow is StageEventWindow) Host.Press(Key.Escape);
        else if (TopWindow is NotEnoughWindow) WaitForGold();
        else if (IntroNode == 3) Until(() => IntroNode == 4);
        else if (pointer is not null) Host.Tap(pointer.ToCanvas(default));
        else if (IntroNode == 0 && TopWindow is (VillageMainUIWindow or StageWindow) && !View.Ping.IsOn) Host.Tap(TopWindow.Name + "/questInfoBadge");
        else WorkInWindow();
        Wait(0.4);
    }

    /// <summary>The scenes have tests of their own.</summary>
    void Leave(DialogueWindow dialogue)
    {
        if (!Get<DialogueStepInfoProvider>().IsDialogActive) return;
        if (!scenes.Contains(dialogue.CurrentDialogueId!)) scenes.Add(dialogue.CurrentDialogueId!);
        if (dialogue.CurrentDialogueId == "ask_name") dialogue.OnNextClick();
        else Host.Tap("DialogueWindow/SkipButton");
    }

    void Welcome(UIWindowBase card)
    {
        var id = card is FellowNewWindow fellow ? fellow.Data.Id : ((FamilyNewWindow)card).Data.Id;
        if (!introduced.Contains(id)) introduced.Add(id);
        Host.Press(Key.Enter);
    }

    void SayName(ChangeNameWindow window)
    {
        window.Find<TextField>()!.Text = "Wren";
        Tap("ChangeNameWindow/saveButton");
    }

    /// <summary>On the way there, the guide doesn't ask for it again.</summary>
    void FollowQuest()
    {
        Host.Tap("VillageQuestInfo/goToButton");
        for (var time = 0f; time < 2; time += 0.1f)
        {
            Wait(0.1);
            if (IntroNode > 0 && TopWindow is VillageMainUIWindow) Assert.InRange(View.TextBubble.Alpha, 0, 0.3f);
        }
    }

    void WaitForGold()
    {
        Press(Key.Escape);
        Sleep(TimeSpan.FromMinutes(1));
    }

    /// <summary>Where nothing points, the window has one thing to do.</summary>
    void WorkInWindow()
    {
        if (All<WorkerCard>() is [var tamsin, ..]) Tap(tamsin);
        else if (IntroNode is 11 or 0 && Sees("VillageBuildingInfo/hireButton")) Host.Tap("VillageBuildingInfo/hireButton");
        else if (All<UIButton>().Find(button => button.Name == "upgradeButton") is { } levelUp && TopWindow is FellowInfoWindow) Host.Tap(levelUp);
        Host.Press(Key.Enter);
    }
}
