namespace Velmorin.Client.Ui;

/// <summary>Opens a window and goes on when it begins to close.</summary>
public static class WindowWaiting
{
    public static Task ShowAndWait<T>(this WindowManager windows) where T : UIWindowBase => Wait(closing => windows.Show<T>(onHideStart: closing));

    public static Task ShowAndWait<T>(this WindowManager windows, IShows<T> data) where T : UIWindowBase =>
        Wait(closing => windows.Show(data, onHideStart: closing));

    public static Task ShowAndWait<T, TData>(this WindowManager windows, TData data) where T : UIWindowBase<TData> =>
        Wait(closing => windows.Show<T, TData>(data, onHideStart: closing));

    /// <summary>The window goes, and then the other one comes.</summary>
    public static async Task SwitchTo<T>(this WindowManager windows, UIWindowBase from) where T : UIWindowBase
    {
        await windows.Hide(from);
        await windows.Show<T>();
    }

    static async Task Wait<T>(Func<Action, Task<T>> show) where T : UIWindowBase
    {
        var closes = false;
        var window = await show(() => closes = true);
        // One that was hidden while it loaded never begins to close.
        await window.Game.Frame.Until(() => closes || !window.Active, window.Life);
    }
}
