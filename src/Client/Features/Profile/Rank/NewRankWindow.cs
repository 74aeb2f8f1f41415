/*
 * Fills a full-screen celebration for the rank passed in as Data, with its medal, name and daily
 * gift. PrepareForShow sets the contents and starts Cheer, which loads the heroine on the side,
 * while OnShowStart animates the medal without waiting for her.
 */
namespace Velmorin.Client.Features;

/// <summary>Celebrates the rank that it is shown with.</summary>
public sealed class NewRankWindow(GameUi ui) : UIWindowBase<int>
{
    /// <summary>
    /// Shift from the middle shared by the rays, ribbon, medal, texts and button, which leaves the
    /// left side to the heroine. Change it here to keep them in line.
    /// </summary>
    const float Aside = 240;

    readonly CustomizationSpineLoader heroine = new();
    readonly RankMedal medal = new(480);
    readonly Label rankName = new Label(Texts.Shine(68)).Shrinking();
    readonly Picture dailyRewardIcon = new();
    readonly Label dailyRewardText = new(Texts.Strong(42, Colors.White));
    readonly UIButton closeButton = Buttons.Main("#label_ok", ButtonSize.Normal with { MinWidth = 360 }).HidesWindow().AnswersEnter();

    public override bool IsGreatMoment => true;

    protected override Node Layout() => new FullScreen(veil: Colors.RewardVeil.WithAlpha(245))
    {
        new RewardRays { Aside = Aside, Above = 64, StandsStill = true, Light = RayLight.Sunset },
        new Confetti(14).At(0, 0, 230, 900),
        new Confetti(20).AtTopRight(20, 160, 340, 700),
        heroine.At(70, 60, 760, 1090),
        new TitleRibbon("#label_new_rank").AtCenter(Aside, 394),
        medal.AtCenter(Aside, 64),
        rankName.AtCenter(Aside, -224, 1040, 96),
        new Row(14) { new Label(Texts.Strong(30, Colors.Cream), "#profile_daily_gift"), dailyRewardIcon.Sized(54, 54), dailyRewardText }
            .Padded(new(34, 10)).On(Shapes.Capsule).AtCenter(Aside, -320),
        closeButton.AtCenter(Aside, -440),
    };

    protected override void PrepareForShow()
    {
        // Data must be a rank in the table, or the lookup throws.
        var reward = ui.Player.Table<ProfileConfigsProvider>().profileLevels[Data].reward;
        (medal.Rank, rankName.Text, dailyRewardText.Text) = (Data, RankMedal.NameOf(Data), reward.RewardValue);
        dailyRewardIcon.Address = ui.Player.Rules.RewardsApplier.GetRewardIcon(ui.Player.Profile, reward) ?? "";
        Showing.Start(Cheer);
    }

    protected override void OnShowStart()
    {
        // Starts at double size and shrinks to normal, as if the medal were stamped onto the
        // screen.
        medal.Scale = new(2);
        this.Play(medal.ScaleTo(1, Motion.Progress.Seconds, Ease.InQuad));
        this.PlaySound("rank_up");
    }

    protected override void OnHide() => heroine.Release();

    async Task Cheer()
    {
        await heroine.ShowHeroine(ui.Player);
        // Without a loaded skeleton there is nothing to animate, so the gesture is skipped.
        if (heroine.Target.Data is null) return;
        heroine.Target.Play("cheer");
        // Queued behind the cheer, so she goes on breathing once it ends.
        heroine.Target.Queue("idle", loop: true);
    }
}
