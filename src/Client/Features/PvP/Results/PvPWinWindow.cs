namespace Velmorin.Client.Features;

/// <summary>How the fight has ended: the streak, what both sides' influence did, and the rewards.</summary>
public sealed class PvPWinWindow(GameUi ui) : UIWindowBase<PvPWinWindow.ShowData>
{
    /// <param name="WinStreak">0 when nobody was won over.</param>
    public sealed record ShowData(int WinStreak, List<RewardBase> Rewards, int MyInfluence, int OpponentInfluence, int PvPTimes) : IShows<PvPWinWindow>;

    const float SealAt = 136;

    static readonly ShapeStyle rosette = new(new Star(20, 0.86f), Shapes.Price.Fill) { Outline = new(Colors.White, 4), Edge = new(Shapes.Price.Edge, 8) };

    readonly RewardRays rays = new() { Above = SealAt, Light = RayLight.Cream };
    readonly Node dimRays = new() { new RewardRays() };
    readonly TitleRibbon title = new(width: 1100);
    readonly Node confetti = new() { new Confetti().At(140, 0, 360, 420), new Confetti().AtTopRight(140, 0, 360, 420) };
    [Unnamed] readonly Node verdict = new();
    readonly Shape seal = new(rosette);
    readonly Picture sealSign = new();
    readonly Label myInfluenceText = new(Texts.Title(72, Colors.Cream));
    readonly Label opponentInfluenceText = new(Texts.Title(72, Colors.Cream));
    readonly CountPill timesText = new(color: Colors.Teal, height: 48);
    readonly RewardList rewards = new(ui, RewardCard.Large, 44);
    readonly UIButton okButton = Buttons.Main("#label_ok", ButtonSize.Large with { MinWidth = 380 }).HidesWindow().AnswersEnter();

    protected override void OnShowStart()
    {
        var isWon = Data.WinStreak > 0;
        (title.Address, sealSign.Address) = isWon ? (TitleRibbon.Coral, "handshake-fill") : (TitleRibbon.Violet, "chat-circle-dots-fill");
        title.Text = isWon ? Localization.GetTranslation("#pvp_win_window_win_streak", Data.WinStreak) : "#pvp_report_failed";
        (rays.Active, dimRays.Active, confetti.Active) = (isWon, !isWon, isWon);
        // Without rewards below, it stands in the middle.
        verdict.Position = new(0, isWon ? 0 : -120);
        timesText.Text = isWon && Data.PvPTimes > 1 ? Localization.GetTranslation("#pvp_win_window_x3_rewards", Data.PvPTimes) : "";
        rewards.Show(Data.Rewards.FindAll(reward => reward.Count > 0));
        foreach (var (order, card) in rewards.Children.OfType<RewardVisual>().Index()) card.Card.Appear(order + 4);
        CountInfluence(myInfluenceText, Data.MyInfluence);
        CountInfluence(opponentInfluenceText, Data.OpponentInfluence);
        this.Play(Tween.Between(1.6f, 1, size => seal.Scale = new(size), Motion.Progress.Seconds, Ease.OutBack));
        this.PlaySound(isWon ? "victory" : "defeat");
    }

    void CountInfluence(Label label, int change)
    {
        label.Color = change > 0 ? Colors.Positive : change < 0 ? Colors.Missing : Colors.Cream;
        this.Play(Tween.Between(0, 1, share => label.Text = ArenaLook.Signed((int)Math.Round(change * (double)share)), Motion.CountUp.Seconds, Motion.CountUp.Ease));
    }

    protected override Node Layout()
    {
        dimRays.Alpha = 0.35f;
        verdict.Add(Influence("#pvp_your_influence", myInfluenceText).AtCenter(-390, 130, 380, 168),
            Influence("#pvp_their_influence", opponentInfluenceText).AtCenter(390, 130, 380, 168), seal.AtCenter(0, SealAt, 284, 284));
        seal.Add(new Shape(new(Form.Pill, Shapes.Second.Fill) { Outline = new(Colors.White, 5) }) { sealSign.AtCenter(0, 0, 150, 150) }.Fill(38));
        return new FullScreen(veil: Colors.RewardVeil)
        {
            rays,
            dimRays.Fill(),
            confetti.Fill(),
            title.AtTop(50),
            verdict.Fill(),
            timesText.AtTop(566),
            rewards.AtTop(644),
            okButton.AtBottom(64),
        };
    }

    static Column Influence(string words, Label amount) => new Column(4)
    {
        new Label(Texts.Strong(28, Colors.Cream).InMiddle(), words).Shrinking(),
        new Row(14) { new Picture(ArenaLook.InfluenceIcon) { Tint = Colors.Gold }.Sized(60, 60), amount }.Centered(),
    }.Padded(new(20, 0)).Spreading(Spread.Center).On(Shapes.Box(Tone.Violet));
}
