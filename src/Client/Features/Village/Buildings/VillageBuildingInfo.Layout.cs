/*
 * Builds the side panel of a building from two pages that lie in it together: the main page and
 * the page for choosing fellows. ShowFellowsPage switches between them by their Active flags.
 * Overview, Workers and Level arrange the cards of the main page around nodes kept in fields,
 * which Refresh fills again whenever the numbers change.
 */
namespace Velmorin.Client.Features;

partial class VillageBuildingInfo
{
    /// <summary>
    /// Shared by the hire button, the upgrade button and the label that replaces it, so that the
    /// right-hand sides of both cards line up.
    /// </summary>
    const float ButtonWidth = 440;

    readonly Label title = new(Texts.WindowTitle);
    readonly BuildingShowcase buildingImage = new(784, 256, aside: -170);
    readonly TemperamentChip coreType = new();
    readonly Label lvlText = new(Texts.Title(50, Colors.Cream));
    readonly Label lvlMaxText = new Label(Texts.TooltipText).Shrinking();
    readonly Label earningText = new Label(Texts.Strong(32, Colors.Positive)).Shrinking();
    readonly UIButton buildingInfoButton = Buttons.Round("info-bold", size: 56);
    readonly Label employeeEarningsText = new Label(Texts.Small with { LineHeight = 24 }).Shrinking();
    readonly UISlider employeeBar = new();
    readonly UIButton hireButton = Buttons.Main("#label_hire", ButtonSize.Compact);
    readonly UICheckBox x10HireCheckBox = new();
    readonly Label incomeMultiplierText = new Label(Texts.RowTitle).Shrinking();
    readonly Label incomeMultiplierTextNext = new Label(Texts.Small with { Color = Colors.PositiveOnCream }).Shrinking();
    readonly UIButton upgradeBuildingButton = Buttons.Price("#upgrade", ButtonSize.Compact);
    readonly Label maxLevelText = new Label(Texts.Title(30, Colors.Teal).InMiddle(), "#max_level").Shrinking();
    readonly FellowSlots addFellowButtons = new(ui);
    readonly BuildingInfoFellowsPage fellowsPage = new(ui);
    [Unnamed] readonly Column mainPage = new(14);

    protected override Node Layout()
    {
        // The slots for fellows belong to the main page, so they vanish with it while the fellows
        // page is open.
        mainPage.Add(Overview(), Workers(), Level(), addFellowButtons);
        return new SidePanel(title) { mainPage, fellowsPage.Growing() };
    }

    /// <summary>
    /// The dark box floats over the picture. It starts 14 from the top and is 228 high, which
    /// leaves 14 below it in a picture 256 high.
    /// </summary>
    Stack Overview() => new()
    {
        buildingImage,
        new Column(8, Align.Center)
        {
            coreType,
            new Row(12) { lvlText, lvlMaxText.Growing() },
            new Row(10) { new Picture("i_resource_gold").Sized(44, 44), earningText.Growing(), buildingInfoButton },
        }.Spreading(Spread.Center).Padded(new(14, 0)).On(Shapes.DarkBox).AtTopRight(14, 14, 350, 228).Floating(),
    };

    /// <summary>
    /// The right column has a fixed size and the left one takes the rest. Of its height of 158 the
    /// button uses 84 and the gap 10, so 64 remain for the check box.
    /// </summary>
    Row Workers() => new Row(20, Align.Start)
    {
        new Column(24)
        {
            new Row(14)
            {
                new IconTile("fellows", 80),
                new Column { new Label(Texts.RowTitle, "#label_workers").Shrinking(), employeeEarningsText }.Growing(),
            },
            employeeBar.Sized(290, 30),
        }.Growing(),
        new Column(10, Align.Center) { hireButton.Sized(ButtonWidth, 84), x10HireCheckBox }.Sized(ButtonWidth, 158),
    }.Padded(new(18, 14, 16, 6)).On(Shapes.Card);

    /// <summary>
    /// The button and the label for the highest level have the same size because they stand in for
    /// each other: Refresh activates the label just when the button is inactive.
    /// </summary>
    Row Level() => new Row(14)
    {
        new IconTile("bar-chart", 80),
        new Column { incomeMultiplierText, incomeMultiplierTextNext }.Growing(),
        upgradeBuildingButton.Sized(ButtonWidth, 84),
        maxLevelText.Sized(ButtonWidth, 84),
    }.Padded(new(18, 12, 16, 16)).On(Shapes.Card);
}
