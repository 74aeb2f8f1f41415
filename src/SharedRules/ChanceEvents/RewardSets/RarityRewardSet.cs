namespace Velmorin.SharedRules;

public enum EventRewardRarity
{
    Common = 0,
    Precious = 1,
    Rare = 2,
    Super = 3,
}

public sealed record RarityRewardData(RewardBase Reward, int Weight, EventRewardRarity Rarity);

/// <summary>The reward set of a barrel level or of a recruit event.</summary>
public sealed class RarityRewardSet : EventRewardSet
{
    /// <summary>The rarest first. A reward's place in here is its index.</summary>
    public List<RarityRewardData> Rewards { get; init; } = [];

    public RarityRewardData? SuperReward => Rewards.Find(reward => reward.Rarity == EventRewardRarity.Super);

    /// <summary>Every reward with its chance in the next draw.</summary>
    /// <param name="found">The indexes of those that can't come again.</param>
    public List<RarityRewardChance> GetChances(params IReadOnlyCollection<int> found)
    {
        var total = Rewards.Where((_, index) => !found.Contains(index)).Sum(reward => reward.Weight);
        return [.. Rewards.Select((reward, index) => found.Contains(index)
            ? new RarityRewardChance(reward.Reward, 0, reward.Rarity, IsAvailable: false)
            : new RarityRewardChance(reward.Reward, RewardChance.Share(reward.Weight, total), reward.Rarity, IsAvailable: true))];
    }
}

/// <summary>A column for each rarity, with entries of the form "type,id,value,weight".</summary>
public abstract class RarityRewardSetsConfigProvider : RewardSetsConfigProvider<RarityRewardSet>
{
    private protected override RarityRewardSet Read(int id, RewardSetRow row)
    {
        return new()
        {
            Id = id,
            Rewards =
            [
                .. Column("super_rewards", EventRewardRarity.Super), .. Column("rare_rewards", EventRewardRarity.Rare),
                .. Column("precious_rewards", EventRewardRarity.Precious), .. Column("common_rewards", EventRewardRarity.Common),
            ],
        };

        List<RarityRewardData> Column(string column, EventRewardRarity rarity) => row.Entries(column, entry => entry.Split(',') is [_, _, _, var weight, ..]
            ? new RarityRewardData(RewardSetRow.Reward(entry), SheetRow.NumberOrZero(weight), rarity)
            : throw new FormatException("the form is type,id,value,weight"), malformed: "");
    }
}
