namespace Velmorin.Client.Features;

/// <summary>Those who share the house, the closest first, and beside them those still to meet. Dates by chance begin here.</summary>
public sealed partial class FamilyCollectionWindow(GameUi ui, FamilyModule family, FellowBadgeManager badges, FamilyDates dates,
    PlayerPrefsWrapper prefs, QuestGoToController goTo, SoundManager sound) : UIWindowBase
{
    const double SecondsBetweenCards = 0.06;
    const ulong SeveralDates = 10;

    /// <summary>Those after them are beyond the screen's edge.</summary>
    const int CardsInView = 7;

    readonly CardPointer pointer = new(goTo);
    readonly List<FamilyPreview> unlockedPreviews = [];
    readonly List<FamilyPreview> lockedPreviews = [];

    VelmorinGameProfile Profile => ui.Player.Profile;

    Constants Constants => ui.Player.Constants;

    string MultiDatePrefsKey => "multiDate_" + Profile.PlayerRedeem;

    protected override void OnCreated()
    {
        dateButton.SetOnClickAction(OnPressDate);
        datesDirectButton.ShowsLock(() => ui.Player.IsUnlocked(Constants.gallery_unlock));
        datesDirectButton.SetOnClickAction(() =>
        {
            if (ui.CheckUnlocked(Constants.gallery_unlock)) dates.ShowMemories();
        });
    }

    protected override void PrepareForShow()
    {
        viewport.Offset = Vector2.Zero;
        sound.PlayMusicWhile(Showing, "bgm_tender");
    }

    protected override void OnFocus()
    {
        ShowMembers();
        var isOpen = ui.Player.IsUnlocked(Constants.multi_date_unlock);
        multiDateCheckBox.Init(isOpen && prefs.HasKey(MultiDatePrefsKey), isOpen, "#family_several_at_once", isOn => prefs.SetFlag(MultiDatePrefsKey, isOn),
            onLocked: _ => ui.CheckUnlocked(Constants.multi_date_unlock));
    }

    protected override void OnShowStart()
    {
        foreach (var (index, card) in unlockedPreviews.Concat(lockedPreviews).Take(CardsInView).Index()) card.Rise(index * SecondsBetweenCards);
    }

    protected override void OnHide() => pointer.Forget();

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#family_collection_window_info"));

    void ShowMembers()
    {
        totalFamilyIntimacyLabel.Text = TotalText("#family_collection_total_intimacy", family.GetTotalIntimacy(Profile));
        totalFamilyBlessingPowerLabel.Text = TotalText("#family_collection_total_blessing_power", family.GetTotalBlessingPower(Profile));
        var owned = Profile.Family.Collection ?? [];
        unlockedCountLabel.Text = owned.Count.Digits();

        var ownedIds = owned.Select(member => member.Id).Where(id => family.GetConfigData(Profile, id) is not null).ToList();
        var lockedIds = family.GetAllVisibleFamilyMembers(Profile).Select(config => config.Id).Except(ownedIds);
        ShowCards(unlockedPreviewsContainer, unlockedPreviews, ownedIds, () => new FamilyPreview());
        ShowCards(lockedPreviewsContainer, lockedPreviews, lockedIds, () => new FamilyPreview(252, 490));
        (unlockedPreviewsContainer.Active, strangers.Active) = (unlockedPreviews.Count > 0, lockedPreviews.Count > 0);
    }

    string TotalText(string key, decimal total) =>
        Localization.GetTranslation(key, GoldCalculator.GetResourceValueForUI(total, "0.###").Colored(Colors.LightGold));

    void ShowCards(Row shelf, List<FamilyPreview> cards, IEnumerable<string> ids, Func<FamilyPreview> make)
    {
        var members = ids.Select(id => new FamilyCharacter(ui.Player, id)).Select(member => (Member: member, member.Intimacy))
            .OrderByDescending(entry => entry.Intimacy).ThenBy(entry => entry.Member.Id, StringComparer.Ordinal).ToList();
        var allIds = members.ConvertAll(entry => entry.Member.Id);
        cards.Clear();
        shelf.Show(members, make, (card, entry) =>
        {
            var (member, intimacy) = entry;
            card.Init(member.Id, member.Rarity, member.WornAssets.PreviewBig, member.TextKey(FellowLocalization.Name),
                Localization.GetTranslation("#family_preview_intimacy", intimacy.Short()),
                Localization.GetTranslation("#family_preview_blessing_power", member.BlessingPower.Short()),
                () => Life.Start(() => OpenInfoWindow(member.Id, allIds)), member.Owned is { } owned && badges.HasFamilyBadge(Profile, owned));
            if (!member.IsOwned) card.SetState(FamilyPreview.State.Locked);
            cards.Add(card);
        });
    }

    Task OpenInfoWindow(string id, List<string> allIds) => pointer.GoOnIn(Windows.Show(new FamilyInfoWindow.ShowData(id) { AllIds = allIds }));

    /// <summary>The button takes no other tap until the result is shown.</summary>
    async Task OnPressDate()
    {
        if (!family.GetAllVisibleFamilyMembers(Profile).Exists(config => Profile.HasFamily(config.Id)))
        {
            ui.Refuse("#family_no_unlocked_dates_flytext");
            return;
        }
        if (!ui.Affords(ResourcesUtils.DateEnergy, 1)) return;
        var most = !multiDateCheckBox.State ? 1 : ui.Player.IsUnlocked(Constants.multi_date_100_unlock) ? FamilyModule.MostDates : SeveralDates;
        var count = Math.Min(most, ui.Player.Count(ResourcesUtils.DateEnergy));
        await (count > 1 ? dates.GoOnSeveral(count) : dates.GoOnOne(FamilyDateCommand.DateType.Random));
    }

    public override GoToPath GetGoToPath() => new GoToPath()
        .For(FamilyQuestTypes.ByMovingIn, PointAtStranger, ShowMyself)
        .For(FamilyQuestTypes.ByDates, _ => dateButton, ShowMyself)
        .For(FamilyQuestTypes.InInfoWindow, PointAtCard, ShowMyself);

    void ShowMyself(QuestProgressConfigData _)
    {
        if (Windows.LastOpenedWindow == this) return;
        Life.Start(() => Windows.Show<FamilyCollectionWindow>());
        Life.Start(Windows.GetWindow<FamilyInfoWindow>);
    }

    /// <summary>The card of somebody who isn't met yet says where to meet them.</summary>
    Node PointAtStranger(QuestProgressConfigData quest) =>
        lockedPreviews.Find(card => card.Id == quest.modulation) is { } stranger ? pointer.PointAt(stranger, quest) : unlockedCountLabel;

    Node? PointAtCard(QuestProgressConfigData quest)
    {
        var needsPoints = quest.quest_type is FamilyQuestTypes.BlessingSkill or FamilyQuestTypes.BlessingPower;
        if ((needsPoints ? FindFamilyToUpgradeBlessingSkill() : unlockedPreviews.FirstOrDefault()) is not { } card) return null;
        return pointer.PointAt(card, quest);
    }

    FamilyPreview? FindFamilyToUpgradeBlessingSkill()
    {
        return First(FamilyUtils.CanUpgradeAnyBlessingSkill) ?? First(FamilyUtils.HasLevelCapacityToUpgradeAnyBlessingSkill);

        FamilyPreview? First(Func<FamilyOwnedData, GameUi, bool> suits) =>
            unlockedPreviews.Find(card => Profile.TryGetFamily(card.Id, out var member) && suits(member, ui));
    }
}
