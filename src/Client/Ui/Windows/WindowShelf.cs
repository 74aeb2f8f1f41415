namespace Velmorin.Client.Ui;

/// <summary>
/// Shelves the windows that lie under a full-screen one, so that a stack of them costs little more memory than its top.
/// Only a <see cref="Backdrop"/> counts as a cover: a blur or a scene's picture may go at any moment.
/// </summary>
/// <param name="rehearse">Has a window's images made again; no window fades until they are there.</param>
sealed class WindowShelf(Node container, Func<UIWindowBase, Task> rehearse)
{
    /// <summary>Right under the cover a window stays whole for a quick look and back; further down it is two steps away.</summary>
    const double SecondsUnderOne = 6, SecondsUnderMore = 1;

    readonly Dictionary<UIWindowBase, double> coveredSince = [];

    /// <summary>Shelves what has been covered for long enough, and brings back what is covered no more.</summary>
    /// <param name="leaving">Is about to fade out.</param>
    public void Update(UIWindowBase? leaving = null)
    {
        var (covers, now) = (0, container.Game.Clocks.Real);
        for (var i = container.Children.Count - 1; i >= 0; i--)
        {
            if (container.Children[i] is not UIWindowBase window) continue;
            if (!window.Active || window.IsLeaving || window == leaving)
            {
                coveredSince.Remove(window);
                continue;
            }
            if (covers == 0) _ = BringBack(window);
            else if (!coveredSince.TryAdd(window, now) && now - coveredSince[window] >= (covers == 1 ? SecondsUnderOne : SecondsUnderMore)) window.Shelve();
            // One that doesn't fade would not wait for those below.
            if (window.Backdrops.Exists(static backdrop => backdrop.HidesAll) && window.StateChanger is not null) covers++;
        }
    }

    /// <summary>Ends when the window can be seen whole.</summary>
    public Task BringBack(UIWindowBase window)
    {
        coveredSince.Remove(window);
        if (!window.IsShelved) return Task.CompletedTask;
        window.Unshelve();
        return rehearse(window);
    }
}
