using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;

namespace Velmorin.LocalServer.Tests;

public sealed class DataFolderTests : IDisposable
{
    readonly TestServer test = new();

    public void Dispose() => test.Dispose();

    string DatabasePath => Path.Combine(test.Folder, DatabaseFile.Name);

    [Theory]
    [InlineData("inbox_letters", false)]
    [InlineData("inbox_letters", true)]
    [InlineData("sessions", false)]
    [InlineData("portal_accounts", false)]
    [InlineData("schema_versions", false)]
    [InlineData("schema_versions", true)]
    [InlineData("logins", false)]
    public void One_damaged_table_costs_no_profile_and_the_file_is_kept(string table, bool dropped)
    {
        var player = test.NewPlayer().Run(new ChangeNameProfileCommand { NewName = "Mira" });
        if (dropped) test.Server.Database.Execute(FormattableStringFactory.Create("DROP TABLE " + table));
        var damaged = RestartWithDamage(dropped ? null : table);

        Assert.Equal(damaged, File.ReadAllBytes(test.Server.Rescued!.Damaged));
        Assert.Empty(test.Again(player).Run(new ChangeProfileImageCommand { ImageName = player.Profile.Profile.ProfileImage }).Drift());
        Assert.Equal("Mira", test.Again(player).Profile.Profile.PlayerName);
        test.Restart();
        Assert.Null(test.Server.Rescued);
    }

    /// <summary>A kill can come while the new file is written, when it is whole, and when the damaged one has been moved away.</summary>
    [Theory]
    [InlineData("", ".rescue")]
    [InlineData("", ".rescued")]
    [InlineData("-wal", ".rescued")]
    public void A_rescue_that_was_broken_off_is_finished_by_the_next_start(string stillInPlace, string made)
    {
        var player = test.NewPlayer().Run(new ChangeNameProfileCommand { NewName = "Mira" });
        var damaged = RestartWithDamage("inbox_letters");
        var aside = test.Server.Rescued!.Damaged;

        test.Restart(() =>
        {
            if (made == ".rescue") File.WriteAllText(DatabasePath + made, "half of a database");
            else File.Move(DatabasePath, aside + made);
            if (stillInPlace == "") File.Move(aside, DatabasePath, overwrite: true);
            else File.WriteAllText(DatabasePath + stillInPlace, "what belongs to the damaged one");
        });

        Assert.Equal(damaged, File.ReadAllBytes(test.Server.Rescued!.Damaged));
        Assert.Equal("Mira", test.Again(player).Profile.Profile.PlayerName);
        Assert.Empty(Directory.GetFiles(test.Folder, "*.rescue*"));
    }

    [Fact]
    public void Files_that_are_no_database_are_set_aside_each_by_itself()
    {
        foreach (var text in new[] { "first", "second" }) test.Restart(() => File.WriteAllText(DatabasePath, string.Concat(Enumerable.Repeat(text, 100))));

        Assert.Equal(2, Directory.GetFiles(test.Folder, "*.damaged-*").Length);
        test.NewPlayer().Run();
    }

    [Fact]
    public void Each_start_keeps_a_copy_beside_one_of_a_day_before()
    {
        Assert.Empty(Copies());
        var player = test.NewPlayer();
        foreach (var hours in new[] { 0, 30, 1, 25, 1, -24 * 365, 1 })
        {
            test.Clock.AdjustTime(test.Clock.GetUtcNow().AddHours(hours));
            test.Restart(() => File.WriteAllText(DatabasePath + ".copying", "half of a copy"));
            Assert.Null(test.Server.Rescued);
        }

        // What a clock has made that was a year ahead is not taken for the newest.
        Assert.Equal([DatabaseFile.Name + ".copy-20250306-220000"], Copies());
        test.Clock.Advance(TimeSpan.FromDays(1));
        test.Restart();
        Assert.Equal([DatabaseFile.Name + ".copy-20250306-220000", DatabaseFile.Name + ".copy-20250307-220000"], Copies());
        Assert.Equal(player.Profile._id, test.Again(player).Profile._id);
    }

    [Fact]
    public void The_folder_may_have_any_name_and_be_named_from_where_the_server_runs()
    {
        using var relative = new TestServer(options => options with { DataFolder = Path.GetRelativePath(Environment.CurrentDirectory, options.DataFolder! + "/100%41 #1") });
        var player = relative.NewPlayer();
        relative.Restart();
        // Only the copy is left.
        relative.Restart(() => File.Delete(Path.Combine(relative.Options.DataFolder!, DatabaseFile.Name)));
        Assert.Equal(player.Profile._id, relative.Again(player).Profile._id);
    }

