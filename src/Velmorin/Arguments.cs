using Velmorin.Engine;

namespace Velmorin;

/// <param name="Server">The host of game server and portal; without one the program runs its own.</param>
/// <param name="Data">Where the player's files are; without one, in the system's place for them.</param>
public sealed record Arguments(Output Output = Output.Auto, string? Server = null, string? Data = null)
{
    public const string Usage = "Usage: Velmorin [--data FOLDER] [--server ADDRESS] [--output auto|gpu|cpu]";

    /// <summary>Null when they can't be read.</summary>
    public static Arguments? Read(string[] words) => words.Chunk(2).Aggregate((Arguments?)new Arguments(), (read, pair) => read is null ? null : pair switch
    {
        ["--output", "auto"] => read with { Output = Output.Auto },
        ["--output", "gpu"] => read with { Output = Output.Gpu },
        ["--output", "cpu"] => read with { Output = Output.Processor },
        ["--server", var address] when WebAddress.TryRead(address, out _) => read with { Server = address.TrimEnd('/') },
        ["--data", { Length: > 0 } folder] => read with { Data = folder },
        _ => null,
    });
}
