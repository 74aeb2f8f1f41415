using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Ui;

/// <summary>
/// Opens, finds, stacks and closes windows. A window is named by its class; it is made on first use and then kept,
/// one of each class.
/// </summary>
public sealed class WindowManager
{
    /// <summary>Almost seven days: in practice windows stay loaded while the game runs.</summary>
    public static readonly TimeSpan KeepWindowsAliveTime = TimeSpan.FromSeconds(600_000);

    /// <summary>Loading that takes longer asks the player to wait.</summary>
    public static readonly TimeSpan ShowLoadingWindowDelay = TimeSpan.FromSeconds(0.35);

    /// <summary>So long a window may stay unseen, to appear whole and without holding up a frame. Any longer, and the tap would feel unheard.</summary>
    const double MostRehearsalSeconds = 0.08;

    /// <summary>A window that comes off the shelf was whole when the player left it: a gap in it would be worse than a wait.</summary>
    const double MostReturnSeconds = 0.5;

    // In the order of loading.
    readonly List<WindowLoadedData> loaded = [];
    readonly List<Action<int>> onClose = [];
    readonly Game game;
    readonly WindowContainer container;
    readonly WindowShelf shelf;
    readonly IWindowLoader loader;
    readonly ITutorialModule tutorial;
    readonly INetworkErrorWindow networkError;
    int loadingWindowHolders;
    int showsThatWait;

    public WindowManager(Game game, WindowContainer container, IWindowLoader loader, ITutorialModule tutorial, INetworkErrorWindow networkError)
    {
        (this.game, this.container, this.loader, this.tutorial, this.networkError) = (game, container, loader, tutorial, networkError);
        container.AddListener(OnClosePress);
        container.Shelf = shelf = new(container, window => Rehearse(window, MostReturnSeconds));
    }

    /// <summary>Shows a window on top of the others.</summary>
    /// <param name="hideOtherWindows">For main screens: everything else goes.</param>
    /// <param name="onHideStart">Runs once, when this window next begins to hide.</param>
    /// <param name="hideWindowExceptions">Class names of windows that stay.</param>
    /// <param name="onShow">Runs when the window has been shown and the others were told to go.</param>
    public Task<T> Show<T>(bool hideOtherWindows = false, Action? onHideStart = null, IReadOnlyCollection<string>? hideWindowExceptions = null, Action? onShow = null)
        where T : UIWindowBase => Show<T>(w => w.Show(onHideStart), hideOtherWindows, hideWindowExceptions, onShow);

    /// <summary>Shows a window with what it is about.</summary>
    public Task<T> Show<T, TData>(TData data, bool hideOtherWindows = false, Action? onHideStart = null, IReadOnlyCollection<string>? hideWindowExceptions = null, Action? onShow = null)
        where T : UIWindowBase<TData> => Show<T>(w => w.ShowTyped(data, onHideStart), hideOtherWindows, hideWindowExceptions, onShow);

    /// <summary>Shows the window that the record belongs to.</summary>
    public async Task<T> Show<T>(IShows<T> data, bool hideOtherWindows = false, Action? onHideStart = null, IReadOnlyCollection<string>? hideWindowExceptions = null, Action? onShow = null)
        where T : UIWindowBase
    {
        var isShown = false;
        var window = await Show<T>(w =>
        {
            isShown = true;
            w.ShowWith(data, onHideStart);
        }, hideOtherWindows, hideWindowExceptions, onShow);
        if (!isShown) data.WasNotShown();
        return window;
    }

    async Task<T> Show<T>(Action<T> show, bool hideOtherWindows, IReadOnlyCollection<string>? exceptions, Action? onShow) where T : UIWindowBase
    {
        if (typeof(T) == typeof(LoadingWindow)) loadingWindowHolders++;
        var entry = Find(typeof(T));
        var hides = entry?.Hides ?? 0;
        if (entry is not { IsLoading: false })
        {
            var loading = entry is null ? LoadWindowAsync(typeof(T)) : Loaded(entry);
            await WithoutTaps(AwaitWithLoadingWindow(loading, typeof(T)));
            entry = await loading;
        }
        if (entry.Window is not T window)
        {
            // A reload took the window away while it loaded: that is no error.
            container.Life.Token.ThrowIfCancellationRequested();
            if (typeof(T) == typeof(LoadingWindow)) loadingWindowHolders = 0;
            LogUtil.LogLine(LogLevel.Error, $"[{nameof(WindowManager)}] windowLoadedData.Window is null for:[{typeof(T)}]");
            throw NotLoaded(typeof(T), entry);
        }
        if (window.IsShelved)
        {
            await WithoutTaps(shelf.BringBack(window));
            container.Life.Token.ThrowIfCancellationRequested();
        }
        window.MoveToFront();
        KeepLoadingWindowInFront(window);
        window.TakesOver = hideOtherWindows && !window.Active && loaded.Exists(e => e.Window is { Active: true });
        // Hidden since this show was asked for: it is over before it began. Later shows are not.
        if (entry.Hides == hides) show(window);
        if (hideOtherWindows) HideAll([.. loaded.Where(e => e == entry || (e.Window is { } w && exceptions?.Contains(w.GetType().Name) == true))]);
        onShow?.Invoke();
        PassFocus();
        return window;
    }

