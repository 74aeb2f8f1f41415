using System.Text.Json;

namespace Velmorin.Engine;

/// <summary>Movements over time, added to the way a figure stands, and what is exchanged meanwhile.</summary>
internal sealed class FigureAnimation
{
    (int Bone, Curve Turn, Curve X, Curve Y, Curve ScaleX, Curve ScaleY, Curve? Weight)[] bones = [];
    (int Part, float[] Times, string?[] Keys)[] parts = [];
    (string Arm, float[] Times, bool[] Ahead)[] front = [];

    public required string Name { get; init; }
    public required float Duration { get; init; }

    /// <summary>Drawn to be repeated; all others are gestures that begin and end in the rest pose.</summary>
    public required bool Loops { get; init; }

    public static FigureAnimation Read(string name, JsonElement json, FigureKit kit)
    {
        var free = json.TryGetProperty("abs", out var abs) ? abs.Strings().ToHashSet() : [];
        return new FigureAnimation
        {
            Name = name.Split('@')[0],
            Duration = json.GetProperty("dur").GetSingle(),
            Loops = json.GetProperty("loop").GetBoolean(),
            bones = [.. json.GetProperty("bones").EnumerateObject().Select(b => (kit.Bone(b.Name),
                Curve.Read(b.Value, "r", 0), Curve.Read(b.Value, "x", 0), Curve.Read(b.Value, "y", 0),
                Curve.Read(b.Value, "sx", 1), Curve.Read(b.Value, "sy", 1),
                free.Contains(b.Name) ? Curve.Read(b.Value, "w", 1) : (Curve?)null))],
            parts = json.TryGetProperty("slots", out var slots) ? [.. slots.EnumerateObject().Select(s => (FigureKit.Part(s.Name),
                Times(s.Value.GetProperty("a")), s.Value.GetProperty("a").EnumerateArray().Select(k => k[1].GetString()).ToArray()))] : [],
            front = json.TryGetProperty("front", out var ahead) ? [.. ahead.EnumerateObject().Select(f => (f.Name,
                Times(f.Value), f.Value.EnumerateArray().Select(k => k[1].GetInt32() != 0).ToArray()))] : [],
        };

        static float[] Times(JsonElement keys) => [.. keys.EnumerateArray().Select(k => k[0].GetSingle())];
    }

    /// <summary>Puts the movements of one moment on top of the pose.</summary>
    public void Apply(FigurePose pose, float time)
    {
        foreach (ref readonly var b in bones.AsSpan())
        {
            ref var move = ref pose.Bones[b.Bone];
            var keys = new BoneMove(b.Turn.At(time), b.X.At(time), b.Y.At(time), b.ScaleX.At(time), b.ScaleY.At(time));
            move = b.Weight is { } weight ? Leave(move, keys, weight.At(time), b.Turn.First) : move.With(keys);
        }
        foreach (var (part, times, keys) in parts) pose.Parts[part] = Step(times, keys, time) ?? pose.Parts[part];
        foreach (var (arm, times, ahead) in front)
            if (Step(times, ahead, time)) pose.BringForward(arm);
    }

    /// <summary>Opens the mouth when this animation does; in between the face keeps its own.</summary>
    public void OpenMouth(FigurePose pose, float time)
    {
        const string Open = "open";
        foreach (var (part, times, keys) in parts)
            if (FigureKit.Parts[part] == "mouth" && Step(times, keys, time % Duration) == Open) pose.Parts[part] = Open;
    }

    /// <summary>Leaves the pose for the keys. The shorter way to the first key decides which way round the bone turns.</summary>
    static BoneMove Leave(in BoneMove pose, in BoneMove keys, float weight, float first)
    {
        float way = ((first - pose.Turn + 180) % 360 + 360) % 360 - 180 + keys.Turn - first;
        return BoneMove.Between(pose, keys, weight) with { Turn = pose.Turn + way * weight };
    }

    static T? Step<T>(float[] times, T[] keys, float time)
    {
        int at = times.Length - 1;
        while (at >= 0 && times[at] > time) at--;
        return at < 0 ? default : keys[at];
    }

    /// <summary>Values over time with a soft start and end between each two.</summary>
    readonly record struct Curve(float[] Times, float[] Values)
    {
        public float First => Values[0];

        public static Curve Read(JsonElement bone, string name, float otherwise) => bone.TryGetProperty(name, out var keys)
            ? new([.. keys.EnumerateArray().Select(k => k[0].GetSingle())], [.. keys.EnumerateArray().Select(k => k[1].GetSingle())])
            : new([0], [otherwise]);

        public float At(float time)
        {
            int i = 0;
            while (i < Times.Length - 1 && Times[i + 1] <= time) i++;
            if (i == Times.Length - 1 || time <= Times[0]) return Values[i];
            float t = (time - Times[i]) / (Times[i + 1] - Times[i]);
            return Values[i] + (Values[i + 1] - Values[i]) * t * t * (3 - 2 * t);
        }
    }
}
