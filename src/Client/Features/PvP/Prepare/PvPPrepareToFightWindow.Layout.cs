namespace Velmorin.Client.Features;

partial class PvPPrepareToFightWindow
{
    const float ComesFrom = 700;

    static readonly List<string> rivalClothes = ["outfit/explorer", "hair/bob", "acc/bandana"];

    readonly CustomizationSpineLoader heroine = new();
    readonly AddressableSkeletonDataAndTextureLoader rival = new();
    readonly CrewPlate mine = new(ui, Shapes.Second);
    readonly CrewPlate theirs = new(ui, Shapes.Main);
    readonly Picture versus = new("versus-badge");
    readonly Picture cheer = new("fight-cheer") { Alpha = 0 };
    readonly Label motivateEffectText = new(Texts.RowTitle with { Size = 26, LineHeight = 32 });
    readonly UIButton motivateButton = Buttons.Price("#label_cheer", ButtonSize.Compact);
    readonly Label limitReachedText = new(Texts.Strong(28, Colors.PositiveOnCream).InMiddle(), "#pvp_motivate_limit") { MinHeight = 84 };
    readonly UICheckBox multiMotivateCheckBox = new();
    readonly UIButton fightButton = Buttons.Main("#pvp_window_start_pvp_button", ButtonSize.Large with { Text = 42 }).AnswersEnter();
    AnimateComponent[] plates = [];
    Tween? cheering;

    protected override Node Layout()
    {
        rival.Target.Mirrored = true;
        plates = [new(mine) { CanvasGroup = mine }, new(theirs) { CanvasGroup = theirs }];
        return new FullScreen
        {
            ArenaLook.Divided(),
            ArenaLook.Light(960, 324, 1000),
            new Node { versus.AtCenter(0, 0, 430, 430) }.At(960, 324, 0, 0),
            new Node { heroine.Fill() }.At(-10, 80, 700, 1050),
            new Node { rival.Fill() }.At(1230, 80, 700, 1050),
            ArenaLook.Floor(380),
            new Node { cheer.AtCenter(0, 0, 320, 320) }.At(560, 520, 0, 0),
            mine.At(70, 802),
            theirs.At(1330, 802),
            new Column(14)
            {
                new Row(20) { new Picture(ArenaLook.InfluenceIcon) { Tint = Colors.Gold }.Sized(80, 80), motivateEffectText.Growing() },
                motivateButton,
                limitReachedText,
                multiMotivateCheckBox.Centered(),
            }.Padded(new(28, 26, 28, 12)).On(Shapes.Paper).AtBottom(206, 620),
            fightButton.AtBottom(46, 620),
            new ScreenHead(),
            new TopBar { new ResourcesPanel(ui, withGems: false) },
        };
    }

    /// <summary>Other players' looks don't travel: the rival is the heroine's figure in other clothes.</summary>
    async Task ShowRival()
    {
        if (!await rival.Load(Heroine.Skeleton, CustomizedLook.ColorMapOf(Heroine.Skeleton))) return;
        if (CustomizedLook.Of(Heroine.CharacterName, null, ui.Player.Table<CharacterCustomizationColorsConfigDataProvider>(), null) is { } usual)
        {
            var look = usual with { Skins = rivalClothes, Color = new(usual.Color) { R = new(280, 0), G = new(50, 45) } };
            look.Dress(rival.Target);
            look.Dye(rival.Target);
        }
        rival.Target.Play("idle", loop: true);
    }

    void Enter()
    {
        heroine.Arrive(new(-ComesFrom, 0));
        rival.Arrive(new(ComesFrom, 0));
        foreach (var plate in plates) plate.Animate();
        (versus.Scale, versus.Alpha) = (new(2), 0);
        this.Play(new TweenSequence().Pause(Motion.Change.Seconds)
            .Chain(versus.ScaleTo(1, Motion.Change.Seconds, Ease.InQuad))
            .Together(versus.FadeTo(1, Motion.Change.Seconds))
            .Call(() => this.PlaySound("duel_clash")));
    }

    void Cheer()
    {
        this.PlaySound("applause");
        heroine.Target.ActOut("act");
        cheering?.Stop();
        (cheer.Position, cheer.Alpha) = (Vector2.Zero, 1);
        cheering = this.Play(new TweenSequence()
            .Chain(cheer.MoveYTo(160, Motion.FloatingText.Seconds, Motion.FloatingText.Ease))
            .Together(cheer.FadeTo(0, Motion.FloatingTextFade.Seconds, delay: Motion.FloatingTextFade.Delay)));
    }
}