    /// <summary>The window without showing it, loaded when needed.</summary>
    public async Task<T> GetWindow<T>() where T : UIWindowBase
    {
        var entry = Find(typeof(T));
        if (entry is not { IsLoading: false })
            entry = await (entry is null ? LoadWindowAsync(typeof(T)) : Loaded(entry));
        return entry.Window as T ?? throw NotLoaded(typeof(T), entry);
    }

    public async Task Hide(UIWindowBase window)
    {
        if (loaded.Find(e => e.Window == window) is { } entry) await Hide(entry);
    }

    public void Hide<T>() where T : UIWindowBase
    {
        if (Find(typeof(T)) is { } entry) container.Life.Start(() => Hide(entry));
    }

    public void Hide(string windowToHideName)
    {
        if (loaded.Find(e => e.Window?.GetType().Name == windowToHideName) is { } entry) container.Life.Start(() => Hide(entry));
    }

    /// <summary>Hides every window but these.</summary>
    public void HideAll(IReadOnlyCollection<WindowLoadedData> windowsToExcept)
    {
        var hiding = new List<UIWindowBase>();
        foreach (var entry in loaded)
        {
            // What still loads is hidden even when it is spared.
            if (IsHeldLoadingWindow(entry) || (!entry.IsLoading && windowsToExcept.Contains(entry))) continue;
            entry.Hides++;
            if (!entry.IsLoading) hiding.Add(entry.Window!);
        }
        // The shelved go first, or they would be brought back only to leave.
        foreach (var window in hiding.OrderBy(window => !window.IsShelved)) container.Life.Start(() => HideBelow(window));
    }

    async Task HideBelow(UIWindowBase window)
    {
        var gone = window.Hide();
        var fades = !gone.IsCompleted;
        await gone;
        // The window above may have gone meanwhile and left the focus to this one.
        if (fades) PassFocus();
    }

    public bool IsWindowShown<T>() where T : UIWindowBase => Find(typeof(T)) is { IsLoading: false, Window.Active: true };

    /// <summary>Windows that can be seen, those that are just fading out included.</summary>
    public int CountActiveWindows => loaded.Count(e => e.Window is { Active: true });

    public UIWindowBase? LastOpenedWindow => container.LastActiveChild<UIWindowBase>();

    /// <summary>No window is on its way, and the one on top shows what it is there for.</summary>
    public bool HasArrived => showsThatWait == 0 && LastOpenedWindow is { HasArrived: true };

    /// <summary>Hears the back key, with the number of windows that can be seen.</summary>
    public void AddCloseButtonPressListener(Action<int> listener) => onClose.Add(listener);

    /// <summary>The back key. The only window that is left hears it only if it asks to.</summary>
    public void OnClosePress()
    {
        if (container.IsMissing()) return;
        var count = CountActiveWindows;
        foreach (var listener in onClose.ToArray()) listener(count);
        if (LastOpenedWindow is not { } last) return;
        // A window that is fading out is nothing to go back to.
        if ((last.ListenCloseButtonAnyway || loaded.Exists(e => e.Window is { Active: true, IsLeaving: false } other && other != last)) && game.Input.KeyIsFor(last)) last.OnClosePress();
    }

    /// <summary>No window begins to fade before this has ended.</summary>
    internal Task Rehearsals { get; private set; } = Task.CompletedTask;

    /// <summary>Has the pictures, shapes and texts of a window painted aside.</summary>
    internal Task Rehearse(UIWindowBase window, double mostSeconds = MostRehearsalSeconds)
    {
        var rehearsal = game.Rehearse(window, mostSeconds);
        Rehearsals = Rehearsals.IsCompleted ? rehearsal : Task.WhenAll(Rehearsals, rehearsal);
        return rehearsal;
    }

    /// <summary>Gets ready what will be seen behind a window that begins to leave.</summary>
    internal void Uncover(UIWindowBase leaving) => shelf.Update(leaving);

