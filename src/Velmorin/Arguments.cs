using Velmorin.Engine;
using Velmorin.LocalServer;

namespace Velmorin;

/// <param name="Server">The host of game server and portal; without one the program runs its own.</param>
/// <param name="Data">Where the player's files are; without one, in the system's place for them.</param>
public sealed record Arguments(Output Output = Output.Auto, string? Server = null, string? Data = null)
{
    public const string Usage = """
        Usage: Velmorin [--data FOLDER] [--server ADDRESS] [--output auto|gpu|cpu]
        For developers: [--sample newcomer|firsthour|veteran] [--stage NUMBER] [--forget account|all]
        """;

    /// <summary>The player with whom a new data folder is made.</summary>
    public Sample? Sample { get; init; }

    /// <summary>Where a sample player is to sail on.</summary>
    public ulong? Stage { get; init; }

    /// <summary>What the device forgets before the start.</summary>
    public string? Forget { get; init; }

    /// <summary>Null when they can't be read.</summary>
    public static Arguments? Read(string[] words) => words.Chunk(2).Aggregate((Arguments?)new Arguments(), (read, pair) => read is null ? null : pair switch
    {
        ["--output", "auto"] => read with { Output = Output.Auto },
        ["--output", "gpu"] => read with { Output = Output.Gpu },
        ["--output", "cpu"] => read with { Output = Output.Processor },
        ["--server", var address] when WebAddress.TryRead(address, out _) => read with { Server = address.TrimEnd('/') },
        ["--data", { Length: > 0 } folder] => read with { Data = folder },
        ["--sample", var name] when Enum.TryParse(name, ignoreCase: true, out Sample sample) && Enum.IsDefined(sample) => read with { Sample = sample },
        ["--stage", var number] when ulong.TryParse(number, out var stage) => read with { Stage = stage },
        ["--forget", "account" or "all"] => read with { Forget = pair[1] },
        _ => null,
    });
}
