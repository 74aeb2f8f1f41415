namespace Velmorin.SharedRules;

/// <summary>
/// The rules' only source of chance. One seed gives the same numbers everywhere, so the number and the order
/// of draws are part of each rule: one more draw changes every later result.
/// </summary>
public sealed class DeterministicRandom(int seed)
{
    uint state = Math.Max(unchecked((uint)seed), 1);

    public uint NextUInt()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state;
    }

    public bool NextBool() => NextUInt() >> 31 == 1;

    /// <summary>From <paramref name="min"/> up to, but without, <paramref name="max"/>.</summary>
    public int Next(int min, int max)
    {
        if (max <= min)
        {
            LogUtil.LogError(this, $"Invalid random range: [{min}, {max})");
            return min;
        }
        unchecked
        {
            return min + (int)(NextUInt() % (uint)(max - min));
        }
    }

    public int GetWeightedRandomIndex(IReadOnlyList<int>? weights) => GetWeightedRandomIndex(weights, weight => weight);

    /// <summary>An item without weight is never chosen.</summary>
    public int GetWeightedRandomIndex<T>(IReadOnlyList<T>? items, Func<T, int> getWeight)
    {
        if (items is null || items.Count == 0)
        {
            LogUtil.LogError(this, "Empty items list!");
            return 0;
        }
        var weights = items.Select(item => Math.Max(getWeight(item), 0)).ToArray();
        var sum = unchecked(weights.Aggregate(0, (total, weight) => total + weight));
        if (sum <= 0)
        {
            LogUtil.LogError(this, "Total weight is zero! All items have zero or negative weight.");
            return 0;
        }
        var rest = Next(0, sum);
        for (var i = 0; i < weights.Length; i++)
        {
            rest -= weights[i];
            if (rest < 0) return i;
        }
        return weights.Length - 1;
    }

    public void ShuffleList<T>(IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var j = Next(0, i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }
}
