namespace Velmorin.Client.Features;

/// <summary>All that a game of chance may give, in groups, with the chance of each.</summary>
public sealed class RewardChancesWindow(GameUi ui) : UIWindowBase<RewardChancesWindow.ShowData>
{
    /// <param name="Rewards">By the key of their group, such as "rare".</param>
    /// <param name="Tooltip">Key of a line below the groups.</param>
    public sealed record ShowData(IEnumerable<KeyValuePair<string, List<RewardWithChanceAndLimitData>>> Rewards, string? Tooltip = null) : IShows<RewardChancesWindow>;

    /// <summary>The rarer, the warmer.</summary>
    readonly OrderedDictionary<string, RewardsContainer> groups = new()
    {
        ["super"] = new(Lights.Gold),
        ["rare"] = new(Tone.Violet),
        ["precious"] = new(Lights.Lagoon),
        ["common"] = new(null),
        ["streak_rewards"] = new(null),
    };
    readonly Label rewardsTooltip = new(Texts.Muted.InMiddle());

    protected override Node Layout() => new Dialog("#label_chances", width: 1340, icon: "game-die", gap: 12) { groups.Values, rewardsTooltip };

    protected override void PrepareForShow()
    {
        rewardsTooltip.ShowText(Data.Tooltip ?? "");
        var shown = Data.Rewards.ToLookup(group => group.Key, group => group.Value);
        foreach (var (group, band) in groups) band.ShowChances(ui, "#reward_group_" + group, [.. shown[group].SelectMany(rewards => rewards)]);
    }
}
