using System.Numerics;

namespace Velmorin.SharedRules;

/// <summary>Reads the cells that the events' reward sets have in common.</summary>
sealed class RewardSetRow(IConfigDataProvider table, SheetRow row, int index)
{
    /// <summary>"type,id,value"; what follows is ignored.</summary>
    public static RewardBase Reward(string text) => text.Split(',') is [var type, var id, var value, ..]
        ? new RewardBase(type, id, value)
        : throw new FormatException("the form is type,id,value");

    /// <summary>"type,id,value:target,rolls"; null for another form.</summary>
    public static GuaranteedRewardData? Guarantee(string entry) =>
        entry.Split(':') is [var reward, var numbers] && numbers.Split(',', 2) is [var target, var rolls]
            ? new(Reward(reward.Trim()), ulong.Parse(target, CultureInfo.InvariantCulture), int.Parse(rolls, CultureInfo.InvariantCulture))
            : null;

    public bool TryNumber<T>(string column, out T number) where T : struct, INumberBase<T>
    {
        var text = row.OptionalText(column).Trim();
        if (T.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number)) return true;
        if (text.Length == 0) Report($"Row {index} missing '{column}'");
        else ReportCell("invalid", column);
        return false;
    }

    /// <summary>The entries of a cell, which ";" separates; none when the column is missing.</summary>
    /// <param name="read">Null for an entry of another form, which is left out.</param>
    /// <param name="malformed">What the log then says, with the entry in place of {0}.</param>
    public List<T> Entries<T>(string column, Func<string, T?> read, string malformed) where T : class =>
        !row.Has(column) ? [] : row.Read(column, cell =>
        {
            var entries = new List<T>();
            foreach (var text in cell.Trim().Split(';'))
            {
                if (read(text.Trim()) is { } entry) entries.Add(entry);
                else Report(string.Format(CultureInfo.InvariantCulture, malformed, text));
            }
            return entries;
        });

    public void ReportCell(string fault, string column) => Report($"Row {index} {fault} '{column}' \"{row.Text(column).Trim()}\"");

    void Report(string fault) => LogUtil.LogError(table, fault, memberName: nameof(table.FillFromSheetData));
}
