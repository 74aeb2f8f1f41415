namespace Velmorin.Client.Features;

[TutorialAction(TutorialActionType.GoToVillage, "#704090")]
public sealed class TutorialActionGoToVillage : TutorialAction
{
    public override Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token) =>
        dependencies.WindowManager.Show<VillageMainUIWindow>(hideOtherWindows: true);
}

/// <summary>Moves the map to a building, or to a place on it.</summary>
[TutorialAction(TutorialActionType.ScrollToBuilding, "#a06080")]
public sealed class TutorialActionScrollToBuilding : TutorialAction
{
    public VillageBuildingType Building { get; init; }

    /// <summary>From 0 to 1. With a negative coordinate the building counts.</summary>
    public Vector2 Position { get; init; }

    public float ZoomValue { get; init; }

    public float AnimationTime { get; init; }

    public Ease Easing { get; init; }

    public override async Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        var town = await dependencies.WindowManager.GetWindow<VillageMainUIWindow>();
        var scrolling = Position is { X: >= 0, Y: >= 0 }
            ? town.ScrollToTarget(Position, ZoomValue, AnimationTime, Easing)
            : town.ScrollToTarget(Building, ZoomValue, AnimationTime, Easing);
        await scrolling.WaitAsync(token);
    }

    public override string ToString() => $"{Building} (Ease: {Easing}; Zoom: {ZoomValue:0.##})";
}

/// <summary>The player can't move the map until the same tutorial says so.</summary>
[TutorialAction(TutorialActionType.AddMainScrollBlock, "#a06060")]
public sealed class TutorialActionAddMainScrollBlock : TutorialAction
{
    public override async Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token)
    {
        var town = await dependencies.WindowManager.GetWindow<VillageMainUIWindow>();
        // A tutorial that has ended meanwhile would never take it back.
        token.ThrowIfCancellationRequested();
        town.AddManualScrollBlocker(tutorialId);
    }
}

[TutorialAction(TutorialActionType.RemoveMainScrollBlock, "#60a060")]
public sealed class TutorialActionRemoveMainScrollBlock : TutorialAction
{
    public override async Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token) =>
        (await dependencies.WindowManager.GetWindow<VillageMainUIWindow>()).RemoveManualScrollBlocker(tutorialId);
}

/// <summary>Claims the town's quest, if it is done.</summary>
[TutorialAction(TutorialActionType.ClaimVillageQuest, "#60a060")]
public sealed class TutorialActionClaimVillageQuest : InstantTutorialAction
{
    const string QuestType = VillageQuestsRoadmapService.VillageLine;

    protected override void Do(string tutorialId, TutorialDependencies dependencies)
    {
        var roadmap = dependencies.VillageQuestsRoadmapService;
        if (roadmap.GetQuestState(QuestType) is { IsCompleted: true }) roadmap.SelectNextQuest(QuestType);
    }
}
