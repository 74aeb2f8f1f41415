namespace Velmorin.SharedRules;

/// <summary>A quest with the player's record of it, for lists.</summary>
public sealed record QuestDataWrapper(FeatureQuestConfigData ConfigData, QuestServerData ServerDataData)
{
    const int Unlimited = 999999;

    /// <summary>Quests that can be repeated a few times say how often they were.</summary>
    public string GetDescription(ILocalization? localization)
    {
        var limit = ConfigData.questConfigData.rep_limit;
        var counter = limit is > 0 and < Unlimited ? FormattableString.Invariant($" ({ServerDataData.RepeatCount}/{limit})") : "";
        return ConfigData.GetDescription(localization) + counter;
    }

    public bool StillPays(string resourceId) => !ServerDataData.IsClaimed && ConfigData.rewards.Exists(reward => reward.RewardId == resourceId);

    public override string ToString() => ServerDataData.ToString();
}
