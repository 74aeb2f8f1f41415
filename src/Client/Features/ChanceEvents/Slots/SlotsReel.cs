namespace Velmorin.Client.Features;

/// <summary>A symbol as a reel shows it.</summary>
/// <param name="Amount">Empty for the fever symbol.</param>
public sealed record SlotData(string IconAddress, string Amount);

/// <summary>
/// An endless strip of symbols behind one opening of the machine. A blur in each frame would cost too much, so there is a
/// second strip whose symbols are smeared once, and speed fades from one to the other.
/// </summary>
public sealed class SlotsReel : Node
{
    public const float SlotHeight = 126;

    const float IconSize = 112, SmearHeight = 176, Smear = 13;

    /// <summary>Symbols that are repeated at both ends, so that the opening is full wherever the strip stands.</summary>
    const int Below = 1, Above = 2;

    static readonly ShapeStyle paper = new(Form.Rectangle, Colors.White), golden = new(Form.Rectangle, new Fill(Colors.LightGold, Colors.Gold));

    readonly Shape gold = new(golden) { Alpha = 0 };
    [Unnamed] readonly Node sharp = new(), smeared = new();
    IReadOnlyList<SlotData> symbols = [];
    Tween? gilding;

    public SlotsReel()
    {
        Clip = true;
        Add(new Shape(paper).Fill(), gold.Fill(), smeared.AtCenter(), sharp.AtCenter());
    }

    public int SlotCount => symbols.Count;

    /// <summary>Within one turn.</summary>
    public float OffsetPixels { get; private set; }

    public float BlurStrength => 1 - sharp.Alpha;

    /// <summary>The one that is nearest to the line.</summary>
    public SlotData Shown => symbols[(int)MathF.Round(OffsetPixels / SlotHeight) % SlotCount];

    /// <summary>It is part of a streak.</summary>
    public bool IsGolden
    {
        set
        {
            gilding?.Stop();
            gilding = this.Play(gold.FadeTo(value ? 1 : 0, value ? Motion.Change.Seconds : Motion.Progress.Seconds));
        }
    }

    public void Show(IReadOnlyList<SlotData> strip)
    {
        symbols = strip;
        var places = Enumerable.Range(-Below, Below + SlotCount + Above).Select(k => (Y: k * SlotHeight, Symbol: strip[(k + SlotCount) % SlotCount])).ToList();
        sharp.Show(places, () => new SlotsEventWindowSlotView(), (view, place) => view.AtCenter(0, place.Y, IconSize, IconSize).Init(place.Symbol));
        smeared.Show(places, () => new PaintedPicture { KeepsOldMeanwhile = true },
            (picture, place) => picture.AtCenter(0, place.Y, IconSize, SmearHeight).Show(place.Symbol.IconAddress, Smeared));
    }

    /// <param name="speed">0 to 1.</param>
    public void ApplyOffset(float offset, float speed)
    {
        OffsetPixels = ReelSpin.Wrapped(offset, SlotCount * SlotHeight);
        sharp.Position = smeared.Position = new(0, -MathF.Round(OffsetPixels));
        (sharp.Alpha, smeared.Alpha) = (1 - speed, Math.Min(1, 2 * speed));
    }

    static SKImage Smeared(SKImage icon) => Images.Paint(SKRect.Create(IconSize, SmearHeight), 1, canvas =>
    {
        using var blur = SKImageFilter.CreateBlur(0, Smear);
        using var paint = new SKPaint { ImageFilter = blur };
        canvas.DrawImage(icon, SKRect.Create(0, (SmearHeight - IconSize) / 2, IconSize, IconSize), Sampling.Smooth, paint);
    });

    sealed class SlotsEventWindowSlotView : Node
    {
        readonly Picture icon = new();
        readonly Label label = new(Texts.Strong(28, Colors.White) with { Strokes = [new(Colors.DeepSea, 6)] });

        public SlotsEventWindowSlotView() => Add(icon.Fill(), label.AtBottomRight(-8, -4));

        public void Init(SlotData symbol) => (icon.Address, label.Text) = (symbol.IconAddress, symbol.Amount);
    }
}
