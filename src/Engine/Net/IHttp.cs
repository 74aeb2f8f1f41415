using System.Text;

namespace Velmorin.Engine;

/// <summary>Sends requests. Retries and meaning are the callers' business.</summary>
public interface IHttp
{
    /// <summary>
    /// Ends with a reply whatever came of it; only a cancelled token ends it with an error, after the transfer was broken off.
    /// </summary>
    Task<HttpReply> Send(HttpCall call, CancellationToken token = default);
}

/// <summary>One request.</summary>
/// <param name="Verb">Such as GET or POST.</param>
public sealed record HttpCall(string Verb, string Address)
{
    /// <summary>Sent in this order.</summary>
    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];

    public byte[]? Body { get; init; }

    /// <summary>Longest time for the whole exchange; none by default.</summary>
    public TimeSpan? TimeLimit { get; init; }
}

/// <summary>What came back.</summary>
/// <param name="Status">The HTTP status; 0 when no whole answer arrived.</param>
/// <param name="Error">What went wrong in words, the status line of a refusal included; empty on success.</param>
public sealed record HttpReply(int Status, byte[] Body, string Error)
{
    /// <summary>Reply headers; the case of their names doesn't matter.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    public bool IsSuccess => Error.Length == 0;

    public string Text => Encoding.UTF8.GetString(Body);
}
