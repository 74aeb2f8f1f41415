namespace Velmorin.LocalServer;

/// <summary>Walks through town and leaves nothing waiting.</summary>
sealed class RoamingSample(SampleLife life) : SamplePart(life)
{
    public override void Grow()
    {
        if (Profile.Family.Collection!.Count == 0) return;
        Life.Until(() => Profile.Roaming.RoamingProgress.Values.Sum(progress => progress.InteractionTimes) >= Goal(30, 85), () =>
        {
            Life.Have(ResourcesUtils.RoamingEnergy, 1);
            return Life.Try(new RoamingCommand()) && Life.Until(() => Profile.Roaming.PreparedRoamingType.Count == 0, () => Life.Try(Answer()));
        });
    }

    public override void Today() => Life.Leave(ResourcesUtils.RoamingEnergy, 12);

    CommandDataBase Answer() => Profile.Roaming.PreparedRoamingType[0] switch
    {
        RoamingCommandProcessor.RoamingTypePower => new RoamingGivePowerCommand { FellowId = Profile.Fellows.Collection![0].Id },
        RoamingCommandProcessor.RoamingTypeNextDate => new RoamingNextDateCommand { FamilyId = Profile.Family.Collection![0].Id },
        RoamingCommandProcessor.RoamingTypeBar => new RoamingBuyDrinkCommand { FellowId = Config<RoamingConfig>().roamings.First(row => row.has_in_bar).id, Bounds = 1 },
        _ => new RoamingShowBoundsCommand { ShowedFamilyId = RoamingCommandProcessor.GetPendingBondId(Profile) ?? "" },
    };
}
