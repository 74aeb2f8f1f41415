using System.Text.Json;

namespace Velmorin.Engine;

/// <summary>A way to stand: how the bones are turned, the shape of the hands, and which arm lies before the body.</summary>
internal sealed record FigureStance((int Bone, BoneMove Move)[] Bones, string NearHand, string FarHand, string[] Front)
{
    public static FigureStance Read(JsonElement json, FigureKit kit) => new(
        ReadBones(json, kit), json.GetProperty("handN").GetString()!, json.GetProperty("handF").GetString()!,
        json.TryGetProperty("front", out var front) ? [.. front.Strings()] : []);

    public static (int, BoneMove)[] ReadBones(JsonElement json, FigureKit kit) =>
        [.. json.GetProperty("bones").EnumerateObject().Select(b => (kit.Bone(b.Name), BoneMove.Read(b.Value)))];
}

/// <summary>A look on the face. The mouth "rest" is the one that the character has by nature.</summary>
internal sealed record FigureExpression((int Bone, BoneMove Move)[] Bones, string Eyes, string Brows, string Mouth)
{
    public static FigureExpression Read(JsonElement json, FigureKit kit) => new(
        FigureStance.ReadBones(json, kit), json.GetProperty("eyes").GetString()!,
        json.GetProperty("brows").GetString()!, json.GetProperty("mouth").GetString()!);
}
