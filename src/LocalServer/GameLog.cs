using System.Text;
using Microsoft.Extensions.Logging;

namespace Velmorin.LocalServer;

/// <summary>
/// The one log of client and server: a file in the data folder, and the console for warnings and errors. A full file
/// replaces the one before it, so there are never more than two. The usual factory would take a tenth of the whole start.
/// </summary>
public sealed class GameLog : ILoggerFactory, ILogger
{
    public const string FileName = "log.txt";
    public const string OlderFileName = "log.old.txt";
    public const int LargestFile = 1 << 20;

    const int LongestEntry = 32_000;

    readonly Lock gate = new();
    readonly string folder;
    readonly TextWriter console;
    FileStream? file;
    string heading = "";
    bool isFailing, isDisposed;

    /// <summary>While the folder can't be written, the console is all there is. Each entry tries again.</summary>
    public GameLog(string folder, TextWriter? console = null)
    {
        this.folder = folder;
        this.console = console ?? Console.Error;
        Guarded(Open);
    }

    /// <summary>What a report begins with: program and machine. Stands at the top of each file.</summary>
    public string Heading
    {
        get => heading;
        set
        {
            lock (gate) Guarded(() => Append(heading = value));
        }
    }

    /// <summary>The least that also goes to the console.</summary>
    public LogLevel ConsoleLevel { get; init; } = LogLevel.Warning;

    /// <summary>From now on, what nobody catches in this process is logged too.</summary>
    public GameLog WithUnhandledErrors()
    {
        AppDomain.CurrentDomain.UnhandledException += (_, e) => this.LogCritical(e.ExceptionObject as Exception, "Unhandled error");
        TaskScheduler.UnobservedTaskException += (_, e) => this.LogError(e.Exception, "Error in a task that nobody awaited");
        return this;
    }

    /// <summary>The same log, with this word in each entry.</summary>
    public ILogger For(string side) => new Side(this, side);

    public ILogger CreateLogger(string categoryName) => this;

    public void AddProvider(ILoggerProvider provider) => throw new NotSupportedException();

    public bool IsEnabled(LogLevel logLevel) => logLevel is >= LogLevel.Information and < LogLevel.None;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (!IsEnabled(logLevel)) return;
        var text = $"{logLevel}: {formatter(state, exception)}{(exception is null ? "" : "\n" + exception)}";
        if (text.Length > LongestEntry) text = text[..LongestEntry] + " (cut)";
        lock (gate)
        {
            if (logLevel >= ConsoleLevel) Say(text);
            if (!isDisposed) Guarded(() => Append(text));
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            isDisposed = true;
            Close();
        }
    }

    void Open()
    {
        Directory.CreateDirectory(folder);
        // Unbuffered: the last line before a crash is the one that matters.
        var options = new FileStreamOptions { Mode = FileMode.Append, Access = FileAccess.Write, Share = FileShare.ReadWrite, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        file = new FileStream(Path.Combine(folder, FileName), options);
        if (heading.Length > 0) Append(heading);
    }

    void Append(string text)
    {
        if (file is null) Open();
        if (file!.Position > LargestFile)
        {
            Close();
            File.Move(Path.Combine(folder, FileName), Path.Combine(folder, OlderFileName), overwrite: true);
            Open();
        }
        // Only an entry's first line begins at the margin, so no text from outside can pass for an entry.
        file.Write(Encoding.UTF8.GetBytes($"{DateTime.UtcNow.ToISOFormat()} {text.ReplaceLineEndings("\n    ")}\n"));
    }

    void Guarded(Action write)
    {
        try
        {
            write();
            isFailing = false;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Close();
            if (!isFailing) Say($"The log can't be written: {fault.Message}");
            isFailing = true;
        }
    }

    void Say(string text)
    {
        try
        {
            console.WriteLine(text);
        }
        catch (IOException)
        {
            // The terminal that started the program has been closed, and the program has yet to save.
        }
    }

    void Close() => Interlocked.Exchange(ref file, null)?.Dispose();

    sealed class Side(GameLog log, string name) : ILogger
    {
        public bool IsEnabled(LogLevel logLevel) => log.IsEnabled(logLevel);

        public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

        public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter) =>
            log.Log(logLevel, eventId, state, exception, (said, error) => $"({name}) {formatter(said, error)}");
    }
}
