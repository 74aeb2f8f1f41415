namespace Velmorin.SharedRules;

/// <summary>What steps cost that are bought together, such as levels or employees.</summary>
public static class StepPrices
{
    /// <summary>A sum that is too large stays the largest number, so that nobody can pay it.</summary>
    /// <param name="done">The number of the last step that is paid already.</param>
    /// <param name="limit">The sum ends as soon as it is above this, such as what the player has.</param>
    public static ulong Sum(int done, int steps, Func<int, ulong> priceOfStep, ulong limit = ulong.MaxValue)
    {
        var sum = 0UL;
        for (var i = 1; i <= steps && sum <= limit && sum < ulong.MaxValue; i++)
        {
            var price = priceOfStep(done + i);
            sum = price > ulong.MaxValue - sum ? ulong.MaxValue : sum + price;
        }
        return sum;
    }
}
