namespace Velmorin.SharedRules.Tests;

/// <summary>
/// Thousands of commands with mostly sensible contents: whatever the rules make of them, both sides must make the same.
/// A feature says what is sensible for its commands in a <see cref="RandomPlayPart"/> of its own.
/// </summary>
public sealed class RandomCommandTests
{
    const int Commands = 10_000, RestartEvery = 100;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Both_profiles_stay_equal(int seed)
    {
        try
        {
            Play(seed, compareEvery: 500);
        }
        catch (Exception)
        {
            // Once more, to name the command.
            Play(seed, compareEvery: 1);
            throw;
        }
    }

    [Fact]
    public void A_rule_that_only_one_side_changed_is_found()
    {
        var failure = Assert.Throws<InvalidOperationException>(() => Play(seed: 1, compareEvery: 1, rules =>
            rules.VillageBuildingBuffCalculator.RegisterBuff("new", (_, _) => 1, StatBuffCalculationType.Addition)));

        Assert.Matches(@"^Command \d+, \w+Command \{.*\}: \d+ differences:\n/Village/Buildings\[\d+\]/income: \d+ != \d+\n", failure.Message);
    }

    static void Play(int seed, int compareEvery, Action<RulesHost>? changeClient = null)
    {
        var random = new System.Random(seed);
        var parts = RandomPlayPart.CreateAll();
        var run = RichPlayer(parts.Aggregate(new RulesStores(), (stores, part) => part.AddStores(stores)));
        changeClient?.Invoke(run.Rules);
        var types = run.Rules.CommandTypes.All.OrderBy(type => type.Name, StringComparer.Ordinal).ToArray();
        var anyId = Ids();
        foreach (var part in parts) part.Prepare(run);
        for (var i = 1; i <= Commands; i++)
        {
            run.Wait(TimeSpan.FromSeconds(random.Next(100)));
            if (i % RestartEvery == 1) RestartActivities();
            var command = (CommandDataBase)Filled.New(types[random.Next(types.Length)], "", Value);
            // Some stay as chance made them.
            if (random.Next(8) > 0) parts.ForEach(part => part.Aim(command, run, random));
            command.ClientUtcDateTime = RulesClock.TimeOfDay.ToISOFormat();
            try
            {
                run.Try(command);
                if (i % compareEvery == 0) run.AssertEqual();
            }
            catch (Exception fault) when (compareEvery == 1)
            {
                throw new InvalidOperationException($"Command {i}, {command.GetType().Name} {RulesJson.Write(command)}: {fault.Message}", fault);
            }
        }

        void RestartActivities()
        {
            foreach (var name in parts.SelectMany(part => part.Activities))
            {
                if (run.RunOf(name)?.GetEndTime() is not { } end || end < RulesClock.TimeOfDay) run.StartActivity(name);
            }
        }

        object Value(Type type, string field)
        {
            if (type == typeof(string)) return Pick(random.Next(8) == 0 || Meant(field, run.Profile) is not { Length: > 0 } meant ? anyId : meant);
            if (type == typeof(bool)) return random.Next(2) == 0;
            if (type == typeof(Guid)) return Guid.Empty;
            if (type.IsEnum) return Enum.GetValues(type).GetValue(random.Next(Enum.GetValues(type).Length))!;
            var number = random.Next(20) switch { 0 => -1, 1 => 10_000, 2 => 0, var few => few % 6 + 1 };
            return Convert.ChangeType(type == typeof(ulong) ? Math.Abs(number) : number, type);
        }

        string Pick(string[] texts) => texts[random.Next(texts.Length)];
    }

    /// <summary>What a command's field is for. Few characters, so that they get far.</summary>
    static string[]? Meant(string field, VelmorinGameProfile player) => field switch
    {
        "Id" or "FellowId" or "FamilyId" or "Fellows" or "StringParams1" => ["tamsin", "joren", "amara"],
        "SkinId" => ["festive", "work"],
        "SkillId" => ["apt_self_r", "apt_type_diligent", "op_tamsin", "op_joren", "s1", "family_blessing_1", "craft_diligent"],
        "GiftId" => ["gift_orchid", "gift_fan"],
        "Uid" => player.Artifacts.OwnedArtifacts.Take(2).Select(artifact => artifact.UId).ToArray(),
        "uids" => ["none", "none", "none", player.Artifacts.OwnedArtifacts.LastOrDefault()?.UId ?? "none"],
        "ResourceId" => player.Resources.Resources.Keys.ToArray(),
        "ExchangeResources" => ["gems", "building_plan", "earning_card"],
        "ImageName" => ["player_portrait_1", "i_tamsin_small"],
        "Type" => ["village"],
        // Of a reward.
        "type" => ["resource", "fellow", "family", "artifact", "artifact", "artifact", "fellow_buff", "family_buff_intimacy", "family_buff_blessing"],
        "id" => ["gems", "tamsin", "isaura", "amara", "compass", "logbook"],
        "value" => ["1", "30"],
        _ => null,
    };

    /// <summary>Has much of everything but what grows by itself.</summary>
    static DualRun RichPlayer(RulesStores stores)
    {
        var run = new DualRun(profile =>
        {
            profile.Profile.PlayerRank = 12;
            profile.AddFellow(new() { Id = "tamsin", Level = 1 });
            profile.AddFellow(new() { Id = "kofi", Level = 1 });
            profile.AddFamily(new() { Id = "amara" });
        }, stores);
        string[] ids =
        [
            .. TestContent.Sheets.GetConfigDataProvider<ResourcesConfigProvider>().resources.Values.Where(resource => resource.restore_time == 0).Select(resource => resource.id),
            "fellowfragment_tamsin", "fellowskin_tamsin_festive", "fellowskinfragment_tamsin_festive",
            "familyfragment_amara", "familyskin_amara_festive", "familyskinfragment_amara_festive", "blessing_point_amara",
        ];
        return ids.Aggregate(run, (player, id) => player.Give(id, 1_000_000));
    }

    static string[] Ids()
    {
        var tables = TestContent.Sheets;
        return
        [
            "", "nobody",
            .. tables.GetConfigDataProvider<FellowDataProvider>().FellowDictionary.Keys,
            .. tables.GetConfigDataProvider<FamilyDataProvider>().FamilyDictionary.Keys,
            .. tables.GetConfigDataProvider<ResourcesConfigProvider>().resources.Keys,
            .. tables.GetConfigDataProvider<SkillsDataProvider>().Skills.Keys,
            .. tables.GetConfigDataProvider<GachaConfigProvider>().gachas.Keys,
            .. tables.GetConfigDataProvider<ActivitiesShopsConfigProvider>().activitiesShops.Keys,
            .. tables.GetConfigDataProvider<ClientActivitiesConfigProvider>().activities.Keys,
            .. tables.GetConfigDataProvider<ServerActivitiesConfigProvider>().activities.Keys,
        ];
    }
}
