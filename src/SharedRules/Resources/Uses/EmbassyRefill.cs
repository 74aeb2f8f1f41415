namespace Velmorin.SharedRules;

/// <summary>Energy for one seat of the embassy, or for all.</summary>
public sealed class EmbassyRefill(ResourceConfigData item) : ItemUse(item)
{
    /// <summary>Older clients fill embassy slots without ambassadors too.</summary>
    static readonly Version skipsEmptySlotsSince = new(1, 0, 77);

    public override Action Prepare(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) => cmd.IsAllSlots
        ? () => FillAllSlots(profile, cmd.CountUse, rules)
        : () => profile.Village.VillageEmbassySlots.FindAll(slot => slot.SlotId == cmd.Params1).ForEach(slot => AddEnergy(slot, cmd.CountUse));

    /// <summary>Gives each group of ambassadors what it needs for its graduation, as far as it goes.</summary>
    static void FillAllSlots(VelmorinGameProfile profile, ulong energy, RulesHost rules)
    {
        var embassy = rules.Config<EmbassyRewardsConfigDataProvider>(profile).embassyConfig;
        foreach (var slot in profile.Village.VillageEmbassySlots)
        {
            if (slot.Ids.Count == 0 && profile.Profile.ApplicationVersion >= skipsEmptySlotsSince) continue;
            var need = (embassy[slot.Rarity].education_target - slot.Progress) * (slot.Ids.Count > 1 ? 2 : 1);
            var added = Math.Min(energy, (ulong)Math.Max(need - slot.Energy, 0));
            AddEnergy(slot, added);
            energy -= added;
        }
    }

    static void AddEnergy(VillageEmbassySlotServerData slot, ulong energy) =>
        slot.Energy += (int)Math.Min(energy, (ulong)(int.MaxValue - Math.Max(slot.Energy, 0)));
}
