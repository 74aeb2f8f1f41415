namespace Velmorin.Client.Ui;

/// <summary>The window behind one tab of the main bar.</summary>
public sealed record MainScreen(MainChangeController.MainType Type, Func<WindowManager, Task> Show);

public static class MainScreenRegistration
{
    public static IServiceCollection AddMainScreen<TWindow>(this IServiceCollection services, MainChangeController.MainType type) where TWindow : UIWindowBase =>
        services.AddSingleton(new MainScreen(type, windows => windows.Show<TWindow>(hideOtherWindows: true)));
}
