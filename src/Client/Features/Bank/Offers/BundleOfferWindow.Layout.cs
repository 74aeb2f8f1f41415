/*
 * Builds the look that the bundle pop-ups share: ground, showpiece on the left, panel and timer on
 * the right. Layout places nodes that are made with the window and filled later, when it is
 * prepared for showing. Subclasses swap the scenery through Ground and Showpiece, and set the
 * texts through ShowTitles.
 */
namespace Velmorin.Client.Features;

partial class BundleOfferWindow<TData>
{
    const float PanelWidth = 860;
    protected const float ShowpieceAside = -470;

    /// <summary>
    /// Holds whatever Showpiece returns, so the entrance can move this node while the picture
    /// inside bobs by itself.
    /// </summary>
    readonly Node showpiece = new();
    readonly TitleRibbon title = new();
    readonly Label centeredTitle = new Label(Texts.Title(38, Colors.DeepSea).InMiddle()).Shrinking();
    readonly Column lines = new();
    readonly BundleContents rewardVisuals = new(ui, PanelWidth - 100, mostRows: 2, RewardCard.Large);
    readonly UIButton purchaseButton = Buttons.Price(size: ButtonSize.Wide);
    readonly TimerCapsule timerContainer = new();
    readonly UIButton closeButton = Buttons.CloseScreen();
    /// <summary>
    /// The last ribbon text, kept because Buy hands it to BuyBundle as the name of the purchase.
    /// </summary>
    string heading = "";

    protected virtual string Sound => "message_received";

    /// <summary>Behind everything.</summary>
    protected virtual Node Ground() => new Node { new Veil(Colors.RewardVeil), new RewardRays { Aside = ShowpieceAside, StandsStill = true } }.Fill();

    /// <summary>Stands in the light.</summary>
    protected virtual Node Showpiece() => new Picture(picture).AtCenter(0, 0, 680, 680).Bobbing();

    protected override Node Layout()
    {
        showpiece.Add(Showpiece());
        var panel = new Column(8) { centeredTitle, lines, rewardVisuals, new Node { Height = 14 }, purchaseButton.Centered() }
            .Padded(new(40, 84, 40, 44)).On(Shapes.Window);
        panel.Width = PanelWidth;
        // So wide that the panel's corners don't show in its notches.
        panel.Add(title.AtTop(-106).Floating());
        return new FullScreen
        {
            Ground(),
            new Node { showpiece.Fill() }.AtCenter(ShowpieceAside, 0, 760, 1080),
            new Confetti(10).At(120, 60, 720, 260),
            new Column(34, Align.Center) { panel, timerContainer }.AtCenter(330, -56),
            closeButton,
        };
    }

    /// <summary>Keys or texts; what is empty leaves its room to the others.</summary>
    protected void ShowTitles(string onRibbon, string centered = "", params string[] small)
    {
        // Ribbon and purchase name are set together, so they can't differ.
        title.Text = heading = onRibbon;
        centeredTitle.ShowText(centered);
        lines.Show(small, () => new Label(Texts.Muted.InMiddle()), (line, text) => line.ShowText(text));
    }
}
