/*
 * Raises the fellows in levels, skills and awakening, with goals that fall by their place in the
 * collection. Grow repeats this each round through Train and Learn, which do only what is missing.
 * Today gives the first three stella levels and skins, and then sets the fragments that remain.
 */
namespace Velmorin.LocalServer;

/// <summary>The earlier a fellow came, the further they are. The veteran has all but the last, of whom there are pieces.</summary>
sealed class FellowsSample(SampleLife life) : SamplePart(life)
{
    public override void Grow()
    {
        if (Life.IsVeteran)
        {
            foreach (var id in Config<FellowDataProvider>().FellowDictionary.Keys.SkipLast(1).Where(id => !Profile.HasFellow(id))) Life.Give(RewardType.Fellow, id);
        }
        foreach (var (index, fellow) in Profile.Fellows.Collection!.Index())
        {
            // The second goal falls from 150 by 13 each: the twelfth fellow gets 7, later ones 1.
            Train(fellow, Goal(Math.Max(4, 28 - 5 * index), Math.Max(1, 150 - 13 * index)));
            var config = Rules.FellowModule.GetConfigData(Profile, fellow.Id)!;
            // Goals reach 0 or less for later fellows, which Learn takes as nothing to do.
            Learn(fellow, config.OperationData.SkillId!, FellowSkillCategory.Operation, Goal(3 - index, 20 - 2 * index));
            Learn(fellow, config.AptitudeSkills[0].SkillId, FellowSkillCategory.Aptitude, Goal(3 - index, 30 - 3 * index));
            Life.Until(() => fellow.AwakenLevel >= Goal(1 - index, 4 - index / 2), new FellowUpgradeAwakenLevelCommand { Id = fellow.Id });
        }
    }

    public override void Today()
    {
        if (!Life.IsVeteran) return;
        foreach (var (index, id) in Config<FellowDataProvider>().FellowDictionary.Keys.Index())
        {
            // The first three aim at stella levels 6, 4 and 2 and get up to 2, 2 and 1 skins.
            if (index < 3 && Profile.TryGetFellow(id, out var fellow))
            {
                Life.Have("fellowfragment_" + id, 2000);
                Life.Until(() => fellow.StellaLevel >= 6 - 2 * index, new FellowUpgradeStellaLevelCommand { Id = id });
                foreach (var skin in Config<FellowSkinsDataProvider>().Skins[id].Keys.Take(2 - index / 2)) Life.Give(RewardType.FellowSkin, $"{id}_{skin}");
            }
            // Comes after the upgrades, as it takes away what is left of the 2000. It also covers
            // fellows not owned, with 5, 40, 75, 110 and then 5 again.
            Life.Leave("fellowfragment_" + id, (ulong)(5 + 35 * (index % 4)));
        }
    }

    void Train(FellowOwnedData fellow, int level) => Life.Until(() => fellow.Level >= level, () =>
    {
        var before = (fellow.Level, fellow.LastLimitBreakLevel);
        // Goes no further than the next multiple of ten, where a limit break may be due: from 7 to
        // 28 the steps are 3, 10 and 8. A break alone counts as progress; if neither value
        // changes, Until ends.
        Life.Try(new FellowLevelUpCommand { Id = fellow.Id, Levels = Math.Min(level - fellow.Level, 10 - fellow.Level % 10) });
        if (fellow.Level == before.Level) Life.Try(new FellowLimitBreakCommand { Id = fellow.Id });
        return (fellow.Level, fellow.LastLimitBreakLevel) != before;
    });

    void Learn(FellowOwnedData fellow, string skillId, FellowSkillCategory category, int level)
    {
        var missing = level - Rules.FellowModule.GetSkillLevel(Profile, skillId, category, fellow);
        if (missing > 0) Life.Try(new FellowUpgradeSkillCommand { Id = fellow.Id, SkillId = skillId, SkillCategory = category, Levels = missing });
    }
}
