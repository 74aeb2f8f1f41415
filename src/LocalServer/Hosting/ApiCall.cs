using System.Text.Json;

namespace Velmorin.LocalServer;

/// <summary>What one request brings along. Whatever is missing or malformed refuses it.</summary>
public sealed class ApiCall(HttpRequest request)
{
    public HttpRequest Request => request;

    /// <summary>The whole body has arrived before a handler runs.</summary>
    public ReadOnlySpan<byte> Bytes => ((MemoryStream)request.Body).GetBuffer().AsSpan(0, (int)request.Body.Length);

    public T Body<T>()
    {
        try
        {
            return JsonSerializer.Deserialize<T>(Bytes, RulesJson.Options) ?? throw new Refusal("The body is empty.");
        }
        catch (JsonException fault)
        {
            throw new Refusal($"The body is no {typeof(T).Name}: it goes wrong at {fault.Path}.");
        }
    }

    /// <summary>A place of the path or a value of the query.</summary>
    public string Text(string name) =>
        request.RouteValues[name] as string ?? (string?)request.Query[name] ?? throw new Refusal($"{name} is missing.");

    public Guid Guid(string name) => System.Guid.TryParse(Text(name), out var value) ? value : throw new Refusal($"{name} is no GUID.");

    public int Int(string name) =>
        int.TryParse(Text(name), CultureInfo.InvariantCulture, out var value) ? value : throw new Refusal($"{name} is no number.");

    /// <summary>Empty when it was not sent.</summary>
    public string Header(string name) => request.Headers[name].ToString();
}
