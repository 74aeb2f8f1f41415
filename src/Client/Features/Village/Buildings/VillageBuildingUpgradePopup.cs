/*
 * Shows what the next level of a building brings and carries out the upgrade. PrepareForShow fills
 * in the building and its progress, while the price is set in OnFocus, so it is renewed each time
 * the popup gets the focus. UpgradeBuilding closes the popup and celebrates only if ui.Upgrade
 * succeeds.
 */
namespace Velmorin.Client.Features;

/// <summary>What the next level of a building brings, and its price.</summary>
public sealed class VillageBuildingUpgradePopup(GameUi ui) : UIWindowBase<VillageBuildingUpgradePopup.ShowData>
{
    public sealed record ShowData(VillageBuilding Building) : IShows<VillageBuildingUpgradePopup>;

    readonly Label nameText = new(Texts.WindowTitle);
    readonly BuildingShowcase buildingImage = new(864, 280);
    readonly BuildingProgress progress = new();
    readonly UIButton upgradeBuildingButton = Buttons.Price("#upgrade", ButtonSize.Wide).AnswersEnter();

    protected override Node Layout() => new Dialog(heading: nameText, icon: "hammer-and-wrench", width: 940)
    {
        buildingImage,
        progress,
        upgradeBuildingButton.Centered(),
    };

    protected override void OnCreated() => upgradeBuildingButton.SetOnClickAction(UpgradeBuilding);

    protected override void PrepareForShow()
    {
        nameText.Text = Data.Building.NameKey;
        buildingImage.Show(Data.Building);
        progress.ShowNextLevel(Data.Building.Config, Data.Building.Level);
    }

    /// <summary>The player may come back with what was missing.</summary>
    protected override void OnFocus() => upgradeBuildingButton.ShowUpgradeCost(ui, Data.Building);

    void UpgradeBuilding()
    {
        // A refused upgrade leaves the popup open, so that the player can return to it.
        if (!ui.Upgrade(Data.Building)) return;
        HideWindow();
        // Data is still read after HideWindow, so hiding has to leave it in place.
        ui.Celebrate(Data.Building);
    }
}
