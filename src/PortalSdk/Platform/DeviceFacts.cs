using System.Globalization;

namespace Velmorin.PortalSdk.Platform;

/// <param name="UniqueIdentifier">Stays the same on one device: it goes into the key of the stored tokens.</param>
/// <param name="ApplicationIdentifier">Names the game among the device's programs.</param>
public sealed record DeviceFacts(string UniqueIdentifier, string ApplicationIdentifier)
{
    /// <summary>Two letters, as "de".</summary>
    public string Language { get; init; } = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;

    /// <summary>The link that the game was started with, or empty.</summary>
    public string LaunchUrl { get; init; } = "";
}
