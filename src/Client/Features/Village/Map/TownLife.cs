namespace Velmorin.Client.Features;

/// <summary>People on the roads, boats, gulls, smoke and clouds. Where each is follows from the time alone.</summary>
sealed class TownLife : Node, IUpdates
{
    /// <summary>The ship lies at its berth for so many times the length of its way out.</summary>
    const int ShipRests = 3;

    readonly List<Action<double>> movers = [];
    readonly TownLayout layout;
    double time;
    double beat;

    /// <summary>What flies are its children; what walks and swims is handed to the map, which sorts it among the houses.</summary>
    public TownLife(TownLayout layout, Action<Node, float> stand)
    {
        (this.layout, BlocksPointer) = (layout, false);
        var moving = layout.Moving;
        foreach (var walker in moving.Walkers) stand(Walk(walker), layout.Roads[walker.Road].Average(point => point.Y));
        foreach (var boat in moving.Boats) stand(Sail(boat), boat.Path.Average(point => point.Y));
        stand(Cruise(moving.Ship), moving.Ship.Path[0].Y);
        Add(moving.Smoke.At.Where(chimney => !layout.Buildings.Any(plot => plot.Covers(chimney))).SelectMany(SmokeAt));
        foreach (var gull in moving.Gulls) Add(Circle(gull));
        foreach (var cloud in moving.Clouds) Add(Drift(cloud, cloud.Shadow, cloud.ShadowOffset), Drift(cloud, cloud.Part, Vector2.Zero));
        Move();
    }

    /// <summary>Under a window nobody would see it.</summary>
    public Func<bool> IsWatched { get; set; } = () => true;

    /// <summary>What moves on a house is its child, and so is there only once the house is built.</summary>
    public void Enliven(Node house, TownLayout.Plot plot)
    {
        house.Add(layout.Moving.Smoke.At.Where(plot.Covers).SelectMany(chimney => SmokeAt(chimney - plot.Corner)));
        if (plot.Id == VillageBuildingType.FishFarm)
        {
            var wheel = new SlowRotateFarm();
            house.Add(wheel);
            movers.Add(wheel.TurnTo);
        }
        Move();
    }

    void IUpdates.Update()
    {
        if (Game.Host.Rests || !IsWatched()) return;
        time += Math.Min(Game.Clocks.RealStep, 0.1);
        if (beat == Game.Clocks.Beat) return;
        beat = Game.Clocks.Beat;
        Move();
    }

    void Move()
    {
        foreach (var move in movers) move(time);
    }

    /// <summary>To the end of the road and back.</summary>
    Node Walk(TownLayout.Walker walker)
    {
        var (person, road) = (Flipbook(walker.Frames, walker.Fps), new Way(layout.Roads[walker.Road]));
        movers.Add(now =>
        {
            var round = (now / walker.Seconds + (walker.Back ? 1 : 0) + walker.Start) % 2;
            person.MoveOnMap(road.At(round < 1 ? round : 2 - round)).Scale = new(round < 1 ? 1 : -1, 1);
        });
        return person;
    }

    Picture Sail(TownLayout.Lane lane)
    {
        var (boat, way) = (layout.PictureOf(lane.Part), new Way(lane.Path));
        movers.Add(now =>
        {
            var wave = (float)Math.Sin((now / 2.4 + lane.Start) * Math.Tau);
            boat.MoveOnMap(way.At((now / lane.Seconds + lane.Start) % 1) + new Vector2(0, 2 * wave)).Rotation = 2 * wave;
        });
        return boat;
    }

    /// <summary>Rests, leaves, and backs in again.</summary>
    Picture Cruise(TownLayout.Lane lane)
    {
        var (ship, way) = (layout.PictureOf(lane.Part), new Way(lane.Path));
        ship.Add(layout.Moving.Smoke.Ship.SelectMany(funnel => SmokeAt(layout.Parts[lane.Part].Anchor + funnel)));
        movers.Add(now =>
        {
            var away = Math.Max(0, now / lane.Seconds % (ShipRests + 2) - ShipRests);
            ship.MoveOnMap(way.At((1 - Math.Cos(away * Math.PI)) / 2));
        });
        return ship;
    }

    Picture[] SmokeAt(Vector2 chimney) => [Puff(layout.Moving.Smoke, chimney, 0), Puff(layout.Moving.Smoke, chimney, 0.5f)];

    Picture Puff(TownLayout.Smoke smoke, Vector2 chimney, float start)
    {
        var puff = layout.PictureOf(smoke.Part);
        movers.Add(now =>
        {
            var share = (float)((now / smoke.Seconds + start + chimney.X / 97) % 1);
            puff.MoveOnMap(chimney + new Vector2(10, -smoke.Rise) * share);
            (puff.Scale, puff.Alpha) = (new(0.4f + 0.7f * share), MathF.Sin(share * MathF.PI) * 0.85f);
        });
        return puff;
    }

    Node Circle(TownLayout.Gull gull)
    {
        var bird = Flipbook(gull.Frames, gull.Fps);
        movers.Add(now =>
        {
            var (sin, cos) = MathF.SinCos((float)((now / gull.Seconds + gull.Start) % 1 * Math.Tau));
            bird.MoveOnMap(gull.Centre + gull.Radius * new Vector2(cos, sin));
        });
        return bird;
    }

    Picture Drift(TownLayout.Cloud cloud, string part, Vector2 offset)
    {
        var (picture, way) = (layout.PictureOf(part, cloud.Scale), new Way(cloud.Path));
        movers.Add(now => picture.MoveOnMap(way.At((now / cloud.Seconds + cloud.Start) % 1) + offset));
        return picture;
    }

    /// <summary>Shows its pictures in turn.</summary>
    Node Flipbook(string[] frames, float fps)
    {
        var pictures = Array.ConvertAll(frames, frame => layout.PictureOf(frame));
        movers.Add(now =>
        {
            for (var i = 0; i < pictures.Length; i++) pictures[i].Visible = i == (long)(now * fps) % pictures.Length;
        });
        return new Node { pictures.AsEnumerable() }.At(0, 0);
    }

    /// <summary>Straight from point to point, at an even pace.</summary>
    sealed class Way(Vector2[] points)
    {
        readonly float length = points.Zip(points.Skip(1), Vector2.Distance).Sum();

        public Vector2 At(double share)
        {
            var left = (float)share * length;
            for (var i = 1; i < points.Length; i++)
            {
                var step = Vector2.Distance(points[i - 1], points[i]);
                if (left <= step) return Vector2.Lerp(points[i - 1], points[i], left / step);
                left -= step;
            }
            return points[^1];
        }
    }
}
