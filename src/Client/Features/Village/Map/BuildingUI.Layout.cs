namespace Velmorin.Client.Features;

partial class BuildingUI : IUpdates
{
    const float BubbleSize = 84;
    const float DropHeight = 260;

    protected const double LandingSeconds = 0.8;

    static readonly ShapeStyle bubble = new(24, Colors.White);

    readonly UIButton clickOnButton = new() { PressedScale = 0.97f, OnlyContentIsPressed = true };
    readonly Node availableContainer = new();
    readonly Node availableToBuildContainer = new();
    readonly UIButton plateButton = new() { PressedScale = 0.96f };
    readonly UIButton badge = new() { Active = false };
    readonly BuildingPlate plate;
    [Unnamed] readonly Node bobbing = new();
    Tween? hop;

    /// <summary>It can be built right now: only then its site moves.</summary>
    bool invites;

    /// <summary>Its plate, bubble and buttons. They lie over all buildings, and keep their size.</summary>
    public Node Marks { get; } = new Node().Fill();

    /// <summary>The plate, and what stands beside it.</summary>
    [field: Unnamed]
    protected Row PlateRow { get; } = new(6);

    protected virtual string BadgeIcon => "fellows";

    /// <summary>Squashes it for a moment.</summary>
    protected void Hop()
    {
        hop?.Stop();
        availableContainer.Scale = new(1.08f, 0.88f);
        hop = this.Play(availableContainer.ScaleTo(1, Motion.CountUp.Seconds, Ease.OutElastic));
    }

    /// <summary>Comes down on its plot from above.</summary>
    protected void Land()
    {
        hop?.Stop();
        var place = availableContainer.Position;
        (availableContainer.Scale, availableContainer.Position) = (Vector2.One, place + new Vector2(0, DropHeight));
        hop = this.Play(availableContainer.MoveYTo(place.Y, LandingSeconds, Ease.OutBounce));
    }

    void PutOn(VillageMap map, TownLayout layout)
    {
        var corner = Plot.Corner;
        this.At(corner.X, corner.Y, Plot.Size.X, Plot.Size.Y);
        availableContainer.Add(new HousePicture(pixelScale => TownAssets.HouseOf(Plot, pixelScale)).Fill());
        foreach (var part in new[] { "building-shell", "building-site" })
        {
            availableToBuildContainer.Add(new HousePicture(_ => part).Anchored(layout.Parts[part], Plot.Site.Scale));
        }
        clickOnButton.Add(
            availableContainer.Anchored(new(Plot.Size, Plot.Anchor)).MoveOnMap(Plot.Anchor),
            availableToBuildContainer.At(0, 0).MoveOnMap(Plot.Site.At - corner),
            new TapArea([.. Plot.Tap.Select(point => point - corner)]).Fill());
        Add(clickOnButton.Fill());
        map.Stand(this, Plot.Ground.Y);
        map.Enliven(availableContainer, Plot);

        map.Zoomed += () => plate.FitTo(map.Zoom);
        plateButton.Add(plate);
        PlateRow.Add(plateButton);
        bobbing.Add(
            new Shape(new(4, Colors.White)) { Rotation = 45 }.AtCenter(0, -BubbleSize / 2 + 2, 24, 24),
            new Shape(bubble).Fill(),
            new Picture(BadgeIcon).Fill(11),
            new NotificationDot().AtTopRight(-10, -10));
        badge.Add(bobbing.AtCenter(0, 0, BubbleSize, BubbleSize - 8));
        Marks.Name = Name + "Marks";
        Marks.Add(map.Pin(PlateRow, Plot.Name), map.Pin(badge.Sized(BubbleSize, BubbleSize), Plot.Bubble - new Vector2(0, 50)));
    }

    void IUpdates.Update()
    {
        // Each in its own time.
        var wave = (float)Math.Sin((Game.Clocks.Beat / 1.6 + Plot.Ground.X / 310) * Math.Tau);
        if (badge.Active) bobbing.Position = new(0, MathF.Round(6 * wave));
        var lift = invites ? MathF.Round(Math.Max(0, wave - 0.6f) * 24) : 0;
        for (var i = 0; i < availableToBuildContainer.Children.Count; i++) availableToBuildContainer.Children[i].Position = new(0, lift);
    }

    /// <summary>Takes the pointer inside an outline that bulges outwards everywhere.</summary>
    sealed class TapArea : Node
    {
        readonly Vector2[] corners;

        /// <param name="corners">Clockwise, counted from the upper left corner.</param>
        public TapArea(Vector2[] corners) => (this.corners, TakesPointer) = (corners, true);

        protected override bool HitsShape(Vector2 local)
        {
            var point = local with { Y = Size.Y - local.Y };
            for (var i = 0; i < corners.Length; i++)
            {
                if (Vector2.Cross(corners[(i + 1) % corners.Length] - corners[i], point - corners[i]) < 0) return false;
            }
            return true;
        }
    }
}
