namespace Velmorin.Client.Features;

/// <summary>A fellow or a housemate as an offer shows them: in their first look, whatever the player has made of them.</summary>
public sealed record OfferedPerson(RewardBase Reward, FellowRarity Rarity, CoreType Type, CharacterAssetsData Assets)
{
    public string NameKey => $"#{Reward.RewardType}_id_{Reward.RewardId}_name";

    public string TitleKey => $"#{Reward.RewardType}_id_{Reward.RewardId}_title";

    /// <summary>Null for somebody whom the sheets don't know.</summary>
    public static OfferedPerson? Of(Player player, RewardBase reward)
    {
        var id = reward.RewardId;
        if (player.Table<FellowDataProvider>().GetConfigData(id) is { } fellow)
        {
            return new(new(RewardType.Fellow, id, 1), fellow.BaseRarity, fellow.Type, fellow.Assets);
        }
        if (player.Rules.FamilyModule.GetConfigData(player.Profile, id) is { } member)
        {
            return new(new(RewardType.Family, id, 1), member.BaseRarity, CoreType.No, member.Assets);
        }
        LogUtil.LogError(nameof(OfferedPerson), $"Fellow or Family with id {id} not found");
        return null;
    }
}