    static InvalidOperationException NotLoaded(Type type, WindowLoadedData entry) =>
        new($"The window {type.Name} could not be loaded. {entry.Failure?.Message}".TrimEnd(), entry.Failure);

    WindowLoadedData? Find(Type type) => loaded.Find(e => e.Type == type);

    async Task<WindowLoadedData> LoadWindowAsync(Type type)
    {
        var entry = new WindowLoadedData(type) { IsLoading = true };
        loaded.Add(entry);
        try
        {
            entry.Window = await loader.Load(type, container, w => w.SetDependencies(this, tutorial));
            if (entry.Window is null)
            {
                LogUtil.LogError(this, $"Error while load window {type.Name}. windowPrefab == null");
                networkError.ShowNetworkError();
            }
            else
            {
                // From here on it looks hidden, so that its first show can bring it in.
                await entry.Window.Hide();
            }
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception e)
        {
            entry.Failure = e;
            LogUtil.LogError(this, $"Error while load window {type.Name}. {e}");
        }
        (entry.IsLoading, entry.LastRequestedTime) = (false, game.Clocks.UtcNow);
        // A failed load leaves nothing behind: the next request tries again.
        if (entry.Window is null) loaded.Remove(entry);
        return entry;
    }

    async Task<WindowLoadedData> Loaded(WindowLoadedData entry)
    {
        await game.Frame.Until(() => !entry.IsLoading, container.Life);
        return entry;
    }

    /// <summary>A window covers the others from the moment it is asked for: the second half of a double tap finds nothing.</summary>
    public async Task WithoutTaps(Task loading)
    {
        showsThatWait++;
        container.BlocksPointer = false;
        try
        {
            await loading;
        }
        finally
        {
            container.BlocksPointer = --showsThatWait == 0;
        }
    }

    async Task<TResult> AwaitWithLoadingWindow<TResult>(Task<TResult> loading, Type type)
    {
        // The window that asks to wait can't wait behind itself.
        if (type == typeof(LoadingWindow)) return await loading;
        using var stop = new CancellationTokenSource();
        if (!loading.IsCompleted) await Task.WhenAny(loading, game.Frame.Delay(ShowLoadingWindowDelay.TotalSeconds, stop.Token));
        stop.Cancel();
        if (loading.IsCompleted) return await loading;
        try
        {
            await Show<LoadingWindow>();
        }
        catch (InvalidOperationException)
        {
            // Said in the log. The window that was asked for may still come.
            return await loading;
        }
        try
        {
            return await loading;
        }
        finally
        {
            Hide<LoadingWindow>();
        }
    }

    bool IsHeldLoadingWindow(WindowLoadedData entry) => entry.Type == typeof(LoadingWindow) && loadingWindowHolders > 0;

    void KeepLoadingWindowInFront(UIWindowBase shown)
    {
        if (shown is not LoadingWindow && loaded.Find(IsHeldLoadingWindow) is { Window.Active: true } waiting) waiting.Window.MoveToFront();
    }

    async Task Hide(WindowLoadedData entry)
    {
        // It stays until the last of those who wait has hidden it.
        if (IsHeldLoadingWindow(entry) && --loadingWindowHolders > 0) return;
        entry.Hides++;
        if (!entry.IsLoading) await entry.Window!.Hide();
        PassFocus();
        UnloadForgotten(entry);
    }

    /// <summary>The last active child of the container has the focus; only real changes are told.</summary>
    void PassFocus()
    {
        foreach (var entry in loaded.ToArray())
            entry.Window?.SetFocusState(entry.Window.Active && container.LastActiveChild() == entry.Window);
    }

    void UnloadForgotten(WindowLoadedData justHidden)
    {
        var now = game.Clocks.UtcNow;
        foreach (var entry in loaded.ToArray())
        {
            if (entry.IsLoading || entry.Window!.KeepLoaded) continue;
            if (entry.Window.Active || entry == justHidden)
            {
                entry.LastRequestedTime = now;
            }
            else if (now - entry.LastRequestedTime >= KeepWindowsAliveTime)
            {
                loaded.Remove(entry);
                loader.Release(entry.Window);
            }
        }
    }
}

/// <summary>What the manager knows of a window that is loaded or loading.</summary>
public sealed class WindowLoadedData(Type type)
{
    public Type Type => type;

    public UIWindowBase? Window { get; internal set; }

    public DateTime LastRequestedTime { get; internal set; }

    public bool IsLoading { get; internal set; }

    /// <summary>Why there is no window.</summary>
    public Exception? Failure { get; internal set; }

    /// <summary>How often something hid the window. A show that was waiting for it then doesn't display it.</summary>
    public int Hides { get; internal set; }
}
