using static Velmorin.SharedRules.VillageBuildingType;

namespace Velmorin.Playthrough;

/// <summary>The game's own tutorials in the real town, played by somebody who taps wherever a pointer stands.</summary>
public sealed class FirstTutorialTests : PlayedTutorials
{
    const string Farm = "VillageMainUIWindow/FishFarm", Badge = "VillageMainUIWindow/questInfoBadge";

    readonly List<string> scenes = [];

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
        var pictures = new Dictionary<int, string> { [4] = "farm", [5] = "card", [7] = "fishing", [10] = "shop", [19] = "free" };

        PlayIntro(node =>
        {
            if (pictures.Remove(node, out var name)) Keep(name, after: Pictures.AreWanted ? 3 : 0.3);
            Assert.Empty(WindowChecks.Faults(View));
        });

        Assert.Empty(pictures);
        Assert.Empty(Town.Map.ManualScrollBlockers);
        Assert.Equal(["story_1_1", "meet_tamsin", "story_1_2"], scenes.Take(3));
        Assert.True(IsShown<RewardsWindow>());
        Assert.Equal(gems + 80, Player.Count("gems"));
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
        });
        ComeBack();

        // Before the farm stands, the ferry comes again. A scene whose quest was claimed is not repeated.
        Assert.Equal("2>2 3>2 4>2 5>5 7>6 8>6 9>10 10>10 11>11 12>12 13>13 14>15 15>15 19>19", string.Join(' ', resumed.Select(pair => $"{pair.Key}>{pair.Value}")));
        Assert.Equal((0, gems + 80), (IntroNode, Player.Count("gems")));
    }

    [Fact]
    public void The_hole_lies_on_the_farm_at_any_zoom_and_only_the_farm_answers()
    {
        Start(tutorials: true);
        Leave(Find<DialogueWindow>(nameof(DialogueWindow)));
        Until(() => IntroNode == 4);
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

    void PlayIntro(Action<int> atNode)
    {
        Host.FrameTime = 1 / 20d;
        for (var steps = 0; IntroNode != 0; steps++)
        {
            Assert.True(steps < 300, $"Stuck at node {IntroNode} in {TopWindow?.Name}.");
            atNode(IntroNode);
            PlayOn();
        }
    }

    void PlayOn()
    {
        var pointer = Game.Root.Tree().OfType<PointerView>().FirstOrDefault(view => view is { ActiveInTree: true, Alpha: 1 } && view.FindAbove<TutorialPing>() is not { Alpha: < 1 });
        var isQuestDone = Get<VillageQuestsRoadmapService>().GetQuestState("village")!.IsCompleted;
        if (TopWindow is DialogueWindow dialogue) Leave(dialogue);
        else if (View.ClickToContinue.IsOn) Host.Tap(Game.CanvasSize / 2);
        else if (TopWindow is VillageQuestInfo) FollowQuest();
        else if (TopWindow is not VillageMainUIWindow && isQuestDone) Host.Press(Key.Escape);
        else if (TopWindow is NotEnoughWindow) WaitForGold();
        else if (IntroNode == 15 && !isQuestDone) Change(profile => profile.Stage.stage_num = 3);
        else if (IntroNode == 3) Until(() => IntroNode == 4);
        else if (pointer is not null) Host.Tap(pointer.ToCanvas(default));
        else WorkInWindow();
        Wait(0.4);
    }

    /// <summary>The scenes have tests of their own.</summary>
    void Leave(DialogueWindow dialogue)
    {
        Until(() => Get<DialogueStepInfoProvider>().IsDialogActive);
        scenes.Add(dialogue.CurrentDialogueId!);
        Host.Run(dialogue.CloseDialogue);
    }

    void FollowQuest()
    {
        Tap("VillageQuestInfo/goToButton");
        Wait(1.5);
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
        else if (IntroNode == 11 && Sees("VillageBuildingInfo/hireButton")) Host.Tap("VillageBuildingInfo/hireButton");
        Host.Press(Key.Enter);
    }
}