    /// <summary>What has happened to the player of yesterday, and to the copy of the last start.</summary>
    [Theory]
    [InlineData("UPDATE profiles SET json = 'torn' WHERE name = 'Today'", false)]
    [InlineData("UPDATE profiles SET json = replace(json, 'Village', 'Pillage') WHERE name = 'Today'", false)]
    [InlineData("DELETE FROM profiles WHERE name = 'Today'", false)]
    [InlineData("DELETE FROM profiles WHERE name = 'Today'", true)]
    public void A_lost_player_comes_back_from_the_newest_sound_copy(string loss, bool alsoCopy)
    {
        var player = test.NewPlayer().Run(new ChangeNameProfileCommand { NewName = "Yesterday" });
        var time = test.Now;
        test.Restart();
        test.Clock.Advance(TimeSpan.FromDays(1));
        if (alsoCopy) test.Restart();
        player = test.Again(player).Run(new ChangeNameProfileCommand { NewName = "Today" });
        var newcomer = test.NewPlayer("AME-1").Run(new ChangeNameProfileCommand { NewName = "Newcomer" });
        test.Server.Database.Execute(FormattableStringFactory.Create(loss));

        test.Restart(() =>
        {
            if (alsoCopy) File.WriteAllText(Directory.GetFiles(test.Folder, "*.copy-*").Order().Last(), "no database");
        });

        Assert.Equal(time, test.Server.Rescued!.BackTo);
        Assert.Equal("Yesterday", test.Again(player).Profile.Profile.PlayerName);
        Assert.Equal("Newcomer", test.Again(newcomer).Profile.Profile.PlayerName);
        test.Restart();
        Assert.Null(test.Server.Rescued);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_two_damaged_files_the_copy_still_gives_its_players(bool isGone)
    {
        var player = test.NewPlayer().Run(new ChangeNameProfileCommand { NewName = "Yesterday" });
        test.Restart();
        test.Clock.Advance(TimeSpan.FromDays(1));
        player = test.Again(player).Run(new ChangeNameProfileCommand { NewName = "Today" });
        var newcomer = test.NewPlayer("AME-1").Run();
        var time = test.Now;
        test.Restart();

        test.Restart(() =>
        {
            if (isGone) File.Delete(DatabasePath);
            else File.WriteAllText(DatabasePath, "no database");
            using var copy = new FileStream(Directory.GetFiles(test.Folder, "*.copy-*").Order().Last(), FileMode.Open);
            // One byte of how many free pages there are.
            copy.Position = 39;
            copy.WriteByte(77);
        });

        Assert.Equal(time, test.Server.Rescued!.BackTo);
        Assert.Equal("Today", test.Again(player).Profile.Profile.PlayerName);
        Assert.Equal(newcomer.Profile._id, test.Again(newcomer).Profile._id);
    }

    [Fact]
    public void A_wrong_byte_in_the_log_of_a_killed_server_loses_nothing_that_was_confirmed()
    {
        var player = test.NewPlayer();
        foreach (var name in new[] { "Ada", "Bea" }) player.Run(new ChangeNameProfileCommand { NewName = name });
        var killed = new[] { "", "-wal" }.ToDictionary(ending => DatabaseFile.Name + ending, ending => Read(Path.Combine(test.Folder, DatabaseFile.Name + ending)));
        var log = killed[DatabaseFile.Name + "-wal"];
        // Of its head, of its first page and in its middle.
        foreach (var place in new[] { 8, 40, log.Length / 2 })
        {
            test.Restart(() =>
            {
                Array.ForEach(Directory.GetFiles(test.Folder), File.Delete);
                log[place] ^= 1;
                foreach (var (name, bytes) in killed) File.WriteAllBytes(Path.Combine(test.Folder, name), bytes);
                log[place] ^= 1;
            });
            Assert.Equal("Bea", test.Again(player).Profile.Profile.PlayerName);
        }

        static byte[] Read(string path)
        {
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return bytes;
        }
    }

    [Fact]
    public void A_database_that_was_cut_short_beside_the_log_of_a_killed_server_goes_back_to_the_copy()
    {
        var (player, log) = (test.NewPlayer().Run(new ChangeNameProfileCommand { NewName = "Mira" }), DatabasePath + "-wal");
        test.Restart();
        test.Server.Database.Execute($"UPDATE profiles SET image = {new string('x', 999_999)}");
        // The log has only what was written last.
        test.Server.Database.Execute($"UPDATE schema_versions SET version = version");
        File.Copy(log, log + ".kept");

        test.Restart(() =>
        {
            File.Move(log + ".kept", log);
            using var file = File.OpenWrite(DatabasePath);
            file.SetLength(file.Length / 2);
        });

        Assert.NotNull(test.Server.Rescued!.BackTo);
        Assert.Equal("Mira", test.Again(player).Profile.Profile.PlayerName);
    }

    [Fact]
    public void A_profile_that_can_not_be_read_is_not_replaced()
    {
        test.Log.ExpectError("Failed to answer POST /eu/api/command/v2/load");
        var player = test.NewPlayer();
        test.Server.Database.Execute($"UPDATE profiles SET json = 'torn'");

        Assert.Contains("500", Assert.Throws<InvalidOperationException>(player.Load).Message);
        Assert.Equal(1, test.Server.Database.Number($"SELECT count(*) FROM profiles WHERE json = 'torn'"));
    }

    [Fact]
    public void A_database_that_fails_in_a_command_confirms_nothing()
    {
        test.Log.ExpectError("no such table: inbox_letters");
        var player = new ScriptedPlayer(test.Server, "device", stores: new RulesStores()).Load();
        player.Queue(new ClaimInboxRewardsCommand { Rewards = [new()] });
        test.Server.Database.Execute($"DROP TABLE inbox_letters");

        Assert.Equal(HttpStatusCode.InternalServerError, player.SendBatch().Status);
    }

    [Fact]
    public void A_disk_that_fills_up_in_a_rehearsal_is_named_as_that()
    {
        var database = test.Server.Database;
        database.Execute($"CREATE TABLE heap (thing BLOB)");
        database.Execute($"PRAGMA max_page_count = 1");

        var fault = Assert.Throws<SqliteException>(() => database.Rehearse(() => database.Execute($"INSERT INTO heap VALUES (zeroblob(9999999))")));

        Assert.Equal(SQLitePCL.raw.SQLITE_FULL, fault.SqliteErrorCode);
        Assert.Equal(0, database.Number($"SELECT count(*) FROM heap"));
    }

    [Fact]
    public void An_older_database_gets_its_missing_steps_and_a_newer_one_is_left_alone()
    {
        test.Server.Database.Execute($"DROP TABLE inbox_letters; DELETE FROM schema_versions WHERE feature = 'InboxServer'");
        test.Restart();
        Assert.Null(test.Server.Rescued);
        Assert.Single(test.NewPlayer().Get<List<PlayerInboxRewardDto>>(PlayerInboxRewardDto.UnclaimedPath));

        test.Server.Database.Execute($"UPDATE schema_versions SET version = 99");
        Assert.Contains("newer version", Assert.Throws<ServerStartException>(() => test.Restart()).Message);
        Assert.Single(Directory.GetFiles(test.Folder));
    }

    [Fact]
    public void A_folder_that_can_not_be_written_is_named()
    {
        var folder = Path.Combine(DatabasePath, "below a file");
        var console = new StringWriter();

        using var log = new GameLog(folder, console);
        log.LogError("Still heard");

        Assert.Contains(folder, Assert.Throws<ServerStartException>(() => new GameServer(test.Options with { DataFolder = folder })).Message);
        Assert.Contains("Still heard", console.ToString());
    }

    [Fact]
    public void The_log_goes_on_when_the_disk_lets_it_again()
    {
        var (folder, console) = (Path.Combine(test.Folder, "log"), new StringWriter());
        File.WriteAllText(folder, "a file is in the way");

        using (var log = new GameLog(folder, console))
        {
            log.LogInformation("Lost");
            File.Delete(folder);
            log.LogInformation("Kept");
        }

        Assert.EndsWith("Kept\n", File.ReadAllText(Path.Combine(folder, GameLog.FileName)));
        Assert.Single(console.ToString().Split("can't be written"), text => text.Length > 0 && text[0] == ':');
    }

    [Fact]
    public void The_files_are_the_users_alone_and_hold_no_login_id()
    {
        var player = test.NewPlayer();
        using var log = new GameLog(test.Folder);

        foreach (var file in Directory.GetFiles(test.Folder))
        {
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
            using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            Assert.DoesNotContain(player.LoginId, reader.ReadToEnd());
        }
    }

    [Fact]
    public void The_log_stays_small_and_each_file_names_the_version()
    {
        using (var log = new GameLog(test.Folder, TextWriter.Null) { Heading = "Velmorin 1.1.0" })
        {
            for (var i = 0; i < 200; i++) log.LogInformation("{Text}", new string('x', 100_000));
            log.For("server").LogError(new IOException("the cause"), "The end");
        }

        var files = Directory.GetFiles(test.Folder, "log*").Order().Select(File.ReadAllText).ToList();
        Assert.Equal(2, files.Count);
        Assert.All(files, text => Assert.True(text.Length < 1.1 * GameLog.LargestFile && text.Contains("Velmorin " + ServerMeta.Version)));
        Assert.EndsWith("Error: (server) The end\n    System.IO.IOException: the cause\n", files[1]);
    }

    [Fact]
    public void The_log_outlives_the_terminal()
    {
        using (var log = new GameLog(test.Folder, new ClosedTerminal())) log.LogError("Still here");
        Assert.Contains("Still here", File.ReadAllText(Path.Combine(test.Folder, GameLog.FileName)));
    }

    IEnumerable<string?> Copies() => Directory.GetFiles(test.Folder, "*.cop*").Select(Path.GetFileName).Order();

    /// <summary>Gives the file as it then was.</summary>
    byte[] RestartWithDamage(string? table)
    {
        var page = test.Server.Database.Number($"SELECT rootpage FROM sqlite_schema WHERE name = {table}");
        var size = test.Server.Database.Number($"PRAGMA page_size");
        byte[] damaged = [];
        test.Restart(() =>
        {
            damaged = File.ReadAllBytes(DatabasePath);
            if (table is not null) damaged.AsSpan((int)((page - 1) * size), (int)size).Fill(0xA5);
            File.WriteAllBytes(DatabasePath, damaged);
        });
        return damaged;
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
