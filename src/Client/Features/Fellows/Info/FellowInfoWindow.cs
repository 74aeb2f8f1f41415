namespace Velmorin.Client.Features;

/// <summary>One fellow, and all the ways in which they grow.</summary>
public sealed class FellowInfoWindow(GameUi ui, PlayerPrefsWrapper prefs, GameProfileProvider profiles, ArtifactsBadgeManager artifactDots)
    : CharacterInfoWindow<FellowInfoWindow.ShowData, FellowInfoPageType>(ui, Tone.Sea)
{
    public sealed record ShowData(string Id) : CharacterShowData<FellowInfoPageType>(Id), IShows<FellowInfoWindow>
    {
        public FellowInfoAptitudePageView.ShowData AptitudePageShowData { get; init; } = new();
    }

    readonly FellowInfoCommonDataView commonDataView = new(ui);
    readonly FellowInfoLevelupPageView levelUpPage = new(ui, prefs, profiles, artifactDots);
    readonly FellowInfoOperationPageView operationPage = new(ui);
    readonly FellowInfoAptitudePageView aptitudePage = new(ui);
    readonly FellowInfoAwakenPageView awakenPage = new(ui);
    readonly CharacterStellaPageView stellaPage = new(ui);
    readonly CharacterSkinsPageView skinsPage = new(ui);
    readonly FellowInfoLockedPageView lockedPage = new(ui);
    readonly CharacterBioPageView bioPage = new(ui);
    readonly CharacterHiddenPageView hiddenPage = new(ui);

    public override CharacterCommonDataView CommonDataView => commonDataView;

    protected override OrderedDictionary<FellowInfoPageType, CharacterPage> ListPages() => new()
    {
        [FellowInfoPageType.LevelUp] = levelUpPage,
        [FellowInfoPageType.Operation] = operationPage,
        [FellowInfoPageType.Aptitude] = aptitudePage,
        [FellowInfoPageType.Awaken] = awakenPage,
        [FellowInfoPageType.Stella] = stellaPage,
        [FellowInfoPageType.Skins] = skinsPage,
        [FellowInfoPageType.Locked] = lockedPage,
        [FellowInfoPageType.Bio] = bioPage,
        [FellowInfoPageType.Hidden] = hiddenPage,
    };

    protected override Character CharacterOf(string id) => new FellowCharacter(Ui.Player, id);

    protected override bool IsPageConditionMet(FellowInfoPageType page, out string lockReason) =>
        Ui.Player.Rules.FellowModule.IsInfoWindowPageUnlocked(page, Ui.Player.Profile, Localization, out lockReason);

    protected override void OnStep() => Data.AptitudePageShowData.SkillId = null;

    public override GoToPath GetGoToPath() => new GoToPath().For(FellowQuestTypes.InInfoWindow, quest => quest.quest_type switch
    {
        var type when FellowQuestTypes.BySkill.Contains(type) => TabOf(FellowInfoPageType.Operation),
        var type when FellowQuestTypes.ByAwakening.Contains(type) => TabOf(FellowInfoPageType.Awaken),
        _ => AskPagesForPing(quest),
    });
}
