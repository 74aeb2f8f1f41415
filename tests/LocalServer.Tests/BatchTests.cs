namespace Velmorin.LocalServer.Tests;

public sealed class BatchTests : IDisposable
{
    readonly TestServer test = new();
    readonly ScriptedPlayer player;

    public BatchTests() => player = test.NewPlayer();

    public void Dispose() => test.Dispose();

    static AddResourceCommand_FORTESTS Gems(ulong count) => new() { ResourceId = "gems", Count = count };

    ulong StoredGems => test.Server.Profiles.Find(player.Profile._id)!.Resources.Resources.GetValueOrDefault("gems");

    [Fact]
    public void What_was_confirmed_is_there_after_a_kill()
    {
        player.Run(Gems(5), new ChangeNameProfileCommand { NewName = "Mira" });

        // The files as they lie while the server runs: nothing has been closed.
        using var next = new TestServer();
        next.Restart(() => Array.ForEach(Directory.GetFiles(test.Folder), file => File.Copy(file, Path.Combine(next.Folder, Path.GetFileName(file)), true)));

        Assert.Equal(RulesJson.Write(player.Profile), RulesJson.Write(next.Again(player).Profile));
    }

    [Theory]
    [InlineData(130)]
    [InlineData(9 * 3600)]
    public void A_batch_whose_answer_was_lost_counts_once(int secondsUntilRepeated)
    {
        player.Queue(Gems(5));
        var batch = player.TakeBatch();
        test.Server.Switches.LoseNextBatchAnswer();

        Assert.Throws<HttpRequestException>(() => player.SendBatch(batch));
        test.Clock.Advance(TimeSpan.FromSeconds(secondsUntilRepeated));
        player.SendBatch(batch).EnsureAccepted();

        Assert.Equal(5ul, StoredGems);
    }

    [Fact]
    public void A_batch_that_the_network_held_back_is_not_run_after_the_next()
    {
        player.Queue(Gems(5));
        var batch = player.TakeBatch();
        player.SendBatch(batch).EnsureAccepted();
        player.Run(new SpendResourceCommand_FORTESTS { ResourceId = "gems", Count = 5 });

        player.Send(HttpMethod.Post, ServerPaths.Command, batch, (ServerHeaders.BatchNumber, "1")).EnsureAccepted();

        Assert.Equal(0ul, StoredGems);
    }

    [Fact]
    public void A_server_that_is_updated_while_somebody_plays_runs_their_next_batch()
    {
        player.Run(Gems(5));
        // Earlier versions kept the number 1 and a digest such as "7lX9..." like this.
        test.Server.Database.Execute($"UPDATE sessions SET batch_digest = '17lX9'");

        player.Run(Gems(1));

        Assert.Equal(6ul, StoredGems);
    }

    [Fact]
    public void A_batch_that_found_no_room_on_the_disk_counts_once_there_is_some()
    {
        for (var resource = 0; resource < 500; resource++) player.Queue(new AddResourceCommand_FORTESTS { ResourceId = $"find_{resource}", Count = 5 });
        player.Queue(Gems(5));
        var batch = player.TakeBatch();
        test.Server.Database.Number($"PRAGMA max_page_count = 1");
        Assert.Equal(HttpStatusCode.InsufficientStorage, player.SendBatch(batch).Status);

        test.Server.Database.Number($"PRAGMA max_page_count = 1000000");
        player.SendBatch(batch).EnsureAccepted();
        Assert.Equal(5ul, StoredGems);
    }

    [Fact]
    public void A_new_batch_that_looks_like_the_last_is_run()
    {
        player.Run(Gems(5)).Run(Gems(1), new SpendResourceCommand_FORTESTS { ResourceId = "gems", Count = 1 });
        player.Run(Gems(1), new SpendResourceCommand_FORTESTS { ResourceId = "gems", Count = 1 });

        Assert.Empty(player.Drift());
    }

    [Fact]
    public void A_command_that_fails_stops_no_other()
    {
        test.Log.ExpectError("ChangeNameProfileCommand failed");

        player.Run(Gems(1), new ChangeNameProfileCommand(), Gems(2));

        Assert.Equal(3ul, StoredGems);
    }

