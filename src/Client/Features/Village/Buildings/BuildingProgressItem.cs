namespace Velmorin.Client.Features;

/// <summary>A value of a building as it is, and as the next level makes it.</summary>
public sealed class BuildingProgressItem : Row
{
    public sealed record Change(string Icon, string Title, ulong Current, ulong Next, string Postfix = "");

    readonly Picture icon = new();
    readonly Label titleText = new Label(Texts.RowTitle with { LineHeight = 32 }).Shrinking();
    readonly Label currentText = new(Texts.Strong(30, Colors.MutedInk));
    readonly Picture arrow = new("arrow-right-bold") { Tint = Colors.Sunset };
    readonly Label newText = new(Texts.Title(38, Colors.PositiveOnCream));

    public BuildingProgressItem(float height) : base(14)
    {
        (Height, Padding) = (height, new(24, 0, 28, 2));
        this.On(Shapes.Card);
        Add(icon.Sized(56, 56), titleText.Growing(), currentText, arrow.Sized(28, 28), newText);
    }

    /// <summary>A next value of 0, or the same again, is left out.</summary>
    public void Init(Change change)
    {
        (icon.Address, titleText.Text) = (change.Icon, change.Title);
        (currentText.Text, newText.Text) = (change.Current.Short() + change.Postfix, change.Next.Short() + change.Postfix);
        arrow.Active = newText.Active = change.Next > 0 && change.Next != change.Current;
    }
}
