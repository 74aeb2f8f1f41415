using Microsoft.Extensions.Logging.Abstractions;

namespace Velmorin.Playthrough;

/// <summary>The game with real files.</summary>
public sealed class DataFolderTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("data");

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData(null, "Confirmed")]
    [InlineData("settings.json", "Confirmed")]
    [InlineData(DatabaseFile.Name, "")]
    public void A_killed_game_finds_all_that_was_confirmed_and_sets_a_damaged_file_aside(string? damaged, string name)
    {
        using (var game = Open())
        {
            game.Host.Run(() => game.Player.ExecuteAndWait(new ChangeNameProfileCommand { NewName = "Confirmed" }));
            game.Execute(new ChangeNameProfileCommand { NewName = "Not sent" });
            game.Kill();
        }
        const string garbage = "Neither JSON nor a database, but long enough to be taken for the beginning of one.";
        if (damaged is not null) File.WriteAllText(PathOf(damaged), garbage);

        using var again = Open();

        Assert.Equal(name, again.Profile.Profile.PlayerName);
        Assert.False(again.Profile.Profile.IsQA);
        if (damaged is not null) Assert.Equal(garbage, File.ReadAllText(Assert.Single(folder.GetFiles(damaged + "*damaged*")).FullName));
    }

    [Fact]
    public void One_game_has_the_folder_at_a_time()
    {
        using (DataFolderLock.Take(folder.FullName))
        {
            Assert.Contains("already running", Assert.Throws<DataFolderException>(() => DataFolderLock.Take(folder.FullName)).Message);
        }
        DataFolderLock.Take(folder.FullName).Dispose();
    }

    /// <summary>Whoever may read the lock can take it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_other_user_can_take_the_folder(bool lockExists)
    {
        if (OperatingSystem.IsWindows()) return;
        var file = PathOf("running.lock");
        if (lockExists) File.WriteAllText(file, "");

        using (DataFolderLock.Take(folder.FullName)) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_is_named()
    {
        File.WriteAllText(PathOf("file"), "");
        Assert.Contains("can't save in the folder", Assert.Throws<DataFolderException>(() => DataFolderLock.Take(PathOf("file/below"))).Message);
    }

    string PathOf(string name) => Path.Combine(folder.FullName, name);

    PlayedGame Open()
    {
        var game = new PlayedGame { Store = new FileStore(PathOf("settings.json"), NullLogger.Instance) };
        game.Time.Advance(TimeSpan.FromSeconds(File.Exists(PathOf(DatabaseFile.Name)) ? 60 : 0));
        game.Server = new GameServer(game.ServerOptions with { DataFolder = folder.FullName, IsQA = false });
        game.Launch();
        game.SetSail();
        Assert.True(game.Entry.Loader.IsGameStarted);
        return game;
    }
}
