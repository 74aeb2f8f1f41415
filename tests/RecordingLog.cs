using Microsoft.Extensions.Logging;

namespace Velmorin.Tests;

/// <summary>Keeps what was logged: <code>using var log = RecordingLog.Start(); ... log.Errors</code></summary>
sealed class RecordingLog : ILogger, ILoggerFactory
{
    readonly List<(LogLevel Level, string Text)> lines = [];
    readonly List<string> expected = [];
    IDisposable? redirected;

    public static RecordingLog Start()
    {
        var log = new RecordingLog();
        log.redirected = LogUtil.WriteTo(log);
        return log;
    }

    public IReadOnlyList<string> Lines => Of(LogLevel.Trace);

    public IReadOnlyList<string> Errors => Of(LogLevel.Error);

    public IReadOnlyList<string> UnexpectedErrors => [.. Errors.Where(line => !expected.Exists(line.Contains)).Distinct()];

    /// <summary>Error lines that contain this belong to the test, and at least one must come.</summary>
    public void ExpectError(string part) => expected.Add(part);

    /// <summary>Fails on an error line that nobody expected, and on an expected one that never came.</summary>
    public void AssertErrorsAsExpected()
    {
        var errors = Errors;
        var faults = UnexpectedErrors.Select(line => "Unexpected error: " + line)
            .Concat(expected.Where(part => !errors.Any(line => line.Contains(part))).Select(part => "Expected, but never logged: " + part)).ToList();
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
    }

    public ILogger CreateLogger(string categoryName) => this;

    public void AddProvider(ILoggerProvider provider) => throw new NotSupportedException();

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception,
        Func<TState, Exception?, string> formatter)
    {
        lock (lines)
        {
            lines.Add((logLevel, formatter(state, exception) + (exception is null ? "" : "\n" + exception)));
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
