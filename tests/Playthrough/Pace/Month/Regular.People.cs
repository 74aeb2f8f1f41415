/*
 * Spends what she owns on her fellows and family, and turns outings into friends for the embassy.
 * GrowPeople takes the lowest fellows and the least close relatives first, because they all draw
 * on the same stores and the first in line gets most. Badge managers decide many of the upgrades,
 * while levels, gifts and outings are worked out here. Each step reads the profile as the step
 * before has left it.
 */
namespace Velmorin.Playthrough;

// Fellows, what they wear, and those at home. She goes by the red dots.
partial class Regular
{
    /// <summary>
    /// Wrapped anew on each pass, so callers see fellows who joined since. The collection must
    /// exist by then.
    /// </summary>
    IEnumerable<FellowCharacter> Fellows => Profile.Fellows.Collection!.Select(fellow => new FellowCharacter(Player, fellow.Id));

    FellowBadgeManager Dots => game.Get<FellowBadgeManager>();

    void GrowPeople()
    {
        // The order is settled before anything is spent; levels gained on the way don't change it.
        foreach (var fellow in Fellows.OrderBy(fellow => fellow.Owned!.Level).ToList())
        {
            Train(fellow);
            Dress(fellow);
            if (Dots.AwakenFellowBadge(Profile, fellow.Id)) Do(new FellowUpgradeAwakenLevelCommand { Id = fellow.Id });
            if (Dots.StellaFellowBadge(Profile, fellow.Id)) Do(fellow.StellaCommand());
            if (Dots.OperationFellowBadge(Profile, fellow.Id)) Learn(fellow.Id, fellow.Config.OperationData.SkillId!);
        }

        foreach (var member in Profile.Family.Collection!.OrderBy(member => Rules.FamilyModule.GetIntimacy(Profile, member)).ToList()) Cherish(member);
    }

    /// <summary>
    /// One level a call, so a fellow's operation skill rises by one at most each time that
    /// GrowPeople runs.
    /// </summary>
    void Learn(string fellowId, string skillId) =>
        Do(new FellowUpgradeSkillCommand { Id = fellowId, SkillId = skillId, SkillCategory = FellowSkillCategory.Operation, Levels = 1 });

    /// <summary>Through one limit, and up to the next.</summary>
    void Train(FellowCharacter fellow)
    {
        var owned = fellow.Owned!;
        // The limit has to go first: the next line counts the levels up to the limit that comes
        // after it.
        if (fellow.DueLimitBreak is not null && Dots.LevelUpFellowBadge(Profile, owned)) Do(new FellowLimitBreakCommand { Id = fellow.Id });
        // At level 17 with the next limit at 20 and a cap of 100, this gives 3. Without a further
        // limit only the cap counts. The loop below then lowers the number until its whole cost is
        // covered by the experience in store, and at 0 nothing is sent.
        var levels = Math.Min(fellow.Config.BaseLevelCap, fellow.Module.GetNextLimitBreak(Profile, owned)?.Level ?? int.MaxValue) - owned.Level;
        while (levels > 0 && fellow.Module.GetLevelUpCost(Profile, owned, owned.Level + levels) > Player.Count(ResourcesUtils.FellowXp)) levels--;
        if (levels > 0) Do(new FellowLevelUpCommand { Id = fellow.Id, Levels = levels });
    }

    void Dress(FellowCharacter fellow)
    {
        // Whoever wears something has it improved; whoever wears nothing gets the rarest free
        // piece, which is improved on a later call at the soonest.
        var (artifacts, dots) = (ArtifactItem.AllOwned(Player).ToList(), game.Get<ArtifactsBadgeManager>());
        if (artifacts.Find(artifact => artifact.Wearer?.Id == fellow.Id) is { } worn)
        {
            if (dots.CanLevelUpArtifact(worn)) Do(new ArtifactUpgradeCommand { Uid = worn.UId });
            if (dots.CanAwakenArtifact(worn)) Do(new ArtifactAwakenCommand { Uid = worn.UId });
        }
        else if (artifacts.Where(artifact => artifact.Wearer is null).MaxBy(artifact => artifact.Config.Rarity) is { } best)
        {
            Do(new EquipCommand { Uid = best.UId, FellowId = fellow.Id });
        }
    }

    /// <summary>Whoever is least close comes first, and gets the gifts.</summary>
    void Cherish(FamilyOwnedData member)
    {
        var family = Rules.FamilyModule;
        // The store is counted again for each gift, so one that is in both lists is not given
        // twice.
        foreach (var gift in family.GetIntimacyGifts(Profile).Keys.Concat(family.GetBlessingPowerGifts(Profile).Keys))
        {
            if (Player.Count(gift) is > 0 and var count) Do(new FamilyGiftCommand { Id = member.Id, GiftId = gift, Count = count });
        }

        if (Dots.BondFamilyBadge(Profile, member)) Do(new FamilyUpgradeBondCommand { Id = member.Id });
        // Of the blessings that can be paid, the lowest gets one level. With none, MinBy gives
        // null and nothing happens.
        if (FamilyBlessingSkill.AllOf(game.Get<GameUi>(), member).Where(skill => skill.CanBePaid(Player)).MinBy(skill => skill.Level) is { } blessing)
        {
            Do(new FamilyUpgradeBlessingSkillCommand { Id = member.Id, SkillId = blessing.Skill.Id, Levels = 1 });
        }

        // Only the first building skill is considered, and only while the quest asks for crafting.
        // Closeness and price are both checked, so the command is sent only when it can be paid.
        var craft = family.GetBuildingSkillsConfigData(Profile)[0];
        if (Quest is { IsCompleted: false, ProgressConfigData.quest_type: FamilyQuestTypes.Craft }
            && family.GetIntimacy(Profile, member) >= (ulong)craft.RequiredIntimacy
            && Player.Count(craft.ResourceType) >= family.GetBuildingSkillPrice(Profile, member, craft, false))
        {
            Do(new FamilyUpgradeBuildingSkillCommand { Id = member.Id, SkillId = craft.Id });
        }
    }

    /// <summary>Outings bring friends for the embassy: one for each free seat, and with none free all the rest at once. False without energy.</summary>
    bool GoOut()
    {
        var (energy, seats) = (Player.Count(ResourcesUtils.DateEnergy), (ulong)VillageCommandProcessor.GetFreeSlotIds(Profile, Rules).Count());
        // Without family nobody can go out, and without an embassy the friends would have no
        // place; both give false as well.
        if (energy == 0 || Profile.Family.Collection is not [_, ..] || Profile.Village.FindBuilding(VillageBuildingType.Embassy) is null) return false;
        // With 3 free seats and 5 energy she goes out 3 times, with 4 seats and 2 energy twice,
        // and with no seat 5 times.
        var count = seats > 0 ? Math.Min(seats, energy) : energy;
        // Has to be asked before the command, which changes the profile that the results are
        // worked out from.
        var outings = Rules.FamilyModule.GetMultiDateResults(Profile, count);
        Do(new FamilyMultiDateCommand { Count = count });
        foreach (var outing in outings.Where(outing => outing.AmbassadorCount > 0))
        {
            var bond = new FamilyCharacter(Player, outing.FamilyId).Owned!.Bond;
            var friend = new AddAmbassadorCommandData { FamilyId = outing.FamilyId, Rarity = Rules.FamilyModule.GetAmbassadorRarity(Profile, bond) };
            // An outing with two friends sends the same data twice, one entry for each.
            Do(new AddAmbassadorsCommand { PlayerLanguage = "English", Data = [.. Enumerable.Repeat(friend, outing.AmbassadorCount)] });
        }
        return true;
    }
}
