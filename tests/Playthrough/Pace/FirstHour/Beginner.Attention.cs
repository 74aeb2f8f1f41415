namespace Velmorin.Playthrough;

// What comes by itself: scenes, tutorials, news and questions.
partial class Beginner
{
    const string OwnName = "Wren";

    readonly HashSet<string> scenesSeen = [];
    string? sceneInSight, lineRead;

    TutorialView Tutorial => game.Get<TutorialView>();

    /// <summary>Until she can go on with what she was doing. True when there was anything.</summary>
    bool Attend()
    {
        var wasNeeded = false;
        while (AttendToScene() || AttendToTutorial() || AttendToWindow()) wasNeeded = true;
        return wasNeeded;
    }

    /// <summary>She reads every line, and skips only a scene that she has seen before.</summary>
    bool AttendToScene()
    {
        if (!game.IsShown<DialogueWindow>()) sceneInSight = null;
        if (Top is not DialogueWindow scene) return false;
        var bubble = scene.Find<DSETextBubbleView>(inactiveToo: true)!;
        if (scene.CurrentDialogueId.StartsWith("story_", StringComparison.Ordinal)) Diary.Note(scene.CurrentDialogueId, Now);
        if (scene.CurrentDialogueId != sceneInSight && !scenesSeen.Add(scene.CurrentDialogueId)) return Tap("SkipButton") || TapScreen();
        sceneInSight = scene.CurrentDialogueId;
        if (bubble.IsOn && bubble.Message.Text != lineRead)
        {
            Read(lineRead = bubble.Message.Text);
            Look(scene.CurrentDialogueId);
        }
        else if (!Tap("confirmView/rightButton") && !Tap(Answer()))
        {
            TapScreen();
        }
        return true;

        Node? Answer() =>
            game.All<UIButton>().Find(button => (button is DSEChoiceView || button.FindAbove<DSECharacter>() is not null) && game.IsInReach(button));
    }

    bool AttendToTutorial()
    {
        if (Tutorial.TextBubble is { IsOn: true, Alpha: > 0 } bubble && WordsOf(bubble) is var words && wordsRead.Add(words))
        {
            Read(words);
            Look("tutorial");
        }
        else if (Tutorial.ClickToContinue.IsOn)
        {
            TapScreen();
        }
        else if (TutorialTarget() is { } target && !IsRefused)
        {
            TapAt(target, "where the tutorial points");
        }
        else
        {
            return false;
        }
        return true;
    }

    /// <summary>Unless it is the quest's card, which she taps anyway.</summary>
    Vector2? TutorialTarget()
    {
        if (Tutorial is not { Alpha: 1, Ping: { IsOn: true, Alpha: 1 } ping } || ping.Find<PointerView>()?.ToCanvas(default) is not { } target) return null;
        return game.Game.Input.Hit(target)?.FindAbove<VillageQuestInfoBadge>() is null ? target : null;
    }

    bool AttendToWindow()
    {
        switch (Top)
        {
            case null or { IsAtRest: false } or LoadingWindow or PvPFightWindow:
                Watch(Top is PvPFightWindow ? 1 : FrameSeconds);
                return true;
            case ChangeNameWindow naming:
                foreach (var _ in naming.Find<TextField>()!.Text) game.Host.Press(Key.Backspace);
                game.Host.Type(OwnName);
                return Choose("saveButton");
            case StageEventQuestionWindow:
                return Choose("firstOptionButton");
            case StageEventFellowsWindow:
                foreach (var fellow in game.All<FellowPreview>()) Tap(fellow);
                return Choose("assignButton") && (Top is not StageEventFellowsWindow || Close());
            case RoamingGivePowerWindow or RoamingNextDateWindow:
                return Choose("selectButton");
            case RoamingBarWindow:
                return Choose(Control("chooseFamilyContainer") is null ? "glassButton" : "cardButton");
            case RoamingTryItOutWindow:
                return Choose("noThanksButton");
            case BundleHasNoResourceWindow:
                return Choose("purchaseButton") && (Top is not BundleHasNoResourceWindow || Close());
            case var window when IsNews(window):
                Read(window);
                return Close();
            default:
                return false;
        }

        bool Choose(string button)
        {
            Read(Top);
            if (!Tap(button)) Watch(FrameSeconds);
            return true;
        }
    }

    /// <summary>Every window that she has not gone to herself, and that asks nothing: rewards, celebrations, new people, offers.</summary>
    bool IsNews(UIWindowBase window) => !IsRefused && !IsMainScreen(window) && window is not (
        VillageQuestInfo or VillageBuildPreviewPopup or VillageBuildingInfo or FarmBuildingInfo or VillageBuildingUpgradePopup or EmbassyWindow
        or UnionWindow or UnionRequestWindow or StageNegotiateWindow or FellowInfoWindow or FellowInfoLimitBreakConfirmView or FellowInfoAwakenConfirmView
        or FamilyCollectionWindow or FamilyInfoWindow or ProfileWindow or ProfileNewFellowsWindow or RoamingWindow or ArtifactsWindow or FellowArtifactsWindow
        or ReceivingAmbassadorWindow or PvPWindow or PvPBuildDeckWindow or PvPPrepareToFightWindow or HomeMainDailyQuestsWindow);

    static bool IsMainScreen(UIWindowBase? window) =>
        window is VillageMainUIWindow or StageWindow or FellowCollectionWindow or HubScreen or StorageMainWindow;
}
