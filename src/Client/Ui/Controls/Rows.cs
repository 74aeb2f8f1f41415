namespace Velmorin.Client.Ui;

public static class Rows
{
    /// <summary>
    /// Shows one row for each item. Rows that are there are used again; those that are too many are hidden, never destroyed.
    /// </summary>
    /// <param name="make">Makes a row: <c>() => new QuestRow()</c>.</param>
    /// <param name="fill">Fills an active row with its item.</param>
    public static void Show<TRow, TItem>(this Node list, IEnumerable<TItem> items, Func<TRow> make, Action<TRow, TItem> fill) where TRow : Node
    {
        var rows = list.ContentNode.Children.OfType<TRow>().ToList();
        var used = 0;
        foreach (var item in items)
        {
            if (used == rows.Count)
            {
                rows.Add(make());
                list.Add(rows[used]);
            }
            var row = rows[used++];
            row.Active = true;
            fill(row, item);
        }
        foreach (var row in rows.Skip(used)) row.Active = false;
    }
}
