using System.Text.Encodings.Web;
using System.Text.Json;

namespace Velmorin.PortalSdk.Net;

/// <summary>The portal's records: compact, keys exactly as the members are named, unknown keys ignored.</summary>
static class PortalJson
{
    static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, options);

    public static T Read<T>(string? json) where T : class =>
        JsonSerializer.Deserialize<T>(json ?? "", options) ?? throw new JsonException("The text holds no record.");
}
