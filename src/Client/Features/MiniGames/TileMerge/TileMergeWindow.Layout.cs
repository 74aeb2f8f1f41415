namespace Velmorin.Client.Features;

partial class TileMergeWindow
{
    readonly Backdrop bg = new(blur: 3, vignette: true);
    readonly SwipeArea swipeArea = new();
    readonly TileMergeBoard board = new();
    readonly ScorePlaque plaque = new(withHighScore: true);
    readonly CoinCard coins = new();
    readonly PuzzleEffects gains = new();
    readonly StaminaCard stamina = new();
    readonly MultiplierButton x4Button = new(TileMerge.x4Mult);
    readonly MultiplierButton x8Button = new(TileMerge.x8Mult);
    readonly HelperButton rearrangeButton = new(ui, ResourcesUtils.GameEventResourceTileMergeRearrange);
    readonly HelperButton clearButton = new(ui, ResourcesUtils.GameEventResourceTileMergeClear);
    readonly UIButton bundlesButton = Buttons.Round("wrapped-gift", "#home_main_bundles", size: 92, colored: true);
    readonly UIButton handbookButton = RoundButton("open-book", "#tile_merge_finds");
    readonly UIButton tutorialButton = RoundButton("light-bulb", "#label_rules");

    protected override Node Layout() => new FullScreen
    {
        bg,
        new Picture("tide-shore").At(0, 700, 1920, 380),
        swipeArea.Fill(),
        new Picture("tide-tray") { board.At(84, 94) }.At(500, 70, 920, 940),
        new ScreenHead(explains: true),
        plaque.At(40, 160),
        coins.At(60, 494),
        gains.At(40, 160, 440, 446),
        handbookButton.At(84, 874),
        tutorialButton.At(304, 874),
        bundlesButton.AtTopRight(72, 34),
        new Column(26)
        {
            stamina,
            new PuzzleCard("#puzzle_multiplier") { new Row { x4Button, x8Button }.Spreading(Spread.Between) },
            new PuzzleCard("#puzzle_helpers") { new Row(8, Align.Start) { WithName(rearrangeButton), WithName(clearButton) } },
        }.At(1460, 210),
    };

    static Column WithName(HelperButton booster)
    {
        var column = new Column(16) { booster.Centered(), booster.MakeName(TextAlign.Center) };
        column.Width = 170;
        return column;
    }
}
