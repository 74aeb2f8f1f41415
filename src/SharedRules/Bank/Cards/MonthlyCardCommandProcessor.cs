namespace Velmorin.SharedRules;

/// <summary>Cards are bought for a month or a year: gems at once, more for every day, and a share on the village's income.</summary>
public sealed class MonthlyCardCommandProcessor : FeatureCommandProcessor
{
    public const string MonthlyCardType = "Monthly", AnnualCardType = "Annual";
    public const int MonthlyCardDuration = 30, AnnualCardDuration = 365;

    public MonthlyCardCommandProcessor(RulesHost rules) : base(rules) =>
        rules.VillageBuildingBuffCalculator.RegisterBuff(nameof(MonthlyCardCommandProcessor), MonthlyCardsBuff, StatBuffCalculationType.FinalMultiplier);

    protected override void RegisterCommands()
    {
        Register<MonthlyCardBuyLotCommand>(MonthlyCardBuyLot);
        Register<MonthlyCardClaimLotCommand>(MonthlyCardClaimLot);
    }

    /// <summary>The days since the last claim. Those after the card's end count too, until they are claimed once.</summary>
    public static ulong GetClaimRewardsCount(VelmorinGameProfile profile, string type, DateTime utcNow)
    {
        if (profile.MonthlyCards.Find(type) is not { } card) return 0;
        var last = card.LastClaimedDateTime.ToDateTimeISOFormat();
        return utcNow.Date > last.Date && card.IsRunning(last) ? DateTimeUtils.GetCalendarDaysBetween(last, utcNow) : 0;
    }

    /// <summary>A new card would wipe out what the old one still gives.</summary>
    public static bool IsOwed(VelmorinGameProfile profile, string type, DateTime utcNow) =>
        profile.MonthlyCards.Find(type)?.IsRunning(utcNow) == true || GetClaimRewardsCount(profile, type, utcNow) > 0;

    public static bool HasAnyCardToClaim(VelmorinGameProfile profile, DateTime utcNow) =>
        profile.MonthlyCards.MonthlyCards.Exists(card => GetClaimRewardsCount(profile, card.Type, utcNow) > 0);

    public static IEnumerable<MonthlyCardTerms> GetRunningCards(VelmorinGameProfile profile, DateTime utcNow, RulesHost rules) =>
        profile.MonthlyCards.MonthlyCards.Where(card => card.IsRunning(utcNow))
            .Select(card => MonthlyCardTerms.Of(card.Type, rules.Config<Constants>(profile))).OfType<MonthlyCardTerms>();

    void MonthlyCardBuyLot(VelmorinGameProfile profile, MonthlyCardBuyLotCommand cmd)
    {
        if (MonthlyCardTerms.Of(cmd.Type, Rules.Config<Constants>(profile)) is not { } terms) return;
        if (!profile.TrySpendResource(ResourcesUtils.Real, terms.Price, Rules, cmd)) return;
        if (profile.MonthlyCards.Find(cmd.Type) is not { } card) profile.MonthlyCards.MonthlyCards.Add(card = new() { Type = cmd.Type });
        var now = PurchaseUtils.GetPurchaseTime(profile, cmd);
        card.StartedDateTime = now.ToISOFormat();
        // The day of the purchase can be claimed at once.
        card.LastClaimedDateTime = now.AddDays(-1).ToISOFormat();
        card.EndDateTime = now.AddDays(terms.Days).ToISOFormat();
        profile.AddResource(ResourcesUtils.Gems, terms.PurchaseReward, Rules, cmd);
        if (terms.VipReward > 0) Rules.RewardsApplier.ApplyRewards(profile, [new(RewardType.Resource, ResourcesUtils.Vip, terms.VipReward)], cmd);
        // Gold is paid from the stored totals: without this the share would wait for the next change in the village.
        Rules.GoldCalculator.RefreshBuildingsIncome(profile, cmd);
    }

    void MonthlyCardClaimLot(VelmorinGameProfile profile, MonthlyCardClaimLotCommand cmd)
    {
        if (!ClientTimeIsValid(profile, cmd)) return;
        var days = GetClaimRewardsCount(profile, cmd.Type, Rules.Clock.UtcNow);
        if (days == 0 || MonthlyCardTerms.Of(cmd.Type, Rules.Config<Constants>(profile)) is not { } terms)
        {
            Refuse($"Can not claim {cmd.Type} card, count: {days}");
            return;
        }
        if (terms.GoldRewardSeconds != 0)
        {
            var gold = (decimal)days * terms.GoldRewardSeconds * GoldCalculator.GetTotalGoldIncomeValue(profile);
            profile.AddResource(ResourcesUtils.Gold, RulesMath.RoundToUInt64(gold), Rules, cmd);
        }
        profile.AddResource(ResourcesUtils.Gems, days * terms.DailyReward, Rules, cmd);
        profile.MonthlyCards.Find(cmd.Type)!.LastClaimedDateTime = cmd.ClientUtcDateTime;
    }

    decimal MonthlyCardsBuff(VelmorinGameProfile profile, GoldCalculator.BuildingWrapper building) =>
        profile.MonthlyCards.MonthlyCards.Count > 0 &&
        Rules.Config<Constants>(profile).monthly_card_page_unlock.IsUnlocked(profile, Rules.QuestProgressController)
            ? GetRunningCards(profile, Rules.Clock.UtcNow, Rules).Sum(card => (decimal)card.VillageBonus)
            : 0;
}
