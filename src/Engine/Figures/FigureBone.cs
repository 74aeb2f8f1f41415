using System.Text.Json;

namespace Velmorin.Engine;

/// <summary>
/// A bone of one build: where it turns, and what it takes from its parent. A <c>Free</c> bone takes place and turn but not
/// the scale (a forearm below a foreshortened upper arm); a <c>Level</c> one only the place (a cup stays upright).
/// </summary>
internal sealed record FigureBone(string Name, int Parent, float X, float Y, float Scale, bool Free, bool Level)
{
    public static FigureBone[] ReadAll(JsonElement list)
    {
        var bones = new List<FigureBone>();
        foreach (var bone in list.EnumerateArray())
        {
            var parent = bone.GetProperty("parent").GetString();
            bones.Add(new(bone.GetProperty("name").GetString()!, bones.FindIndex(b => b.Name == parent),
                bone.GetProperty("x").GetSingle(), bone.GetProperty("y").GetSingle(), bone.Number("s", 1),
                bone.TryGetProperty("free", out _), bone.TryGetProperty("level", out _)));
        }
        return [.. bones];
    }
}

/// <summary>How far a bone is turned (degrees), moved and stretched from where it was drawn.</summary>
internal record struct BoneMove(float Turn, float X, float Y, float ScaleX, float ScaleY)
{
    public static readonly BoneMove None = new(0, 0, 0, 1, 1);

    public static BoneMove Read(JsonElement json) =>
        new(json.Number("r", 0), json.Number("x", 0), json.Number("y", 0), json.Number("sx", 1), json.Number("sy", 1));

    public readonly BoneMove With(in BoneMove more) =>
        new(Turn + more.Turn, X + more.X, Y + more.Y, ScaleX * more.ScaleX, ScaleY * more.ScaleY);

    public static BoneMove Between(in BoneMove a, in BoneMove b, float at) => new(
        a.Turn + (b.Turn - a.Turn) * at, a.X + (b.X - a.X) * at, a.Y + (b.Y - a.Y) * at,
        a.ScaleX + (b.ScaleX - a.ScaleX) * at, a.ScaleY + (b.ScaleY - a.ScaleY) * at);
}
