namespace Velmorin.Client.Features;

/// <summary>The main screen of the fellows: those who have joined, the strongest first, and below them those still to meet.</summary>
public sealed partial class FellowCollectionWindow(GameUi ui, FellowModule fellows, FellowBadgeManager badges, QuestGoToController goTo,
    SoundManager sound) : UIWindowBase
{
    const double SecondsBetweenCards = 0.03;

    /// <summary>Those after them are below the screen's edge.</summary>
    const int CardsInView = 14;

    readonly CardPointer pointer = new(goTo);
    readonly List<FellowPreview> unlockedFellows = [];
    readonly List<FellowPreview> lockedFellows = [];

    VelmorinGameProfile Profile => ui.Player.Profile;

    protected override void OnCreated()
    {
        filter.Init(_ =>
        {
            ApplyFilter();
            viewport.Offset = Vector2.Zero;
        });
        loveDirectButton.ShowsLock(() => ui.Player.IsUnlocked(ui.Player.Constants.gallery_unlock));
        loveDirectButton.SetOnClickAction(OpenLoveDirects);
    }

    protected override void PrepareForShow()
    {
        filter.SetFilter(CoreType.No, withNotify: false);
        viewport.Offset = Vector2.Zero;
        Showing.Start(() => sound.PlayMusic("bgm_main"));
    }

    protected override void OnFocus() => Refresh();

    protected override void OnShowStart()
    {
        foreach (var (index, card) in unlockedFellows.Concat(lockedFellows).Take(CardsInView).Index())
        {
            card.Alpha = 0;
            var (seconds, delay) = (Motion.RewardCard.Seconds, index * SecondsBetweenCards);
            card.Play(card.FadeTo(1, seconds, delay: delay));
            card.Play(Tween.Between(0.8f, 1, scale => card.Scale = new(scale), seconds, Motion.RewardCard.Ease, delay));
        }
    }

    protected override void OnHide() => pointer.Forget();

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#fellow_collection_window_info"));

    void Refresh()
    {
        var total = GoldCalculator.GetResourceValueForUI(Profile.Statistic.FellowPower, "0.###");
        totalPower.Text = Localization.GetTranslation("#fellow_collection_power", total.Colored(Colors.LightGold));
        var owned = Profile.Fellows.Collection ?? [];
        ownedCount.Text = owned.Count.Digits();

        var powers = new FellowPowerCache(fellows);
        var ownedIds = owned.Where(fellow => fellows.GetConfigData(Profile, fellow.Id) is not null)
            .OrderByDescending(fellow => fellows.GetRarity(Profile, fellow))
            .ThenByDescending(fellow => powers.GetPower(Profile, fellow))
            .ThenBy(fellow => fellow.Id, StringComparer.Ordinal)
            .Select(fellow => fellow.Id).ToList();
        var lockedIds = fellows.GetAllVisibleFellows(Profile).Where(config => !ownedIds.Contains(config.Id))
            .OrderByDescending(config => (config.BaseRarity, config.MaxRarity, config.BaseAptitude))
            .ThenBy(config => config.Id, StringComparer.Ordinal)
            .Select(config => config.Id).ToList();
        ShowCards(unlockedContainer, unlockedFellows, ownedIds, FellowPreview.FellowPreviewState.Normal);
        ShowCards(lockedContainer, lockedFellows, lockedIds, FellowPreview.FellowPreviewState.Locked);
        ApplyFilter();
    }

    void ShowCards(CardShelves shelves, List<FellowPreview> cards, List<string> ids, FellowPreview.FellowPreviewState state)
    {
        cards.Clear();
        shelves.Show(ids, () => new FellowPreview(), (card, id) =>
        {
            var hasDot = state == FellowPreview.FellowPreviewState.Normal && badges.HasFellowBadge(Profile, id);
            card.Init(ui, id, () => Life.Start(() => OpenFellow(id, ids)), showBadge: hasDot);
            card.SetState(state);
            cards.Add(card);
        });
    }

    void ApplyFilter()
    {
        foreach (var card in unlockedFellows.Concat(lockedFellows)) card.Active = filter.Lets(card.CoreType);
        unlockedContainer.FitShelves();
        lockedContainer.FitShelves();
        lockedTitle.Active = lockedContainer.Active;
        emptyHint.Active = !unlockedContainer.Active && !lockedContainer.Active;
    }

    Task OpenFellow(string id, List<string> allIds) => pointer.GoOnIn(Windows.Show(new FellowInfoWindow.ShowData(id) { AllIds = allIds }));

    void OpenLoveDirects()
    {
        if (!ui.CheckUnlocked(ui.Player.Constants.gallery_unlock)) return;
        ui.Show(new GalleryWindow.ShowData { Page = GalleryWindowPageType.LoveDirect });
    }

    public override GoToPath GetGoToPath() => new GoToPath().For(FellowQuestTypes.All, PointAt, prepare: _ =>
    {
        if (Windows.LastOpenedWindow == this) return;
        Life.Start(() => ui.MainScreens.Open(MainChangeController.MainType.fellow));
        Life.Start(Windows.GetWindow<FellowInfoWindow>);
    });

    Node? PointAt(QuestProgressConfigData quest)
    {
        if (quest.quest_type == FellowQuestTypes.Count) return ownedCount;
        if (CardFor(quest) is not { } card) return null;
        if (!card.Active) filter.SetFilter(CoreType.No, withNotify: true);
        return pointer.PointAt(card, quest);
    }

    FellowPreview? CardFor(QuestProgressConfigData quest)
    {
        return unlockedFellows.Concat(lockedFellows).FirstOrDefault(card => card.Id == quest.modulation) ?? quest.quest_type switch
        {
            var type when FellowQuestTypes.BySkill.Contains(type) => First(fellow => FellowUtils.CanUpgradeFellowOperationSkill(fellow, ui.Player))
                ?? First(fellow => FellowUtils.HasOperationSkillCapacityToUpgrade(fellow, ui)),
            FellowQuestTypes.WithArtifact => First(fellow => fellow.Artifact is null) ?? First(_ => true),
            var type when FellowQuestTypes.ByLevelling.Contains(type) =>
                First(fellow => FellowUtils.CanLevelUpNow(fellow, ui.Player)) ?? First(FellowUtils.HasLevelCapacityToLevelUp),
            var type when FellowQuestTypes.ByAwakening.Contains(type) =>
                First(fellow => badges.AwakenFellowBadge(Profile, fellow.Id)) ?? First(fellow => fellow.NextAwakening is not null),
            _ => null,
        };

        FellowPreview? First(Func<FellowCharacter, bool> suits) => unlockedFellows.Find(card => suits(new FellowCharacter(ui.Player, card.Id)));
    }
}
