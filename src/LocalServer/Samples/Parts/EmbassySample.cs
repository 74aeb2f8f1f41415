/*
 * Fills the embassy with ambassadors and teaches them. Grow takes them in one at a time through
 * Receive and teaches each with Teach until its slot is empty, then tries a union; Today leaves
 * some half taught. It does nothing until VillageSample has built an embassy.
 */
namespace Velmorin.LocalServer;

/// <summary>Graduates of several grades, one of them in a union, and some who still learn; a slot stays free.</summary>
sealed class EmbassySample(SampleLife life) : SamplePart(life)
{
    VillageServerData Village => Profile.Village;

    public override void Grow()
    {
        if (Village.FindBuilding(VillageBuildingType.Embassy) is null) return;
        // A null from Receive or a slot that can't be emptied ends the loop for this round; the
        // next round goes on from the count reached.
        Life.Until(() => Village.Ambassadors.Count >= Goal(5, 16), () => Receive() is { } slot && Life.Until(() => slot.Ids.Count == 0, () => Teach(slot)));
        if (VillageCommandProcessor.IsFirstUnion(Profile) && Village.Ambassadors.Find(ambassador => !ambassador.IsSettled) is { } graduate)
        {
            Life.Try(new MakeAmbassadorsPairCommand
            {
                MyAmbassadorId = graduate.Id,
                PairInfo = Life.Server.Feature<Bots>().All[0].Name,
                NameUnion = "Corin",
                PortraitUnion = VillageCommandProcessor.GetAmbassadorPortrait(!graduate.IsFemale, 7),
            });
        }
    }

    public override void Today()
    {
        // Stops at one free slot. The slots get 1, 2, 3, 0, 1 lessons and so on, so their progress
        // differs.
        for (var lessons = 1; VillageCommandProcessor.GetFreeSlotIds(Profile, Rules).Count() > 1 && Receive() is { } slot; lessons++)
        {
            for (var i = 0; i < lessons % 4; i++) Teach(slot);
        }
    }

    VillageEmbassySlotServerData? Receive()
    {
        // The count before the command is also the index where the newcomer is looked up, so a
        // refused command finds nobody there. Hosts take turns: with 3 in the family and 7
        // ambassadors, 7 % 3 picks the second.
        var (number, family) = (Village.Ambassadors.Count, Profile.Family.Collection!);
        if (family.Count == 0) return null;
        var host = family[number % family.Count];
        Life.Try(new AddAmbassadorsCommand
        {
            PlayerLanguage = "English",
            Data = [new() { Rarity = Rules.FamilyModule.GetAmbassadorRarity(Profile, host.Bond), FamilyId = host.Id }],
        });
        if (Village.Ambassadors.ElementAtOrDefault(number) is not { } arrived) return null;
        Life.Do(new ChangeAmbassadorNameCommand { Id = arrived.Id, NewName = arrived.Name });
        return Village.FindSlotOf(arrived.Id);
    }

    bool Teach(VillageEmbassySlotServerData slot)
    {
        if (slot.Energy == 0)
        {
            Life.Give(RewardType.Resource, ResourcesUtils.RestoreEmbassyEnergy, 10);
            Life.Do(new UseResourceCommand { ResourceId = ResourcesUtils.RestoreEmbassyEnergy, CountUse = 10, Params1 = slot.SlotId });
        }
        return Life.Try(new EducateAmbassadorsCommand { SlotId = slot.SlotId });
    }
}
