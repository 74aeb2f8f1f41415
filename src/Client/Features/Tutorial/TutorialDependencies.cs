namespace Velmorin.Client.Features;

/// <summary>All that actions and conditions may use of the game.</summary>
public sealed record TutorialDependencies(
    GameUi Ui,
    ScopeNode Scope,
    TutorialView TutorialView,
    TutorialTriggerBus TriggerBus,
    ITutorialModule TutorialModule,
    GameProfileProvider GameProfileProvider,
    DialogueModule DialogueModule,
    KeptScenes KeptScenes,
    VillageQuestsRoadmapService VillageQuestsRoadmapService,
    IAnalyticsService AnalyticsService,
    QuilloraBootstrap Portal,
    Device Device)
{
    public Game Game => Scope.Game;

    public Player Player => Ui.Player;

    public WindowManager WindowManager => Ui.Windows;

    public LocalizationManager Localization => Ui.Localization;
}
