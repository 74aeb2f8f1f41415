namespace Velmorin.Playthrough;

/// <summary>
/// Somebody who plays for the first time, with a finger and nothing else. She does what the quest's card asks and taps where its
/// pointer stands; when something is missing, she goes where the game says it is found, and looks after her harbour.
/// Beside this file: what she attends to when it comes, her rounds, and her hands.
/// </summary>
sealed partial class Beginner(PlayedGame game)
{
    /// <summary>A quest that takes longer is a wall.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(12);

    /// <summary>So many taps she spends on a quest before she looks up, and so many on fetching what is missing.</summary>
    const int TapsForQuest = 60, TapsForErrand = 10;

    int errands;

    public Diary Diary { get; } = new();

    /// <summary>The control under the quest's pointer. The town's own pointer at the card tells her nothing new.</summary>
    Node? Pointer => game.Get<QuestGoToController>().PointsAt is { } target && target.FindAbove<VillageQuestInfoBadge>() is null ? target : null;

    QuestProgressState Quest => game.Get<VillageQuestsRoadmapService>().GetQuestState(VillageQuestsRoadmapService.VillageLine)!;

    int QuestNumber => game.Profile.Village.VillageQuestId.GetValueOrDefault(VillageQuestsRoadmapService.VillageLine, 1);

    /// <summary>Whether the window on top says that what she wanted can't be done now.</summary>
    bool IsRefused => Top is NotEnoughWindow or InfoWindow or LosePvPWindow;

    public void PlayThrough(int lastQuest)
    {
        game.Host.FrameTime = FrameSeconds;
        while (QuestNumber <= lastQuest)
        {
            Watch(FrameSeconds);
            Attend();
            if (Quest.IsCompleted) TapCard();
            else if (!WorkOnQuest()) DoRounds();
        }
    }

    /// <summary>False when something stands in the way.</summary>
    bool WorkOnQuest()
    {
        var number = QuestNumber;
        if (!TapCard() || Top is not VillageQuestInfo) return true;
        Read(Top);
        Tap("goToButton", thenWatch: WaySeconds);
        // A scene or a lesson may have come in between; then she asks the card again.
        if (Attend() && Pointer is null && WhatTheWindowIsFor() is null) return true;
        if (Pointer is null && WhatTheWindowIsFor() is null) Fail("The card leads to nothing that can be done.");
        if (FollowPointer(() => Quest.IsCompleted || QuestNumber != number, TapsForQuest)) return true;
        return IsRefused && Remedy();
    }

    /// <summary>The quest's card: it pays when the quest is done, and else explains it.</summary>
    bool TapCard()
    {
        BackToMainScreen();
        if (Control("questInfoBadge") is null) Open(MainChangeController.MainType.village);
        return Tap("questInfoBadge");
    }

    /// <summary>Taps where the pointer stands, then does what the window is for, again and again. True when that has done it.</summary>
    bool FollowPointer(Func<bool> isDone, int mostTaps)
    {
        Node? pointed = null;
        for (var taps = 0; taps < mostTaps && !isDone() && !IsRefused; taps++)
        {
            if (!Tap(Pointer is { } target && target != pointed ? pointed = target : WhatTheWindowIsFor() ?? pointed)) break;
            Attend();
        }
        return isDone();
    }

    /// <summary>Where the pointer ends, the window has one obvious thing to do.</summary>
    Node? WhatTheWindowIsFor() => Top switch
    {
        VillageBuildPreviewPopup => Control("buildButton"),
        VillageBuildingUpgradePopup => Control("upgradeBuildingButton"),
        VillageBuildingInfo => IdleWorker(),
        ProfileNewFellowsWindow => Control("getButton"),
        RoamingWindow => Control("roamingButton"),
        ReceivingAmbassadorWindow => Control("goToEducate"),
        StageNegotiateWindow => Boost("resourceBoostButton", ResourcesUtils.StageBoostResource) ?? Control("goldBoostButton") ?? Control("negotiateButton"),
        EmbassyWindow => Control("trainButton") ?? SeatWithStudent() ?? Control("startButton"),
        UnionWindow or UnionRequestWindow => Control("unionButton"),
        FellowInfoLimitBreakConfirmView => Control("limitBreakButton"),
        FellowInfoAwakenConfirmView => Control("upgradeButton"),
        FellowInfoWindow => Control("openPanelButton") ?? Control("operationPage/upgradeButton"),
        FellowArtifactsWindow => Control("artifactUpgradeButton") ?? Control("selectButton"),
        FamilyInfoWindow => Control("giftButton") ?? game.All<PricedSkillRow>().Select(row => row.Find<UIButton>()).FirstOrDefault(HasDot),
        PvPWindow => Control("pvpButton"),
        PvPBuildDeckWindow => game.All<FellowPreview>().Find(card => card.State == FellowPreview.FellowPreviewState.Normal) ?? Control("startButton"),
        PvPPrepareToFightWindow => Control("fightButton"),
        HomeMainDailyQuestsWindow => ReadyReward(),
        _ => null,
    };

    Node? Boost(string button, string resourceId) => game.Player.Count(resourceId) > 0 ? Control(button) : null;

    /// <summary>Uses what the game offers from the storage, or else tries one of the places that it names. True when nothing is missing then.</summary>
    bool Remedy()
    {
        Read(Top);
        if (Top is LosePvPWindow) Tap("fellowsButton", thenWatch: WaySeconds);
        else if (Top is not NotEnoughWindow shortage) return false;
        else if ((Control("useItemButton") ?? Control("useAllRestoreButton") ?? Control("combineButton")) is { } use) return Tap(use);
        else if (game.All<SourcesResourcePageElement>() is { Count: > 0 } places) Tap(places[errands++ % places.Count], thenWatch: WaySeconds);
        else Fail($"The game doesn't say where {shortage.Data.ResourceId} is found.");
        FollowPointer(() => Quest.IsCompleted, TapsForErrand);
        return false;
    }
}
