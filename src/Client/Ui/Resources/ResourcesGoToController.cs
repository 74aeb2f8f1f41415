namespace Velmorin.Client.Ui;

/// <summary>One place where a resource can be earned.</summary>
/// <param name="SourceName">The quest type that names the place.</param>
/// <param name="Value">That quest's value; may be empty.</param>
public sealed record ResourcesGoToData(string ResourceId, string SourceName, string Value, Func<bool> IsUnlocked)
{
    /// <summary>Its value is the event's button at home, which also names it.</summary>
    public const string Event = "event_only_go_to";

    public string TitleKey => SourceName == Event ? "#" + Value : "#resource_source_" + SourceName + (Value.Length > 0 ? "_" + Value : "");
}

/// <summary>
/// Whether a place leads to its resource just now, beyond the condition in the sheet. A feature registers it beside the way there,
/// and asks what it asks whoever comes.
/// </summary>
public sealed record PlaceQuestion(string SourceName, Func<ResourcesGoToData, bool> IsOpen);

public static class PlaceRegistration
{
    /// <inheritdoc cref="PlaceQuestion"/>
    public static IServiceCollection AddPlace<TService>(this IServiceCollection services, string sourceName, Func<TService, ResourcesGoToData, bool> isOpen)
        where TService : notnull =>
        services.AddSingleton(provider => new PlaceQuestion(sourceName, place => isOpen(provider.GetRequiredService<TService>(), place)));
}

/// <summary>Knows where each resource can be earned, and leads there the way a quest would.</summary>
public sealed class ResourcesGoToController(GameUi ui, IEnumerable<PlaceQuestion> questions)
{
    const float PointingSeconds = 3;

    public IReadOnlyDictionary<string, List<ResourcesGoToData>> GoToSources { get; } = ui.Player.Table<ResourcesGoToConfigsProvider>().ResourcesGoTo.ToDictionary(
        row => row.Key,
        row => row.Value.go_to_info.ConvertAll(info => new ResourcesGoToData(row.Key, info.go_to_quest, info.go_to_quest_value, () => ui.Player.IsUnlocked(info.unlock))));

    /// <summary>Whoever went there now would find the resource.</summary>
    public bool IsOpen(ResourcesGoToData source) =>
        source.IsUnlocked() && questions.All(question => question.SourceName != source.SourceName || question.IsOpen(source));

    /// <summary>Only an event has more than one place, so it is told what is looked for.</summary>
    public Task GoTo(ResourcesGoToData source) => ui.Open(new Doors.QuestGoal(
        new(source.SourceName, source.Value, source.SourceName == ResourcesGoToData.Event ? source.ResourceId : ""), PointingSeconds));

    public Task GoTo(string resourceId, string source) => GoTo(GoToSources[resourceId].First(known => known.SourceName == source));
}
