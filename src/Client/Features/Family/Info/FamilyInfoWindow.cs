namespace Velmorin.Client.Features;

/// <summary>One housemate, and all the ways of growing closer.</summary>
public sealed class FamilyInfoWindow(GameUi ui, FamilyDates dates, QuestGoToController goTo)
    : CharacterInfoWindow<FamilyInfoWindow.ShowData, FamilyInfoPageType>(ui, Tone.Rose)
{
    public sealed record ShowData(string Id) : CharacterShowData<FamilyInfoPageType>(Id), IShows<FamilyInfoWindow>
    {
        public FamilyInfoSkillsPageView.ShowData SkillsPageShowData { get; init; } = new();
    }

    readonly FamilyInfoCommonDataView commonDataView = new(ui);
    readonly FamilyInfoMainPageView mainPage = new(ui, dates);
    readonly FamilyInfoDatePageView datePage = new(ui, dates);
    readonly FamilyInfoGiftPageView giftPage = new(ui);
    readonly FamilyInfoBlessingPageView blessingPage = new(ui);
    readonly FamilyInfoSkillsPageView skillsPage = new(ui);
    readonly FamilyInfoBondPage bondPage = new(ui);
    readonly CharacterStellaPageView stellaPage = new(ui);
    readonly CharacterSkinsPageView skinsPage = new(ui);
    readonly FamilyInfoLockedPageView lockedPage = new(ui);
    readonly CharacterBioPageView bioPage = new(ui);
    readonly CharacterHiddenPageView hiddenPage = new(ui);

    public override FamilyInfoCommonDataView CommonDataView => commonDataView;

    protected override OrderedDictionary<FamilyInfoPageType, CharacterPage> ListPages() => new()
    {
        [FamilyInfoPageType.Main] = mainPage,
        [FamilyInfoPageType.Date] = datePage,
        [FamilyInfoPageType.Gift] = giftPage,
        [FamilyInfoPageType.Blessing] = blessingPage,
        [FamilyInfoPageType.Skills] = skillsPage,
        [FamilyInfoPageType.Bond] = bondPage,
        [FamilyInfoPageType.Stella] = stellaPage,
        [FamilyInfoPageType.Skins] = skinsPage,
        [FamilyInfoPageType.Locked] = lockedPage,
        [FamilyInfoPageType.Bio] = bioPage,
        [FamilyInfoPageType.Hidden] = hiddenPage,
    };

    protected override Character CharacterOf(string id) => new FamilyCharacter(Ui.Player, id);

    protected override bool IsPageConditionMet(FamilyInfoPageType page, out string lockReason) =>
        Ui.Player.Rules.FamilyModule.IsInfoWindowPageUnlocked(page, Ui.Player.Profile, Localization, out lockReason);

    /// <summary>For a page that asks for more intimacy.</summary>
    public void PointAtGifts()
    {
        SetPage(FamilyInfoPageType.Main);
        goTo.TryShowCustomPing(mainPage.GiftsButton);
    }

    public override GoToPath GetGoToPath() => new GoToPath().For(FamilyQuestTypes.InInfoWindow, quest => quest.quest_type switch
    {
        FamilyQuestTypes.Craft => TabOf(FamilyInfoPageType.Skills),
        FamilyQuestTypes.BlessingSkill => TabOf(FamilyInfoPageType.Blessing),
        FamilyQuestTypes.Bond => TabOf(FamilyInfoPageType.Bond),
        FamilyQuestTypes.StellaLevel => TabOf(FamilyInfoPageType.Stella),
        _ => AskPagesForPing(quest),
    });
}
