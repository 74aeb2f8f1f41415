namespace Velmorin.Client.Features;

partial class GameBlockSlideWindow
{
    const float CellsLeft = 624, CellsTop = 68, CellsWidth = 672, CellsHeight = 840;

    readonly Backdrop bg = new(blur: 5, vignette: true);
    readonly BlockSlideBoard board = new();
    readonly PredictedLine predictedBlocks = new();
    readonly ScorePlaque plaque = new(withHighScore: true);
    readonly StaminaCard stamina = new();
    readonly Column resourcesPanel = GoldAndGems(ui);
    readonly HelperButton littleShellButton = new(ui, ResourcesUtils.BlockSlideLittleShell);
    readonly HelperButton largeShellButton = new(ui, ResourcesUtils.BlockSlideLargeShell);
    readonly HelperButton deluxeShellButton = new(ui, ResourcesUtils.BlockSlideDeluxeShell);
    readonly CountPill shellHint = new("#block_slide_choose_plank", Colors.Teal, 56);
    readonly UIButton blockSlideTasksButton = RoundButton("clipboard", "#label_achievements");
    readonly UIButton tutorialButton = RoundButton("light-bulb", "#label_rules");

    readonly Node comboContainer = new() { Active = false };
    readonly Label comboText = new SkewedText(Texts.Hero(88)) { ShearAmount = 20, Rotation = 5 }.Shrinking();

    readonly Node startGameContainer = Cover();
    readonly TitleRibbon gameName = new(ribbon: TitleRibbon.Teal, width: 880);
    readonly UIButton startGameButton = Buttons.Main("#label_play", ButtonSize.Wide).AnswersEnter();

    readonly Node failGameContainer = Cover();
    readonly TitleRibbon fullRibbon = new("#block_slide_deck_full", width: 880);
    readonly CountingLabel finalScore = new(Texts.Hero(140));
    readonly UIButton tryAgainButton = Buttons.Main("#label_new_game", ButtonSize.Wide).AnswersEnter();
    readonly UIButton exitButton = Buttons.Quiet("#label_close").HidesWindow();

    protected override Node Layout()
    {
        comboContainer.Add(new TurningRays(360), comboText.AtCenter(0, 0, 620));
        startGameContainer.Add(
            new Node { gameName }.AtCenter(0, 240),
            new Picture("i_block_-1_present").Sized(192, 192),
            startGameButton.AtCenter(0, -230));
        failGameContainer.Add(
            new Node { fullRibbon }.AtCenter(0, 240),
            new CountPill("#puzzle_score", height: 52) { Sign = "trophy-fill" }.AtCenter(0, 120),
            finalScore.AtCenter(0, 0, 640),
            tryAgainButton.AtCenter(0, -200),
            exitButton.AtCenter(0, -332, 300));
        return new FullScreen
        {
            bg,
            new Picture("plank-frame") { board.At(74, 56), predictedBlocks.At(74, 935) }.At(550, 12, 820, 1060),
            new Node { shellHint.AtTop(14), comboContainer.AtTop(140) }.At(CellsLeft, CellsTop, CellsWidth, CellsHeight),
            new ScreenHead(explains: true),
            plaque.At(70, 160),
            stamina.At(90, 494),
            blockSlideTasksButton.At(114, 874),
            tutorialButton.At(334, 874),
            resourcesPanel,
            new PuzzleCard("#block_slide_shells") { Shells.Select(WithName) }.At(1450, 220),
            startGameContainer,
            failGameContainer,
        };
    }

    static Row WithName(HelperButton shell) => new Row(24) { shell, shell.MakeName(TextAlign.Left).Growing() }.Padded(new(0, 6));

    /// <summary>Lies over the cells while no game is played.</summary>
    static Node Cover()
    {
        var veil = new Shape(new ShapeStyle(12, Colors.Wash(0.8f))) { new Burst(640) }.Fill().Clipped();
        veil.TakesPointer = true;
        return new Node { veil }.At(CellsLeft, CellsTop, CellsWidth, CellsHeight);
    }
}
