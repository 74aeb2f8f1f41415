using Microsoft.Extensions.Logging;
using Velmorin.SharedRules;

namespace Velmorin.Tests;

/// <summary>Keeps what was logged: <code>using var log = RecordingLog.Start(); ... log.Errors</code></summary>
sealed class RecordingLog : ILogger, IDisposable
{
    readonly List<(LogLevel Level, string Text)> lines = [];
    IDisposable? redirected;

    public static RecordingLog Start()
    {
        var log = new RecordingLog();
        log.redirected = LogUtil.WriteTo(log);
        return log;
    }

    public IReadOnlyList<string> Lines => Of(LogLevel.Trace);

    public IReadOnlyList<string> Errors => Of(LogLevel.Error);

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception,
        Func<TState, Exception?, string> formatter)
    {
        lock (lines)
        {
            lines.Add((logLevel, formatter(state, exception)));
        }
    }

    public bool IsEnabled(LogLevel logLevel) => true;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Dispose() => redirected?.Dispose();

    List<string> Of(LogLevel least)
    {
        lock (lines)
        {
            return lines.Where(line => line.Level >= least).Select(line => line.Text).ToList();
        }
    }
}
