namespace Velmorin.Playthrough;

/// <summary>For tests of the shell itself: a new name is the plainest thing that a player can do.</summary>
public abstract class ShellTest : PlayedGame
{
    protected GameProfileProvider Provider => Get<GameProfileProvider>();

    protected string StoredName => Server.Profiles.Find(Profile._id)!.Profile.PlayerName;

    protected static ChangeNameProfileCommand Rename(string name) => new() { NewName = name };

    /// <summary>The commands of one type in each batch that has some; features send their own beside them.</summary>
    protected List<List<T>> Sent<T>() =>
    [
        .. Network.Batches
            .Select(batch => batch.Where(sent => sent.CommandType == typeof(T).Name).Select(sent => RulesJson.Read<T>(sent.CommandData!)!).ToList())
            .Where(batch => batch.Count > 0),
    ];

    protected List<HttpCall> CallsTo(string path) => Network.Calls.FindAll(call => call.Address.EndsWith(path, StringComparison.Ordinal));

    protected void AssertOverlay(string key)
    {
        Until(() => Overlay.Active, 300);
        var builtIn = Get<LocalizationInBuild>();
        Assert.Equal(builtIn.HasKey(key) ? builtIn.GetTranslation(key) : Game.Translate(key), Overlay.Text);
        Assert.DoesNotContain('#', Overlay.Text);
    }

    protected void ReloadByOverlay()
    {
        Reload(() => Host.Tap("NetworkErrorWindow/okButton"));
        SetSail();
        Assert.True(Entry.Loader.IsGameStarted);
    }
}
