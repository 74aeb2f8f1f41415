using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A living person in the scene. Stands with the feet on the lower edge of its rectangle, as large as fits in; without a size
/// it takes the kit's own. Costs the frame a copy of its pixels; at rest it isn't drawn anew.
/// </summary>
public class Figure : Node, IUpdates
{
    /// <summary>Movements look smooth at this rate, and six people leave the processor time for the rest.</summary>
    const double SecondsBetweenPictures = 1 / 30d;

    /// <summary>A whole picture costs 10 ms of a core. Breathing needs few of them, and it is what people do most.</summary>
    const double SecondsBetweenCalmPictures = 1 / 12d;

    /// <summary>While the player is elsewhere; who only breathes then stands still.</summary>
    const double SecondsBetweenRestingPictures = 1;

    /// <summary>Pixels. Smoothing a taller picture while it turns would cost the processor half a frame, and the eye misses it.</summary>
    const int TallestSmoothInMotion = 800;

    /// <summary>About a degree. Up to here, as on a shaken stage, leaning can't be told from turning.</summary>
    const float SlightTurn = .02f;

    /// <summary>Units of the kit by which a leaning picture may miss the place of a turned one.</summary>
    const float LeaningRoom = 16;

    FigurePicture? picture;
    bool mirrored;
    SKColor tint = SKColors.White;
    float lastScale;
    int firstVersion;
    bool isStretched;
    bool isAsked;
    bool isDyed;
    bool wasShelved;
    Material? material;
    double lastPicture = double.NegativeInfinity;

    public Figure()
    {
    }

    public Figure(FigureData data) => Data = data;

    /// <summary>
    /// Who is shown; null shows nothing. Setting it starts afresh: animations, skins, colours and the face are gone. Whoever stood
    /// there stays on show until the next one's first picture is drawn.
    /// </summary>
    public FigureData? Data
    {
        get => State?.Data;
        set
        {
            State?.ClearTracks();
            if (value?.Kit != Data?.Kit) DropPicture();
            State = value is null ? null : new FigureState(value, State?.Version ?? 0);
            firstVersion = State?.Version ?? 0;
            (isDyed, lastPicture) = (false, double.NegativeInfinity);
            MarkLayout();
        }
    }

    /// <summary>Somebody is to be seen.</summary>
    public bool IsOnShow => picture?.Image is not null;

    /// <summary>Whom one sees is still the one before.</summary>
    public bool ShowsTheOneBefore => IsOnShow && picture!.Shown.Version < firstVersion;

    /// <summary>What the figure does and wears; null while there is nobody.</summary>
    public FigureState? State { get; private set; }

    /// <summary>Looks to the left instead of to the right.</summary>
    public bool Mirrored
    {
        get => mirrored;
        set => Look(ref mirrored, value);
    }

    /// <summary>Multiplied with all colours, its alpha with the opacity: a quarter of white is the dark shape of somebody not met yet.</summary>
    public SKColor Tint
    {
        get => tint;
        set => Look(ref tint, value);
    }

    /// <summary>The figure's own material; see <see cref="FigureColours.Of"/>. It stays when somebody else is shown.</summary>
    public Material Material
    {
        get
        {
            if (material is not null) return material;
            material = new Material();
            material.Changed += MaterialChanged;
            return material;
        }
    }

    /// <summary>Plays an animation, or stands with an expression; see <see cref="FigureState.Play"/>.</summary>
    public FigureRun Play(string animation, bool loop = false, float mix = FigureState.DefaultMix) => Somebody.Play(animation, loop, mix);

    /// <summary>Plays an animation after those that run and wait; see <see cref="FigureState.Queue"/>.</summary>
    public FigureRun Queue(string animation, bool loop = false, float delay = 0, float mix = FigureState.DefaultMix) => Somebody.Queue(animation, loop, delay, mix);

    /// <inheritdoc cref="FigureState.IsVisitedBy"/>
    public void IsVisitedBy(Figure somebody)
    {
        somebody.Dye();
        Somebody.IsVisitedBy(somebody.Somebody);
    }

    public bool HasAnimation(string name) => Data?.HasAnimation(name) == true;

    FigureState Somebody => State ?? throw new InvalidOperationException($"{this} shows nobody.");

    public void Update()
    {
        if (State is null) return;
        State.Update((float)Game.Clocks.GameStep);
        // The picture that is being drawn is shown together with the start of the next. Asked for once: who isn't drawn is hidden.
        if (isAsked || picture is null || !isStretched && (picture.Wanted.Version == State.Version || !IsDue)) return;
        isAsked = true;
        Invalidate();
    }

    bool IsDue => Game.Host.WorksInline || picture is { IsDrawing: false } && Game.Clocks.Real - lastPicture >= Pause - .004;

    double Pause => (Game.Host.Rests, State!.IsCalm) switch
    {
        (true, true) when picture is { OnlyBreathes: true, Blinks: false } => double.PositiveInfinity,
        (true, _) => SecondsBetweenRestingPictures,
        (_, true) => SecondsBetweenCalmPictures,
        _ => SecondsBetweenPictures,
    };

    protected override bool HasContentSize => true;

    protected override Vector2 MeasureContent(float maxWidth) => new(Stage.Width, Stage.Height);

    /// <summary>A neighbour's body lies beside one's own shoulders, not under them.</summary>
    protected override bool HitsShape(Vector2 local) => Math.Abs(local.X - Size.X / 2) < Stage.Width * Fit * .25f;

    SKRect Stage => Data?.Kit.Stage ?? SKRect.Empty;

    /// <summary>Canvas units for each unit of the kit.</summary>
    float Fit => Data is null ? 0 : Math.Min(Size.X / Stage.Width, Size.Y / Stage.Height);

