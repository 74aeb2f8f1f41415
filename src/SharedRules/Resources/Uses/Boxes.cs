namespace Velmorin.SharedRules;

/// <summary>Opened by a <see cref="GachaCommand"/>.</summary>
public sealed class GachaBox(ResourceConfigData item) : ItemUse(item)
{
    public override ulong Most => GachaCommandProcessor.MostDraws;

    public string GachaId => Item.exchange_resource_id[0];

    public override List<RewardBase> Gives(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) =>
        GachaCommandProcessor.GetGachaRewards(profile, rules.Config<GachaConfigProvider>(profile).gachas[GachaId], (int)cmd.CountUse);

    public override Action Prepare(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) =>
        throw new ArgumentOutOfRangeException(nameof(cmd), $"{Item.id} is out of the range of this command: a {nameof(GachaCommand)} opens it");
}

/// <summary>Opened by a <see cref="UseSelectCommand"/>: the player gets one of the things inside, not all of them.</summary>
public sealed class ChoiceBox(ResourceConfigData item) : ItemUse(item)
{
    public override string WhyNot(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) =>
        $"What {Item.id} turns into has to be chosen";
}

/// <summary>Power for fellows of one temperament; chance says for whom.</summary>
public sealed class RandomFellowBox(ResourceConfigData item) : ItemUse(item)
{
    public override ulong Most => GachaCommandProcessor.MostDraws;

    /// <summary>One reward for each fellow who is drawn; none when the player has nobody of that temperament.</summary>
    public override List<RewardBase> Gives(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) =>
    [
        .. FellowModule.GetFellowsThisCoreType(profile, Item.exchange_resource_id, cmd.CountUse, rules.FellowModule).GroupBy(id => id)
            .Select(draws => new RewardBase(RewardType.FellowBuff, draws.Key, (ulong)draws.Count() * Item.exchange_resource_count_recieve[0])),
    ];

    public override Action Prepare(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules)
    {
        var rewards = Gives(profile, cmd, rules);
        if (rewards.Count == 0)
        {
            throw new ArgumentOutOfRangeException($"unknown method output: randomfellow has type resource {Item.id} and " +
                $"{Item.exchange_resource_id[0]} or  not fellow with this CoreType");
        }
        return () =>
        {
            rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
            profile.AdvanceSeed();
        };
    }
}
