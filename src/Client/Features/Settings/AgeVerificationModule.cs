namespace Velmorin.Client.Features;

public sealed class AgeVerificationModule
{
    /// <summary>Stored under itself once the player has confirmed.</summary>
    public const string AgeVerificationWindowPrefsKey = "AgeVerificationWindowPrefsKey_v3";

    /// <summary>The gate stays shut away: the portal asks for the player's age.</summary>
    public void TryShowAgeVerificationWindow()
    {
    }
}
