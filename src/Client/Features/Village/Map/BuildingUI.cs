namespace Velmorin.Client.Features;

/// <summary>One building on the map: a bare plot, a site, or the house itself. It is named after its type.</summary>
public partial class BuildingUI : Node
{
    /// <summary>Its level and workers together when it was last seen; -1 before that.</summary>
    int grownTo = -1;

    public BuildingUI(GameUi ui, VillageBuildingType type, VillageMap map, TownLayout layout)
    {
        (Ui, Building, Name) = (ui, new VillageBuilding(ui.Player, type), type.ToString());
        Plot = layout.Buildings.First(plot => plot.Id == type);
        plate = new BuildingPlate(Building.NameKey, layout.RoomForPlate(Plot));
        PutOn(map, layout);
        foreach (var button in new[] { clickOnButton, plateButton, badge }) button.SetOnClickAction(TryShowBuildingInfo);
    }

    /// <summary>Its side panel is about to open.</summary>
    public event Action? PanelOpens;

    /// <summary>Its panel or its preview has opened.</summary>
    public event Action? InfoShown;

    public VillageBuilding Building { get; }

    public TownLayout.Plot Plot { get; }

    /// <summary>Its site is on the map and waits only for the player.</summary>
    public bool CanBeBuilt => ShowsSite && Building.CanBuild;

    protected GameUi Ui { get; }

    protected virtual bool ShowsSite => Ui.Player.IsUnlocked(Building.Config.show_can_build_Unlock);

    public virtual void InitUI()
    {
        var isBuilt = Building.IsBuilt;
        Active = Marks.Active = isBuilt || ShowsSite;
        (availableContainer.Active, availableToBuildContainer.Active) = (isBuilt, !isBuilt);
        invites = CanBeBuilt;
        badge.Active = isBuilt && IsBadgeEnabled();
        if (isBuilt) ShowPlate(plate);
        else plate.ShowSite(invites);

        var grown = isBuilt ? Building.Level + Building.Record.employeeCount : 0;
        if (grown > grownTo && grownTo >= 0) Hop();
        grownTo = grown;
    }

    /// <summary>What a tap does.</summary>
    public virtual void TryShowBuildingInfo() => Life.Start(ShowInfo);

    /// <summary>Opens its panel, or its preview while it isn't built.</summary>
    public virtual async Task<UIWindowBase> ShowInfo()
    {
        UIWindowBase window = Building.IsBuilt
            ? await ShowPanel(() => Ui.Windows.Show(new VillageBuildingInfo.ShowData(Building)))
            : await Ui.Windows.Show(new VillageBuildPreviewPopup.ShowData(Building));
        InfoShown?.Invoke();
        return window;
    }

    protected Task<T> ShowPanel<T>(Func<Task<T>> show)
    {
        PanelOpens?.Invoke();
        return show();
    }

    protected virtual bool IsBadgeEnabled() => Building.CanAssignAnyFellow;

    protected virtual void ShowPlate(BuildingPlate shown) => shown.ShowBuilt(Building.Level, Building.Record.employeeCount);
}
