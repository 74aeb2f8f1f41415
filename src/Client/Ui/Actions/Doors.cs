namespace Velmorin.Client.Ui;

/// <summary>Something that the shared windows ask of a feature without knowing it.</summary>
public interface IDoorRequest;

sealed record Door<TRequest>(Func<TRequest, Task> Open);

/// <summary>
/// Where the shared windows lead into features. The feature says in its own file what stands behind a door:
/// <c>services.AddDoor&lt;Doors.Profile, WindowManager>((windows, _) => windows.Show&lt;ProfileWindow>())</c>.
/// </summary>
public static class Doors
{
    public static IServiceCollection AddDoor<TRequest, TService>(this IServiceCollection services, Func<TService, TRequest, Task> open)
        where TRequest : IDoorRequest where TService : notnull =>
        services.AddSingleton(provider => new Door<TRequest>(request => open(provider.GetRequiredService<TService>(), request)));

    /// <summary>Goes to whomever a reward brings, <see cref="Fellow"/> or <see cref="Family"/>; nowhere for things.</summary>
    public static void GoToPerson(this GameUi ui, RewardBase who, string? skinId = null, SummonConfigData? offer = null, bool atStars = false)
    {
        if (who.Kind == RewardType.Fellow) ui.Go(new Fellow(who.RewardId, skinId, offer, atStars));
        else if (who.Kind == RewardType.Family) ui.Go(new Family(who.RewardId, skinId, offer, atStars));
    }

    public sealed record Profile : IDoorRequest;

    /// <summary>The bank, at its gems.</summary>
    public sealed record Bank : IDoorRequest;

    /// <summary>What the income is made of.</summary>
    public sealed record Income : IDoorRequest;

    /// <summary>The place where a quest of that type is done.</summary>
    /// <param name="Lifetime">Seconds for which it is pointed at.</param>
    public sealed record QuestGoal(QuestProgressConfigData Quest, float Lifetime) : IDoorRequest;

    /// <summary>All about one fellow; with a skin, about that.</summary>
    /// <param name="Offer">The offer that led here, for somebody whom several sell.</param>
    /// <param name="AtStars">Begins where they are invited for fragments and gain stars.</param>
    public sealed record Fellow(string Id, string? SkinId = null, SummonConfigData? Offer = null, bool AtStars = false) : IDoorRequest;

    /// <inheritdoc cref="Fellow"/>
    public sealed record Family(string Id, string? SkinId = null, SummonConfigData? Offer = null, bool AtStars = false) : IDoorRequest;

    public sealed record Artifact(string Id) : IDoorRequest;

    /// <summary>Introduces somebody who has just come; ends when the player begins to close that.</summary>
    public sealed record NewFellow(string Id) : IDoorRequest;

    /// <inheritdoc cref="NewFellow"/>
    public sealed record NewFamily(string Id) : IDoorRequest;

    /// <summary>Plays dialogues and ends with the last.</summary>
    /// <param name="Ids">With commas between them.</param>
    public sealed record Dialogues(string Ids) : IDoorRequest;

    /// <summary>Lets the player pick the fellow who gets an elixir.</summary>
    public sealed record FellowForElixir(Action<string> Picked) : IDoorRequest;

    /// <summary>A visit to the heroine.</summary>
    public sealed record Scene(string SceneId, string PoseId) : IDoorRequest;

    /// <summary>An activity may be due to start or to end: a trigger was set, or time has passed.</summary>
    public sealed record ActivityCheck : IDoorRequest;

    /// <summary>An offer that holds what the player lacks, if there is one.</summary>
    /// <param name="ResourceIds">The most wanted first.</param>
    public sealed record ShortageOffer(IReadOnlyList<string> ResourceIds) : IDoorRequest;
}
