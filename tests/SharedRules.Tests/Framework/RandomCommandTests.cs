using Velmorin.SharedRules.Tests.Json;

namespace Velmorin.SharedRules.Tests.Framework;

/// <summary>
/// Thousands of commands with half-sensible contents: whatever the rules make of them, both sides must make the same.
/// </summary>
public sealed class RandomCommandTests
{
    [Theory]
    [InlineData(1, 5000)]
    [InlineData(2, 5000)]
    public void Both_profiles_stay_equal(int seed, int commands)
    {
        try
        {
            Play(seed, commands, compareEvery: 500);
        }
        catch (Exception)
        {
            // Once more, to name the command.
            Play(seed, commands, compareEvery: 1);
            throw;
        }
    }

    static void Play(int seed, int commands, int compareEvery)
    {
        var random = new System.Random(seed);
        var run = RichPlayer();
        var types = run.Rules.CommandTypes.All.OrderBy(type => type.Name, StringComparer.Ordinal).ToArray();
        var ids = Ids();
        for (var i = 1; i <= commands; i++)
        {
            run.Wait(TimeSpan.FromSeconds(random.Next(100)));
            var command = (CommandDataBase)Filled.New(types[random.Next(types.Length)], type => Value(type, random, ids));
            command.ClientUtcDateTime = RulesClock.TimeOfDay.ToISOFormat();
            try
            {
                run.Try(command);
                if (i % compareEvery == 0)
                {
                    run.AssertEqual();
                }
            }
            catch (Exception fault) when (compareEvery == 1)
            {
                throw new InvalidOperationException($"Command {i}, {command.GetType().Name} {RulesJson.Write(command)}: {fault.Message}", fault);
            }
        }
    }

    static DualRun RichPlayer()
    {
        var tables = TestContent.Sheets;
        var run = new DualRun(profile =>
        {
            profile.Profile.PlayerRank = 12;
            foreach (var fellow in tables.GetConfigDataProvider<FellowDataProvider>().FellowDictionary.Values.Take(12))
            {
                profile.AddFellow(new() { Id = fellow.Id, Level = fellow.InitialLevel });
            }

            foreach (var member in tables.GetConfigDataProvider<FamilyDataProvider>().FamilyDictionary.Values.Take(6))
            {
                profile.AddFamily(new() { Id = member.Id });
            }
        });
        foreach (var id in tables.GetConfigDataProvider<ResourcesConfigProvider>().resources.Keys)
        {
            run.Give(id, 1_000_000);
        }

        return run;
    }

    static string[] Ids()
    {
        var tables = TestContent.Sheets;
        return
        [
            "", "nobody", "village",
            .. tables.GetConfigDataProvider<FellowDataProvider>().FellowDictionary.Keys.Take(15),
            .. tables.GetConfigDataProvider<FamilyDataProvider>().FamilyDictionary.Keys.Take(8),
            .. tables.GetConfigDataProvider<ResourcesConfigProvider>().resources.Keys,
            .. tables.GetConfigDataProvider<SkillsDataProvider>().Skills.Keys,
            .. tables.GetConfigDataProvider<GachaConfigProvider>().gachas.Keys,
            .. tables.GetConfigDataProvider<ActivitiesShopsConfigProvider>().activitiesShops.Keys,
            .. tables.GetConfigDataProvider<ClientActivitiesConfigProvider>().activities.Keys,
            .. tables.GetConfigDataProvider<ServerActivitiesConfigProvider>().activities.Keys,
        ];
    }

    static object Value(Type type, System.Random random, string[] ids)
    {
        if (type == typeof(string)) return ids[random.Next(ids.Length)];
        if (type == typeof(bool)) return random.Next(2) == 0;
        if (type == typeof(Guid)) return Guid.Empty;
        if (type.IsEnum) return Enum.GetValues(type).GetValue(random.Next(Enum.GetValues(type).Length))!;
        var number = random.Next(20) switch { 0 => -1, 1 => 10_000, 2 => 0, var few => few % 6 + 1 };
        return Convert.ChangeType(type == typeof(ulong) ? Math.Abs(number) : number, type);
    }
}
