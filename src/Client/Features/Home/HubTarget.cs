namespace Velmorin.Client.Features;

/// <summary>Quests whose way begins at a control of the home screen or the city.</summary>
public sealed record HubTarget(Type Screen, IReadOnlyCollection<string> QuestTypes, Func<HubScreen, QuestProgressConfigData, Node?> Point);
