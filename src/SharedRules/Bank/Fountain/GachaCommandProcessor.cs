namespace Velmorin.SharedRules;

/// <summary>Paid lucky draws. Each draw also counts towards the gacha's guaranteed reward.</summary>
public sealed class GachaCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>In one command: each draw is work for the server.</summary>
    public const int MostDraws = 100_000;

    /// <summary>A hundred percent, as the lines count their chance.</summary>
    public const int WholeChance = 10_000;

    protected override void RegisterCommands()
    {
        Register<GachaCommand>((profile, cmd) => Gacha(profile, cmd, Rules));
        Register<GachaApplyGuaranteedRewardCommand>(GachaApplyGuaranteedReward);
    }

    /// <summary>Other rules draw through here inside their own commands.</summary>
    public static void Gacha(VelmorinGameProfile profile, GachaCommand cmd, RulesHost rules)
    {
        var gacha = rules.Config<GachaConfigProvider>(profile).gachas[cmd.Id];
        if (gacha.GetPrice(cmd.Count) is not { } price)
        {
            LogUtil.LogError(nameof(GachaCommandProcessor), $"No price for {cmd.Count} draws of gacha:[{cmd.Id}]!");
            return;
        }
        if (profile.GetResourceCount(gacha.price_resource_type, rules) < price)
        {
            LogUtil.LogError(nameof(GachaCommandProcessor), $"Not enough {gacha.price_resource_type} to summon gacha:[{cmd.Id}]!");
            return;
        }
        profile.Statistic.GachaStatistic.TryAdd(cmd.Id, 0);
        var rewards = GetGachaRewards(profile, gacha, cmd.Count);
        profile.AdvanceSeed();
        rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
        profile.TrySpendResource(gacha.price_resource_type, price, rules, cmd);
        profile.AddResource(gacha.PriceGuaranteedResourceId, (ulong)cmd.Count, rules, cmd);
        profile.Statistic.GachaStatistic[cmd.Id] += cmd.Count;
    }

    /// <summary>What so many draws would give now. Changes nothing.</summary>
    public static List<RewardBase> GetGachaRewards(VelmorinGameProfile profile, GachaConfigData gacha, int count)
    {
        var scripted = gacha.first_rewards_json.Skip(profile.Statistic.GachaStatistic.GetValueOrDefault(gacha.id)).Take(count).ToList();
        return [.. scripted, .. InnerGetGachaRewardsViaWeights(gacha, profile.RandomSeed, count - scripted.Count)];
    }

    /// <summary>Where the chances add up to less than the whole, a draw may give nothing.</summary>
    public static List<RewardBase> InnerGetGachaRewardsViaWeights(GachaConfigData gacha, int seed, int count)
    {
        var random = new DeterministicRandom(seed);
        var rewards = new List<RewardBase>();
        for (var i = 0; i < count; i++)
        {
            var rest = random.Next(0, WholeChance + 1);
            rewards.AddRange(gacha.rewards.Find(line => (rest -= line.chance) < 1)?.rewards ?? []);
        }
        return rewards;
    }

    void GachaApplyGuaranteedReward(VelmorinGameProfile profile, GachaApplyGuaranteedRewardCommand cmd)
    {
        var gacha = Rules.Config<GachaConfigProvider>(profile).gachas[cmd.Id];
        if (gacha.guaranteed_reward.Length == 0)
        {
            Refuse($"gacha.guaranteed_reward is empty for gacha:[{cmd.Id}]!");
            return;
        }
        if (cmd.Count == 0 || cmd.Count > GachaUtils.GetGuaranteedRewardsReady(profile, gacha, Rules)) return;
        var amount = GachaUtils.GetGuaranteedAmount(profile, gacha, cmd.Count, Rules);
        profile.SpendResource(gacha.PriceGuaranteedResourceId, gacha.guaranteed_reward_price * cmd.Count, Rules, cmd);
        profile.AddResource(gacha.guaranteed_reward, amount, Rules, cmd);

        // Leaderboards know an event's resource by its alias.
        var alias = Rules.ResourcesProvider.GetResource(profile, gacha.guaranteed_reward)?.alias;
        profile.ReportRating(RatingProgressType.resource, string.IsNullOrEmpty(alias) ? gacha.guaranteed_reward : alias, amount, Rules, cmd);
    }
}
