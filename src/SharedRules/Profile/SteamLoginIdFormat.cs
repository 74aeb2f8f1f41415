namespace Velmorin.SharedRules;

/// <summary>For a build that a desktop store sells, login ids of its players: "STEAM:" and a GUID made from their account id.</summary>
public static class SteamLoginIdFormat
{
    const string Prefix = "STEAM:";

    public static string FromSteamId(ulong steamId) => Prefix + HashSteamId(steamId);

    public static Guid HashSteamId(ulong steamId) => LoginHelper.ULongToGuidHash(steamId);

    public static bool IsSteamLoginId([NotNullWhen(true)] string? loginId) =>
        loginId?.StartsWith(Prefix, StringComparison.Ordinal) ?? false;

    public static Guid ToStorageGuid(string loginId) => IsSteamLoginId(loginId)
        ? Guid.Parse(loginId.AsSpan(Prefix.Length))
        : throw new ArgumentException("Not a Steam login id", nameof(loginId));
}
