namespace Velmorin.Client.Ui;

/// <summary>A temperament with its sign and its name.</summary>
public sealed class TemperamentChip : Row
{
    static readonly ShapeStyle disc = new(Form.Pill, Colors.White.WithAlpha(64));

    readonly Shape ground = new(new ShapeStyle(Form.Pill, Colors.MutedInk)) { Floats = true };
    readonly Picture icon = new();
    readonly Label name = new(new(Texts.Black, 25, 34) { Color = Colors.White });

    public TemperamentChip(CoreType type = CoreType.No) : base(11)
    {
        (Height, Padding) = (50, new(8, 0, 22, 0));
        Add(ground.Fill());
        Add(new Shape(disc) { icon.AtCenter(0, 0, 26, 26) }.Sized(38, 38));
        Add(name);
        Type = type;
    }

    /// <summary>Without a temperament there is no chip.</summary>
    public CoreType Type
    {
        set
        {
            var look = TemperamentLook.Of(value);
            Active = look is not null;
            if (look is null) return;
            ground.Style = new ShapeStyle(Form.Pill, look.Fill) { TopLine = new(Colors.White.WithAlpha(89), 3) };
            icon.Address = look.Icon;
            name.Text = value.ToLocalizationKey();
        }
    }
}
