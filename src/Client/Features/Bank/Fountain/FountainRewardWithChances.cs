namespace Velmorin.Client.Features;

/// <summary>A card over its chance, always with two decimals.</summary>
public sealed class FountainRewardWithChances : Column
{
    readonly RewardVisual rewardVisual;
    readonly Label chances;

    public FountainRewardWithChances(GameUi ui, bool onDark) : base(10, Align.Center)
    {
        var style = Texts.Strong(26, Colors.Ink).InMiddle();
        Add(rewardVisual = new RewardVisual(ui, 120), chances = new Label(onDark ? style.OverPicture() : style));
    }

    /// <param name="chance">In hundredths of a percent.</param>
    public void Init(RewardBase reward, int chance)
    {
        rewardVisual.Init(reward);
        chances.Text = FormattableString.Invariant($"{chance / 100m:0.00}%");
    }
}
