namespace Velmorin.Client.Features;

/// <summary>Asks for the next energy of each seat of the embassy as soon as it is due.</summary>
public sealed class EnergyProducer(Player player, ScopeNode scope)
{
    /// <summary>Looking often costs next to nothing, and misses neither a new rank nor the end of the machine's sleep.</summary>
    const double Beat = 0.5;

    public void StartProduce() => scope.Life.Every(Beat, RestoreEnergy);

    void RestoreEnergy()
    {
        var now = player.Now;
        var capacity = (int)VillageCommandProcessor.GetMaxEnergy(player.Profile, player.Rules, now);
        foreach (var slot in player.Profile.Village.VillageEmbassySlots)
        {
            if (slot.Energy >= capacity || VillageCommandProcessor.GetSecondsToNextEnergy(slot, player.Constants, now) > 0) continue;
            player.Execute(new RestoreEnergyCommand { SlotId = slot.SlotId });
        }
    }
}
