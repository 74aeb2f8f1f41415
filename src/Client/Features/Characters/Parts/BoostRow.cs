namespace Velmorin.Client.Features;

/// <summary>What a step adds to one of somebody's numbers, before and after.</summary>
public sealed class BoostRow : ListRow
{
    readonly SkillDisc disc;
    readonly Label title = new Label(Texts.RowTitle).Shrinking();
    readonly Label change = new(Texts.Title(36, Colors.Ink));

    public BoostRow(Tone? tone = null)
    {
        (Height, Padding, disc) = (84, new(24, 0, 24, 4), new(size: 64, tone: tone));
        Add(new Row(26) { disc, title.Growing(), change });
    }

    /// <summary>One row for each boost, but none for those that are nothing before and after.</summary>
    public static void ShowAll(Node list, GameUi ui, Tone tone, IEnumerable<CharacterBoost> now, IEnumerable<CharacterBoost> next, string sign = "")
    {
        var boosts = now.Zip(next).Where(boost => boost.First.Value != 0 || boost.Second.Value != 0).ToList();
        list.Active = boosts.Count > 0;
        list.Show(boosts, () => new BoostRow(tone), (row, boost) =>
        {
            (row.disc.Icon, row.title.Text) = (boost.First.Icon, boost.First.Name);
            row.change.Text = ui.FromTo(Text(boost.First), Text(boost.Second));
        });

        string Text(CharacterBoost boost) => sign + GoldCalculator.GetResourceValueForUI(boost.Value);
    }
}
