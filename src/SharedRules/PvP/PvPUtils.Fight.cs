namespace Velmorin.SharedRules;

/// <summary>How a fight goes and what it brings. Nothing is drawn: the two armies decide all of it.</summary>
public static partial class PvPUtils
{
    /// <summary>The power that one defeated opponent teaches each fellow of the special deck, by the counter's level.</summary>
    public const string PowerUpFormula = "pvp_individual_power_buff_for_pvp";

    /// <summary>Whether it pays for a fight of the special deck.</summary>
    public static bool IsSpecialPvPResource(string? resourceId) =>
        resourceId is ResourcesUtils.PvPFightResource or ResourcesUtils.PvPAdvancedFightResource or ResourcesUtils.PvPSpecialFightResource;

    /// <summary>The armies meet pair by pair. The stronger one stays, with the difference; of two equal ones both fall.</summary>
    public static List<PvPDuelStep> GetDuel(IReadOnlyList<PvPPlayerFellowDTO> attackers, IReadOnlyList<PvPPlayerFellowDTO> defenders)
    {
        var (mine, theirs) = (attackers.Select(fellow => fellow.Power).ToArray(), defenders.Select(fellow => fellow.Power).ToArray());
        var steps = new List<PvPDuelStep>();
        for (int a = 0, d = 0; a < mine.Length && d < theirs.Length;)
        {
            var step = new PvPDuelStep(a, d, mine[a], theirs[d]);
            steps.Add(step);
            (mine[a], theirs[d]) = (step.AttackerPowerAfter, step.DefenderPowerAfter);
            if (step.AttackerFalls) a++;
            if (step.DefenderFalls) d++;
        }

        return steps;
    }

    public static int GetDefeatedCount(IReadOnlyList<PvPPlayerFellowDTO> attackers, IReadOnlyList<PvPPlayerFellowDTO> defenders) =>
        GetDuel(attackers, defenders).Count(step => step.DefenderFalls);

    /// <summary>A finer invitation counts as many plain ones as it was made of.</summary>
    public static ulong GetTargetPvPResourceMult(VelmorinGameProfile profile, RulesHost rules, string? resourceId)
    {
        return resourceId switch
        {
            null or "" or ResourcesUtils.PvPFightResource => 1,
            ResourcesUtils.PvPAdvancedFightResource => Price(ResourcesUtils.PvPFightResource),
            ResourcesUtils.PvPSpecialFightResource => Price(ResourcesUtils.PvPFightResource) * Price(ResourcesUtils.PvPAdvancedFightResource),
            _ => throw NotSupported(resourceId),
        };

        ulong Price(string id) => rules.Config<ResourcesConfigProvider>(profile).resources[id].exchange_resource_price;
    }

    /// <summary>How much of one of the two rewards a single fight brings.</summary>
    public static ulong CalculateResource(string resourceId, Constants constants, int defeatedCount, ulong multiplier) => multiplier * resourceId switch
    {
        ResourcesUtils.PvPCounterUpgradeResource =>
            RulesMath.ToUInt64(MathF.Ceiling(constants.pvp_pvp_counter_upgrade_resource_for_one_defeated_fellow * defeatedCount)),
        ResourcesUtils.PvPShopResource => (ulong)(defeatedCount * constants.pvp_shop_resource_for_one_defeated_fellow),
        _ => throw NotSupported(resourceId),
    };

    /// <summary>The lasting power that each fellow of the special deck gains.</summary>
    public static ulong GetTargetPvPPowerUpBuff(VelmorinGameProfile profile, RulesHost rules, string resourceId, int defeatedCount) =>
        RulesMath.ToUInt64(rules.Config<MathFunctions>(profile).Evaluate(PowerUpFormula, profile.PvPData.CounterLevel) *
            defeatedCount * GetTargetPvPResourceMult(profile, rules, resourceId));

    /// <summary>Of a single fight.</summary>
    public static (int Mine, int Theirs) GetInfluenceDiff(int defeatedCount, Constants constants, ulong multiplier)
    {
        var weight = Math.Max(defeatedCount, 0) * (int)multiplier;
        return (weight * constants.pvp_influence_for_one_defeated_fellow, -(weight * constants.pvp_influence_lost_for_one_defeated_fellow));
    }

    /// <summary>The gold that these fights cost: only a quick deck that is marked buys its motivation as it fights.</summary>
    public static ulong GetFightGoldPrice(VelmorinGameProfile profile, RulesHost rules, int deckId, int count) =>
        deckId >= 0 && GetDeck(profile, deckId) is { IsMotivateX20: true }
            ? GetMotivatePrice(profile, rules.Config<MathFunctions>(profile), rules.Config<Constants>(profile).pvp_motivate_max_count * count)
            : 0;

    /// <summary>All that the command will do against this opponent, unless <see cref="PvPCommandProcessor.FindFightRefusal"/> finds something.</summary>
    public static PvPFightOutcome GetFightOutcome(VelmorinGameProfile profile, RulesHost rules, PvPFightCommand fight, LoadPvPPlayerResponseDTO opponent)
    {
        var constants = rules.Config<Constants>(profile);
        var army = CreateMyArmy(profile, rules, fight.DeckID);
        var duel = GetDuel(army, opponent.OpponentArmy);
        var defeated = duel.Count(step => step.DefenderFalls);
        var multiplier = GetTargetPvPResourceMult(profile, rules, fight.ResourceId);
        var (mine, theirs) = GetInfluenceDiff(defeated, constants, multiplier);
        return new()
        {
            MyArmy = army,
            Duel = duel,
            Defeated = defeated,
            Lost = duel.Count(step => step.AttackerFalls),
            Rewards = [Reward(ResourcesUtils.PvPShopResource), Reward(ResourcesUtils.PvPCounterUpgradeResource)],
            MyInfluence = fight.Count * mine,
            OpponentInfluence = fight.Count * theirs,
            PowerUp = fight.IsAdvancedSpecialDeck ? GetTargetPvPPowerUpBuff(profile, rules, fight.ResourceId, defeated) : 0,
            WinStreak = defeated > 0 ? profile.PvPData.WinStreak + 1 : 0,
        };

        RewardBase Reward(string id) => new(RewardType.Resource, id, CalculateResource(id, constants, defeated, multiplier) * (ulong)fight.Count);
    }

    static NotSupportedException NotSupported(string resourceId) => new("NotSupportedException " + resourceId);
}
