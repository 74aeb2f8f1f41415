namespace Velmorin.Client.Features;

/// <summary>One side of a negotiation: its sign, its name and its power.</summary>
public sealed class NegotiationBanner : Node
{
    readonly Picture cloth;
    readonly Label nameLabel = new Label(Texts.Title(38, Colors.Cream).InMiddle()).Shrinking();
    readonly CountingLabel powerLabel;
    int boost;

    /// <summary>A new one for each showing: within it the power counts up.</summary>
    object showing = new();

    public NegotiationBanner(string picture, string sign, double phase)
    {
        (Width, Height) = (460, 560);
        powerLabel = new(Texts.Title(50, Colors.White).InMiddle(), power => power.Short() + (boost > 0 ? $"+{boost.Digits()}%".Colored(Colors.Positive) : ""));
        var caption = new Row(8) { new Picture("i_fellow_power").Sized(26, 26), new Label(Texts.Strong(22, Colors.LightGold), "#power_title") };
        cloth = new Picture(picture)
        {
            new Picture(sign).AtTop(96, 120, 120),
            nameLabel.AtTop(216, 330, 108),
            new Column { caption.Centered(), powerLabel }.Padded(new(8, 8)).On(new ShapeStyle(22, Colors.Shade(0.55f))).AtTop(330, 330),
        };
        Add(cloth.Fill());
        this.Moved(time => cloth.Position = cloth.Position with { X = MathF.Round(3 * (float)Math.Sin((time / 3 + phase) * Math.Tau)) });
    }

    /// <param name="isKey">False for what a player has typed.</param>
    public void DropIn(string name, bool isKey)
    {
        (nameLabel.Tags, nameLabel.Text, showing) = (isKey, name, new());
        cloth.Arrive(new(0, 300));
    }

    public void ShowPower(ulong power, int boostPercent = 0)
    {
        if (boostPercent != boost && power == powerLabel.Value) showing = new();
        boost = boostPercent;
        if (powerLabel.Show(power, showing)) powerLabel.Pop();
    }
}
