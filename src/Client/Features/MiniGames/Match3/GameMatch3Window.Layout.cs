/*
 * Creates the parts of the match-three window as fields and places them: the board in its crate,
 * score and order on the left, stamina, multiplicator buttons and coins on the right. The other
 * half of the class wires and fills these same instances, so a part that it uses must stay a
 * field.
 */
namespace Velmorin.Client.Features;

partial class GameMatch3Window
{
    readonly Backdrop bg = new(blur: 5, vignette: true);
    readonly Match3Board board = new();
    readonly ScorePlaque plaque = new(withHighScore: false);
    readonly TasksMatch3Panel tasksMatch3Panel = new();
    readonly Column resourcesPanel = GoldAndGems(ui);
    readonly StaminaCard stamina = new();
    readonly MultiplierButton multiplicator8 = new(Match3.MultX8);
    readonly MultiplierButton multiplicator16 = new(Match3.MultX16);
    readonly CoinCard coins = new();
    /// <summary>
    /// Shares a stack with the coin card, since the gains that Refresh floats here are those of the
    /// coins.
    /// </summary>
    readonly PuzzleEffects gains = new();
    readonly UIButton tutorialButton = RoundButton("light-bulb", "#label_rules");

    protected override Node Layout() => new FullScreen
    {
        bg,
        new Picture("cargo-crate") { board.At(90, 119) }.At(510, 24, 900, 1040),
        new ScreenHead(explains: true),
        plaque.At(50, 160),
        tasksMatch3Panel.At(50, 505),
        resourcesPanel,
        new Column(26)
        {
            stamina,
            new PuzzleCard("#puzzle_multiplier") { new Row { multiplicator8, multiplicator16 }.Spreading(Spread.Between) },
            new Stack { coins, gains },
        }.At(1450, 210),
        tutorialButton.At(1594, 824),
    };
}
