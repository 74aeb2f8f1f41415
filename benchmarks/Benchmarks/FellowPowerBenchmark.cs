using System.Text.RegularExpressions;

namespace Velmorin.Benchmarks;

/// <summary>The power of a player with five times the fellows and housemates of today, all of them well developed.</summary>
public static class FellowPowerBenchmark
{
    const int FellowCount = 60, FamilyCount = 40;

    public static void Run()
    {
        var rules = RulesHost.Create(LoadManyCharacters());
        var player = CreatePlayer(rules);
        Measure.Microseconds("total power of 60 fellows", 1000, 2_000, () => rules.FellowModule.GetTotalFellowPower(player));
        Measure.Microseconds("all their powers in one pass", 1000, 2_000, () => rules.FellowModule.GetAllPowers(player));
        Measure.Microseconds("power of one of them", 1000, 2_000, () => rules.FellowModule.GetPower(player, player.Fellows.Collection![7]));
    }

    /// <summary>Every character stands in the sheets several times, each time under a name of its own.</summary>
    public static ConfigService LoadManyCharacters()
    {
        var sheets = ContentFolder.Find().PathOf("sheets");
        var tables = ConfigLoader.Load(sheets).Tables.ToList();
        var fellows = tables.OfType<FellowDataProvider>().First().FellowDictionary.Keys;
        var family = tables.OfType<FamilyDataProvider>().First().FamilyDictionary.Keys;
        var copies = Math.Max((FellowCount - 1) / fellows.Count, (FamilyCount - 1) / family.Count);
        var anyId = new Regex(string.Join('|', fellows.Concat(family)));
        foreach (var table in new IConfigDataProvider[]
        {
            new FellowDataProvider(), new FellowSkinsDataProvider(), new FamilyDataProvider(), new FamilySkinsDataProvider(), new SkillsDataProvider(),
        })
        {
            var lines = File.ReadAllLines(Path.Combine(sheets, table.SheetName + ".csv"));
            var more = Enumerable.Range(1, copies).SelectMany(copy =>
                lines.Where(line => anyId.IsMatch(line)).Select(line => anyId.Replace(line, id => id.Value + copy)));
            tables[tables.FindIndex(candidate => candidate.GetType() == table.GetType())] =
                table.Fill(Sheet.Parse(table.SheetName, string.Join('\n', lines.Concat(more))));
        }

        return new ConfigService(tables);
    }

    public static VelmorinGameProfile CreatePlayer(RulesHost rules)
    {
        var player = (VelmorinGameProfile)new VelmorinGameProfileCreator().CreateDefaultProfile(Guid.NewGuid(), "EUR-1", "1.1.0",
            "", "", null, _ => Task.FromResult(false), false, "").Result;
        player.Fellows.OwnedSkins = new();
        var materiaSkills = rules.Config<SkillsDataProvider>(player).Skills.Keys
            .Where(id => id.StartsWith("artifact_materia_", StringComparison.Ordinal))
            .Select(id => new ArtifactMateriaSkillServerData { Id = id, AdditionalValue = 64 })
            .ToList();
        foreach (var fellow in rules.Config<FellowDataProvider>(player).FellowDictionary.Values.Take(FellowCount))
        {
            player.AddFellow(new FellowOwnedData
            {
                Id = fellow.Id,
                Level = 100,
                LastLimitBreakLevel = 90,
                AwakenLevel = fellow.AwakenMaxLevel,
                StellaLevel = 12,
                Skills = [.. fellow.AptitudeSkills.Select(skill => new OwnedFellowSkillData { Id = skill.SkillId, UpgradeLevel = 5 })],
                FixedPowerBonus = { ["Roaming"] = 100, ["Resources"] = 100 },
            });
            player.Fellows.OwnedSkins[fellow.Id] = new();
            foreach (var skin in rules.FellowModule.GetSkins(player, fellow.Id)?.Keys ?? [])
            {
                player.Fellows.OwnedSkins[fellow.Id][skin] = new FellowOwnedSkinData { Level = 3 };
            }

            player.Artifacts.OwnedArtifacts.Add(new OwnedArtifactData
            {
                UId = fellow.Id,
                Id = rules.Config<ArtifactsConfigProvider>(player).artifacts.Keys.First(),
                Level = 10,
                OwnerFellowId = fellow.Id,
                Skills = [new() { CoreType = fellow.Type, Value = 50 }, new() { CoreType = CoreType.Brave, Value = 50 }],
                Materias = [new() { Level = 10, Skills = [.. materiaSkills.Take(3)] }, new() { Level = 10, Skills = [.. materiaSkills.TakeLast(3)] }],
            });
        }

        foreach (var member in rules.Config<FamilyDataProvider>(player).FamilyDictionary.Values.Take(FamilyCount))
        {
            player.AddFamily(new FamilyOwnedData { Id = member.Id, Bond = FamilyBond.Loving, StellaLevel = 5 });
        }

        return player;
    }
}
