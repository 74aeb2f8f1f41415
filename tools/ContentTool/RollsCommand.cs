/*
 * Plays a caller's roll against the rules that the content's sheets give, and turns what was
 * logged into an exit code. Run loads the sheets, hands one instance to LogUtil as the logger and
 * then calls the roll. Log prints each message it gets and remembers errors in hasFailed, which
 * Run reads once the roll has returned.
 */
using System.Text.RegularExpressions;
using Microsoft.Extensions.Logging;
using Velmorin.Engine;
using Velmorin.SharedRules;

namespace Velmorin.ContentTool;

/// <summary>Spends tickets on slots or pachinko as the sheets have them now, and prints what came of it.</summary>
sealed partial class RollsCommand : ILogger
{
    bool hasFailed;

    /// <returns>The program's exit code.</returns>
    public static int Run(ContentFolder content, Action<EventTestUtils> roll)
    {
        var sheets = ConfigLoader.Load(content.PathOf("sheets"));
        var console = new RollsCommand();
        using var log = LogUtil.WriteTo(console);
        roll(new EventTestUtils(RulesHost.Create(sheets), new VelmorinGameProfile { ConfigsHash = sheets.GetConfigsHash() }));
        return console.hasFailed ? 1 : 0;
    }

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        // Once set it stays set, so an error early in the roll still gives exit code 1 after later
        // harmless messages.
        hasFailed |= logLevel >= LogLevel.Error;
        // In a terminal the colour ff8000 becomes 255;128;0 in the escape sequence, and the text
        // is followed by a reset. Redirected output keeps only the text between the tags.
        Console.WriteLine(Colored().Replace(formatter(state, exception), part => Console.IsOutputRedirected
            ? part.Groups["text"].Value
            : $"\e[38;2;{string.Join(';', Convert.FromHexString(part.Groups["rgb"].Value))}m{part.Groups["text"].Value}\e[0m"));
    }

    public bool IsEnabled(LogLevel logLevel) => true;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    [GeneratedRegex(@"<color=#(?<rgb>\w{6})\w*>(?<text>.*?)</color>")]
    private static partial Regex Colored();
}
