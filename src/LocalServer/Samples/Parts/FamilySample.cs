/*
 * Brings family members in and deepens the bond with each, the earlier ones more. Grow pays for
 * outings and passes each member to Cherish, while Today adds skins and a stella level for the
 * first few. Most upgrades go through Try, so a refusal just leaves that step undone.
 */
namespace Velmorin.LocalServer;

/// <summary>Gifts, outings and skills. The veteran lives with all but the last, unless a walk has brought them too.</summary>
sealed class FamilySample(SampleLife life) : SamplePart(life)
{
    public override void Grow()
    {
        if (Life.IsVeteran)
        {
            foreach (var id in Config<FamilyDataProvider>().FamilyDictionary.Keys.SkipLast(1).Where(id => !Profile.HasFamily(id))) Life.Give(RewardType.Family, id);
        }
        if (Profile.Family.Collection!.Count == 0) return;

        var outings = Goal(4, 8);
        Life.Have(ResourcesUtils.DateEnergy, (ulong)outings);
        for (var i = 0; i < outings; i++) Life.Try(new FamilyDateCommand());
        // The second value halves with each member: 40, 20, 10, 5, 2, then 1 from there on.
        foreach (var (index, member) in Profile.Family.Collection.Index()) Cherish(member, Goal(1, Math.Max(1, 40 >> index)));
    }

    public override void Today()
    {
        // A goal of 0 takes nobody, so no check for the veteran is needed here.
        foreach (var id in Config<FamilyDataProvider>().FamilyDictionary.Keys.Take(Goal(0, 2)))
        {
            Life.Give(RewardType.FamilySkin, $"{id}_{Config<FamilySkinsDataProvider>().Skins[id].Keys.First()}");
            Life.Have("familyfragment_" + id, 120);
            Life.Try(new FamilyUpgradeStellaLevelCommand { Id = id });
        }
    }

    /// <summary>
    /// Has no goal to stop at, so each round gives the gifts again and tries one more level of bond
    /// and skills. The blessing points scale with the gifts: 40 gifts fill them up to 8000, one
    /// gift to 200.
    /// </summary>
    void Cherish(FamilyOwnedData member, int gifts)
    {
        var module = Rules.FamilyModule;
        foreach (var gift in new[] { module.GetIntimacyGifts(Profile).Keys.First(), module.GetBlessingPowerGifts(Profile).Keys.First() })
        {
            Life.Have(gift, (ulong)gifts);
            Life.Try(new FamilyGiftCommand { Id = member.Id, GiftId = gift, Count = (ulong)gifts });
        }
        Life.Try(new FamilyUpgradeBondCommand { Id = member.Id });
        Life.Have("blessing_point_" + member.Id, 200 * (ulong)gifts);
        foreach (var skill in module.BlessingSkills(Profile))
        {
            Life.Try(new FamilyUpgradeBlessingSkillCommand { Id = member.Id, SkillId = skill.SkillId, Levels = 1 });
        }
        if (Life.IsVeteran) Life.Try(new FamilyUpgradeBuildingSkillCommand { Id = member.Id, SkillId = "craft_diligent" });
    }
}
