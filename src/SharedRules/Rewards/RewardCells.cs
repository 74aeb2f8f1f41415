namespace Velmorin.SharedRules;

/// <summary>Reads the rewards of a sheet's row.</summary>
public static class RewardCells
{
    /// <summary>
    /// The rewards of a row, from its columns "reward_type", "reward_id" and "reward_value", or those with a prefix
    /// such as "premium_". Three empty cells are one empty reward, which can't be granted.
    /// </summary>
    public static List<RewardBase> Rewards(this SheetRow row, string prefix = "") =>
        row.Read(prefix + "reward_type", types =>
            RewardBase.CreateRewards(types, row.Text(prefix + "reward_id"), row.Text(prefix + "reward_value")));

    /// <summary>The same, but empty cells are no reward.</summary>
    public static List<RewardBase> RewardsOrNone(this SheetRow row, string prefix = "") =>
        row.Rewards(prefix).FindAll(reward => reward.RewardType.Length > 0);

    /// <summary>The same for sheets in which a reward without a type is a resource.</summary>
    public static List<RewardBase> RewardsOrResource(this SheetRow row) => row.Read("reward_id", ids =>
        RewardBase.CreateRewards(row.OptionalText("reward_type", RewardType.Resource), ids, row.Text("reward_value")));

    /// <summary>A cell of the form "type,id,value;type,id,value".</summary>
    public static List<RewardBase> RewardsLine(this SheetRow row, string column) => row.Read(column, RewardBase.ParseRewardsLine);

    /// <summary>Reads rewards from three columns, each a list. They end where one of the lists ends.</summary>
    /// <param name="missing">Hears which reward has a type but no id or value.</param>
    public static List<RewardBase> Rewards(this SheetRow row, string typeColumn, string idColumn, string valueColumn,
        Action<int> missing)
    {
        var (types, ids, values) = (Pieces(typeColumn), Pieces(idColumn), Pieces(valueColumn));
        var count = Math.Min(types.Length, Math.Min(ids.Length, values.Length));
        if (count < types.Length) missing(count);
        return Enumerable.Range(0, count).Select(i => new RewardBase(types[i], ids[i], values[i])).ToList();

        string[] Pieces(string column) => row.OptionalText(column) is var text && string.IsNullOrWhiteSpace(text)
            ? []
            : text.Split(',', StringSplitOptions.TrimEntries);
    }
}
