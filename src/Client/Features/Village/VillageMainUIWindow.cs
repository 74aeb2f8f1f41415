namespace Velmorin.Client.Features;

/// <summary>The town: the map with its buildings, and the bars around it. <c>VillageMainUIWindow.GoTo</c> leads quests here.</summary>
public sealed partial class VillageMainUIWindow(GameUi ui, TownAssets town, VillageQuestsRoadmapService roadmap, QuestGoToController goTo,
    SoundManager sound, FlyText flyText, FlyingCoins coins) : UIWindowBase<VillageMainUIWindow.ShowData?>
{
    /// <summary>Names a building whose panel opens at once. Usually the town is shown without.</summary>
    public sealed record ShowData(VillageBuildingType VillageBuildingType) : IShows<VillageMainUIWindow>;

    const float FirstZoom = 0.9f;
    const float PanelScrollSeconds = 0.45f;

    /// <summary>The record that has had its effect: it stays, but later shows without one open nothing.</summary>
    ShowData? answered;

    Lifetime ambience = Lifetime.Over;

    public VillageMap Map => map;

    protected override void OnCreated()
    {
        foreach (var view in buildingsUI)
        {
            view.PanelOpens += () => MakeRoomFor(view);
            view.InfoShown += () => TellTutorial("ShowBuildingInfo_" + view.Building.Type);
        }
        var farm = (FarmBuildingUI)ViewOf(VillageBuildingType.FishFarm);
        farm.Caught += ShowCatch;
        map.IsWatched = () => Windows.LastOpenedWindow is VillageMainUIWindow or VillageBuildingInfo or FarmBuildingInfo;
        familyBtn.SetOnClickAction(() => Windows.Show<FamilyCollectionWindow>());

        InitBuildings();
        LookAtAllBuildings();
    }

    protected override void PrepareForShow()
    {
        ui.Player.OnChanged(Showing, InitBuildings);
        Showing.Start(() => sound.PlayMusic("bgm_village"));
        Showing.Start(town.HoldPictures);
    }

    protected override void OnHide() => town.LetPicturesGo();

    protected override void OnShelved() => town.DropPictures();

    protected override void OnUnshelved() => Showing.Start(town.HoldPictures);

    protected override void OnFocus()
    {
        InitBuildings();
        MakeRoomFor(null);
        if (ambience.IsOver) sound.PlayAmbienceWhile(ambience = Showing.Nested(), "ambience_sea");
    }

    /// <summary>Beside a building's panel the town stays in view, and is still heard.</summary>
    protected override void OnUnfocus()
    {
        if (map.CoveredRight == 0) ambience.End();
    }

    protected override void OnShowFinish()
    {
        if (Data is { } data && !ReferenceEquals(data, answered)) ViewOf((answered = data).VillageBuildingType).TryShowBuildingInfo();
        Showing.Start(PointAtQuest);
    }

    /// <summary>Not while it takes the place of another screen: nothing would be left.</summary>
    public override void OnClosePress()
    {
        if (IsAtRest) HideWindow();
    }

    public void InitBuildings()
    {
        foreach (var view in buildingsUI) view.InitUI();
        familyBtn.Active = ui.Player.IsUnlocked(ui.Player.Constants.village_main_family_unlock);
    }

    public BuildingUI ViewOf(VillageBuildingType type) => buildingsUI.First(view => view.Building.Type == type);

    /// <summary>Until the same name is removed, the player can't move the map.</summary>
    public void AddManualScrollBlocker(string blocker)
    {
        LogUtil.Log(this, blocker);
        map.ManualScrollBlockers.Add(blocker);
    }

    public void RemoveManualScrollBlocker(string blocker)
    {
        if (map.ManualScrollBlockers.Remove(blocker)) LogUtil.Log(this, blocker);
    }

    public Task ScrollToTarget(VillageBuildingType building, float zoomValue, float animationTime, Ease easing) =>
        map.ScrollTo(MiddleOf(ViewOf(building)), zoomValue, animationTime, easing);

    /// <param name="normalizedPosition">(0, 0) is the lower left end of the map, (1, 1) the upper right.</param>
    public Task ScrollToTarget(Vector2 normalizedPosition, float zoomValue, float animationTime, Ease easing) =>
        map.ScrollToShare(normalizedPosition, zoomValue, animationTime, easing);

    static Vector2 MiddleOf(BuildingUI view) => view.Plot.Corner + view.Plot.Size / 2;

    void LookAtAllBuildings()
    {
        var places = buildingsUI.Where(view => view.Active).Select(MiddleOf).DefaultIfEmpty(map.Center).ToList();
        map.LookAt((places.Aggregate(Vector2.Min) + places.Aggregate(Vector2.Max)) / 2, FirstZoom);
    }

    /// <summary>While a building's panel is open it has the town to itself; null brings everything back.</summary>
    void MakeRoomFor(BuildingUI? chosen)
    {
        map.CoveredRight = chosen is null ? 0 : SidePanel.Covers;
        foreach (var view in buildingsUI) Fade(view.Marks, chosen is null || view == chosen);
        Fade(familyBtn, chosen is null);
        Fade(bars, chosen is null);
        if (chosen is not null) Life.Start(() => map.ScrollTo(MiddleOf(chosen), Math.Max(map.Zoom, FirstZoom), PanelScrollSeconds, Ease.OutCubic));

        static void Fade(Node node, bool isShown)
        {
            if (node.BlocksPointer != isShown) node.Play(node.FadeTo(isShown ? 1 : 0, Motion.Change.Seconds, Motion.Change.Ease));
            node.BlocksPointer = isShown;
        }
    }

    void ShowCatch(ulong gold, Node place)
    {
        var icon = ui.IconOf(ResourcesUtils.Gold);
        // It ends below the arrow that points a newcomer at the farm.
        flyText.Show($"+{gold.Short()} {Localization.GetTranslation("#gold")}", icon, place, moveY: 50, startOffset: new(0, -75), color: ColorPreset.GreenLight);
        Showing.Start(async () =>
        {
            await coins.Fly(ViewOf(VillageBuildingType.FishFarm), resourcesPanel.Gold.IconPlace, icon);
            await resourcesPanel.Gold.IconPlace.Pop();
        });
    }

    async Task PointAtQuest(CancellationToken token)
    {
        await Game.Frame.End(token);
        if (ui.Attention.LetsPopUpCome && ui.Player.IsUnlocked(ui.Player.Constants.village_quests_custom_ping_unlock))
        {
            goTo.TryShowCustomPing(questInfoBadge.Icon);
        }
    }
}
