namespace Velmorin.SharedRules.Tests;

/// <summary>
/// One player who sends commands of all types, with mostly sensible contents. A feature says what is sensible for its
/// commands in a <see cref="RandomPlayPart"/> of its own.
/// </summary>
sealed class RandomPlay
{
    const int RestartEvery = 100, ReloadEvery = 500;

    readonly List<RandomPlayPart> parts = RandomPlayPart.CreateAll();
    readonly ProfileChange change = new();
    readonly string[] anyId = Ids();
    readonly System.Random random;
    readonly Type[] types;

    public RandomPlay(int seed)
    {
        random = new System.Random(seed);
        Run = RichPlayer(parts.Aggregate(new RulesStores(), (stores, part) => part.AddStores(stores)),
            TestContent.With([.. parts.SelectMany(part => part.Tables)]));
        types = [.. Run.Rules.CommandTypes.All.OrderBy(type => type.Name, StringComparer.Ordinal)];
        Tally = new CommandTally(types);
        foreach (var part in parts) part.Prepare(Run);
    }

    public DualRun Run { get; }

    public CommandTally Tally { get; }

    /// <param name="namesCommand">Compares after each command, which is slow, so that a drift is told with its cause.</param>
    public void Play(int commands, bool namesCommand = false)
    {
        for (var i = 1; i <= commands; i++)
        {
            Run.Wait(TimeSpan.FromSeconds(random.Next(100)));
            if (i % RestartEvery == 1) RestartActivities();
            var command = NextCommand();
            try
            {
                Send(command);
                if (namesCommand) Run.AssertEqual();
                if (i % ReloadEvery == 0) Run.AssertEqual().ReloadOnServer();
            }
            catch (Exception fault) when (namesCommand)
            {
                throw new InvalidOperationException($"Command {i}, {command.GetType().Name} {RulesJson.Write(command)}: {fault.Message}", fault);
            }
        }
        Run.AssertEqual();
    }

    CommandDataBase NextCommand()
    {
        var command = (CommandDataBase)Filled.New(random.Pick(types), "", Value);
        // Some stay as chance made them.
        if (random.Next(8) > 0) parts.ForEach(part => part.Aim(command, Run, random));
        // Billions may be asked for, but never be paid: so many dates would really be gone on.
        if (command is AddResourceCommand_FORTESTS gift) gift.Count = Math.Min(gift.Count, 10_000);
        command.ClientUtcDateTime = RulesClock.TimeOfDay.ToISOFormat();
        return command;
    }

    void Send(CommandDataBase command)
    {
        Run.Log.Clear();
        change.Remember(Run.Profile);
        var fault = Run.Try(command);
        var moved = change.HasMoved(Run.Profile);
        // Some refuse by throwing, and nothing is rolled back.
        if (fault is not null && moved) Assert.Fail($"It failed halfway: {fault}");
        if (fault is NullReferenceException or ArithmeticException) Assert.Fail($"It crashed: {fault}");
        Tally.Count(command.GetType(), moved);
    }

    void RestartActivities()
    {
        foreach (var name in parts.SelectMany(part => part.Activities))
        {
            if (Run.RunOf(name)?.GetEndTime() is not { } end || end < RulesClock.TimeOfDay) Run.StartActivity(name);
        }
    }

    object Value(Type type, string field)
    {
        if (type == typeof(string)) return random.Pick(random.Next(8) == 0 || Meant(field, Run.Profile) is not { Length: > 0 } meant ? anyId : meant);
        if (type == typeof(bool)) return random.Next(2) == 0;
        if (type == typeof(Guid)) return Guid.Empty;
        if (type.IsEnum) return Enum.GetValues(type).GetValue(random.Next(Enum.GetValues(type).Length))!;
        var number = random.Next(22) switch { 0 => -1, 1 => 10_000, 2 => 0, 3 => int.MaxValue, var few => few % 6 + 1 };
        return Convert.ChangeType(type == typeof(ulong) ? Math.Abs(number) : number, type);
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
    static DualRun RichPlayer(RulesStores stores, ConfigService content)
    {
        var run = new DualRun(profile =>
        {
            profile.Profile.PlayerRank = 12;
            profile.AddFellow(new() { Id = "tamsin", Level = 1 });
            profile.AddFellow(new() { Id = "kofi", Level = 1 });
            profile.AddFamily(new() { Id = "amara" });
        }, stores, content);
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