    [Fact]
    public void Another_hash_keeps_nothing_and_tells_both_sides_what_differs()
    {
        test.Log.ExpectError("/Resources/gems: 1 != 6");
        player.Run(Gems(1)).Queue(Gems(5));
        var batch = player.TakeBatch();
        batch.StateHash++;

        var answer = player.SendBatch(batch);

        Assert.Equal(HttpStatusCode.BadRequest, answer.Status);
        Assert.StartsWith(ServerErrors.InconsistentData, answer.Text);
        Assert.Equal(RulesJson.Write(player.Profile), answer.Text.Split("json:")[1][..^1]);
        Assert.Equal(1ul, StoredGems);

        batch.StateHash--;
        player.SendBatch(batch).EnsureAccepted();
        Assert.Equal(6ul, StoredGems);
    }

    [Fact]
    public void A_server_that_dies_in_a_batch_keeps_none_of_it()
    {
        test.Server.Switches.DieInNextBatch();

        Assert.Throws<HttpRequestException>(() => player.Run(Gems(5)));

        test.Restart();
        Assert.Equal(0ul, StoredGems);
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"Commands\":7}")]
    [InlineData("{\"Commands\":[null]}")]
    [InlineData("""{"Commands":[{"CommandType":"System.Diagnostics.Process","CommandData":"{}"}]}""")]
    [InlineData("""{"Commands":[{"CommandType":"ProduceGoldCommand","CommandData":"{\"Count\":-1}"}]}""")]
    [InlineData("""{"Commands":[{"CommandType":"ProduceGoldCommand","CommandData":"{\"ClientUtcDateTime\":\"2026-13-45\"}"}]}""")]
    public void A_malformed_batch_is_refused_with_a_line_in_the_log(string body)
    {
        Assert.Equal(HttpStatusCode.BadRequest, player.Send(HttpMethod.Post, ServerPaths.Command, body).Status);

        Assert.Contains("Refused POST /eu/api/command", test.Log.Lines[^1]);
    }

    [Fact]
    public void A_flood_is_refused_and_a_profile_grows_only_so_far()
    {
        player.Queue(new ChangeNameProfileCommand { NewName = new string('x', 2 << 20) });
        Assert.Equal(HttpStatusCode.BadRequest, player.SendBatch().Status);

        var stored = player.Load().Profile;
        stored.Profile.QueryParams["text"] = new string('x', 32_000_000);
        Assert.Throws<Refusal>(() => test.Server.Profiles.Store(stored));
    }

    [Theory]
    [InlineData(-86_400, true)]
    [InlineData(60, true)]
    [InlineData(61, false)]
    public void Commands_may_be_old_but_hardly_ahead(int seconds, bool accepted)
    {
        player.Queue(Gems(5), test.Now.AddSeconds(seconds));

        Assert.Equal(accepted, !player.SendBatch().Text.Contains(ServerErrors.ClockAhead));
        Assert.Equal(accepted ? 5ul : 0, StoredGems);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_clock_that_is_set_back_stops_nothing_and_gains_nothing(bool reloads)
    {
        var before = test.Now;
        test.Clock.AdjustTime(test.Clock.GetUtcNow().AddDays(-1));
        if (reloads) player.Load();
        player.Queue(Gems(1), before);
        player.SendBatch().EnsureAccepted();

        test.Clock.Advance(TimeSpan.FromHours(1));
        player.Queue(Gems(1), before.AddHours(1));
        player.SendBatch().EnsureAccepted();

        player.Queue(Gems(1), before.AddHours(1).AddMinutes(2));
        Assert.Contains(ServerErrors.ClockAhead, player.SendBatch().Text);
    }

    [Fact]
    public void A_clock_that_was_ahead_once_costs_no_time_later()
    {
        var year = TimeSpan.FromDays(365);
        test.Clock.Advance(year);
        var played = test.Now;
        test.Again(player).Run(Gems(1));
        test.Clock.AdjustTime(test.Clock.GetUtcNow() - year);
        test.Again(player);

        test.Clock.Advance(TimeSpan.FromHours(10));
        var again = test.Again(player);
        again.Queue(Gems(1), played.AddHours(10));
        again.SendBatch().EnsureAccepted();

        test.Clock.Advance(year);
        again = test.Again(player);
        again.Queue(Gems(1), test.Now.AddMinutes(2));
        Assert.Contains(ServerErrors.ClockAhead, again.SendBatch().Text);
    }

    [Fact]
    public void Only_the_latest_session_may_play_and_only_its_own_profile()
    {
        var other = test.NewPlayer();
        var answer = other.Send(HttpMethod.Post, ServerPaths.Command, other.TakeBatch(), (ServerHeaders.UserId, player.Profile._id.ToString()));
        Assert.Contains(ServerErrors.SessionExpired, answer.Text);

        test.Again(player).Run(Gems(1));
        Assert.Contains(ServerErrors.SessionExpired, player.SendBatch().Text);
    }
}
