namespace Velmorin.LocalServer;

/// <summary>What somebody who doesn't think long would do next: for the sample players, and for the players of the tests.</summary>
public static class UsualMoves
{
    /// <summary>Keeping the tiles in one corner is the usual way to play.</summary>
    static readonly TileMergeMoveDirection[] favourites =
        [TileMergeMoveDirection.Down, TileMergeMoveDirection.Left, TileMergeMoveDirection.Right, TileMergeMoveDirection.Up];

    public static TileMergeMakeMoveCommand InTileMerge(VelmorinGameProfile profile, Constants constants) =>
        new() { Direction = favourites.First(way => TileMerge.Move(GameEventsServerData.CopyForPreview(profile), constants, way)) };

    /// <summary>The cheapest answer to the first thing that a walk has left waiting.</summary>
    public static CommandDataBase AfterWalk(VelmorinGameProfile profile, RulesHost rules) => profile.Roaming.PreparedRoamingType[0] switch
    {
        RoamingCommandProcessor.RoamingTypePower => new RoamingGivePowerCommand { FellowId = profile.Fellows.Collection![0].Id },
        RoamingCommandProcessor.RoamingTypeNextDate => new RoamingNextDateCommand { FamilyId = profile.Family.Collection![0].Id },
        RoamingCommandProcessor.RoamingTypeBar =>
            new RoamingBuyDrinkCommand { FellowId = rules.Config<RoamingConfig>(profile).roamings.First(row => row.has_in_bar).id, Bounds = 1 },
        _ => new RoamingShowBoundsCommand { ShowedFamilyId = RoamingCommandProcessor.GetPendingBondId(profile) ?? "" },
    };
}
