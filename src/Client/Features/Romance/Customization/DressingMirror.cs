namespace Velmorin.Client.Features;

/// <summary>The tall mirror. Its picture has all lamps lit; a dull disc lies over each until its turn comes.</summary>
sealed class DressingMirror : Node
{
    const float Middle = 380, ArchMiddle = 400, Radius = 313, Bulb = 23;

    static readonly ShapeStyle dull = new(Form.Pill, Colors.PaperEdge);

    readonly List<(Shape Shade, int Turn)> lamps = [];

    public DressingMirror()
    {
        Add(new Picture("dressing-mirror").Fill());
        this.Sized(760, 1040);
        // From the floor upwards: six along each post, five on each half of the arch.
        for (var turn = 0; turn < 11; turn++)
        {
            var angle = float.DegreesToRadians(Math.Max(0, turn - 6) * 18);
            var (aside, top) = (Radius * MathF.Cos(angle), ArchMiddle - Radius * MathF.Sin(angle) + Math.Max(0, 6 - turn) * 100);
            lamps.Add((new Shape(dull).At(Middle - aside - Bulb / 2, top - Bulb / 2, Bulb, Bulb), turn));
            lamps.Add((new Shape(dull).At(Middle + aside - Bulb / 2, top - Bulb / 2, Bulb, Bulb), turn));
        }
        Add(lamps.Select(lamp => lamp.Shade));
    }

    public void LightUp()
    {
        foreach (var (shade, turn) in lamps)
        {
            shade.Alpha = 1;
            this.Play(shade.FadeTo(0, 0.12, delay: 0.15 + turn * 0.06));
        }
    }
}
