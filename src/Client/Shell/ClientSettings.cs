using System.Text.Json;

namespace Velmorin.Client.Shell;

/// <summary>What differs from one build of the client to another.</summary>
public sealed record ClientSettings
{
    static readonly JsonSerializerOptions json = new() { ReadCommentHandling = JsonCommentHandling.Skip };

    /// <summary>Empty for the game server's own host.</summary>
    public string AnalyticsHost { get; init; } = "";

    /// <inheritdoc cref="AnalyticsHost"/>
    public string OfferwallHost { get; init; } = "";

    public string OfferwallKey { get; init; } = "";

    /// <summary>The taps that open the support overlay.</summary>
    public int[] SupportCode { get; init; } = [];

    public static ClientSettings Read(string settings) => JsonSerializer.Deserialize<ClientSettings>(settings, json) ?? new();
}
