/*
 * Builds the rules dialog from the pages that a derived class supplies. The scenes lie on top of
 * each other in one stage, while the heading, the line and the arrows are shared by all pages.
 * Pages and dots match by index, and the paging code relies on that when it switches both in one
 * loop.
 */
namespace Velmorin.Client.Features;

partial class RulesPagesWindow
{
    readonly Label heading = new Label(Texts.Title(38, Colors.Ink).InMiddle()).Shrinking();
    readonly Label line = new Label(Texts.DialogText) { Height = 84 }.Shrinking();
    readonly Label staminaText = new(Texts.Title(64, Colors.Cream));
    readonly Row pageButtons = new();
    readonly UIButton leftPageButton = Buttons.Round("caret-left-bold");
    readonly UIButton rightPageButton = Buttons.Round("caret-right-bold");
    List<Page> pages = [];
    List<PageDot> dots = [];

    protected abstract List<Page> MakePages();

    protected override Node Layout()
    {
        pages = MakePages();
        // One dot for each page, so this has to come after MakePages and before the dots are added
        // to their row.
        dots = pages.ConvertAll(_ => new PageDot());
        pageButtons.Add(dots);
        // Every scene is in the stage from the start, and paging only changes which one is active.
        // The clipping cuts off whatever a sliding scene pushes past the edge.
        var stage = new Node { pages.Select(page => page.Scene) }.Fill().Floating().Clipped();
        return new Dialog("#label_rules", width: 1300, icon: "light-bulb", gap: 14)
        {
            new Showcase(light: 520) { stage }.Sized(1224, 420),
            heading,
            line,
            pageButtons.Spreading(Spread.Center),
            leftPageButton.At(-42, 314).Floating(),
            rightPageButton.AtTopRight(-42, 314).Floating(),
        };
    }

    /// <summary>
    /// The scene holds the window's one staminaText, so a second page made this way would be handed
    /// the same label. Its words come from DescribeStamina at each show.
    /// </summary>
    protected Page StaminaPage(string staminaId, string icon) =>
        new($"#{staminaId}", $"#{staminaId}_description", Across(34, new Picture(icon).Sized(192, 192), staminaText));

    protected static Row Across(float gap, params IEnumerable<Node> things) => new(gap) { things };

    protected static Picture Arrow(string towards = "right") => new Picture($"arrow-{towards}-bold") { Tint = Colors.LightGold }.Sized(72, 72);

    protected static Column Named(GameUi ui, string resourceId) => new Column(14, Align.Center)
    {
        new Picture(ui.IconOf(resourceId)).Sized(192, 192),
        new Label(Texts.OnCapsule, $"#{resourceId}") { Width = 340 }.Shrinking(),
    };

    protected sealed record Page(string Heading, string Line, Node Scene);

    sealed class PageDot : UIButton
    {
        readonly Shape glow = new(new ShapeStyle(Form.Pill, Colors.Head) { Outline = new(Colors.White, 3), Shadow = new(Colors.Lagoon, 14) });

        public PageDot()
        {
            // The button is larger than the 24 wide dot drawn in it, which gives more room to
            // press.
            this.Sized(64, 64);
            Add(new Shape(new ShapeStyle(Form.Pill, Colors.Track)).Sized(24, 24), glow.Sized(38, 38));
        }

        public bool IsOpen
        {
            set => glow.Active = value;
        }
    }
}
