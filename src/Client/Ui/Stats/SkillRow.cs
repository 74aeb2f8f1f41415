namespace Velmorin.Client.Ui;

/// <summary>A skill on a card: picture, name, what it does, and its level or a small button at the right.</summary>
public class SkillRow : ListRow
{
    readonly SkillDisc disc;
    readonly Label title = new Label(Texts.RowTitle).Shrinking();
    readonly Label line = new(Texts.Muted with { Size = 24, LineHeight = 30 });
    readonly Label level = new(Texts.Strong(24, Colors.Teal));

    /// <param name="button">Stands at the right.</param>
    public SkillRow(Node? button = null, Tone? tone = null)
    {
        FreeHeight();
        (MinHeight, Padding, disc) = (112, new(18, 10, 24, 12), new(tone: tone));
        var row = new Row(18) { disc, new Column(2) { new Row(14) { title.Growing(), level }, line }.Growing() };
        if (button is not null) row.Add(button);
        Add(row);
    }

    /// <param name="lineText">What it does; of a locked skill, what opens it.</param>
    public void Init(string icon, string name, string lineText, string levelText = "", bool isLocked = false)
    {
        (disc.Icon, disc.IsLocked, title.Text) = (icon, isLocked, name);
        line.ShowText(lineText);
        level.ShowText(levelText);
        Ground = isLocked ? Shapes.SandCard : Shapes.Card;
    }
}
