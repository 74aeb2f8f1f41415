using System.Runtime.CompilerServices;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;

namespace Velmorin.SharedRules;

/// <summary>
/// Writes "[Class] Operation: text", the tag that an operator looks for.
/// <code>LogUtil.LogError(this, "Resource id is empty!");</code>
/// The log belongs to the flow of calls that <see cref="WriteTo"/> opened, so that the client, the server and
/// tests that share a process keep their lines apart.
/// </summary>
public static class LogUtil
{
    public static readonly LogColor DefaultLogColor = new(0, 0.64f, 1, 1);
    public static readonly LogColor DefaultLogWarningColor = new(1, 0.64f, 0, 1);
    public static readonly LogColor DefaultLogErrorColor = new(1, 0.36f, 0.36f, 1);

    static readonly AsyncLocal<ILogger?> current = new();

    /// <summary>Sends everything logged from here on, also in tasks started from here, to this log.</summary>
    public static IDisposable WriteTo(ILogger log) => current.SetUntilDisposed(log);

    public static void Log(object caller, string? logString, LogLevel logType = LogLevel.Information,
        object? context = null, bool editorOnly = false, [CallerMemberName] string memberName = "") =>
        Write(caller.GetType().Name, logString, logType, context, editorOnly, memberName);

    public static void LogWarning(object caller, string? logString,
        object? context = null, bool editorOnly = false, [CallerMemberName] string memberName = "") =>
        Write(caller.GetType().Name, logString, LogLevel.Warning, context, editorOnly, memberName);

    public static void LogError(object caller, string? logString,
        object? context = null, bool editorOnly = false, [CallerMemberName] string memberName = "") =>
        Write(caller.GetType().Name, logString, LogLevel.Error, context, editorOnly, memberName);

    public static void LogError(object caller, Exception exception,
        object? context = null, bool editorOnly = false, [CallerMemberName] string memberName = "") =>
        Write(caller.GetType().Name, exception.ToString(), LogLevel.Error, context, editorOnly, memberName);

    // For static classes, which name themselves: LogUtil.LogError(nameof(PvPUtils), "...").

    public static void Log(string callerName, string? logString, LogLevel logType = LogLevel.Information,
        object? context = null, bool editorOnly = false, [CallerMemberName] string memberName = "") =>
        Write(callerName, logString, logType, context, editorOnly, memberName);

    public static void LogWarning(string callerName, string? logString,
        object? context = null, bool editorOnly = false, [CallerMemberName] string memberName = "") =>
        Write(callerName, logString, LogLevel.Warning, context, editorOnly, memberName);

    public static void LogError(string callerName, string? logString,
        object? context = null, bool editorOnly = false, [CallerMemberName] string memberName = "") =>
        Write(callerName, logString, LogLevel.Error, context, editorOnly, memberName);

    /// <summary>Writes a line as it stands, for the few that carry a tag of their own form.</summary>
    public static void LogLine(LogLevel level, string line) => Write(line, level, null);

    public static void LogErrorLine(string line) => LogLine(LogLevel.Error, line);

    /// <summary>RRGGBBAA in upper-case hexadecimal digits.</summary>
    public static string ToHtmlStringRGBA(LogColor color) =>
        string.Concat(new[] { color.R, color.G, color.B, color.A }.Select(channel =>
            Math.Clamp((int)MathF.Round(channel * 255f, MidpointRounding.ToEven), 0, 255)
                .ToString("X2", CultureInfo.InvariantCulture)));

    static void Write(string tag, string? text, LogLevel level, object? context, bool editorOnly, string memberName)
    {
        if (editorOnly) return;
        Write($"[{tag}] {memberName}" + (string.IsNullOrEmpty(text) ? "" : ": " + text), level, context);
    }

    static void Write(string line, LogLevel level, object? context)
    {
        var log = current.Value ?? NullLogger.Instance;
        using var scope = context is null ? null : log.BeginScope(context);
        log.Log(level, default, line, null, static (state, _) => state);
    }
}

public readonly record struct LogColor(float R, float G, float B, float A);
