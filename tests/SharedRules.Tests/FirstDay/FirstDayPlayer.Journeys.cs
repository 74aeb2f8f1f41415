/*
 * Plays the parts of a first day that lead away from home: sailing and negotiating, walking,
 * teaching ambassadors, fighting and matching them. Each activity checks whether it is open, sends
 * its commands through run or Try, and returns whether it got anywhere, so a caller can turn to
 * something else on false. Try gets a function that reads the counter which the command should
 * move. Profile, Quest and now are shared with the rest of the class.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>The sea, walks, the embassy and the arena.</summary>
sealed partial class FirstDayPlayer
{
    /// <summary>
    /// The number of boosts at one negotiation after which Negotiate gives up.
    /// </summary>
    const int MostSoups = 5;

    /// <summary>
    /// A negotiation has no next mile to pay for, so the price is 0 there.
    /// </summary>
    double MilePrice => Profile.Stage.IsAtNegotiation ? 0 : StageBalanceCalculator.GetMovementGoldPriceForStep(Profile, Constants);

    bool Sail()
    {
        var stage = Profile.Stage;
        if (stage.IsAtNegotiation) return Negotiate();
        // The number is worked out before the command runs, so it depends on the moves made so
        // far: 22.5 at 0, 8 or 16 moves, 2.5 otherwise.
        if (!Try(new GoToNextStageCommand(), () => stage.MovesMade, stage.MovesMade % 8 == 0 ? 22.5 : 2.5)) return false;

        // Matches exactly one waiting event. An empty or null list, or one with several events, is
        // left alone.
        if (stage.unhandledRandomEvents is [var met])
        {
            run.Run(new StageApplyRewardEventCommand { Id = met.id });
            Take(7);
        }

        return true;
    }

    bool Negotiate()
    {
        var stage = Profile.Stage;
        // Boosts until the power suffices. The limit is tested before the command, so no sixth is
        // sent, and boosts already made remain when this returns false.
        while (!StageCommandProcessor.HasPowerToNegotiate(Profile, Constants))
        {
            if (stage.goldBoostCount == MostSoups || !Try(new StageGoldBoostCommand(), () => stage.goldBoostCount, 0)) return false;
        }

        return Try(new StageNegotiateCommand(), () => stage.stage_num, 45);
    }

    bool Walk(int most = int.MaxValue)
    {
        if (Quest < 25) return false;

        run.Run(new RestoreResourceCommand());
        var hasWalked = false;
        // Ends when Try fails or the allowance is used up. Walks() is read again each round, so
        // the number drops from 6 to 2.4 at the twelfth walk.
        for (; most > 0 && Try(new RoamingCommand(), Walks, Walks() < 12 ? 6 : 2.4); most--)
        {
            // Whatever waits is settled, the cheapest way.
            run.Run(new RoamingGivePowerCommand { FellowId = "tamsin" }, new RoamingBuyDrinkCommand { FellowId = "bram", Bounds = 1 },
                new RoamingNextDateCommand { FamilyId = "amara" }, new RoamingShowBoundsCommand());
            hasWalked = true;
        }

        return hasWalked;

        double Walks() => Profile.Roaming.RoamingProgress.Values.Sum(progress => progress.InteractionTimes);
    }

    /// <summary>The people whom an outing brings begin to learn at the embassy.</summary>
    void TakeIn(FamilyDateCommand.DateResult outing)
    {
        // The fellow traveller's family must already be in the profile, because its Bond decides
        // the rarity that all ambassadors of this outing share.
        if (outing.AmbassadorCount == 0) return;

        Profile.TryGetFamily(outing.FamilyId, out var member);
        var one = new AddAmbassadorCommandData { FamilyId = outing.FamilyId, Rarity = run.Rules.FamilyModule.GetAmbassadorRarity(Profile, member!.Bond) };
        run.Run(new AddAmbassadorsCommand { PlayerLanguage = "English", Data = [.. Enumerable.Repeat(one, outing.AmbassadorCount)] });
    }

    bool Teach()
    {
        var hasTaught = false;
        foreach (var slot in Profile.Village.VillageEmbassySlots)
        {
            // A lesson can empty the slot, so Ids is read again before each one. The count comes
            // first, as an empty slot would pass the energy test with nobody to teach.
            while (slot.Ids.Count > 0 && HasEnergy(slot) &&
                Try(new EducateAmbassadorsCommand { SlotId = slot.SlotId }, () => Profile.Statistic.EducateAmbassador, 0.7))
            {
                if (slot.Ids.Count == 0) Take(2);
                hasTaught = true;
            }
        }

        return hasTaught;

        bool HasEnergy(VillageEmbassySlotServerData slot)
        {
            // A lesson needs one energy for each ambassador in the slot. The restore command is
            // tried once, and items are used only while energy is still short: with 3 ambassadors
            // and 2 energy left, one item is enough if it brings 1.
            if (slot.Energy < slot.Ids.Count) run.Run(new RestoreEnergyCommand { SlotId = slot.SlotId });
            while (slot.Energy < slot.Ids.Count && Owned(ResourcesUtils.RestoreEmbassyEnergy) > 0)
            {
                run.Run(new UseResourceCommand { ResourceId = ResourcesUtils.RestoreEmbassyEnergy, CountUse = 1, Params1 = slot.SlotId });
            }

            return slot.Energy >= slot.Ids.Count;
        }
    }

    /// <summary>About eight talks a day find their way into a visit.</summary>
    bool Fight()
    {
        // The bound grows with the time played: 1 fight at the start, 1 + 8 = 9 after 86400
        // seconds.
        if (Quest < 37 || Profile.PvPData.TotalFightsCount >= 1 + now / 86400 * 8) return false;

        // Takes the first fellows in the order of the collection, not the strongest, and sets the
        // deck anew before each fight so that newcomers can fill it.
        var deck = Profile.Fellows.Collection!.Take(PvPUtils.DeckSize).Select(fellow => fellow.Id);
        run.Run(new PvPChangeDeckCommand { DeckId = PvPUtils.MainDeckId, Fellows = [.. deck] });
        return Try(new PvPFightCommand { DeckID = PvPUtils.MainDeckId, Count = 1 }, () => Profile.PvPData.TotalFightsCount, 25);
    }

    /// <summary>A graduate finds a partner.</summary>
    bool Marry() => Quest >= 39 && VillageCommandProcessor.IsFirstUnion(Profile) && Profile.Village.Ambassadors is [var first, ..] &&
        Try(new MakeAmbassadorsPairCommand { MyAmbassadorId = first.Id }, () => Profile.Statistic.MakeUnionsAmbassador, 15);

    /// <param name="finds">Each "gems 5", or somebody who moves in.</param>
    public void Find(params string[] finds) => run.Run(new AddRewardCommand_FORTESTS
    {
        Rewards = [.. finds.Select(find => find.Split(' ') is [var resourceId, var count]
            ? new RewardBase(RewardType.Resource, resourceId, count)
            : new RewardBase(RewardType.Family, find, 1))],
    });
}
