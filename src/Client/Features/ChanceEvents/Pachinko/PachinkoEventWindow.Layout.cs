namespace Velmorin.Client.Features;

partial class PachinkoEventWindow
{
    /// <summary>The board stands left of the screen's middle, to leave room for the buttons.</summary>
    const float BoardOffset = -64;

    static readonly ButtonSize rollButton = ButtonSize.Large with { Text = 30, Padding = 12, MinWidth = 190 };

    readonly PachinkoHexGridGraphic grid;
    readonly PachinkoFlights flights;
    readonly PachinkoStartPointsOverlay startPointsOverlay = new();
    readonly Label startOverlayInfoCounter = new(Texts.Title(52, Colors.Cream));
    [Unnamed] readonly Row pickCounter = new Row(20).Padded(new(36, 18, 44, 18)).On(Shapes.DarkBox);
    readonly UIButton closeStartOverlayButton = Buttons.Quiet("#button_cancel", ButtonSize.Normal with { MinWidth = 280 });
    readonly UIButton bundlesButton = BundlesButton();
    readonly UIButton refreshButton = RoundButton("water-wave", Words + "refresh_button");

    protected override Node Layout()
    {
        pickCounter.Add(new Picture("pachinko-ball").Sized(60, 60), startOverlayInfoCounter);
        startPointsOverlay.Add(pickCounter.AtCenter(BoardOffset, 56), closeStartOverlayButton.AtCenter(BoardOffset, -84));
        return new FullScreen
        {
            Fairground("scene-beach-lanterns"),
            new Picture("pachinko-back").At(415, 178, 963, 792),
            new Picture("pachinko-frame").At(319, 17, 1156, 1049),
            grid.At(446, 138, 900, 816),
            fragments,
            new ScreenHead(explains: true),
            new TopBar { new ResourcesPanel(Ui) },
            new Row(32) { chancesButton, bundlesButton, refreshButton }.Spreading(Spread.Center).AtTopRight(44, 148, 400),
            goldRolls.AtTopRight(40, 336),
            new Column(26) { ticketResourceCounter.Centered(), x1Button, x11Button }.AtBottomRight(40, 44, 400),
            flights.Fill(),
            startPointsOverlay,
        };
    }
}
