using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.Client.Features;

/// <summary>What a pose does when it is tapped, as a file of "content/poses" says.</summary>
public sealed class InteractiveScenePoseDataAsset
{
    static readonly JsonSerializerOptions options = new(RulesJson.Options) { Converters = { new ConditionConverter() } };

    /// <summary>Played while no action is chosen, or none of its pairs will do.</summary>
    public string BaseIdleAnim = "", BaseTapAnim = "";
    public List<ActionData> Actions = [];
    public List<InteractiveSceneReactionData> BaseReactions = [];

    /// <summary>From the middle of the screen, upwards.</summary>
    public XY BubblePosition;
    public XY SkeletonScale = new(1, 1);

    public static InteractiveScenePoseDataAsset? Parse(string json) => JsonSerializer.Deserialize<InteractiveScenePoseDataAsset>(json, options);

    /// <summary>The file is given back as soon as it is read. Null when the wait was cancelled, or the file says so.</summary>
    public static async Task<InteractiveScenePoseDataAsset?> Load(IAssets assets, string address, CancellationToken token)
    {
        var file = assets.Load<FileAsset>(address);
        try
        {
            return await file.Wait(token) ? Parse(file.Result!.Text) : null;
        }
        finally
        {
            file.Release();
        }
    }

    public sealed class ActionData : BinaryUnlockable
    {
        public string ActionId = "";

        /// <summary>The share of the bar that one tap fills.</summary>
        public float AddPoints01 = 0.1f;
        public List<ThresholdAnimPair> Pairs = [];

        /// <summary>For the tap that fills the bar.</summary>
        public AnimPair FinishPair;
        public List<InteractiveSceneReactionData> Reactions = [];
    }

    /// <summary>A pair that is played from so many points on.</summary>
    public readonly record struct ThresholdAnimPair(float Threshold01, AnimPair Pair);

    /// <param name="Idle">Loops after the tap.</param>
    public readonly record struct AnimPair(string? Idle, string? Tap, ShakeData Shake = default)
    {
        public bool IsValid => !string.IsNullOrEmpty(Idle) && !string.IsNullOrEmpty(Tap);
    }

    /// <param name="Strength">0 to 1.</param>
    public readonly record struct ShakeData(float Strength, float Duration, float Delay);

    public readonly record struct XY(float x, float y)
    {
        public static implicit operator Vector2(XY point) => new(point.x, point.y);
    }

    /// <summary>"reach_rank_total;4;".</summary>
    sealed class ConditionConverter : JsonConverter<BinaryQuest>
    {
        public override BinaryQuest Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions _) => new(reader.GetString());

        public override void Write(Utf8JsonWriter writer, BinaryQuest value, JsonSerializerOptions _) => writer.WriteStringValue(value.GetConfigUnlockString());
    }
}
