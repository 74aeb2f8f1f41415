namespace Velmorin.SharedRules;

/// <summary>What the next roam brings. Nothing here changes the profile, so screens can ask before they send a command.</summary>
public sealed partial class RoamingCommandProcessor
{
    static readonly Version roamingTryItOutRewardsV2MinClientVersion = new(1, 0, 63);

    /// <summary>Each weighted choice starts from the same seed: they are not independent of each other, and must not be.</summary>
    public static RoamingEncounter GetNextRoaming(VelmorinGameProfile profile, RulesHost rules)
    {
        var config = rules.Config<RoamingConfig>(profile);
        var script = rules.Config<Constants>(profile).first_roamings;
        var progress = profile.Roaming.RoamingProgress;
        var roams = progress.Values.Sum(entry => entry.InteractionTimes);
        if (progress.Count < script.Count && roams < script.Count)
        {
            return new(config.Find(script[roams]) ?? throw new KeyNotFoundException($"There is no roaming {script[roams]}."), 0, 0);
        }

        var seed = profile.RandomSeed;
        var candidates = GetUnlockedRoamings(profile, rules);
        var row = RandomUtils.ChooseByWeight(candidates, GetActualWeights(profile, candidates), seed);
        var random = new DeterministicRandom(seed);

        var bound = row.random_rewards.IndexOf(RoamingTypeBound);
        var rewardIndex = bound >= 0 && !IsReceivedInFamily(profile, row) ? bound : Draw(row.random_rewards, row.random_rewards_weights);
        var isBound = row.random_rewards.ElementAtOrDefault(rewardIndex) == RoamingTypeBound;
        var valueIndex = isBound && row.random_rewards_value.Count > 1 ? rewardIndex : Draw(row.random_rewards_value, row.random_values_weights);
        return new(row, rewardIndex, valueIndex);

        int Draw<T>(List<T> values, List<int> weights)
        {
            if (values.Count <= 1) return 0;

            return weights.Count == 0 ? random.Next(0, values.Count) : values.IndexOf(RandomUtils.ChooseByWeight(values, weights, seed));
        }
    }

    /// <summary>Those who can be met now, in the order of the sheet.</summary>
    public static List<RoamingConfigData> GetUnlockedRoamings(VelmorinGameProfile profile, RulesHost rules) =>
        rules.Config<RoamingConfig>(profile).roamings.FindAll(row => row.binaryQuest.IsUnlocked(profile, rules.QuestProgressController));

    /// <summary>One for each row. The bar closes when all its guests have moved in.</summary>
    public static List<int> GetActualWeights(VelmorinGameProfile profile, List<RoamingConfigData> rows) => rows.ConvertAll(row =>
    {
        if (row.random_rewards.Contains(RoamingTypeBar)) return IsReceivedAllInBar(profile, rows) ? 0 : row.weight;

        return row.bounds_to_obtain > 0 && !IsReceivedInFamily(profile, row) ? row.bounds_weight : row.weight;
    });

    public static bool IsReceivedInFamily(VelmorinGameProfile profile, RoamingConfigData row) =>
        profile.Roaming.RoamingProgress.TryGetValue(row.id, out var progress) && progress.BoundProgress >= row.bounds_to_obtain;

    public static bool IsReceivedAllInBar(VelmorinGameProfile profile, IEnumerable<RoamingConfigData> rows) =>
        rows.All(row => !row.has_in_bar || IsReceivedInFamily(profile, row));

    /// <summary>The first row that can lead to this outcome, and where it stands among the row's outcomes.</summary>
    public static RoamingConfigData? GetConfigDataByRewardType(string type, RoamingConfig config, out int rewardIndex)
    {
        var row = config.roamings.Find(candidate => candidate.random_rewards.Contains(type));
        rewardIndex = row?.random_rewards.IndexOf(type) ?? 0;
        return row;
    }

    public static ulong GetFameForRoaming(VelmorinGameProfile profile, RulesHost rules) => (ulong)rules.ResourcesBuffCalculator.Evaluate(
        profile, new ResourcesBuffData(ResourcesUtils.Fame, typeof(RoamingCommand)), rules.Config<Constants>(profile).fame_for_roaming);

    /// <summary>What the next try will bring.</summary>
    public static RewardBase GetTryItOutReward(VelmorinGameProfile profile, Constants constants)
    {
        var random = new DeterministicRandom(profile.RandomSeed);
        if (constants.roaming_try_it_out_rewards_v2 is { IsValid: true } weighted &&
            profile.Profile.ApplicationVersion >= roamingTryItOutRewardsV2MinClientVersion)
        {
            return new(RewardType.Resource, weighted.RewardId, weighted.Values[random.GetWeightedRandomIndex(weighted.Weights)]);
        }

        // "gems:3-10", both ends included.
        var reward = new ConfigPairStringAndString(constants.roaming_try_it_out_rewards, ':');
        var range = CollectionUtils.StringToIntList(reward.StringValue, '-');
        return new(RewardType.Resource, reward.StringKey, random.Next(range[0], range[1] + 1));
    }
}
