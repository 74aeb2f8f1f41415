using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>From where a picture fills up while <see cref="Picture.FillAmount"/> grows.</summary>
public enum FillFrom
{
    Left,
    Bottom,

    /// <summary>Clockwise around the middle, from the top.</summary>
    Top,
}

/// <summary>
/// Shows a sprite. With an address it loads it by itself: the latest address wins, the old picture or a small copy of the new
/// one is shown until it is there, and while the node is inactive it holds nothing. Without a width and height it is as large as its sprite.
/// </summary>
public class Picture : Node
{
    const int LargestSmoothed = 1000 * 1000;

    readonly AssetSlot<Sprite> loaded = new();
    string address = "";
    Sprite? sprite;
    SKColor tint = SKColors.White;
    SKColorFilter? tintFilter;
    bool visible = true;
    bool preserveAspect = true;
    float fillAmount = 1;
    FillFrom fillFrom;
    bool hasLetGo;
    int? decodedWidth;

    public Picture(string address = "") => this.address = address;

    /// <summary>What it shows, by name. Empty: nothing.</summary>
    public string Address
    {
        get => address;
        set
        {
            if (address == value) return;
            address = value;
            if (ActiveInTree) Load();
        }
    }

    /// <summary>For a large picture in a small rectangle, as on a card: it is decoded only so wide, which saves memory and time.</summary>
    public float? DrawnWidth { get; set; }

    /// <summary>What it loads: the picture at its address, as wide as it is drawn in this window.</summary>
    public string SizedAddress => WantedWidth is { } width ? Catalogue.Sized(address, width) : address;

    int? WantedWidth => DrawnWidth is { } width ? (int)MathF.Round(width * Game.SettledScale) : null;

