using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.Client.Features;

/// <summary>Where everything stands and moves on the map. Points count from the ground's upper left corner, downwards.</summary>
public sealed record TownLayout(TownLayout.Piece Ground, TownLayout.Plot[] Buildings, Dictionary<string, TownLayout.Piece> Parts,
    Vector2[][] Roads, TownLayout.Movers Moving)
{
    /// <param name="Anchor">The point of the picture that is put on the ground.</param>
    public sealed record Piece(Vector2 Size, Vector2 Anchor);

    /// <param name="Name">The middle of its plate.</param>
    /// <param name="Tap">The corners of what can be tapped.</param>
    public sealed record Plot(VillageBuildingType Id, Vector2 Size, Vector2 Anchor, Vector2 Ground, Vector2 Name, Vector2 Bubble, Vector2[] Tap, Site Site)
    {
        /// <summary>The upper left one of its picture.</summary>
        public Vector2 Corner => Ground - Anchor;

        public bool Covers(Vector2 point) => Vector2.Clamp(point, Corner, Corner + Size) == point;
    }

    public sealed record Site(Vector2 At, float Scale);

    public sealed record Movers(Lane Ship, Lane[] Boats, Gull[] Gulls, Walker[] Walkers, Cloud[] Clouds, Smoke Smoke);

    /// <param name="Start">The share of its way that lies behind it at first.</param>
    public sealed record Lane(string Part, Vector2[] Path, float Seconds, float Start);

    public sealed record Gull(string[] Frames, float Fps, Vector2 Centre, Vector2 Radius, float Seconds, float Start);

    public sealed record Walker(string[] Frames, float Fps, int Road, float Seconds, float Start, bool Back);

    public sealed record Cloud(string Part, string Shadow, Vector2 ShadowOffset, Vector2[] Path, float Seconds, float Start, float Scale);

    /// <param name="At">The chimneys.</param>
    /// <param name="Ship">Its funnels, from its anchor.</param>
    public sealed record Smoke(string Part, float Seconds, float Rise, Vector2[] At, Vector2[] Ship);

    static readonly JsonSerializerOptions format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        Converters = { new PointReader(), new JsonStringEnumConverter() },
    };

    public static TownLayout Read(string json) => JsonSerializer.Deserialize<TownLayout>(json, format)!;

    /// <summary>A picture of one of the parts, which stands, turns and grows on its anchor. <see cref="MapPlaces.MoveOnMap"/> puts it there.</summary>
    public Picture PictureOf(string part, float scale = 1) => new Picture(part).Anchored(Parts[part], scale);

    /// <summary>How wide a plate may be at zoom 1 without touching that of a neighbour in its row.</summary>
    public float RoomForPlate(Plot plot) => Buildings
        .Where(other => other != plot && Math.Abs(other.Name.Y - plot.Name.Y) < 100)
        .Min(other => Math.Abs(other.Name.X - plot.Name.X));

    sealed class PointReader : JsonConverter<Vector2>
    {
        public override Vector2 Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            new(JsonSerializer.Deserialize<float[]>(ref reader, options));

        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}

static class MapPlaces
{
    public static T Anchored<T>(this T node, TownLayout.Piece piece, float scale = 1) where T : Node
    {
        node.At(0, 0, piece.Size.X * scale, piece.Size.Y * scale);
        node.Pivot = new(piece.Anchor.X / piece.Size.X, 1 - piece.Anchor.Y / piece.Size.Y);
        return node;
    }

    public static T MoveOnMap<T>(this T node, Vector2 point) where T : Node
    {
        node.Position = new(point.X, -point.Y);
        return node;
    }
}
