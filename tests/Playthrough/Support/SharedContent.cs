using System.Collections.Concurrent;

namespace Velmorin.Playthrough;

/// <summary>Pictures, sounds and fonts that one test after the other uses, so that few tests pay for loading them. Never two at a time.</summary>
sealed class SharedContent : IAssets
{
    public static readonly ContentFolder Folder = ContentFolder.Find();

    static readonly ConcurrentBag<SharedContent> idle = [];
    static readonly Lazy<ConfigService> sheets = new(() => ConfigLoader.Load(Folder.PathOf("sheets")));

    // Not handed out itself: a game disposes of its store.
    readonly AssetStore store = GameAssets.Open(Folder, new Background(new MainQueue(_ => { }), inline: true), seldomDrawn: true);

    /// <summary>The title's film never arrives unless somebody looks: decoding it would take longer than all else.</summary>
    SharedContent() => store.Obstacle = address => address == "v_loading_screen" && !Pictures.AreWanted ? new TaskCompletionSource().Task : Task.CompletedTask;

    public static ConfigService Sheets => sheets.Value;

    public FontSet Fonts { get; } = GameFonts.Open(Folder);

    public int OpenHandles => store.OpenHandles;

    public static SharedContent Borrow() => idle.TryTake(out var content) ? content : new();

    public void GiveBack() => idle.Add(this);

    public AssetHandle<T> Load<T>(string address) where T : class => store.Load<T>(address);

    public IReadOnlyList<AssetHandle<T>> LoadAll<T>(string label) where T : class => store.LoadAll<T>(label);

    public bool Knows(string address) => store.Knows(address);
}
