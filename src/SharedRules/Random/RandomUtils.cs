namespace Velmorin.SharedRules;

public static class RandomUtils
{
    /// <summary>
    /// One value by its weight. The draw includes the sum itself, so the last value has one chance more
    /// than its weight says.
    /// </summary>
    public static T ChooseByWeight<T>(IReadOnlyList<T> values, IReadOnlyList<int> weights, int randomSeed)
    {
        ArgumentNullException.ThrowIfNull(values);
        ArgumentNullException.ThrowIfNull(weights);
        if (values.Count != weights.Count) throw new ArgumentException("The counts of values and weights must match");
        if (values.Count == 0) throw new ArgumentException("The list must not be empty");
        var sum = 0;
        foreach (var weight in weights)
        {
            if (weight < 0) throw new ArgumentException("A weight must not be negative");
            sum = unchecked(sum + weight);
        }
        if (sum == 0) throw new ArgumentException("The sum of the weights must be above 0");
        var draw = new DeterministicRandom(randomSeed).Next(0, unchecked(sum + 1));
        var total = 0L;
        for (var i = 0; i < values.Count; i++)
        {
            total += weights[i];
            if (total > draw) return values[i];
        }
        return values[^1];
    }
}
