/*
 * Builds the rules pages of the match-three game out of the board's own ball elements, so the
 * examples share its artwork. A page pairs a title and a line of text with a drawn example: a
 * swap, the lines that leave specials, an order with what it pays, and stamina. The static helpers
 * put the rows together, with the balls at MultX1.
 */
using static Velmorin.SharedRules.Match3.BallColor;

namespace Velmorin.Client.Features;

public sealed class GameMatch3TutorialWindow(GameUi ui) : RulesPagesWindow
{
    static readonly ShapeStyle cell = new(20, Colors.White.WithAlpha(30));

    protected override string DescribeStamina() => FullStamina(ui.Player);

    protected override List<Page> MakePages() =>
    [
        new("#game_event_title1_2", "#match3_rules_swap_line", Across(30, Balls(Red, Red, Green, Red), Arrow(), Balls(Red, Red, Red, Green))),
        new("#match3_rules_specials", "#match3_rules_specials_line", new Column(50, Align.End)
        {
            Across(50, Balls(Blue, Blue, Blue, Blue), Arrow(), Special(Match3.SpecialType.Bomb)),
            Across(50, Balls(Red, Red, Red, Red, Red), Arrow(), Special(Match3.SpecialType.Rocket)),
        }),
        new("#match3_order", "#match3_rules_orders_line", Across(50,
            Goal(Green), Goal(Yellow), Arrow(), new Picture(ui.IconOf("game_event_resource_match3")).Sized(192, 192))),
        StaminaPage("game_stamina_match3", ui.IconOf("game_stamina_match3")),
    ];

    /// <summary>
    /// The tile is 124 against the ball's 116, so it is 8 larger in both directions.
    /// </summary>
    static Row Balls(params Match3.BallColor[] colors) =>
        Across(8, colors.Select(color => new Shape(cell) { new BallViewElement(new Cell { Color = color }, Match3.MultX1) }.Sized(124, 124)));

    /// <summary>
    /// Color is left unset, which sends the element down its branch for specials.
    /// </summary>
    static BallViewElement Special(Match3.SpecialType special) => new(new Cell { Special = special }, Match3.MultX1);

    static Column Goal(Match3.BallColor color) => new(8, Align.Center) { Balls(color), new Label(Texts.Title(44, Colors.Cream), "6/6") };
}
