/*
 * Picks the age-verification outcome out of a deep link by its type and success pairs.
 */
using Velmorin.PortalSdk.Browser;

namespace Velmorin.PortalSdk.AgeVerification;

sealed class AgeVerificationDeepLinkParser(DeepLinkQueryParser queries)
{
    public bool TryParse(string deeplinkUrl, out bool success)
    {
        success = false;
        var query = queries.Parse(deeplinkUrl);
        if (!string.Equals(
                query.GetValueOrDefault("type"), "age_verification_result", StringComparison.OrdinalIgnoreCase)
            || !query.TryGetValue("success", out var value))
        {
            return false;
        }
        // A refusal also returns true: the return value says whose link it is.
        success = DeepLinkQueryParser.IsTrue(value);
        return true;
    }
}
