namespace Velmorin.PortalSdk.Attribution;

/// <summary>What is known of the player and their device. In an update, empty members change nothing.</summary>
public sealed class AttributionContext
{
    /// <summary>The link that started the game.</summary>
    public string? RawDeeplinkUrl { get; set; }

    public string? PlayerId { get; set; }
    public string? AuthId { get; set; }
    public string? CountryCode { get; set; }
    public string? ClientIp { get; set; }
    public string? PlatformId { get; set; }
}
