namespace Velmorin.Client.Ui;

/// <summary>The window behind one tab of the main bar.</summary>
/// <param name="Load">Ahead of the first show, which takes a moment otherwise.</param>
public sealed record MainScreen(MainChangeController.MainType Type, Func<WindowManager, Task> Show, Func<WindowManager, Task>? Load = null);

public static class MainScreenRegistration
{
    public static IServiceCollection AddMainScreen<TWindow>(this IServiceCollection services, MainChangeController.MainType type) where TWindow : UIWindowBase =>
        services.AddSingleton(new MainScreen(type, windows => windows.Show<TWindow>(hideOtherWindows: true), windows => windows.GetWindow<TWindow>()));
}
