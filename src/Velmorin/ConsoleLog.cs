using Microsoft.Extensions.Logging;

namespace Velmorin;

/// <summary>Warnings and errors, for whoever started the game from a console. The usual factory would take a tenth of the whole start.</summary>
sealed class ConsoleLog : ILoggerFactory, ILogger
{
    public ILogger CreateLogger(string categoryName) => this;

    public void AddProvider(ILoggerProvider provider) => throw new NotSupportedException();

    public bool IsEnabled(LogLevel logLevel) => logLevel is >= LogLevel.Warning and < LogLevel.None;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (!IsEnabled(logLevel)) return;
        var text = $"{logLevel}: {formatter(state, exception)}";
        Console.Error.WriteLine(exception is null ? text : $"{text}{Environment.NewLine}{exception}");
    }

    public void Dispose()
    {
    }
}
