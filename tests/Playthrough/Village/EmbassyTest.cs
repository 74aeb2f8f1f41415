namespace Velmorin.Playthrough;

/// <summary>The veteran's embassy without anybody in it.</summary>
public abstract class EmbassyTest : PlayedGame
{
    protected VillageServerData Village => Profile.Village;

    protected void StartEmpty(Action<VelmorinGameProfile>? prepare = null)
    {
        Start(Sample.Veteran, (profile, _) =>
        {
            profile.Village.Ambassadors.Clear();
            profile.Village.VillageEmbassySlots.Clear();
            prepare?.Invoke(profile);
        });
        Show<VillageMainUIWindow>(hideOtherWindows: true);
    }

    /// <summary>A group takes the first free seat.</summary>
    protected VillageEmbassySlotServerData Receive(Rarity rarity, int count = 1, bool named = true)
    {
        Change(profile => profile.Family.Collection![0].Bond = FamilyBond.ForeverPlusPlus);
        var wish = new AddAmbassadorCommandData { Rarity = rarity, FamilyId = Profile.Family.Collection![0].Id };
        Execute(new AddAmbassadorsCommand { PlayerLanguage = "English", Data = [.. Enumerable.Repeat(wish, count)] });
        var slot = Village.VillageEmbassySlots[^1];
        if (named) Execute(new ChangeAmbassadorNameCommand { Id = slot.Ids[0], NewName = Village.FindAmbassador(slot.Ids[0])!.Name });
        return slot;
    }

    /// <summary>Who has graduated and looks for a partner.</summary>
    protected static AmbassadorServerData NewGraduate(int id, ulong earnings, Rarity rarity = Rarity.A) => new()
    {
        Id = id,
        Name = $"Envoy {id}",
        Rarity = rarity,
        Earnings = earnings,
        CoreType = CoreType.Brave,
        Portrait = VillageCommandProcessor.GetAmbassadorPortrait(isFemale: id % 2 == 1, (id - 1) % VillageCommandProcessor.AmbassadorPortraits + 1),
    };
}
