namespace Velmorin.Client.Ui;

/// <summary>The sign of a temperament alone, for the corner of a card.</summary>
public sealed class TemperamentDisc : Node
{
    readonly Shape ground = new(new ShapeStyle(Form.Pill, Colors.MutedInk));
    readonly Picture icon = new();

    public TemperamentDisc(float size = 40)
    {
        (Width, Height) = (size, size);
        Add(ground.Fill());
        Add(icon.AtCenter(0, 0, size * 0.58f, size * 0.58f));
    }

    public CoreType Type
    {
        set
        {
            var look = TemperamentLook.Of(value);
            Active = look is not null;
            if (look is null) return;
            ground.Style = new ShapeStyle(Form.Pill, look.Flat) { Outline = new(Colors.White, 3) };
            icon.Address = look.Icon;
        }
    }
}
