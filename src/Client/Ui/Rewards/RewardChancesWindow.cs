namespace Velmorin.Client.Ui;

/// <summary>All that a game of chance may give, in groups, with the chance of each.</summary>
public sealed class RewardChancesWindow(GameUi ui) : UIWindowBase<RewardChancesWindow.ShowData>
{
    /// <param name="Rewards">By the key of their group, such as "rare".</param>
    /// <param name="Tooltip">Key of a line below the list.</param>
    public sealed record ShowData(IEnumerable<KeyValuePair<string, List<RewardWithChanceAndLimitData>>> Rewards, string? Tooltip = null) : IShows<RewardChancesWindow>;

    readonly ScrollList groups = new(new Column(20)) { MaxHeight = 720 };
    readonly Label rewardsTooltip = new(Texts.Muted.InMiddle());

    protected override Node Layout() => new Dialog("#label_chances", width: 1240, icon: "game-die") { groups, rewardsTooltip };

    protected override void PrepareForShow()
    {
        rewardsTooltip.ShowText(Data.Tooltip ?? "");
        groups.Show(Data.Rewards, () => new RewardsContainer(), (container, group) =>
        {
            var chance = group.Value.Sum(entry => entry.Chance).Percent().Colored(Colors.PositiveOnCream);
            container.Init(Localization.GetTranslation("#reward_group_" + group.Key, chance));
            container.Container.Show(group.Value, () => new RewardVisualWithChanceAndLimit(ui), (card, entry) => card.Init(entry));
        });
        groups.View.Offset = Vector2.Zero;
    }
}