    protected override SKRect DrawnArea
    {
        get
        {
            if (Data?.Kit.Reach is not { } reach) return SKRect.Empty;
            var (across, up) = (reach.Width / 2, reach.Height);
            // A person takes a third of their reach. In a test, though, the picture is made only while it is drawn.
            if (picture is { Image: not null } && !Game.Host.WorksInline)
            {
                var (body, scale) = (picture.Body, picture.Shown.Scale);
                var left = (picture.Corner.X + body.Left) / scale - Stage.Width / 2;
                across = Math.Max(-left, left + body.Width / scale) + LeaningRoom;
                up = Stage.Height - (picture.Corner.Y + body.Top) / scale + LeaningRoom;
            }
            return new(Size.X / 2 - across * Fit, Size.Y - up * Fit, Size.X / 2 + across * Fit, Size.Y);
        }
    }

    protected override void Draw(Canvas canvas)
    {
        isAsked = false;
        if (State is null || Fit <= 0) return;
        var skia = canvas.Skia;
        var matrix = skia.TotalMatrix;
        float pixels = MathF.Sqrt(Math.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
        bool flipped = matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY < 0;
        float scale = Fit * pixels;
        Refresh(scale, mirrored != flipped);
        if (picture?.Image is not { } image) return;

        var paint = canvas.Faded(tint.Alpha / 255f);
        float unit = Fit / picture.Shown.Scale;
        var corner = new SKPoint((Size.X - Stage.Width * Fit) / 2, Size.Y - Stage.Height * Fit);
        var at = picture.Corner;
        var isRough = canvas.Movement == Movement.Turning && image.Height > TallestSmoothInMotion;
        var isUpright = matrix is { SkewX: 0, SkewY: 0 } && picture.Shown.Scale == scale;
        var isJolted = isRough && Math.Abs(matrix.SkewX) < SlightTurn * pixels && Math.Abs(picture.Shown.Scale / scale - 1) < .001f;
        if (matrix.ScaleY > 0 && (isUpright || isJolted))
        {
            // One pixel for one pixel, whichever way the node looks: a plain copy, the only one that is cheap without a GPU.
            if (flipped) corner.X += Stage.Width * Fit;
            corner = matrix.MapPoint(corner);
            skia.SetMatrix(SKMatrix.Identity);
            if (isUpright) skia.DrawImage(image, MathF.Round(corner.X) + at.X, MathF.Round(corner.Y) + at.Y, Sampling.Exact, paint);
            else DrawLeaning(skia, image, corner + new SKPoint(at.X, at.Y), matrix.SkewX / matrix.ScaleY, paint);
            skia.SetMatrix(matrix);
            return;
        }
        skia.Save();
        skia.Translate(corner.X, corner.Y);
        skia.Scale(unit, unit);
        if (picture.Shown.Mirrored != mirrored) skia.Scale(-1, 1, Stage.Width * picture.Shown.Scale / 2, 0);
        skia.DrawImage(image, at.X, at.Y, isRough ? Sampling.Exact : Sampling.Linear, paint);
        skia.Restore();
    }

    /// <summary>A slight turn as plain copies of bands, each a pixel beside the one above: a fraction of what really turning costs.</summary>
    /// <param name="lean">Pixels to the right for each pixel down.</param>
    static void DrawLeaning(SKCanvas skia, SKImage image, SKPoint corner, float lean, SKPaint? paint)
    {
        var band = (int)Math.Min(1 / Math.Abs(lean), image.Height);
        var top = MathF.Round(corner.Y - lean * image.Width / 2);
        for (var y = 0; y < image.Height; y += band)
        {
            skia.Save();
            var left = MathF.Round(corner.X + lean * (y + band / 2f));
            skia.ClipRect(SKRect.Create(left, top + y, image.Width, band));
            skia.DrawImage(image, left, top, Sampling.Exact, paint);
            skia.Restore();
        }
    }

    /// <summary>Asks for a new picture when the figure has changed. While it grows or shrinks, the last one is stretched instead.</summary>
    void Refresh(float scale, bool flipped)
    {
        Dye();
        isStretched = picture?.Image is not null && scale != lastScale && !Game.Host.WorksInline;
        lastScale = scale;
        picture ??= new FigurePicture(State!.Data.Kit, Game.Background, Drawn, Game.Report);
        var wanted = new FigurePicture.Order(State!.Version, isStretched ? picture.Wanted.Scale : scale, flipped, tint.WithAlpha(255));
        if (picture.IsDrawing || wanted == picture.Wanted) return;
        if (wanted == picture.Wanted with { Version = wanted.Version } && !IsDue) return;
        lastPicture = Game.Clocks.Real;
        picture.Draw(State, wanted);
    }

    void Dye()
    {
        if (!isDyed && material is not null) State!.Colours = FigureColours.Of(material);
        isDyed = true;
    }

    void MaterialChanged()
    {
        isDyed = false;
        Invalidate();
    }

    void Drawn(FigurePicture finished)
    {
        if (finished != picture || Game.Host.WorksInline) return;
        // A figure in motion asks for no frame: one comes soon anyway, together with the start of its next picture.
        if (finished.Shown.Version == State?.Version) Invalidate();
        else LooksChanged = true;
    }

    protected override void OnDisabled()
    {
        wasShelved = false;
        DropPicture();
    }

    protected override void OnShelved()
    {
        wasShelved = true;
        DropPicture();
    }

    /// <summary>Who stood there before must stand there again when the cover lifts.</summary>
    protected internal override bool IsComing => wasShelved && picture is { IsDrawing: true, Image: null };

    void DropPicture()
    {
        picture?.Dispose();
        picture = null;
        lastPicture = double.NegativeInfinity;
    }
}
