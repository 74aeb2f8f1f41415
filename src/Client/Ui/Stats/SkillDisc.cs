namespace Velmorin.Client.Ui;

/// <summary>The picture of a skill or a stat on a pale disc.</summary>
public sealed class SkillDisc : Node
{
    static readonly ShapeStyle grey = new(Form.Pill, new Fill(Colors.Hex(0xB9C4C6), Colors.Hex(0x8F9DA3))) { Outline = new(Colors.White, 3), Edge = new(Colors.Hex(0x7F9197), 4) };

    readonly ShapeStyle open;
    readonly ChosenRing ring;
    readonly Shape disc;
    readonly Picture picture;
    readonly LockDisc lockDisc;

    public SkillDisc(string icon = "", float size = 80, Tone? tone = null)
    {
        tone ??= Tone.Sea;
        (Width, Height) = (size, size);
        open = new(Form.Pill, new Fill(Colors.White, tone.Soft)) { Outline = new(Colors.White, 3), Edge = new(tone.SoftEdge, 4) };
        (ring, disc, picture, lockDisc) = (new(size / 2), new(open), new(icon), new(size * 0.42f) { Active = false });
        Add(ring, disc.Fill(), picture.AtCenter(0, 0, size * 0.62f, size * 0.62f), lockDisc.AtBottomRight(-6, -6));
    }

    public string Icon
    {
        set => picture.Address = value;
    }

    public bool IsChosen
    {
        get => ring.Active;
        set => ring.Active = value;
    }

    public bool IsLocked
    {
        get => lockDisc.Active;
        set => (lockDisc.Active, disc.Style, picture.Tint) = (value, value ? grey : open, value ? Colors.Hex(0x505860) : Colors.White);
    }
}
