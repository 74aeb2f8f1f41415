namespace Velmorin.Client.Features;

/// <summary>Shows a window over those that are open. It knows only the town.</summary>
[TutorialAction(TutorialActionType.ShowWindow)]
public sealed class TutorialActionShowWindow : TutorialAction
{
    public string WindowName { get; init; } = "";

    public override Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token)
    {
        if (WindowName == nameof(VillageMainUIWindow)) return dependencies.WindowManager.Show<VillageMainUIWindow>();
        LogUtil.LogErrorLine("Ask a programmer to add " + WindowName);
        return Task.CompletedTask;
    }
}

[TutorialAction(TutorialActionType.HideWindow)]
public sealed class TutorialActionHideWindow : InstantTutorialAction
{
    public string WindowName { get; init; } = "";

    protected override void Do(string tutorialId, TutorialDependencies dependencies) => dependencies.WindowManager.Hide(WindowName);

    public override string ToString() => WindowName;
}

[TutorialAction(TutorialActionType.GoToHome, "#704090")]
public sealed class TutorialActionGoToHome : TutorialAction
{
    public override Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token) =>
        dependencies.Ui.MainScreens.Open(MainChangeController.MainType.home);
}

/// <summary>Plays dialogues and ends with the last, or with the card of whoever has joined in them.</summary>
[TutorialAction(TutorialActionType.StartDialogue, "#a06080")]
public sealed class TutorialActionStartDialogue : TutorialAction
{
    public List<string> Ids { get; init; } = [];

    /// <summary>They come some other time if the player has just had others.</summary>
    public bool CanWait { get; init; }

    public override async Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token)
    {
        var attention = dependencies.Ui.Attention;
        await dependencies.KeptScenes.PlayRest();
        token.ThrowIfCancellationRequested();
        if (CanWait && !attention.LetsStoryGoOn) return;
        if (attention.SecondsBeforeScene is > 0 and var wait) await dependencies.WindowManager.WithoutTaps(dependencies.Game.Frame.Delay(wait, token));
        await dependencies.DialogueModule.ShowDialogueSequence(Ids);
        attention.EndStory();
        token.ThrowIfCancellationRequested();
        await dependencies.Ui.Introductions.IntroduceAfter(Ids);
    }

    public override string ToString() => string.Join(", ", Ids);
}

/// <summary>Lets the player dress somebody, and ends when that window begins to close.</summary>
[TutorialAction(TutorialActionType.CharacterCustomization, "#A020A0")]
public sealed class TutorialActionCharacterCustomization : TutorialAction
{
    public string CharacterId { get; init; } = "";

    public string CharacterAssetName { get; init; } = "";

    public override Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token) =>
        dependencies.WindowManager.ShowAndWait(new CharacterCustomizationWindow.ShowData(CharacterId, CharacterAssetName));

    public override string ToString() => $"{CharacterId}, {CharacterAssetName}";
}
