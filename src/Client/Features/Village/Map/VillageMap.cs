namespace Velmorin.Client.Features;

/// <summary>
/// The island as the player looks at it. What stands on it grows with the zoom; what is pinned to it keeps its size.
/// This file holds the view, <c>VillageMap.Hands</c> dragging, wheel and pinch.
/// </summary>
[Unnamed]
public sealed partial class VillageMap : Node
{
    /// <summary>The whole island fits.</summary>
    public const float MinZoom = 2 / 3f;

    public const float MaxZoom = 1.5f;

    readonly Vector2 groundSize;
    readonly List<(Node Node, Vector2 Point)> pins = [];
    readonly List<float> depths = [];
    [Unnamed] readonly Node island = new();
    readonly TownGround ground = new();
    [Unnamed] readonly Node standing = new();
    [Unnamed] readonly TownLife life;
    Lifetime moving = Lifetime.Over;
    Tween? journey;

    public VillageMap(TownLayout layout)
    {
        (groundSize, Center) = (layout.Ground.Size, layout.Ground.Size / 2);
        life = new TownLife(layout, Stand);
        island.Add(ground.Fill(), standing.Fill(), life.Fill());
        Add(island.At(0, 0, groundSize.X, groundSize.Y));
        this.Fill();
    }

    public float Zoom { get; private set; } = 1;

    /// <summary>The point of the ground in the middle of the screen.</summary>
    public Vector2 Center { get; private set; }

    /// <summary>So much at the right lies under a panel: the map may move that much further, and aims at what is left.</summary>
    public float CoveredRight { get; set; }

    /// <inheritdoc cref="TownLife.IsWatched"/>
    public Func<bool> IsWatched
    {
        set => life.IsWatched = value;
    }

    public event Action? Zoomed;

    /// <summary>The view never leaves the island and its sea.</summary>
    protected override bool CoversCanvas => ground.IsThere;

    /// <summary>Puts something on the ground, before all that stands further up.</summary>
    public void Stand(Node node, float depth)
    {
        var place = depths.Count(other => other <= depth);
        depths.Insert(place, depth);
        node.SetParent(standing, place);
    }

    /// <inheritdoc cref="TownLife.Enliven"/>
    public void Enliven(Node house, TownLayout.Plot plot) => life.Enliven(house, plot);

    /// <summary>Keeps the middle of a node over a point of the ground. Add it to the map, or to something that fills the map.</summary>
    public T Pin<T>(T node, Vector2 point) where T : Node
    {
        node.At(0, 0).Pivot = new(0.5f);
        pins.Add((node, point));
        return node;
    }

    /// <summary>Goes there at once, as far as the shores allow.</summary>
    public void LookAt(Vector2 point, float zoom)
    {
        Halt();
        zoom = Math.Clamp(zoom, MinZoom, MaxZoom);
        Place(Clamped(Aimed(point, zoom), zoom), zoom);
    }

    /// <summary>Brings a point to the middle. Ends on arrival, or when another movement takes over.</summary>
    public Task ScrollTo(Vector2 point, float zoom, float seconds, Ease ease) => Travel(now => Aimed(point, now), zoom, seconds, ease);

    /// <param name="share">Of the way that the map can move: (0, 0) is its lower left end.</param>
    public Task ScrollToShare(Vector2 share, float zoom, float seconds, Ease ease) =>
        Travel(now => Vector2.Lerp(Lowest(now), Highest(now), share with { Y = 1 - share.Y }), zoom, seconds, ease);

    public Task ZoomTo(float zoom, float seconds, Ease ease) => ZoomAround(Vector2.Zero, zoom, seconds, ease);

    /// <param name="fromMiddle">The place on the screen that stays where it is.</param>
    Task ZoomAround(Vector2 fromMiddle, float zoom, float seconds, Ease ease)
    {
        var held = Center + fromMiddle / Zoom;
        return Animate(zoom, seconds, ease, (now, _) => Clamped(held - fromMiddle / now, now));
    }

    Task Travel(Func<float, Vector2> goalAtZoom, float zoom, float seconds, Ease ease)
    {
        var from = Center;
        return Animate(zoom, seconds, ease, (now, share) => Clamped(Vector2.Lerp(from, Clamped(goalAtZoom(now), now), share), now));
    }

    async Task Animate(float zoom, float seconds, Ease ease, Func<float, float, Vector2> centerAt)
    {
        Halt();
        var (from, mine) = (Zoom, moving = Life.Nested());
        var to = wantedZoom = Math.Clamp(zoom, MinZoom, MaxZoom);
        var tween = journey = this.Play(Tween.Between(0, 1, share =>
        {
            var now = share == 1 ? to : Math.Clamp(from + (to - from) * share, MinZoom, MaxZoom);
            Place(centerAt(now, share), now);
        }, seconds, ease));
        mine.OnEnd(tween.Stop);
        await tween.Ended(Life);
        mine.End();
    }

    void Halt()
    {
        moving.End();
        speed = Vector2.Zero;
    }

    Vector2 Aimed(Vector2 point, float zoom) => point + new Vector2(CoveredRight / 2 / zoom, 0);

    Vector2 Clamped(Vector2 center, float zoom) => Vector2.Clamp(center, Lowest(zoom), Vector2.Max(Lowest(zoom), Highest(zoom)));

    static Vector2 Lowest(float zoom) => Game.CanvasSize / 2 / zoom;

    /// <summary>The lower shore can be drawn out from under the tabs.</summary>
    Vector2 Highest(float zoom) => groundSize - (Game.CanvasSize / 2 - new Vector2(CoveredRight, MainTabBar.BarHeight)) / zoom;

    /// <summary>On whole units, where pictures are copied and not scaled.</summary>
    void Place(Vector2 center, float zoom)
    {
        var hasZoomed = zoom != Zoom;
        (Center, Zoom) = (center, zoom);
        var corner = Vector2.Round(Game.CanvasSize / 2 - center * zoom);
        island.MoveOnMap(corner).Scale = new(zoom);
        foreach (var (node, point) in pins) node.MoveOnMap(corner + Vector2.Round(point * zoom));
        if (!hasZoomed) return;
        foreach (var picture in island.Tree().OfType<Picture>()) picture.Sprite?.DropCopies();
        Zoomed?.Invoke();
    }
}
