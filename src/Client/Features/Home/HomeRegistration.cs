namespace Velmorin.Client.Features;

/// <summary>How a feature brings its buttons, pop-ups and entrances to the home screen and the city, which know none of them.</summary>
public static class HomeRegistration
{
    /// <summary>The circle button of that row of "HomeMainButtons". The rule is asked once the row is unlocked; null hides the button.</summary>
    public static IServiceCollection AddHomeButton<TService>(this IServiceCollection services, string name, Func<TService, HomeButton?> rule)
        where TService : notnull =>
        services.AddSingleton(provider => new HomeButtonRule(row => row == name, _ => rule(provider.GetRequiredService<TService>())));

    /// <summary>The circle buttons of all rows whose name begins so. The rule gets the rest of the name; if it throws, the row is logged and skipped.</summary>
    public static IServiceCollection AddHomeButtons<TService>(this IServiceCollection services, string prefix, Func<TService, string, HomeButton?> rule)
        where TService : notnull =>
        services.AddSingleton(provider => new HomeButtonRule(
            row => row.StartsWith(prefix, StringComparison.Ordinal), row => rule(provider.GetRequiredService<TService>(), row[prefix.Length..])));

    /// <summary>One step of the queue: it shows what is due, goes on when that begins to close, and says how many pop-ups it showed.</summary>
    /// <param name="keepsPlace">For what the player would miss: while it holds, the steps before this one leave it a place.</param>
    public static IServiceCollection AddHomePopup<TService>(this IServiceCollection services, HomePopup kind, Func<TService, PushRun, Task<int>> push,
        Func<TService, bool>? keepsPlace = null) where TService : notnull =>
        services.AddSingleton(provider => new HomePopupStep(kind, run => push(provider.GetRequiredService<TService>(), run))
        {
            KeepsPlace = () => keepsPlace?.Invoke(provider.GetRequiredService<TService>()) == true,
        });

    /// <summary>What is done whenever the player comes home. When it had to wait for something, the dots there are asked again.</summary>
    public static IServiceCollection AddHomecoming<TService>(this IServiceCollection services, Func<TService, CancellationToken, Task> work)
        where TService : notnull => services.AddSingleton(provider => new Homecoming(token => work(provider.GetRequiredService<TService>(), token)));

    /// <inheritdoc cref="AddHomecoming{TService}(IServiceCollection, Func{TService, CancellationToken, Task})"/>
    public static IServiceCollection AddHomecoming<TService>(this IServiceCollection services, Action<TService> work) where TService : notnull =>
        services.AddHomecoming<TService>((service, _) =>
        {
            work(service);
            return Task.CompletedTask;
        });

    /// <summary>The window behind a tile at home or a house in the city.</summary>
    public static IServiceCollection AddEntrance<TWindow>(this IServiceCollection services, Entrance entrance) where TWindow : UIWindowBase =>
        services.AddEntrance<TWindow, WindowManager>(entrance, windows => windows.Show<TWindow>());

    /// <summary>The same for a window that is shown with data, or whose opening is to be remembered.</summary>
    public static IServiceCollection AddEntrance<TWindow, TService>(this IServiceCollection services, Entrance entrance, Func<TService, Task> open)
        where TWindow : UIWindowBase where TService : notnull =>
        services.AddSingleton(provider => new EntranceWay(
            entrance, () => open(provider.GetRequiredService<TService>()), () => provider.GetRequiredService<WindowManager>().GetWindow<TWindow>()));

    /// <summary>Quests that are done behind the entrance: their way begins at its tile or house.</summary>
    public static IServiceCollection AddGoTo(this IServiceCollection services, Entrance entrance, IReadOnlyCollection<string> questTypes) =>
        entrance.IsInCity()
            ? services.AddGoToButton<CityMainWindow>(questTypes, (city, quest) => city.PointAt(entrance, quest))
            : services.AddGoToButton<HomeMainWindow>(questTypes, (home, quest) => home.PointAt(entrance, quest));

    /// <summary>The same for another control, such as a circle button.</summary>
    public static IServiceCollection AddGoToButton<TScreen>(this IServiceCollection services, IReadOnlyCollection<string> questTypes,
        Func<TScreen, QuestProgressConfigData, Node?> point, Func<Player, QuestProgressConfigData, bool>? when = null) where TScreen : HubScreen =>
        services.AddGoTo<TScreen>(questTypes, when).AddSingleton(new HubTarget(typeof(TScreen), questTypes, (screen, quest) => point((TScreen)screen, quest)));

    public static IServiceCollection AddDot<TService>(this IServiceCollection services, Entrance entrance, Func<TService, bool> question)
        where TService : notnull => services.AddDot(entrance.Dot(), question);

    public static string Dot(this Entrance entrance) => $"entrance_{entrance}";
}
