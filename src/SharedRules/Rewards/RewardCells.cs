namespace Velmorin.SharedRules.Rewards;

public static class RewardCells
{
    /// <summary>Reads rewards from three columns, each a list. They end where one of the lists ends.</summary>
    /// <param name="missing">Hears which reward has a type but no id or value.</param>
    public static List<RewardBase> Rewards(this SheetRow row, string typeColumn, string idColumn, string valueColumn,
        Action<int> missing)
    {
        var (types, ids, values) = (Pieces(typeColumn), Pieces(idColumn), Pieces(valueColumn));
        var count = Math.Min(types.Length, Math.Min(ids.Length, values.Length));
        if (count < types.Length)
        {
            missing(count);
        }

        return Enumerable.Range(0, count).Select(i => new RewardBase(types[i], ids[i], values[i])).ToList();

        string[] Pieces(string column) => row.OptionalText(column) is var text && string.IsNullOrWhiteSpace(text)
            ? []
            : text.Split(',', StringSplitOptions.TrimEntries);
    }
}
