using System.Text;
using Microsoft.Data.Sqlite;

namespace Velmorin.LocalServer.Tests;

/// <summary>
/// Single faults in the database of a played town, each through a real start. <c>VELMORIN_DAMAGES=200</c> tries so many.
/// </summary>
public sealed class DamageTests : IDisposable
{
    static readonly string[] questions =
        [ActivitiesPaths.Activities, PlayerInboxRewardDto.UnclaimedPath, PvPPaths.Top, PvPPaths.History, PvPPaths.TopHistory, UnionHallPaths.PlayerOffers];

    readonly TestServer test = new(sample: Sample.Veteran);

    public void Dispose() => test.Dispose();

    [Fact]
    public void No_fault_ends_a_town_in_silence_or_at_every_start()
    {
        // The start has kept a copy of yesterday.
        var yesterday = test.SamplePlayer().Profile;
        test.Clock.Advance(TimeSpan.FromDays(1));
        var player = test.SamplePlayer();
        player.Run(new ChangeNameProfileCommand { NewName = "Today" }).Post<LoadPvPPlayerResponseDTO>(PvPPaths.Opponent, new LoadPvPPlayerRequestDTO(Guid.Empty));
        var (today, answers) = Ask();
        test.Server.Dispose();
        var files = Directory.GetFiles(test.Folder).ToDictionary(file => file, File.ReadAllBytes);
        var (faults, backTo) = (new List<string>(), 0);

        var count = int.TryParse(Environment.GetEnvironmentVariable("VELMORIN_DAMAGES"), out var wanted) ? wanted : 24;
        for (var seed = 0; seed < count; seed++)
        {
            var damage = "";
            try
            {
                test.Restart(() =>
                {
                    Array.ForEach(Directory.GetFiles(test.Folder), File.Delete);
                    foreach (var (file, bytes) in files) File.WriteAllBytes(file, bytes);
                    damage = Damage(new Random(seed));
                });
                var (now, said) = Ask();
                var rescued = test.Server.Rescued;
                if (rescued?.BackTo is not null) backTo++;
                var expected = rescued?.BackTo is null ? today : RulesJson.Write(yesterday);
                if (now != expected) faults.Add($"{seed} {damage}: rescued {rescued}, another profile: {JsonUtils.GetJsonDiff(expected, now)}");
                else if (rescued is null && said != answers) faults.Add($"{seed} {damage}: not noticed, other answers");
                test.SamplePlayer().Run(new ChangeNameProfileCommand { NewName = "Tomorrow" });
            }
            catch (Exception fault)
            {
                faults.Add($"{seed} {damage}: {fault.GetType().Name} {fault.Message}");
            }
        }
        TestContext.Current.TestOutputHelper!.WriteLine($"{count} faults, {backTo} times back to the copy");
        Assert.Empty(faults);
    }

    (string Profile, string Answers) Ask()
    {
        var player = test.SamplePlayer();
        return (RulesJson.Write(player.Profile), string.Join('\n', questions.Select(path => player.Send(HttpMethod.Get, path).EnsureAccepted().Text)));
    }

    string Damage(Random random)
    {
        var path = Path.Combine(test.Folder, DatabaseFile.Name);
        var bytes = File.ReadAllBytes(path);
        switch (random.Next(4))
        {
            case 0:
                var (page, fill) = (random.Next(bytes.Length / 4096), (byte)random.Next(2));
                bytes.AsSpan(page * 4096, 4096).Fill((byte)(fill * 0xA5));
                File.WriteAllBytes(path, bytes);
                return $"page {page} full of {fill * 0xA5}";
            case 1:
                using (var database = new SqliteConnection($"Data Source={path};Pooling=False"))
                {
                    database.Open();
                    var json = Encoding.UTF8.GetBytes((string)new SqliteCommand("SELECT json FROM profiles", database).ExecuteScalar()!);
                    var at = random.Next(json.Length);
                    json[at] = (byte)random.Next(' ', 127);
                    new SqliteCommand("UPDATE profiles SET json = $json", database) { Parameters = { new("$json", Encoding.UTF8.GetString(json)) } }.ExecuteNonQuery();
                    return $"byte {at} of the JSON";
                }
            default:
                // The first hundred say what kind of file it is.
                var place = random.Next(random.Next(2) == 0 ? 100 : bytes.Length);
                var before = bytes[place];
                bytes[place] ^= (byte)random.Next(1, 256);
                File.WriteAllBytes(path, bytes);
                return $"byte {place} from {before} to {bytes[place]}";
        }
    }
}
