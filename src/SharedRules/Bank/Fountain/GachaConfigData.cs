namespace Velmorin.SharedRules;

public sealed class GachaConfigData
{
    public const string GachaGuaranteedResourceName = "_guaranteed_resource";

    public string id = "";

    /// <summary>What draws are paid with.</summary>
    public string price_resource_type = "";
    public List<GachaPriceConfigData> price_resource_value = [];

    /// <summary>The chance table, the rarest line first.</summary>
    public List<GachaRewardConfigData> rewards = [];

    /// <summary>The resource that many draws are sure to bring; empty for none.</summary>
    public string guaranteed_reward = "";
    public ulong guaranteed_reward_value;

    /// <summary>How many draws one guaranteed reward takes.</summary>
    public ulong guaranteed_reward_price;

    /// <summary>What a player's very first draws give in place of chance, one reward each.</summary>
    public List<RewardBase> first_rewards_json = [];

    /// <summary>The resource that counts the draws towards the guaranteed reward.</summary>
    public string PriceGuaranteedResourceId => id + GachaGuaranteedResourceName;

    /// <summary>The price of so many draws at once: their own, or that of as many single ones. Null when they can't be bought.</summary>
    public ulong? GetPrice(int count)
    {
        if (count is < 1 or > GachaCommandProcessor.MostDraws) return null;
        if (price_resource_value.Find(entry => entry.count == count) is { } own) return own.price;
        var total = (decimal?)price_resource_value.Find(entry => entry.count == 1)?.price * count;
        return total <= ulong.MaxValue ? (ulong)total : null;
    }
}

/// <param name="price">Of all <paramref name="count"/> draws together.</param>
public sealed record GachaPriceConfigData(int count, ulong price);

/// <summary>One line of a chance table.</summary>
/// <param name="rewards">Everything that one win gives.</param>
/// <param name="chance">In hundredths of a percent.</param>
public sealed record GachaRewardConfigData(List<RewardBase> rewards, int chance);
