namespace Velmorin.Client.Shell;

/// <summary>What a <see cref="Feature"/> can register besides plain services.</summary>
public static class FeatureRegistration
{
    /// <summary>The same instance also answers to an interface.</summary>
    public static IServiceCollection AlsoAs<TInterface, TService>(this IServiceCollection services)
        where TInterface : class where TService : class, TInterface =>
        services.AddSingleton<TInterface>(provider => provider.GetRequiredService<TService>());

    /// <summary>A service that is a node. It is made with the scope, before there is a profile, and fills the screen.</summary>
    public static IServiceCollection AddLayer<T>(this IServiceCollection services, SceneLayer layer) where T : Node =>
        services.AddSingleton<T>().AddSingleton(new SceneService(layer, typeof(T)));

    /// <summary>The loading waits for it.</summary>
    public static IServiceCollection OnLoading<T>(this IServiceCollection services, LoadingStep step, Func<T, Task> work) where T : notnull =>
        services.AddSingleton(new LoadingWork(step, provider => work(provider.GetRequiredService<T>())));

    /// <summary>Without an action the service is only made.</summary>
    public static IServiceCollection OnLoading<T>(this IServiceCollection services, LoadingStep step, Action<T>? action = null) where T : notnull =>
        services.OnLoading<T>(step, service =>
        {
            action?.Invoke(service);
            return Task.CompletedTask;
        });
}
