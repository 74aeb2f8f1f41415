namespace Velmorin.SharedRules;

/// <summary>What slots and pachinko share: rolls for tickets, a daily allowance of rolls for gold, and guaranteed prizes.</summary>
public abstract class RollRewardSet : EventRewardSet
{
    /// <summary>Eleven rolls cost ten tickets.</summary>
    public const int ManyRolls = 11, ManyRollsPrice = 10;

    public const int MostGoldRolls = 10;

    /// <summary>Of one roll.</summary>
    public ulong RollPriceGold { get; init; }

    public abstract string TicketResource { get; }

    /// <summary>How many gold rolls the button for several at once asks for.</summary>
    public static int GetGoldRollsAtOnce(int goldRollsLeft) => Math.Clamp(goldRollsLeft, 1, MostGoldRolls);

    /// <summary>The allowance comes once in every 24 hours, counted from the start of the run.</summary>
    public static bool CanClaimGoldRolls(DateTime currentTime, DateTime eventStartTime, DateTime lastClaimTime) =>
        currentTime >= eventStartTime && lastClaimTime < eventStartTime.AddDays((currentTime - eventStartTime).Days);

    /// <summary>Null for a count that is not on offer.</summary>
    public PriceConfig? GetPrice(bool goldRoll, int rollCount) => (goldRoll, rollCount) switch
    {
        (true, >= 1 and <= MostGoldRolls) => new(ResourcesUtils.Gold, (ulong)rollCount * RollPriceGold),
        (false, 1) => new(TicketResource, 1),
        (false, ManyRolls) => new(TicketResource, ManyRollsPrice),
        _ => null,
    };

    /// <summary>The part of a seed that makes each roll differ from the last.</summary>
    internal static int CounterSeed(int rollCount, int rollCountGold) => unchecked(rollCount * 100_000 + rollCountGold * 100);
}

/// <summary>The ticket roll with the number <paramref name="NeededRolls"/> brings this prize, unless the player has won enough of it.</summary>
/// <param name="UnreachedTarget">What counts as enough.</param>
public sealed record GuaranteedRewardData(RewardBase Reward, ulong UnreachedTarget, int NeededRolls)
{
    public bool HasSameSignature(RewardBase? other) => Reward.HasSameSignature(other);

    /// <param name="progress">What was won, by the reward's text form.</param>
    internal bool IsDue(int rollNumber, SortedTextMap<ulong> progress) =>
        NeededRolls == rollNumber && (!progress.TryGetValue(Reward.ToString(), out var won) || won < UnreachedTarget);

    internal static void Count(SortedTextMap<ulong> progress, RewardBase reward, ulong amount) =>
        progress[reward.ToString()] = unchecked(progress.GetValueOrDefault(reward.ToString()) + amount);
}
