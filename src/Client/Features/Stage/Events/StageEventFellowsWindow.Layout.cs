/*
 * Lays out the choice of fellows for an event: the ship, the wish and the slots on a dark side
 * panel, and the filter, the cards and the two buttons beside it. Three card lists of different
 * sizes share one place in the middle, so filling more than one would draw them over each other.
 */
namespace Velmorin.Client.Features;

partial class StageEventFellowsWindow
{
    const float SideWidth = 560;

    readonly Label requirementsLabel = new Label(Texts.Title(30, Colors.DeepSea).InMiddle()).Shrinking();
    readonly Row slots = new(24);
    readonly Label statusLabel = new(Texts.Strong(24, Colors.Cream).InMiddle());
    readonly CoreTypeFilter filter = new();
    /// <summary>
    /// The larger shelves stand centred and don't scroll; only the one with the smallest cards,
    /// four in a row, lies in a scroll list for any number of fellows.
    /// </summary>
    [Unnamed] readonly Shelf few = new(290, 390, columns: 3) { Centered = true };
    [Unnamed] readonly Shelf some = new(232, 298, columns: 3) { Centered = true };
    readonly ScrollList fellowsContainer = new(new Shelf(196, 268, columns: 4) { Padding = new(22, 34, 12, 30) });
    readonly UIButton quickAssignButton = Buttons.Quiet("#stage_event_choose_for_me");
    readonly UIButton assignButton = Buttons.Main("#stage_event_send").AnswersEnter();

    protected override Node Layout()
    {
        descriptionLabel.Style = Texts.Body.InMiddle() with { Color = Colors.Cream };
        var wish = new Column(16)
        {
            descriptionLabel.Shrinking().Growing(),
            new Stack { requirementsLabel }.Padded(new(28, 8)).On(new ShapeStyle(Form.Pill, Colors.Cream)).Centered(),
            slots.Centered(),
            statusLabel,
        };
        var side = new Column { new ShipAtSea(Ui.Player, SideWidth, 320), wish.Padded(new(26, 16)).Growing() }.On(new ShapeStyle(24, Colors.DeepSea));
        side.Width = SideWidth;
        var choice = new Column(4) { filter.Centered(), new Node { fellowsContainer.Fill(), few.AtCenter(), some.AtCenter() }.Growing(), new ButtonRow { quickAssignButton, assignButton } };
        // The side keeps its width of 560, and the choice takes what is left of the dialog's 1604
        // after the gap of 30.
        return new Dialog(heading: titleLabel, width: 1604, height: 988, icon: "sailboat") { new Row(30, Align.Stretch) { side, choice.Growing() }.Growing() };
    }

    /// <summary>The fewer there are to choose from, the larger are their cards.</summary>
    sealed class Shelf(float cardWidth, float cardHeight, int columns) : Grid(cardWidth, cardHeight, 28, columns)
    {
        /// <summary>
        /// Makes a card of this shelf's own size, so whoever fills a shelf needn't know its
        /// measures. Each call gives a new card and doesn't add it to the grid.
        /// </summary>
        public Func<FellowPreview> NewCard { get; } = () => new(cardWidth, cardHeight);
    }
}
