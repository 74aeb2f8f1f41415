using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.PortalSdk.Config;

/// <summary>The SDK's settings. The game keeps them in a JSON file whose keys are the property names.</summary>
public sealed class QuilloraConfig
{
    static readonly JsonSerializerOptions json = new()
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        Converters = { new JsonStringEnumConverter() },
    };

    /// <summary>The game's name on the portal, part of most addresses.</summary>
    public string ProjectName { get; set; } = "test_game";

    /// <summary>Where the portal's pages return to when no listener of our own is open.</summary>
    public string DeepLinkScheme { get; set; } = "quillora://com.quillora.sdk/path";

    public EnvironmentEnum CurrentEnvironment { get; set; } = EnvironmentEnum.Dev;
    public QuilloraEnvironment DevEnvironment { get; set; } = new();
    public QuilloraEnvironment ProdEnvironment { get; set; } = new();

    /// <summary>Goes into the key of the stored tokens: with another salt they can no longer be read.</summary>
    public string StorageEncryptionSalt { get; set; } = "";

    /// <summary>Read anew for every address, so that a change takes effect at once.</summary>
    [JsonIgnore]
    public QuilloraEnvironment ActiveEnvironment =>
        CurrentEnvironment == EnvironmentEnum.Prod ? ProdEnvironment : DevEnvironment;

    public static QuilloraConfig Load(string path) =>
        JsonSerializer.Deserialize<QuilloraConfig>(File.ReadAllText(path), json)
        ?? throw new JsonException($"No settings in {path}");
}
