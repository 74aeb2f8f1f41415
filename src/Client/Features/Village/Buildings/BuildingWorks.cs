namespace Velmorin.Client.Features;

/// <summary>Building and upgrading, for every button that does it. Both are true when they took effect.</summary>
static class BuildingWorks
{
    public static bool Build(this GameUi ui, VillageBuilding building) =>
        ui.Buy(ResourcesUtils.Gold, building.Config.build_price, new AddVillageBuildingCommand { VillageBuildingType = building.Type });

    /// <summary>At the highest level the rules refuse it.</summary>
    public static bool Upgrade(this GameUi ui, VillageBuilding building) =>
        ui.Buy(building.UpgradeCost.Resource, building.UpgradeCost.Amount, new LevelUpVillageBuildingCommand { VillageBuildingType = building.Type });

    public static void Celebrate(this GameUi ui, VillageBuilding building) => ui.Show(new ConstructionCompletedPopup.ShowData(building));

    /// <summary>The price on an upgrade button; at the highest level the button goes.</summary>
    public static void ShowUpgradeCost(this UIButton button, GameUi ui, VillageBuilding building)
    {
        button.Active = building.HasNextLevel;
        button.ShowCost(ui, building.UpgradeCost.Resource, building.UpgradeCost.Amount);
    }
}
