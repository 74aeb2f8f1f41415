namespace Velmorin.SharedRules;

/// <summary>What one type of card costs and gives.</summary>
/// <param name="Price">In whole dollars.</param>
/// <param name="PurchaseReward">Gems at once.</param>
/// <param name="DailyReward">Gems for each day.</param>
/// <param name="VillageBonus">The share that every building earns more: 1 doubles its income.</param>
/// <param name="GoldRewardSeconds">Seconds of the village's income for each day.</param>
/// <param name="OfflineSeconds">How much longer an absence is paid.</param>
/// <param name="VipReward">The points of a purchase, which open the first-purchase gift and the thank-you bundles.</param>
public sealed record MonthlyCardTerms(string Type, int Days, ulong Price, ulong PurchaseReward, ulong DailyReward, ulong VillageBonus,
    ulong GoldRewardSeconds, int OfflineSeconds, ulong VipReward)
{
    /// <summary>All gems of the card's time.</summary>
    public ulong TotalReward => PurchaseReward + (ulong)Days * DailyReward;

    /// <summary>Null for a type that doesn't exist.</summary>
    public static MonthlyCardTerms? Of(string type, Constants constants) => type switch
    {
        MonthlyCardCommandProcessor.MonthlyCardType => new(type, MonthlyCardCommandProcessor.MonthlyCardDuration,
            constants.monthly_card_price, constants.monthly_card_purchase_reward, constants.monthly_card_daily_reward,
            constants.monthly_card_village_bonus, constants.monthly_card_gold_reward_bonus, constants.monthly_card_offline_reward_bonus,
            constants.monthly_card_vip_reward),
        MonthlyCardCommandProcessor.AnnualCardType => new(type, MonthlyCardCommandProcessor.AnnualCardDuration,
            constants.annual_card_price, constants.annual_card_purchase_reward, constants.annual_card_daily_reward,
            constants.annual_card_village_bonus, constants.annual_card_gold_reward_bonus, constants.annual_card_offline_reward_bonus,
            constants.annual_card_vip_reward),
        _ => null,
    };
}
