using System.Text.Json.Serialization;

namespace Velmorin.SharedRules.Profile;

/// <summary>Who the player is: name, rank, versions, flags.</summary>
public sealed class ProfileServerData
{
    [JsonIgnore]
    public string? ActiveSessionId;
    public bool IsCheater;

    /// <summary>The only gate of the test commands.</summary>
    public bool IsQA;

    /// <summary>The last client version that loaded the profile.</summary>
    public string Version = "";

    /// <summary>The highest version whose update reward was claimed.</summary>
    public string? LastClaimedUpdateGameRewardVersion;
    public string PlayerName = "";
    public string ProfileImage = "";
    public int PlayerRank;
    public string LastClaimedDailyProfileReward = "";

    /// <summary>No command that is bound to time may be older than this.</summary>
    public string LastCommandTime = "";
    public string AccountCreatedTime = "";
    public string? Country;
    public bool IsConvertedInfoSaved;
    public string? LastPlatform;

    /// <summary>Not empty once an e-mail address was linked.</summary>
    public string? AccessToken;
    public string? AuthId;
    public string? QuilloraRawUserId;
    public ulong SteamId;

    /// <summary>With what query the game was opened when the profile was made.</summary>
    public SortedTextMap<string>? QueryParams;

    public Version ApplicationVersion => System.Version.Parse(Version);
}
