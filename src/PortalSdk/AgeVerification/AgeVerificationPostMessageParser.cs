/*
 * Reads the outcome from a JSON message: blank text, broken JSON or another type returns false, so
 * the flow does not claim it.
 */
using System.Text.Json;
using Velmorin.PortalSdk.Net;

namespace Velmorin.PortalSdk.AgeVerification;

static class AgeVerificationPostMessageParser
{
    public static bool TryParse(string? json, out bool success)
    {
        success = false;
        if (string.IsNullOrWhiteSpace(json)) return false;
        try
        {
            var message = PortalJson.Read<AgeVerificationPostMessageDto>(json);
            if (message.type != "age_verification_result") return false;
            // A failed verification is still a recognised message.
            success = message.success;
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
