namespace Velmorin.LocalServer;

/// <summary>
/// Ends a request with status 400, which no client tries again, and with a line in the log. What the request had
/// written is taken back.
/// </summary>
/// <param name="details">For the client alone, behind the reason.</param>
public sealed class Refusal(string reason, string details = "") : Exception(reason)
{
    public string Answer => Message + details;
}
