namespace Velmorin.Client.Ui;

sealed record DotQuestion(string Name, Func<bool> Ask);

/// <summary>Dots that would nearly always be on, and so stay off once the player has followed them: until the program ends, through every reload.</summary>
public sealed class FollowedDots : HashSet<string>;

/// <summary>
/// A dot is a question to the profile that changes nothing. Where one feature's dot stands on another's button, the question
/// has a name: the one registers it, the other asks <see cref="GameUi.HasDot"/>. Several may answer to one name.
/// </summary>
public static class Dots
{
    /// <summary>On the player's badge.</summary>
    public const string Profile = "profile";

    /// <summary>On the profile's way to the visits, and so on the player's badge too.</summary>
    public const string Scenes = "scenes";

    public static string Tab(MainChangeController.MainType screen) => $"tab_{screen}";

    public static IServiceCollection AddDot<TService>(this IServiceCollection services, string name, Func<TService, bool> question) where TService : notnull =>
        services.AddSingleton(provider => new DotQuestion(name, () => question(provider.GetRequiredService<TService>())));

    /// <summary>The question is asked whenever the button's window comes to the top, and by its <see cref="UIWindowBase.RefreshDots"/>.</summary>
    public static T ShowsDot<T>(this T button, Func<bool> question) where T : UIButton
    {
        button.Add(new AskedOnFocus(() => button.SetBadgeState(question())));
        return button;
    }
}
