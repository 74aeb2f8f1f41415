namespace Velmorin.SharedRules;

/// <summary>One step of a new player's way through the start and the tutorials, as the analytics host is told of it.</summary>
public sealed record TutorialRequestDTO(
    string loginId, string userId, string sessionId, string serverName, string eventName, string clientPlatformId,
    string buildVersion, string funnelNum, string tutorialId, string description, string properties);
