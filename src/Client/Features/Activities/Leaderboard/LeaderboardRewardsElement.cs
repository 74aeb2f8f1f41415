namespace Velmorin.Client.Features;

/// <summary>Some places of a leaderboard, and what each of them earns.</summary>
public sealed class LeaderboardRewardsElement(GameUi ui) : ListRow
{
    const int BestChest = 5;

    readonly Picture chest = new() { Width = 100, Height = 100 };
    readonly Label placeText = new Label(Texts.Title(36, Colors.DeepSea)).Shrinking();
    readonly RewardList rewards = new(ui);

    /// <param name="order">From 0; the chests get plainer with it.</param>
    public void Init(RatingRewardRangeEntry range, int order, bool isMyPosition)
    {
        chest.Address = $"quest-chest-{Math.Max(1, BestChest - order)}-closed";
        placeText.Text = ui.Localization.GetTranslation("#rating_place", range.GetRangeText());
        rewards.Show(range.rewards);
        Ground = isMyPosition ? Shapes.OwnCard : Shapes.Card;
    }

    protected override Node Layout() => new Row(18) { chest, placeText.Growing(), rewards };
}
