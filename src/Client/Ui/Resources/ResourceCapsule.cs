namespace Velmorin.Client.Ui;

/// <summary>How much the player has of something, on a dark capsule over any picture: icon, amount, income, and a plus to get more.</summary>
public class ResourceCapsule : Row
{
    const float IconSize = 76;
    const float Overhang = 12;

    static readonly ShapeStyle plusDisc = new(Form.Pill, Colors.Plus) { Outline = new(Colors.White.WithAlpha(51), 2) };

    readonly Picture icon = new() { Floats = true };
    readonly Label amount = new(Texts.OnCapsule) { Grow = 1, Fit = TextFit.Shrink };
    readonly Label income = new(Texts.OnCapsule with { Size = 23, LineHeight = 30, Color = Colors.Positive }) { Active = false };
    readonly UIButton plusButton = new() { PressedScale = 0.94f, Width = 60, Height = 60, Active = false };
    Tween? counting;

    public ResourceCapsule(string icon = "") : base(20)
    {
        (Height, MinWidth) = (60, 200);
        Padding = new(IconSize - Overhang + 10, 0, 0, 0);
        this.On(Shapes.Capsule);
        Add(this.icon.AtBottomLeft(-Overhang, -8, IconSize, IconSize));
        Add(amount);
        Add(income);
        plusButton.Add(new Shape(plusDisc) { new Picture("plus-bold").AtCenter(0, 0, 24, 24) }.AtCenter(0, 0, 42, 42));
        Add(plusButton);
        Icon = icon;
        OnPlus = null;
    }

    public string Icon
    {
        set => icon.Address = value;
    }

    public string Amount
    {
        get => amount.Text;
        set
        {
            counting?.Stop();
            amount.Text = value;
        }
    }

    /// <summary>Such as "+1.25K/s"; empty shows none.</summary>
    public string Income
    {
        set => (income.Text, income.Active) = (value, value.Length > 0);
    }

    /// <summary>What the plus does; without it there is no plus.</summary>
    public Action? OnPlus
    {
        set
        {
            plusButton.SetOnClickAction(value);
            plusButton.Active = value is not null;
            Padding = Padding with { Right = value is null ? 26 : 0 };
        }
    }

    /// <summary>Where flying coins arrive.</summary>
    public Node IconPlace => icon;

    /// <summary>Counts from one amount to another while the icon hops.</summary>
    public Tween CountTo(ulong from, ulong to)
    {
        counting?.Stop();
        icon.Pop();
        return counting = this.Play(amount.CountTo(from, to));
    }
}
