namespace Velmorin.SharedRules;

/// <summary>One thing that the game hands out: a type, what of it, and how much.</summary>
public sealed class RewardBase
{
    public string RewardType = "";
    public string RewardId = "";
    public string RewardValue = "";

    public RewardBase()
    {
    }

    public RewardBase(string type, string id, string value) => (RewardType, RewardId, RewardValue) = (type, id, value);

    public RewardBase(string type, string id, int value) : this(type, id, value.ToString(CultureInfo.InvariantCulture))
    {
    }

    public RewardBase(string type, string id, ulong value) : this(type, id, value.ToString(CultureInfo.InvariantCulture))
    {
    }

    /// <summary>The type in its one spelling: sheets may write "Fellows" for "fellow".</summary>
    public string Kind => SharedRules.RewardType.KindOf(RewardType);

    /// <summary>Somebody who joins, a fellow or a housemate; <see cref="RulesHost.PeopleOf"/> knows all about them.</summary>
    public bool IsPerson => Kind is SharedRules.RewardType.Fellow or SharedRules.RewardType.Family;

    /// <summary>The value as a number; fails when it is none.</summary>
    public ulong Count => ulong.Parse(RewardValue, CultureInfo.InvariantCulture);

    public RewardBase Clone() => new(RewardType, RewardId, RewardValue);

    /// <summary>The same thing, however much of it.</summary>
    public bool HasSameSignature(RewardBase? other) => RewardType == other?.RewardType && RewardId == other.RewardId;

    public override string ToString() => $"{RewardType},{RewardId},{RewardValue}";

    /// <summary>Reads three lists side by side. Three empty texts are one empty reward, which can't be granted.</summary>
    public static List<RewardBase> CreateRewards(string types, string ids, string values)
    {
        if (types.Length > 0 && ids.Length == 0) throw new ArgumentException("not correct (empty) reward_id for reward_type " + types);
        var (typeList, idList, valueList) = (types.Split(','), ids.Split(','), values.Split(','));
        if (typeList.Length != idList.Length)
        {
            LogUtil.LogError(nameof(RewardBase),
                $"reward_type count ({typeList.Length}) != reward_id count ({idList.Length}). reward_type:{types}, rewardIds:{ids}");
        }
        if (typeList.Length != valueList.Length)
        {
            LogUtil.LogError(nameof(RewardBase),
                $"reward_type count ({typeList.Length}) != reward_value count ({valueList.Length}). reward_type:{types}, rewardIds:{values}");
        }
        return CreateRewards(typeList, idList, valueList);
    }

    /// <summary>One reward for each type; what the other lists hold beyond that is ignored.</summary>
    public static List<RewardBase> CreateRewards(string[] types, string[] ids, string[] values) =>
        types.Select((type, i) => new RewardBase(type.Trim(), ids[i].Trim(), values[i].Trim())).ToList();

    public static List<RewardBase> CreateResourceRewards(string ids, string values)
    {
        var (idList, valueList) = (ids.Split(','), values.Split(','));
        return idList.Select((id, i) => new RewardBase(SharedRules.RewardType.Resource, id, valueList[i])).ToList();
    }

    /// <summary>Reads "type,id,value;type,id,value". What is no such triple is logged and left out.</summary>
    public static List<RewardBase> ParseRewardsLine(string? line)
    {
        var rewards = new List<RewardBase>();
        foreach (var part in CollectionUtils.StringToStringList(line, ';'))
        {
            if (part.Split(',') is [var type, var id, var value]) rewards.Add(new RewardBase(type.Trim(), id.Trim(), value.Trim()));
            else LogUtil.LogError(nameof(RewardBase), "Invalid reward: " + part);
        }
        return rewards;
    }

    /// <summary>Adds up what is the same thing, for lists that are shown. The given rewards stay as they are.</summary>
    public static List<RewardBase> CombineRewards(IEnumerable<RewardBase?>? rewards)
    {
        var combined = new OrderedDictionary<(string, string), RewardBase>();
        foreach (var reward in rewards ?? [])
        {
            if (reward is null || combined.TryAdd((reward.RewardType, reward.RewardId), reward.Clone())) continue;
            var sum = combined[(reward.RewardType, reward.RewardId)];
            if (TryParse(sum.RewardValue, out var before) && TryParse(reward.RewardValue, out var more))
            {
                sum.RewardValue = unchecked(before + more).ToString(CultureInfo.InvariantCulture);
            }
        }
        return combined.Values.ToList();

        static bool TryParse(string text, out ulong number) =>
            ulong.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }
}
