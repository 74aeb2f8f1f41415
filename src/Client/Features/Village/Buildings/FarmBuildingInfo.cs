namespace Velmorin.Client.Features;

/// <summary>The panel of the fish farm. It shows the next level already, so its button upgrades at once.</summary>
public sealed class FarmBuildingInfo(GameUi ui) : UIWindowBase
{
    readonly VillageBuilding farm = new(ui.Player, VillageBuildingType.FishFarm);
    readonly BuildingShowcase buildingImage = new(784, 250);
    readonly BuildingProgress progress = new(rowHeight: 80);
    readonly UIButton upgradeBuildingButton = Buttons.Price("#upgrade");
    readonly Label maxLevelText = new(Texts.Title(34, Colors.Teal).InMiddle(), "#max_level");

    protected override Node Layout() => new SidePanel(new Label(Texts.WindowTitle, farm.NameKey))
    {
        buildingImage,
        progress.Growing(),
        upgradeBuildingButton.Sized(520, 84).Centered(),
        maxLevelText.Sized(784, 84),
    };

    protected override void OnCreated() => upgradeBuildingButton.SetOnClickAction(UpgradeBuilding);

    protected override void PrepareForShow()
    {
        buildingImage.Show(farm);
        Refresh();
        ui.Player.OnChanged(Showing, Refresh);
    }

    public override GoToPath GetGoToPath() => new GoToPath().For(VillageQuestTypes.Upgrade, point: _ => upgradeBuildingButton);

    void Refresh()
    {
        upgradeBuildingButton.ShowUpgradeCost(ui, farm);
        maxLevelText.Active = !upgradeBuildingButton.Active;
        progress.ShowFarm(farm.Config, farm.Level, hasNext: upgradeBuildingButton.Active);
    }

    void UpgradeBuilding()
    {
        if (ui.Upgrade(farm)) ui.Celebrate(farm);
    }
}
