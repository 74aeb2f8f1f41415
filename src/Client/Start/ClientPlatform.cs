namespace Velmorin.Client.Start;

/// <summary>All that the client needs from whoever starts it: the program, or a test.</summary>
/// <param name="Host">Where game server and portal are, such as "http://127.0.0.1:5000". The program's own may still be starting.</param>
/// <param name="Sheets">They may still be loading.</param>
public sealed record ClientPlatform(Device Device, ContentFolder Content, IStore Store, IHttp Http, Task<string> Host, Task<ConfigService> Sheets)
{
    /// <summary>Where the program's own server keeps the players. Null in a game that plays on another's.</summary>
    public string? ServerFolder { get; init; }

    public CrashReporterWrapper? CrashReporter { get; init; }

    /// <summary>Comes after all features, so what it registers holds.</summary>
    public Action<IServiceCollection>? MoreServices { get; init; }
}
