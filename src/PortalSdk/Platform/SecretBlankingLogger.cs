using System.Text.RegularExpressions;
using Microsoft.Extensions.Logging;

namespace Velmorin.PortalSdk.Platform;

/// <summary>
/// Blanks the values of login codes and tokens in every line. Links and messages from outside are logged as they
/// came, and any of them may carry one; so may the address that the game was started from.
/// </summary>
public sealed partial class SecretBlankingLogger(ILogger inner) : ILogger
{
    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => inner.BeginScope(state);

    public bool IsEnabled(LogLevel level) => inner.IsEnabled(level);

    public void Log<TState>(
        LogLevel level, EventId id, TState state, Exception? error, Func<TState, Exception?, string> format)
    {
        if (!IsEnabled(level)) return;
        var text = format(state, error);
        if (error is not null) text += Environment.NewLine + error;
        inner.Log(level, id, Secret().Replace(text, "${name}***"), null, static (line, _) => line);
    }

    // Matches the forms name=value, as links and records write it, and "name":"value", also inside a JSON text with
    // escaped quotes, and the game's list of what its start address says.
    [GeneratedRegex("""(?<name>(auth_code|token)(\s*=\s*|\\*["']\s*:\s*\\*["']?|\] value:\[))[^&"'\\\s\]]+""", RegexOptions.IgnoreCase)]
    private static partial Regex Secret();
}
