namespace Velmorin.Client.Shell;

/// <summary>Where a feature can take part in the loading, in the order in which it happens.</summary>
public enum LoadingStep
{
    /// <summary>The loading screen is up and its buttons come next. There is no profile yet.</summary>
    TitleShown,

    /// <summary>The profile is there; the server is asked what is running.</summary>
    LoadActivities,

    /// <summary>Whatever follows activities is made, before they start.</summary>
    ActivityModules,
    StartActivities,

    /// <summary>All of these run side by side.</summary>
    Preload,
    RestorePurchases,
    FirstScreen,
    Producers,

    /// <summary>The loading screen is going and the game has started.</summary>
    AfterLoading,
}

/// <summary>What a feature does at one step of the loading.</summary>
public sealed record LoadingWork(LoadingStep Step, Func<IServiceProvider, Task> Run);
