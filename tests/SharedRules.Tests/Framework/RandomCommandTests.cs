using System.Collections.Concurrent;

namespace Velmorin.SharedRules.Tests;

/// <summary>
/// Whatever the rules make of random commands, both sides must make the same. VELMORIN_RANDOM_COMMANDS=1000000 plays that many.
/// </summary>
public sealed class RandomCommandTests(ITestOutputHelper output)
{
    const int CommandsOfOnePlayer = 10_000;

    /// <summary>A command that only few players can give may miss the first of them by chance, also when a new one has shuffled all draws.</summary>
    const int MorePlayers = 6;

    static readonly int commands = int.Parse(Environment.GetEnvironmentVariable("VELMORIN_RANDOM_COMMANDS") ?? "20000");

    readonly ConcurrentQueue<string> faults = [];

    [Fact]
    public void Both_profiles_stay_equal_and_every_command_takes_effect()
    {
        var players = Math.Max(1, commands / CommandsOfOnePlayer);
        var tally = Enumerable.Range(1, players)
            .AsParallel().Select(Play).ToList().Aggregate((all, one) => all.Add(one));
        for (var more = 1; more <= MorePlayers && tally.WithoutEffect.Any(); more++) tally.Add(Play(players + more));

        output.WriteLine(tally.ToString());
        Assert.True(faults.IsEmpty, string.Join('\n', faults));
        Assert.Empty(tally.NeverSent);
        var idle = string.Join(", ", tally.WithoutEffect);
        Assert.True(idle.Length == 0, $"Never took effect: {idle}. They need sensible values from their feature's {nameof(RandomPlayPart)}.");
    }

    [Fact]
    public void A_rule_that_only_one_side_changed_is_found()
    {
        var play = new RandomPlay(seed: 1);
        play.Run.Rules.VillageBuildingBuffCalculator.RegisterBuff("new", (_, _) => 1, StatBuffCalculationType.Addition);

        var failure = Assert.Throws<InvalidOperationException>(() => play.Play(CommandsOfOnePlayer, namesCommand: true));

        Assert.Matches(@"^Command \d+, \w+Command \{.*\}: \d+ differences:\n/Village/Buildings\[\d+\]/income: \d+ != \d+\n", failure.Message);
    }

    /// <summary>A player who fails does not stop the others, so that a long run tells all that it finds.</summary>
    CommandTally Play(int seed)
    {
        var play = new RandomPlay(seed);
        if (Record.Exception(() => play.Play(CommandsOfOnePlayer)) is { } fault)
        {
            var named = Record.Exception(() => new RandomPlay(seed).Play(CommandsOfOnePlayer, namesCommand: true));
            faults.Enqueue($"Seed {seed}: {(named ?? fault).Message}");
        }
        return play.Tally;
    }
}
