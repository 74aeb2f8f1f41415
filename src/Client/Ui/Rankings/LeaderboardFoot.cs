namespace Velmorin.Client.Ui;

/// <summary>The player's own place and value, below a ranking.</summary>
public sealed class LeaderboardFoot : Row
{
    readonly Label place = new Label(Texts.Strong(28, Colors.LightGold)).Shrinking();
    readonly Picture icon = new() { Width = 40, Height = 40 };
    readonly Label amount = new(Texts.Strong(32, Colors.White));

    public LeaderboardFoot() : base(14)
    {
        (Height, Padding) = (92, new(28, 0));
        this.On(new ShapeStyle(22, Colors.Head) { Edge = new(Colors.Hex(0x0B2A33), 4) });
        Add(place.Growing(), icon, amount);
    }

    /// <param name="placeText">"Your place: 5".</param>
    public void Init(string placeText, string iconAddress, string valueText)
    {
        (place.Text, amount.Text) = (placeText, valueText);
        icon.ShowPicture(iconAddress);
    }
}
