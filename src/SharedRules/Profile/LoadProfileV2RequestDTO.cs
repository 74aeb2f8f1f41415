namespace Velmorin.SharedRules;

/// <summary>With what the client asks the server for the player's whole profile.</summary>
/// <param name="LoginIds">GUIDs or store login ids (<see cref="SteamLoginIdFormat"/>); any of them may find the profile.</param>
/// <param name="AuthId">The portal identity of this login; empty without one.</param>
/// <param name="RawExternalUserId">The portal's own id of the player or guest; empty without one.</param>
/// <param name="SteamId">0 outside the store.</param>
public sealed record LoadProfileV2RequestDTO(
    List<string> LoginIds,
    string ClientConfigHash,
    string AuthId,
    string RawExternalUserId,
    ulong SteamId,
    string Platform,
    IReadOnlyDictionary<string, string> QueryParams,
    string? SteamSessionTicket = null);
