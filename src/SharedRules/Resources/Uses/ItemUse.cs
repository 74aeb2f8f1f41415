namespace Velmorin.SharedRules;

/// <summary>
/// What using an item does. It is worked out once, when the item's row is read; the command and every page ask it, and
/// nobody else looks for words in ids. Each kind is a class in this folder.
/// </summary>
public abstract class ItemUse(ResourceConfigData item)
{
    /// <summary>So many of the item are one use.</summary>
    public virtual ulong Price => Item.exchange_resource_price;

    /// <summary>The most uses at once: where each is a draw, it is work for the server.</summary>
    public virtual ulong Most => ulong.MaxValue;

    protected ResourceConfigData Item => item;

    /// <summary>Every kind, with what tells it from the others.</summary>
    public static ItemUse Of(ResourceConfigData item) => item switch
    {
        { id: ResourcesUtils.RestoreEmbassyEnergy } => new EmbassyRefill(item),
        { id: ResourcesUtils.BasicEarningCard or ResourcesUtils.EarningCard } => new EarningCard(item),
        _ when item.id.Contains(ResourcesUtils.BasicHireCard, StringComparison.Ordinal) => new HireCard(item),
        { storageType: ResourceConfigData.GachaStorageType } => new GachaBox(item),
        { storageType: ResourceConfigData.ChoiceStorageType } => new ChoiceBox(item),
        _ when item.TurnsInto("randomfellow") => new RandomFellowBox(item),
        _ when item.TurnsInto("randomfamily") => new NoUse(item),
        _ when item.TurnsInto("fellow_power") => new FellowGift(item),
        _ when item.TurnsInto("fellow_id") => new Fragments(item, RewardType.Fellow),
        _ when item.TurnsInto("family_id") => new Fragments(item, RewardType.Family),
        _ when item.TurnsInto("family_") && item.TurnsInto("intimacy") => new FamilyGift(item, RewardType.FamilyBuffIntimacy),
        _ when item.TurnsInto("family_") && item.TurnsInto("blessing") => new FamilyGift(item, RewardType.FamilyBuffBlessing),
        _ when item.TurnsInto("family_") => new NoUse(item),
        { exchange_resource_id: [{ Length: > 0 }, ..] } => new PlainExchange(item),
        _ => new NoUse(item),
    };

    /// <summary>Null when the item can be used now.</summary>
    public virtual string? WhyNot(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) => null;

    /// <summary>What the command would give now, for the window that shows it afterwards. Changes nothing.</summary>
    public virtual List<RewardBase> Gives(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) => [];

    /// <summary>Works out whatever may fail, or is up to chance, before the items are spent. The returned action does the rest.</summary>
    public virtual Action Prepare(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules)
    {
        var rewards = Gives(profile, cmd, rules);
        return () => rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
    }
}
