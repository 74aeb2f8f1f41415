namespace Velmorin.SharedRules;

/// <summary>Strengthens somebody whom the player chooses.</summary>
public abstract class CharacterGift(ResourceConfigData item) : ItemUse(item);

public sealed class FellowGift(ResourceConfigData item) : CharacterGift(item)
{
    public override string? WhyNot(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) =>
        profile.HasFellow(cmd.StringParams1) ? null : $"Dont have such a \"{cmd.StringParams1}\"!";

    public override List<RewardBase> Gives(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) =>
        [new(RewardType.FellowBuff, cmd.StringParams1, checked((int)(cmd.CountUse * Item.exchange_resource_count_recieve[0])))];
}

/// <param name="raises">The type of its reward: intimacy or blessing power.</param>
public sealed class FamilyGift(ResourceConfigData item, string raises) : CharacterGift(item)
{
    public override ulong Most => GachaCommandProcessor.MostDraws;

    public bool RaisesIntimacy => raises == RewardType.FamilyBuffIntimacy;

    public override string? WhyNot(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) =>
        profile.HasFamily(cmd.StringParams1) ? null : $"No owned data for \"{cmd.StringParams1}\" in profile!";

    public override List<RewardBase> Gives(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) =>
        [new(raises, cmd.StringParams1, FamilyModule.GetCountBuffGachapon(profile, Item, cmd.CountUse))];
}
