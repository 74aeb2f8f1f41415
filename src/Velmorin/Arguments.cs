using Velmorin.Engine;
using Velmorin.LocalServer;

namespace Velmorin;

/// <param name="Server">The host of game server and portal; without one the program runs its own.</param>
/// <param name="Data">Where the player's files are; without one, in the system's place for them.</param>
public sealed record Arguments(Output Output = Output.Auto, string? Server = null, string? Data = null)
{
    public const string Help = """
        Velmorin, the harbour town

          --data FOLDER           keeps saves, settings and log in this folder
          --server ADDRESS        plays on another server than the program's own, such as http://127.0.0.1:5280
          --output auto|gpu|cpu   what draws: the GPU where there is a real one (auto), always the GPU, or the processor
          --help                  shows this

        For developers:
          --sample newcomer|firsthour|veteran   plays as somebody who is there already, in a folder of their own
          --stage NUMBER                        sails on from this stage
          --forget account|all                  forgets the id of the last player, or all settings, before the start
        """;

    /// <summary>The player with whom a new data folder is made.</summary>
    public Sample? Sample { get; init; }

    /// <summary>Where a sample player is to sail on.</summary>
    public ulong? Stage { get; init; }

    /// <summary>What the device forgets before the start.</summary>
    public string? Forget { get; init; }

    /// <exception cref="FormatException">Names the switch that can't be read.</exception>
    public static Arguments Read(string[] words) => words.Chunk(2).Aggregate(new Arguments(), (read, pair) => pair switch
    {
        ["--output", "auto"] => read with { Output = Output.Auto },
        ["--output", "gpu"] => read with { Output = Output.Gpu },
        ["--output", "cpu"] => read with { Output = Output.Processor },
        ["--server", var address] when WebAddress.TryRead(address, out _) => read with { Server = address.TrimEnd('/') },
        ["--data", { Length: > 0 } folder] => read with { Data = folder },
        ["--sample", var name] when Enum.TryParse(name, ignoreCase: true, out Sample sample) && Enum.IsDefined(sample) => read with { Sample = sample },
        ["--stage", var number] when ulong.TryParse(number, out var stage) => read with { Stage = stage },
        ["--forget", "account" or "all"] => read with { Forget = pair[1] },
        ["--output" or "--server" or "--data" or "--sample" or "--stage" or "--forget", ..] =>
            throw new FormatException(pair.Length == 1 ? $"{pair[0]} needs a word behind it." : $"{pair[0]} can't be '{pair[1]}'."),
        _ => throw new FormatException($"There is no switch '{pair[0]}'."),
    });
}
