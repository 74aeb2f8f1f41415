namespace Velmorin.Client.Ui;

/// <summary>What a step changes: a value as it is now, and as it will be.</summary>
public sealed class ChangeRow : ListRow
{
    readonly SkillDisc disc;
    readonly Label title;
    readonly Label now = new Label(Texts.Title(40, Colors.Ink)).Shrinking();
    readonly Picture arrow = new("arrow-right-bold") { Tint = Colors.PaperEdge, Width = 32, Height = 32 };
    readonly Label next = new Label(Texts.Title(40, Colors.PositiveOnCream)).Shrinking();

    public ChangeRow(string icon = "", string name = "", Tone? tone = null)
    {
        (Height, Padding) = (112, new(18, 0, 18, 4));
        (disc, title) = (new(icon, tone: tone), new Label(Texts.Muted with { Size = 24, LineHeight = 30 }, name).Shrinking());
        var values = new Row(14) { now.Growing(0.001f), arrow, next.Growing() };
        Add(new Row(18) { disc, new Column { title, values }.Growing() });
    }

    public void Init(string icon, string name) => (disc.Icon, title.Text) = (icon, name);

    /// <param name="nextText">Empty at the maximum: then the value stands alone.</param>
    public void Show(string nowText, string nextText = "")
    {
        (now.Text, arrow.Active) = (nowText, nextText.Length > 0);
        next.ShowText(nextText);
    }
}
