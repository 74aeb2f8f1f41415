namespace Velmorin.Client.Features;

/// <summary>The moment after a building was built or upgraded.</summary>
public sealed class ConstructionCompletedPopup : UIWindowBase<ConstructionCompletedPopup.ShowData>
{
    public sealed record ShowData(VillageBuilding Building) : IShows<ConstructionCompletedPopup>;

    const float DropHeight = 320;

    /// <summary>All that shines stands around the house; beside it the risen income has its place.</summary>
    const float Aside = -380;

    readonly Node confetti = new Node { new Confetti().At(40, 0, 420, 360), new Confetti().AtTopRight(40, 0, 420, 300) }.Fill();
    readonly TitleRibbon ribbon = new();
    readonly Picture buildingImage = new();
    readonly Label nameText = new(Texts.WindowTitle);
    readonly BuildingProgress progress = new(rowHeight: 104);
    readonly UIButton hideButton = Buttons.Close().AnswersEnter();

    protected override PointerUse Uses => PointerUse.Click;

    protected override Node Layout() => new FullScreen(veil: Colors.RewardVeil)
    {
        new RewardRays { Aside = Aside, Light = RayLight.Cream },
        confetti,
        new Node { buildingImage.Fill() }.At(230, 250, 700, 660),
        ribbon.AtCenter(Aside, 394),
        new Panel(heading: nameText, width: 640, cross: hideButton) { progress }.AtCenter(420, -50),
        new Label(Texts.DialogText.OverPicture(), "#tutorial_tap_to_continue").AtBottom(48),
    };

    protected override void PrepareForShow()
    {
        var building = Data.Building;
        var isNew = building.Level == 1;
        // Houses are built seldom, and upgraded all the time.
        confetti.Active = isNew;
        ribbon.Text = isNew ? "#village_building_built" : "#village_building_upgraded";
        (nameText.Text, buildingImage.Address) = (building.NameKey, building.Picture);
        progress.ShowResult(building.Config, building.Level - 1);

        buildingImage.Position = new(0, DropHeight);
        this.Play(buildingImage.MoveYTo(0, Motion.CountUp.Seconds, Ease.OutBounce));
        ribbon.Pop(1.06f);
        this.PlaySound(isNew ? "building_placed" : "building_upgraded");
    }

    protected override void PointerClicked(PointerEvent e) => HideWindow();
}
