namespace Velmorin.Client.Features;

/// <summary>The window in which the way to the quests of a type begins.</summary>
/// <param name="When">Null for the usual one.</param>
public sealed record QuestRoute(string QuestType, Func<WindowManager, Task<UIWindowBase>> GetWindow, Func<Player, QuestProgressConfigData, bool>? When);

public static class QuestRouteRegistration
{
    /// <summary>They ask to spend something, and lead to the storage unless a feature says that it takes it: see <see cref="AddSpending"/>.</summary>
    public static readonly string[] Spending = [QuestProgressTypes.SpendResource, "spend_resource_total"];

    /// <summary>Quests of these types lead to the window, which answers each in its <see cref="UIWindowBase.GetGoToPath"/>.</summary>
    /// <param name="when">For a type that has two windows: while this holds, this one is taken in place of the usual one.</param>
    public static IServiceCollection AddGoTo<TWindow>(this IServiceCollection services, IEnumerable<string> questTypes,
        Func<Player, QuestProgressConfigData, bool>? when = null) where TWindow : UIWindowBase
    {
        foreach (var type in questTypes) services.AddSingleton(new QuestRoute(type, async windows => await windows.GetWindow<TWindow>(), when));
        return services;
    }

    /// <summary>Quests that ask to spend this lead to the window, and not to the storage, which has no use for it.</summary>
    public static IServiceCollection AddSpending<TWindow>(this IServiceCollection services, string resourceId) where TWindow : UIWindowBase =>
        services.AddGoTo<TWindow>(Spending, when: (_, quest) => quest.modulation == resourceId);
}
