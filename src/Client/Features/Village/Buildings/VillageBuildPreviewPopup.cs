namespace Velmorin.Client.Features;

/// <summary>Presents a building that isn't there yet: with its price, or with what must come first.</summary>
public sealed partial class VillageBuildPreviewPopup(GameUi ui) : UIWindowBase<VillageBuildPreviewPopup.ShowData>
{
    public sealed record ShowData(VillageBuilding Building) : IShows<VillageBuildPreviewPopup>;

    VillageBuilding Building => Data.Building;

    protected override void OnCreated() => buildButton.SetOnClickAction(Build);

    protected override void PrepareForShow()
    {
        var canBuild = Building.CanBuild;
        (nameText.Text, descriptionText.Text) = (Building.NameKey, Building.DescriptionKey);
        buildingImage.Show(Building, isLocked: !canBuild);
        employeesEarningsText.Text = ui.Text("#village_building_employees_earnings", Building.Config.GetEmployeeIncome(1).Digits());
        earnings.Active = Building.Type.HasEmployeeIncome();
        (buildButton.Active, notBuildIcon.Active) = (canBuild, !canBuild);
        unlockText.Text = ui.WhyLocked(Building.Config.binaryQuestUnlock);

        UpdateBuildButton();
        ui.Player.OnChanged(Showing, UpdateBuildButton);
    }

    /// <summary>Whatever a quest asks of a building, it must be built first.</summary>
    public override GoToPath GetGoToPath() => new GoToPath().For(VillageQuestTypes.OnTheMap, point: _ => buildButton.Active ? buildButton : notBuildIcon);

    void UpdateBuildButton() => buildButton.ShowCost(ui, ResourcesUtils.Gold, Building.Config.build_price);

    void Build()
    {
        if (!ui.Build(Building)) return;
        HideWindow();
        ui.Celebrate(Building);
    }
}
