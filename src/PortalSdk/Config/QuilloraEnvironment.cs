namespace Velmorin.PortalSdk.Config;

/// <summary>The addresses of one environment, both without a closing "/".</summary>
public sealed class QuilloraEnvironment
{
    /// <summary>Accounts, payments, age verification and the pages that the player sees.</summary>
    public string BaseServiceUrl { get; set; } = "";

    public string AttributionServiceUrl { get; set; } = "";
}
