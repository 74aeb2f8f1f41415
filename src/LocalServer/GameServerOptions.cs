using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;

namespace Velmorin.LocalServer;

public sealed record GameServerOptions
{
    /// <summary>Where the database lies. Without one, it is kept in memory.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Unless it is given: "content" beside the program or, in a working copy, in one of the folders above it.</summary>
    public string ContentFolder { get => field ??= FindContent(AppContext.BaseDirectory); init; }

    /// <summary>For whoever has read the sheets anyway. Asked when they are first needed, not at the start.</summary>
    public Func<ConfigService>? Sheets { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public ILogger Log { get; init; } = NullLogger.Instance;

    /// <summary>Off, the server never waits for the disk, and a power cut may damage the database. For tests.</summary>
    public bool Durable { get; init; } = true;

    /// <summary>Whether new players may use the test commands.</summary>
    public bool IsQA { get; init; }

    public Func<Guid> NewPlayerId { get; init; } = Guid.NewGuid;

    internal ConfigService LoadSheets() => Sheets?.Invoke() ?? ConfigLoader.Load(Path.Combine(ContentFolder, "sheets"));

    static string FindContent(string? folder) =>
        folder is null ? throw new ServerStartException("The game's content is missing.")
        : Directory.Exists(Path.Combine(folder, "content", "server")) ? Path.Combine(folder, "content")
        : FindContent(Path.GetDirectoryName(folder));
}
