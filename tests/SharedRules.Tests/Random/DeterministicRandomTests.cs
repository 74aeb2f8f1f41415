/*
 * Pins the exact numbers of the seeded generator and of the helpers built on it. The same seed has
 * to give the same draws, and the number of draws an operation uses matters as well, because one
 * draw more or less shifts everything after it. Changing an expected number here means changing
 * outcomes for existing seeds.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class DeterministicRandomTests
{
    /// <summary>
    /// Makes a new generator for each call and draws in order; ToArray takes the draws once, so
    /// reading the result again doesn't advance anything.
    /// </summary>
    static T[] Draw<T>(int seed, int count, Func<DeterministicRandom, T> draw)
    {
        var random = new DeterministicRandom(seed);
        return Enumerable.Range(0, count).Select(_ => draw(random)).ToArray();
    }

    /// <summary>
    /// Seeds 0 and 1 share one sequence, and negative seeds are allowed.
    /// </summary>
    [Theory]
    [InlineData(0, 270369, 67634689, 2647435461)]
    [InlineData(1, 270369, 67634689, 2647435461)]
    [InlineData(2, 540738, 134253570, 697882754)]
    [InlineData(-1, 253983, 4228382207, 1958451267)]
    public void One_seed_one_sequence(int seed, uint first, uint second, uint third) =>
        Assert.Equal([first, second, third], Draw(seed, 3, random => random.NextUInt()));

    [Fact]
    public void Draws()
    {
        Assert.Equal([30, 7, 4, 42, 23], Draw(12345, 5, random => random.Next(0, 100)));
        Assert.Equal([false, false, true, false, true], Draw(1, 5, random => random.NextBool()));
        // The width of this range doesn't fit an int. The first draw of seed 1 is 270369, and
        // int.MinValue + 270369 = -2147213279.
        Assert.Equal([-2147213279], Draw(1, 1, random => random.Next(int.MinValue, int.MaxValue)));
        Assert.Equal([2, 2, 2, 2], Draw(7, 4, random => random.GetWeightedRandomIndex([0, 0, 5])));
        // A negative weight counts as 0: index 0 doesn't come up, and the choice is between 40 and
        // 60.
        Assert.Equal([1, 1, 1, 2, 1], Draw(12345, 5, random => random.GetWeightedRandomIndex([-50, 40, 60])));
    }

    [Fact]
    public void Impossible_draws_are_logged_and_take_no_step()
    {
        using var log = RecordingLog.Start();
        var random = new DeterministicRandom(12345);

        Assert.Equal(5, random.Next(5, 5));
        Assert.Equal(7, random.Next(7, 3));
        Assert.Equal(0, random.GetWeightedRandomIndex([0, 0]));
        Assert.Equal(0, random.GetWeightedRandomIndex([]));
        // 30 is also the first draw of a fresh generator with this seed, which proves that the
        // four refused calls above took no step.
        Assert.Equal(30, random.Next(0, 100));
        Assert.Equal(
        [
            "[DeterministicRandom] Next: Invalid random range: [5, 5)",
            "[DeterministicRandom] Next: Invalid random range: [7, 3)",
            "[DeterministicRandom] GetWeightedRandomIndex: Total weight is zero! All items have zero or negative weight.",
            "[DeterministicRandom] GetWeightedRandomIndex: Empty items list!",
        ], log.Errors);
    }

    [Fact]
    public void Shuffling_costs_one_draw_less_than_there_are_elements()
    {
        var random = new DeterministicRandom(12345);
        List<int> list = [1, 2, 3, 4, 5];
        random.ShuffleList(list);

        Assert.Equal([3, 5, 2, 4, 1], list);
        // Five elements cost four draws, so the next value must be the fifth of the sequence, at
        // index 4.
        Assert.Equal(Draw(12345, 5, other => other.NextUInt())[4], random.NextUInt());
    }

    [Fact]
    public void The_last_value_has_one_chance_more()
    {
        // With weights 1 and 0 the second value is still chosen for about half of the seeds, since
        // the last one gets an extra chance: 1 against 0 + 1.
        Assert.Equal("BABABABABABABABBABAB", string.Concat(Enumerable.Range(1, 20).Select(seed => RandomUtils.ChooseByWeight(["A", "B"], [1, 0], seed))));
        Assert.Equal("A", RandomUtils.ChooseByWeight(["A"], [1], 1));
        using var log = RecordingLog.Start();
        // The weights already add up to int.MaxValue, so one chance more doesn't fit an int. The
        // call logs one error and still returns a value.
        Assert.Equal("B", RandomUtils.ChooseByWeight(["A", "B", "C"], [0, int.MaxValue, 0], 9));
        Assert.Single(log.Errors);
    }

    /// <summary>
    /// Assert.Throws accepts exactly ArgumentException, not a derived type, and the whole message
    /// is compared.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1 }, "The counts of values and weights must match")]
    [InlineData(new[] { 1, -1 }, "A weight must not be negative")]
    [InlineData(new[] { 0, 0 }, "The sum of the weights must be above 0")]
    public void Weights_that_allow_no_choice(int[] weights, string message) =>
        Assert.Equal(message, Assert.Throws<ArgumentException>(() => RandomUtils.ChooseByWeight(["A", "B"], weights, 1)).Message);

    /// <summary>
    /// The number is the xor of the id's four 32-bit words as they lie in memory: 0x00000001,
    /// 0x00030002, 0x07060504 and 0x0B0A0908 give 0x0C0F0C0F, which is 202312719.
    /// </summary>
    [Fact]
    public void Hash_of_an_id() => Assert.Equal(202312719, GuidHash.Of(Guid.Parse("00000001-0002-0003-0405-060708090a0b")));
}
