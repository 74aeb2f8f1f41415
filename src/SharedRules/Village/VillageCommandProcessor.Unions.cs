namespace Velmorin.SharedRules;

/// <summary>A graduate is settled once, with a partner from the union hall or without, and earns more from then on.</summary>
public sealed partial class VillageCommandProcessor
{
    /// <summary>Stands for a partner whose player has no name.</summary>
    public const string AmbassadorPair = "Pair";

    const int NoPairRaiseStep = 10;

    /// <summary>The first union is made with a scripted offer, without the server's union hall.</summary>
    public static bool IsFirstUnion(VelmorinGameProfile profile) => profile.Statistic.MakeUnionsAmbassador < 1;

    public static bool MeetsRequirement(AmbassadorServerData ambassador, AmbassadorsUnionOfferDTO offer) =>
        ambassador.Earnings >= offer.Requirement;

    /// <summary>Both earnings together, but five times the own at most.</summary>
    public static ulong GetEarningsInUnion(AmbassadorServerData ambassador, AmbassadorsUnionOfferDTO offer) =>
        ambassador.Earnings + Math.Min(4 * ambassador.Earnings, offer.Earnings);

    /// <summary>The minimum and some whole steps, never above the maximum.</summary>
    public static int GetRandomSteps(int minPercent, int maxPercent, int step, DeterministicRandom random)
    {
        if (step >= 1 && maxPercent >= minPercent) return minPercent + step * random.Next(0, (maxPercent - minPercent) / step + 1);

        LogUtil.LogError(nameof(VillageCommandProcessor), step < 1 ? $"Step <=0: {step}" : $"MinPercent < MaxPercent: {minPercent} <= {maxPercent}");
        return 0;
    }

    async Task MakeAmbassadorsPair(VelmorinGameProfile profile, MakeAmbassadorsPairCommand cmd)
    {
        if (FindAmbassador(profile, cmd.MyAmbassadorId) is not { } ambassador) return;

        if (ambassador.IsSettled)
        {
            LogUtil.LogError(this, $"Ambassador {ambassador.Id} is already settled");
            await Rules.Stores.UnionHall.DeleteOffersAsync([cmd.UnionOfferGuid]);
            return;
        }

        var offer = IsFirstUnion(profile)
            ? AmbassadorsUnionOfferDTO.CreateTutorialOffer("", "")
            : await Rules.Stores.UnionHall.GetOfferAsync(cmd.UnionOfferGuid);
        if (offer is null)
        {
            Refuse($"[VillageCommandProcessor] MakeAmbassadorsPair Offer with id {cmd.UnionOfferGuid} not found");
            return;
        }

        if (!MeetsRequirement(ambassador, offer))
        {
            Refuse($"offer.Requirement > ambassador.Earnings, ({offer.Requirement} > {ambassador.Earnings})");
            return;
        }

        Rules.RewardsApplier.ApplyRewards(profile, GetInsightReward(profile, Rules, ambassador), cmd);
        ambassador.Earnings = GetEarningsInUnion(ambassador, offer);
        ambassador.PairInfo = string.IsNullOrEmpty(cmd.PairInfo) ? AmbassadorPair : cmd.PairInfo;
        ambassador.NameUnion = cmd.NameUnion;
        ambassador.PortraitUnion = cmd.PortraitUnion;
        ambassador.RarityUnion = offer.Rarity;
        profile.Statistic.MakeUnionsAmbassador++;
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.UnionAmbassador, 1);
        RefreshAmbassadorsIncome(profile, cmd);
        await Rules.Stores.UnionHall.DeleteOffersAsync([cmd.UnionOfferGuid]);
    }

    /// <summary>Their offers have lapsed. The income follows with its next refresh.</summary>
    void MakeAmbassadorsNoPair(VelmorinGameProfile profile, MakeAmbassadorsNoPairCommand cmd)
    {
        var random = new DeterministicRandom(profile.RandomSeed);
        foreach (var id in cmd.MyAmbassadorsIds)
        {
            if (FindAmbassador(profile, id) is not { } ambassador) return;

            // An offer that could not be deleted comes here again.
            if (ambassador.IsSettled) continue;

            StayAlone(ambassador, Rules.Config<Constants>(profile), random);
            profile.AdvanceSeed();
        }
    }

    /// <returns>The raise in percent; only whole hundreds of it count.</returns>
    static int StayAlone(AmbassadorServerData ambassador, Constants constants, DeterministicRandom random)
    {
        var range = constants.ambassador_no_pair_increased_income;
        var raise = GetRandomSteps(range[0], range[1], NoPairRaiseStep, random);
        ambassador.PairInfo = AmbassadorNoPair;
        ambassador.Earnings *= (ulong)(raise / 100 + 1);
        return raise;
    }

    AmbassadorServerData? FindAmbassador(VelmorinGameProfile profile, int id)
    {
        var ambassador = profile.Village.FindAmbassador(id);
        if (ambassador is null) LogUtil.LogError(this, $"Can not find ambassador for id {id}");
        return ambassador;
    }
}
