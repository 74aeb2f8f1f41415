using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using Microsoft.Extensions.Logging;
using Velmorin.Client.Shell;
using Velmorin.Engine;
using Velmorin.LocalServer;
using Velmorin.PortalSdk.Platform;
using Velmorin.SharedRules;

namespace Velmorin;

/// <summary>All that the program logs, on its way into the file: without secrets, and errors also to the crash reporter.</summary>
sealed class ProgramLog : ILoggerFactory
{
    readonly IDisposable ofThisFlow;

    public ProgramLog(ContentFolder content, string folder)
    {
        File = new GameLog(folder) { ConsoleLevel = LogLevel.Error }.WithUnhandledErrors();
        CrashReporter = CrashReporterWrapper.Start(content, Device.GameVersion, File);
        Main = new SecretBlankingLogger(CrashReporter ?? (ILogger)File);
        ofThisFlow = LogUtil.WriteTo(Main);
    }

    public ILogger Main { get; }

    /// <summary>Bare, for the server, whose lines say that they are its own.</summary>
    public GameLog File { get; }

    public CrashReporterWrapper? CrashReporter { get; }

    /// <summary>With the commit that it was built from.</summary>
    static string Version => typeof(ProgramLog).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? Device.GameVersion;

    static string ProgramAndMachine =>
        $"Velmorin {Version} on {RuntimeInformation.OSDescription} ({RuntimeInformation.ProcessArchitecture}), language {CultureInfo.CurrentUICulture.EnglishName}";

    public ILogger CreateLogger(string categoryName) => Main;

    /// <summary>Says at the top what runs where.</summary>
    public void Introduce(string? screen = null) => File.Heading = screen is null ? ProgramAndMachine : $"{ProgramAndMachine}, {screen}";

    public void AddProvider(ILoggerProvider provider) => throw new NotSupportedException();

    public void Dispose()
    {
        ofThisFlow.Dispose();
        CrashReporter?.Dispose();
        File.Dispose();
    }
}
