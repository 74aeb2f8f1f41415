namespace Velmorin.Client.Features;

// Where the quests of the town lead: to a building on the map, or on into its panel.
partial class VillageMainUIWindow
{
    const float GoToAnimationTime = 1.1f;

    IEnumerable<BuildingUI> Shops => buildingsUI.Where(view => view.Building.Type.HasEmployeeIncome());

    IEnumerable<BuildingUI> BuiltShops => Shops.Where(view => view.Building.IsBuilt);

    /// <summary>What can be built now, or else what comes next.</summary>
    BuildingUI? Site => buildingsUI.Find(view => view.CanBeBuilt) ?? buildingsUI.Find(view => !view.Building.IsBuilt);

    /// <summary>Where somebody could work at once, or else after a few more workers are hired.</summary>
    BuildingUI? Vacancy => BuiltShops.Where(view => view.Building.SuitsIdleFellow).OrderBy(view => !view.Building.HasFreeSlotForFellow).FirstOrDefault();

    /// <summary>The house with the fewest workers that has room for more, or else can get it by another level.</summary>
    BuildingUI? Employer => BuiltShops.OrderBy(view => view.Building.IsFull).ThenBy(view => view.Building is { IsFull: true, HasNextLevel: false })
        .ThenBy(view => view.Building.Record.employeeCount).FirstOrDefault();

    public override GoToPath GetGoToPath()
    {
        var path = new GoToPath()
            .For([VillageQuestTypes.MainQuest], point: _ => questInfoBadge.Icon, prepare: _ => OpenMap())
            .For(VillageQuestTypes.Profile, point: PointAtProfile, prepare: _ => OpenMap());
        OnMap(VillageQuestTypes.Fish, _ => ViewOf(VillageBuildingType.FishFarm));
        OnMap(VillageQuestTypes.Embassy, _ => ViewOf(VillageBuildingType.Embassy));
        OnMap(VillageQuestTypes.Build, quest => Named(quest) ?? Site ?? Shops.First());
        InPanel(VillageQuestTypes.Hire, quest => Named(quest) ?? Employer);
        InPanel(VillageQuestTypes.Upgrade, quest => Named(quest) ?? BuiltShops.MinBy(view => view.Building.Level));
        // With nobody to send to work, the way leads to the fellow who has come with a rank and still waits.
        if (Vacancy is null && ProfileCommandProcessor.CanClaimNewFellow(ui.Player.Profile, ui.Player.Rules))
            path.For(VillageQuestTypes.Assign, point: PointAtProfile, prepare: _ => OpenMap());
        else
            InPanel(VillageQuestTypes.Assign, quest => Named(quest) ?? Vacancy);
        return path;

        void OnMap(string[] types, Func<QuestProgressConfigData, BuildingUI> choose) => path.For(types, point: choose, prepare: quest =>
        {
            OpenMap();
            ScrollTo(choose(quest));
        });

        // The panel knows its own controls, and points at them.
        void InPanel(string[] types, Func<QuestProgressConfigData, BuildingUI?> choose) => path.For(types, prepare: quest =>
        {
            OpenMap();
            var view = choose(quest) ?? Shops.First();
            if (view is not EmbassyBuildingUI) goTo.HandOn(quest, view.ShowInfo);
            ScrollTo(view);
        });
    }

    /// <summary>Null when the quest names none, or names something else, such as a fellow.</summary>
    BuildingUI? Named(QuestProgressConfigData quest) => buildingsUI.Find(view => view.Name.Equals(quest.modulation, StringComparison.OrdinalIgnoreCase));

    void OpenMap()
    {
        if (Windows.LastOpenedWindow != this) Life.Start(() => Windows.Show<VillageMainUIWindow>(hideOtherWindows: true));
    }

    void ScrollTo(BuildingUI view) => Life.Start(() => ScrollToTarget(view.Building.Type, VillageMap.MaxZoom, GoToAnimationTime, Ease.OutCubic));

    Node PointAtProfile(QuestProgressConfigData quest) => goTo.PointThrough<ProfileWindow>(profileSmallInfo, quest);
}
