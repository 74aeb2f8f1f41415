namespace Velmorin.Client.Features;

[TutorialAction(TutorialActionType.GoToVillage, "#704090")]
public sealed class TutorialActionGoToVillage : TutorialAction
{
    // WAITS(VillageMainUIWindow): `tutorial` connects this file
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

    public override string ToString() => $"{Building} (Ease: {Easing}; Zoom: {ZoomValue:0.##})";
}

/// <summary>The player can't move the map until the same tutorial says so.</summary>
[TutorialAction(TutorialActionType.AddMainScrollBlock, "#a06060")]
public sealed class TutorialActionAddMainScrollBlock : TutorialAction
{
}

[TutorialAction(TutorialActionType.RemoveMainScrollBlock, "#60a060")]
public sealed class TutorialActionRemoveMainScrollBlock : TutorialAction
{
}

/// <summary>Claims the town's quest, if it is done.</summary>
[TutorialAction(TutorialActionType.ClaimVillageQuest, "#60a060")]
public sealed class TutorialActionClaimVillageQuest : TutorialAction
{
    public const string QuestType = "village";
}
