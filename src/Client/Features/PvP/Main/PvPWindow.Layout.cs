namespace Velmorin.Client.Features;

partial class PvPWindow
{
    readonly UIButton counterButton = new() { PressedScale = 0.98f };
    readonly Label counterLevelText = new Label(Texts.Title(36, Colors.LightGold).InMiddle()).Shrinking();
    readonly NotificationDot counterButtonBadge = new();
    readonly Label goldToClaimText = new(Texts.Title(44, Colors.Ink));
    readonly NotificationDot goldToClaimBadge = new();
    readonly UIButton pvpButton = Buttons.Main("#pvp_window_start_pvp_button", ButtonSize.Large with { Text = 42 }).AnswersEnter();
    readonly UICheckBox quickPvPCheckBox = new UICheckBox().OnPicture();
    readonly UIButton shopButton = Sign("coin-crown", "#bank_shop_button_pvp_shop", 1);
    readonly UIButton rankingButton = Sign("trophy", "#label_rankings", -1);
    readonly UIButton prestigeButton = Sign("megaphone", "#pvp_prestige_history_title", 1);
    readonly UIButton reportsButton = Sign("letter-sealed", "#pvp_my_reports_window_title", -1);
    [Unnamed] readonly MarketStall stall = new();

    protected override Node Layout()
    {
        var goldPlate = new Row(14) { new Picture("i_resource_gold").Sized(58, 58), goldToClaimText, goldToClaimBadge.AtTopRight(-8, -10).Floating() };
        counterButton.Add(stall.At(0, 0), counterLevelText.AtTop(24, 180, 56), counterButtonBadge.At(388, 4));
        counterButton.Add(goldPlate.Spreading(Spread.Center).On(Shapes.Button(Shapes.Price)).AtTop(562, 320, 88));
        var badge = new Picture("versus-badge").AtCenter(0, 0, 380, 380);
        badge.Moved(time => badge.Position = new(0, 6 * (float)Math.Sin(time / 2.4 * Math.Tau)));
        return new FullScreen(ArenaLook.Scene, blur: 3, vignette: true, topFade: true)
        {
            ArenaLook.Light(1020, 386, 900),
            new Node { badge }.At(1020, 386, 0, 0),
            new Picture("arena-lectern-teal").At(650, 566, 360, 249),
            new Picture("arena-lectern-coral").At(1030, 566, 360, 249),
            counterButton.At(30, 300, 600, 720),
            new Picture("arena-signpost").At(1500, 160, 300, 860),
            shopButton.At(1444, 298),
            rankingButton.At(1434, 434),
            prestigeButton.At(1444, 570),
            reportsButton.At(1434, 706),
            pvpButton.At(770, 826, 500),
            new Row { quickPvPCheckBox }.Spreading(Spread.Center).At(670, 972, 700),
            new ScreenHead("#label_negotiations", explains: true),
            new TopBar { new EarningTooltipPanel(ui), new ResourcesPanel(ui) },
        };
    }

    /// <summary>A board on the signpost. It swings under the pointer.</summary>
    static UIButton Sign(string icon, string words, float swing)
    {
        var board = new Picture("arena-sign")
        {
            new Row(16) { new Picture(icon).Sized(66, 66), new Label(Texts.Title(32, Colors.DeepSea), words).Shrinking().Growing() }.At(30, 18, 350, 86),
        }.Fill();
        var sign = new UIButton { PressedScale = 0.96f, Width = 440, Height = 132 };
        sign.Add(board);
        sign.SetAction(() => Turn(2 * swing), UIButton.ActionType.CursorEnter);
        sign.SetAction(() => Turn(0), UIButton.ActionType.CursorExit);
        return sign;

        void Turn(float degrees) => board.Play(board.RotateTo(degrees, Motion.Progress.Seconds, Ease.OutBack));
    }
}
