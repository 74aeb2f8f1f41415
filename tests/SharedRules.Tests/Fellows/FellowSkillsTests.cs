/*
 * Compares the buff sums of FellowModule with a slow calculation that visits each skill by itself.
 * Develop fills a player at random from a seed, then the test asks SkillsBuff about each owned
 * fellow, kind of calculation and buff type, and adds up what OneByOne finds for each caster. Both
 * sides are exact decimals, so no tolerance is needed. A new source of fellow skills must be added
 * to OneByOne too, or the two sides part.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>The rules sum skills with the same target together. One after the other they must give the same to the last digit.</summary>
public sealed class FellowSkillsTests
{
    readonly RulesHost rules = RulesHost.Create(TestContent.Sheets);
    readonly VelmorinGameProfile player = DualRun.NewPlayer();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Skills_summed_together_give_what_they_give_one_by_one(int seed)
    {
        // A seed always gives the same player, so a failing case can be repeated.
        Develop(new System.Random(seed));
        var given = new List<decimal>();
        foreach (var target in player.Fellows.Collection!)
        {
            foreach (var kind in new[] { StatBuffCalculationType.BaseMultiplier, StatBuffCalculationType.Addition, StatBuffCalculationType.FinalMultiplier })
            {
                // "aptitude" is in lower case here, which works because buff types are compared
                // without regard to case.
                foreach (var type in new[] { "aptitude", "Power", "Negotiation" })
                {
                    given.Add(rules.FellowModule.SkillsBuff(player, target, kind, type));
                    Assert.Equal(player.Fellows.Collection.Sum(caster => OneByOne(caster, target, kind, type)), given[^1]);
                }
            }
        }

        // Guards against an empty success: if nothing were unlocked, both sides would be 0
        // everywhere and still agree.
        Assert.True(given.Distinct().Count() > 20);
        Assert.Equal(player.Fellows.Collection.Sum(fellow => (decimal)rules.FellowModule.GetPower(player, fellow)), rules.FellowModule.GetTotalFellowPower(player));
    }

    /// <summary>
    /// The draws depend on their order, so adding or moving one changes the player of each seed.
    /// Upper bounds of Next are exclusive: levels run from 1 to 99, bought skill levels from 0 to
    /// 11, and the + 1 lets awaken and skin levels reach their maximum.
    /// </summary>
    void Develop(System.Random random)
    {
        player.Fellows.OwnedSkins = new();
        // Leaves out about one fellow in five, so that skills also meet targets whose companions
        // are missing.
        foreach (var config in rules.Config<FellowDataProvider>(player).FellowDictionary.Values.Where(_ => random.Next(5) > 0))
        {
            var skins = rules.FellowModule.GetSkins(player, config.Id)!.Values;
            player.AddFellow(new()
            {
                Id = config.Id,
                Level = random.Next(1, 100),
                AwakenLevel = random.Next(config.AwakenMaxLevel + 1),
                StellaLevel = random.Next(config.StellaLevels.Count),
                Skills = config.AptitudeSkills.Select(skill => skill.SkillId).Concat(skins.SelectMany(skin => skin.Skills).Select(slot => slot.Id))
                    .Distinct().Select(id => new OwnedFellowSkillData { Id = id, UpgradeLevel = random.Next(12) }).ToList(),
            });
            foreach (var skin in skins.Where(_ => random.Next(2) > 0))
            {
                player.Fellows.OwnedSkins.GetOrNew(config.Id)[skin.SkinId] = new() { Level = random.Next(1, skin.MaxLevel + 1) };
            }
        }
    }

    /// <summary>
    /// Gives what one caster's skills add to one target. Operation skills are not among the
    /// categories, so they take no part in the comparison.
    /// </summary>
    decimal OneByOne(FellowOwnedData caster, FellowOwnedData target, StatBuffCalculationType kind, string type)
    {
        var (module, skills) = (rules.FellowModule, rules.Config<SkillsDataProvider>(player).Skills);
        var config = module.GetConfigData(player, caster.Id)!;
        var sum = 0m;
        foreach (var (category, ids) in new (FellowSkillCategory, IEnumerable<string>)[]
        {
            (FellowSkillCategory.Aptitude, config.AptitudeSkills.Select(skill => skill.SkillId)),
            (FellowSkillCategory.AwakenEffect, config.AwakenSkills.Select(skill => skill.SkillId)),
            (FellowSkillCategory.Stella, module.GetStellaSkillUpgrades(player, caster).Keys),
        })
        {
            foreach (var id in ids.Where(id => module.IsSkillUnlocked(id, caster, category, player, out _)))
            {
                Add(skills[id], module.GetSkillLevel(player, id, category, caster));
            }
        }

        // A skin counts as soon as it is unlocked, whether or not the fellow wears it.
        foreach (var skin in module.GetSkins(player, caster.Id)!.Values.Where(skin => module.IsSkinUnlocked(player, caster.Id, skin.SkinId)))
        {
            var skinLevel = module.GetCurrentSkinLevel(player, caster.Id, skin.SkinId);
            foreach (var slot in skin.Skills)
            {
                var (level, max) = skin.GetSkillLevels(slot, skills[slot.SkillId], skinLevel);
                // Levels from the skin and bought levels are added first and capped after: 1 from
                // the skin and 7 bought, with a maximum of 5, give 5.
                Add(skills[slot.SkillId], Math.Min(level + FellowModule.GetBoughtLevels(caster, slot.Id), max));
            }

            foreach (var slot in skin.Effects)
            {
                var skill = skills[slot.SkillId];
                // Effects can't be bought. They start from the skill's initial level and are
                // capped by the skill's own maximum, not by one from the skin.
                Add(skill, Math.Min(skill.LevelInitial + skin.GetEffectLevel(slot.Id, skinLevel), skill.LevelMax));
            }
        }

        return sum;

        void Add(SkillData skill, int level)
        {
            // Level 0 must be left out explicitly, because a formula with a constant part gives a
            // value even there. The caster's id goes along since a target like Fellow:Self depends
            // on who has the skill.
            if (level != 0 && skill.BuffCalculation == kind && skill.BuffType.Equals(type, StringComparison.OrdinalIgnoreCase) &&
                rules.SkillModule.FellowFitsBuffTarget(skill.BuffTarget, target, player, caster.Id, null))
            {
                sum += skill.GetValue(level, rules.Config<MathFunctions>(player));
            }
        }
    }
}