    /// <summary>The sprite on show. Setting it ends the own loading: whoever sets it keeps its handle.</summary>
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            (address, hasLetGo) = ("", false);
            Show(value);
            loaded.Release();
        }
    }

    /// <summary>Multiplied with the picture's colours, its alpha with the opacity. White signs take their colour from it.</summary>
    public SKColor Tint
    {
        get => tint;
        set
        {
            if (tint == value) return;
            if (tint.WithAlpha(255) != value.WithAlpha(255)) Forget(ref tintFilter);
            Look(ref tint, value);
        }
    }

    /// <summary>Off: the sprite isn't drawn; the node and its children stay as they are.</summary>
    public bool Visible
    {
        get => visible;
        set => Look(ref visible, value);
    }

    /// <summary>Fits the sprite into the rectangle in its own shape, rather than stretching it.</summary>
    public bool PreserveAspect
    {
        get => preserveAspect;
        set => Look(ref preserveAspect, value);
    }

    /// <summary>The part that is shown, 0 to 1.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Look(ref fillAmount, value);
    }

    public FillFrom FillFrom
    {
        get => fillFrom;
        set => Look(ref fillFrom, value);
    }

    /// <summary>
    /// For things with an outline of their own, such as houses on a map: the picture takes the pointer where the sprite is at
    /// least this opaque, usually <see cref="Solid"/>, and lets it through elsewhere.
    /// </summary>
    public float HitOpacity
    {
        get;
        init => (field, TakesPointer) = (value, true);
    }

    public const float Solid = 0.79f;

    protected override bool HasContentSize => true;

    protected override Vector2 MeasureContent(float maxWidth)
    {
        if (sprite is null) return Vector2.Zero;
        var shrink = Math.Min(1, maxWidth / sprite.Width);
        return new Vector2(sprite.Width, sprite.Height) * shrink;
    }

    protected override void OnEnabled()
    {
        if (address.Length > 0) Load();
    }

    protected override void OnDisabled()
    {
        if (loaded.IsEmpty && !hasLetGo) return;
        Show(null);
        loaded.Release();
    }

    /// <summary>The sprite stays on show, though it may be disposed: the layout needs its size.</summary>
    protected override void OnShelved()
    {
        if (loaded.IsLoading || loaded.Asset is not { Bytes: >= LeastShelvedBytes }) return;
        loaded.Release();
        hasLetGo = true;
    }

    protected override void OnUnshelved()
    {
        if (hasLetGo) Load();
    }

    protected override void OnDestroyed() => Forget(ref tintFilter);

    async void Load()
    {
        hasLetGo = false;
        if (address.Length == 0)
        {
            Show(null);
            loaded.Release();
            return;
        }
        try
        {
            var loading = LoadInItsSize();
            var small = loading.IsCompleted ? null : Game.SmallCopy?.Invoke(address);
            if (small is not null) Show(small);
            await loading;
            // A small copy stays for good; what it was enlarged to must not.
            small?.DropCopies();
        }
        catch (Exception e)
        {
            Show(loaded.Asset);
            Game.Report(e);
        }
    }

    Task<bool> LoadInItsSize()
    {
        decodedWidth = WantedWidth;
        return loaded.Load(Game.Assets, SizedAddress, Show);
    }

    /// <summary>The window or the rectangle has another size now. Until the picture for that is there, the old one stays.</summary>
    async Task DecodeAnew()
    {
        decodedWidth = WantedWidth;
        // Not in the middle of drawing.
        await Game.Frame.Next();
        if (address.Length > 0) await LoadInItsSize();
    }

    void Show(Sprite? next)
    {
        if (sprite == next) return;
        sprite = next;
        MarkLayout();
    }

    static void Forget(ref SKColorFilter? filter)
    {
        filter?.Dispose();
        filter = null;
    }

    protected override bool CoversCanvas => sprite is { IsDisposed: false, IsOpaque: true } && Size == Game.CanvasSize
        && visible && !preserveAspect && fillAmount >= 1 && tint.Alpha == 255;

    protected internal override bool IsComing => loaded.IsLoading;

    protected override void Draw(Canvas canvas)
    {
        if (!visible || fillAmount <= 0 || sprite is not { IsDisposed: false } shown) return;
        if (decodedWidth != WantedWidth) WhileActive.Start(DecodeAnew);
        var area = Area(shown);
        if (fillAmount >= 1)
        {
            Draw(canvas, shown, area);
            return;
        }
        canvas.Skia.Save();
        ClipToFill(canvas.Skia, area);
        Draw(canvas, shown, area);
        canvas.Skia.Restore();
    }

    protected override bool HitsShape(Vector2 local)
    {
        if (HitOpacity <= 0) return true;
        if (sprite is not { IsDisposed: false } shown) return false;
        var area = Area(shown);
        var (x, y) = ((local.X - area.Left) / area.Width, (Size.Y - local.Y - area.Top) / area.Height);
        if (x is < 0 or >= 1 || y is < 0 or >= 1) return false;
        using var pixel = new SKBitmap(1, 1);
        shown.Image.ReadPixels(pixel.Info, pixel.GetPixels(), pixel.RowBytes, (int)(x * shown.Image.Width), (int)(y * shown.Image.Height));
        return pixel.GetPixel(0, 0).Alpha >= HitOpacity * 255;
    }

    SKRect Area(Sprite shown)
    {
        var size = Size;
        if (!preserveAspect) return new SKRect(0, 0, size.X, size.Y);
        var scale = Math.Min(size.X / shown.Width, size.Y / shown.Height);
        var (width, height) = (shown.Width * scale, shown.Height * scale);
        return SKRect.Create((size.X - width) / 2, (size.Y - height) / 2, width, height);
    }

    void ClipToFill(SKCanvas skia, SKRect area)
    {
        if (fillFrom == FillFrom.Top)
        {
            using var path = new SKPathBuilder();
            var reach = area.Width + area.Height;
            path.MoveTo(area.MidX, area.MidY);
            path.ArcTo(SKRect.Create(area.MidX - reach, area.MidY - reach, 2 * reach, 2 * reach), -90, 360 * fillAmount, false);
            path.Close();
            using var wedge = path.Detach();
            skia.ClipPath(wedge, SKClipOperation.Intersect, true);
            return;
        }
        if (fillFrom == FillFrom.Left) area.Right = area.Left + area.Width * fillAmount;
        else area.Top = area.Bottom - area.Height * fillAmount;
        skia.ClipRect(area);
    }

    void Draw(Canvas canvas, Sprite shown, SKRect area)
    {
        var paint = canvas.Faded(tint.Alpha / 255f);
        if (!canvas.IsGpu && FittedPicture.Draw(canvas, shown, area, tint.WithAlpha(255), paint)) return;
        if (tint.WithAlpha(255) != SKColors.White) paint.ColorFilter = tintFilter ??= Sprite.TintFilter(tint);
        paint.IsAntialias = Images.IsTurned(canvas.Skia.TotalMatrix);
        // A large upright one is drawn so only until its copy is there; its smaller versions would take the processor two frames to make.
        var isPassing = !canvas.IsGpu && !paint.IsAntialias && shown.Image.Width * shown.Image.Height > LargestSmoothed;
        canvas.Skia.DrawImage(shown.Image, area, isPassing ? Sampling.Linear : Sampling.Smooth, paint);
        (paint.ColorFilter, paint.IsAntialias) = (null, false);
    }
}
