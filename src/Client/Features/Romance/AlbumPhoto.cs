namespace Velmorin.Client.Features;

/// <summary>
/// A print with a white border, stuck in a little askew. On a button it straightens under the pointer. Whatever is added to it lies
/// over the picture.
/// </summary>
public sealed class AlbumPhoto : Node
{
    const float Border = 12;

    /// <summary>Pixels for each unit: a turned picture needs a few more than it covers.</summary>
    const float Density = 1.5f;

    public static readonly Fill Shadowed = new(Colors.Hex(0x8E9CC0), Colors.Hex(0x5A6B96));
    static readonly SKColor[] tapes = [Colors.Coral, Colors.Lagoon, Colors.Gold];
    static readonly float[] tilts = [1.2f, -1.4f, 0.8f, -0.7f, 1.6f];

    readonly ChosenRing ring = new(10);
    readonly PhotoPaper paper;
    readonly PaintedPicture print = new() { Visible = false };
    [Unnamed] readonly Node window = new();
    readonly Shape tape = new(new(3, Colors.Coral)) { Rotation = -3 };
    readonly Vector2 printSize;

    /// <param name="foot">Room below the picture, for a caption.</param>
    public AlbumPhoto(float width, float height, float foot = Border, bool taped = true)
    {
        printSize = new(width - 2 * Border, height - Border - foot);
        this.AtCenter(0, 0, width, height);
        var border = new Padding(Border, Border, Border, foot);
        paper = new(border) { print.Fill() };
        AddPart(ring);
        AddPart(paper.Fill());
        AddPart(window.Fill(border));
        AddPart(tape.AtTop(-14, 110, 32));
        tape.Active = taped;
        Stick(0, turned: false);
        print.Changed += () => paper.Print = print.Sprite;
    }

    public override Node ContentNode => window;

    /// <summary>The part of the original that is seen, as shares of it; by default as much of its middle as fits.</summary>
    public (float Top, float Width)? Cut { get; init; }

    public bool IsChosen
    {
        set => ring.Active = value;
    }

    /// <summary>Behind the picture, and in its place while there is none.</summary>
    public Fill Ground
    {
        set => paper.Ground = value;
    }

    public SKColor Tint
    {
        set => paper.Tint = value;
    }

    /// <summary>Puts something on the paper itself: a caption, a dot.</summary>
    public AlbumPhoto With(Node part)
    {
        AddPart(part);
        return this;
    }

    /// <summary>Neighbours get another angle and another tape.</summary>
    public void Stick(int place, bool turned = true)
    {
        Rotation = paper.Tilt = turned ? tilts[place % tilts.Length] : 0;
        tape.Style = new(3, tapes[place % tapes.Length].WithAlpha(165));
    }

    public void Show(string? address) => print.Show(address ?? "", CutOut);

    public void Appear(double delay)
    {
        (Alpha, Scale) = (0, new(0.9f));
        this.Play(this.FadeTo(1, Motion.RewardCard.Seconds, delay: delay));
        this.Play(this.ScaleTo(1, Motion.RewardCard.Seconds, Motion.RewardCard.Ease, delay));
    }

    /// <summary>The print as a picture of its own size, so that nothing is clipped or shrunk in each frame.</summary>
    SKImage CutOut(SKImage original)
    {
        var shape = printSize.X / printSize.Y;
        var width = Cut?.Width * original.Width ?? Math.Min(original.Width, original.Height * shape);
        var top = Cut?.Top * original.Height ?? (original.Height - width / shape) / 2;
        var size = new SKSizeI((int)(printSize.X * Density), (int)(printSize.Y * Density));
        using var surface = Images.NewSurface(size.Width, size.Height);
        surface.Canvas.DrawImage(original, SKRect.Create((original.Width - width) / 2, top, width, width / shape), SKRect.Create(size), Sampling.Smooth);
        return surface.Snapshot();
    }

    protected override void OnCreated() => FindAbove<UIButton>()?.Hovered += Lift;

    protected override void OnDisabled() => (Rotation, Scale) = (paper.Tilt, Vector2.One);

    void Lift(bool up)
    {
        this.Play(this.RotateTo(up ? 0 : paper.Tilt, Motion.Change.Seconds, Motion.Change.Ease));
        this.Play(this.ScaleTo(up ? 1.03f : 1, Motion.Change.Seconds, Motion.Change.Ease));
    }
}
