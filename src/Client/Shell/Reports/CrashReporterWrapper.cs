using System.Runtime.InteropServices;
using System.Text.Json;
using Microsoft.Extensions.Logging;
using SentryException = Sentry.Protocol.SentryException;

namespace Velmorin.Client.Shell;

/// <summary>Reports crashes and logged errors, each text once in a run. It stands in front of the log that it passes everything on to.</summary>
public sealed class CrashReporterWrapper(ILogger log) : ILogger, IDisposable
{
    /// <summary>Holds <c>{ "Key": "..." }</c>. Without this file nothing is reported.</summary>
    public const string SettingsFile = "settings/crash-reports.json";

    sealed record Settings(string? Key);

    readonly HashSet<string> alreadySentErrors = [];
    IDisposable? running;

    /// <summary>Null when the build has no settings for it, or no key.</summary>
    public static CrashReporterWrapper? Start(ContentFolder content, string version, ILogger log)
    {
        if (!content.Has(SettingsFile)) return null;
        if (JsonSerializer.Deserialize<Settings>(content.ReadText(SettingsFile))?.Key is not { Length: > 0 } key)
        {
            log.LogError("The crash reporter was not started: its key is not set.");
            return null;
        }
        var reporter = new CrashReporterWrapper(log);
        reporter.Start(key, version);
        return reporter;
    }

    /// <summary>Never the login id: it alone opens the profile.</summary>
    public void SetUser(string userId, string playerRedeem) =>
        SentrySdk.ConfigureScope(scope => scope.User = new SentryUser { Id = userId, Email = userId, Username = playerRedeem });

    /// <summary>Groups errors by the word in brackets that they begin with. Null for what was reported before.</summary>
    public SentryEvent? Filter(SentryEvent report)
    {
        var key = "";
        foreach (var error in report.SentryExceptions ?? [])
        {
            if (error.Value is ['[', ..] message && message.IndexOf(']') is > 0 and var end) error.Type = message[1..end];
            key += error.Value;
        }
        lock (alreadySentErrors) return alreadySentErrors.Add(key) ? report : null;
    }

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        log.Log(logLevel, eventId, state, exception, formatter);
        if (logLevel < LogLevel.Error) return;
        SentrySdk.CaptureEvent(new SentryEvent { SentryExceptions = [new SentryException { Type = "Error", Value = formatter(state, exception) }] });
    }

    public bool IsEnabled(LogLevel logLevel) => logLevel >= LogLevel.Error || log.IsEnabled(logLevel);

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => log.BeginScope(state);

    public void Dispose() => running?.Dispose();

    void Start(string key, string version) => running = SentrySdk.Init(options =>
    {
        (options.Dsn, options.Release, options.IsGlobalModeEnabled) = (key, version, true);
        options.DefaultTags["scripting_backend"] = "CoreCLR";
        options.DefaultTags["scripting_runtime"] = RuntimeInformation.FrameworkDescription;
        options.DefaultTags["api_compatibility"] = "net10.0";
        options.SetBeforeSend(Filter);
    });
}
