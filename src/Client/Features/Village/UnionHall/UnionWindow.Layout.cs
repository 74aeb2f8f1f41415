/*
 * Arranges the union hall's full screen: a scrolling row of cards, the tabs that choose a page
 * with a count beside them, and the totals along the bottom. Layout only gives the parts their
 * places; the count, the page text and the totals get no values here.
 */
namespace Velmorin.Client.Features;

partial class UnionWindow
{
    /// <summary>
    /// A changed copy: the with expression leaves the shared RoundButton style as it is.
    /// </summary>
    static readonly ShapeStyle paperPill = Shapes.RoundButton with { Outline = null };

    /// <summary>
    /// Each tab is keyed by its PageState value and not by its position, so the order here can
    /// change without changing what a tab stands for.
    /// </summary>
    readonly TabGroup pages = new(
        Tabs.InPanel((int)PageState.Graduate, "#label_graduates"),
        Tabs.InPanel((int)PageState.United, "#union_page_united"),
        Tabs.InPanel((int)PageState.Workaholic, "#union_page_alone"));

    readonly Label countText = new(Texts.Strong(28, Colors.Ink));
    readonly Label pageText = new(Texts.Timer);
    readonly UnionCards cards = new(gap: 40, margin: 90);
    readonly StatCell incomeText = new("i_resource_gold", "#union_ambassadors_earn");
    readonly StatCell totalGraduates = new("embassy-diploma", "#union_graduates_total");
    readonly UIButton leaderboardButton = Buttons.Round("trophy", "#label_rankings", size: 104, colored: true);
    [Unnamed] readonly Row pageCapsule = new() { Height = 54 };

    protected override Node Layout()
    {
        // Joined here because a field initializer can't refer to pageText, another instance field.
        pageCapsule.Add(pageText);
        // Later children lie over earlier ones, so the cards come first and stay beneath the tabs
        // and bars.
        return new FullScreen("scene-union-hall", blur: 2, vignette: true, topFade: true)
        {
            cards.FillTop(620, 290),
            new Row(14)
            {
                Tabs.Trough(pages),
                new Picture("users-three-fill") { Tint = Colors.Teal }.Sized(38, 38),
                countText,
            }.Padded(new(10, 10, 28, 10)).On(paperPill).AtTop(140),
            pageCapsule.Padded(new(26, 0)).On(Shapes.Capsule).AtTop(248),
            new StatStrip { incomeText, totalGraduates }.AtBottom(48),
            leaderboardButton.AtBottomRight(70, 60),
            new ScreenHead("#village_union_hall", explains: true),
            new TopBar { new EarningTooltipPanel(ui), new ResourcesPanel(ui) },
        };
    }
}
