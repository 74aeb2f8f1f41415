using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

/// <summary>Who the player is and how far they have come.</summary>
public sealed class ProfileServerData
{
    /// <summary>Stands in <see cref="AccessToken"/> once an e-mail address is linked.</summary>
    public const string LinkedMark = "linked";

    /// <summary>Known only while the profile is in memory.</summary>
    [JsonIgnore]
    public string? ActiveSessionId;

    public bool IsCheater;

    /// <summary>The only gate of the test commands.</summary>
    public bool IsQA;

    /// <summary>The client that loaded the profile last.</summary>
    public string Version = "";
    public string LastClaimedUpdateGameRewardVersion = "";
    public string PlayerName = "";
    public string ProfileImage = "i_default_profile_image_first";
    public int PlayerRank = 1;
    public string LastClaimedDailyProfileReward = "";

    /// <summary>The latest time of an accepted command whose time matters.</summary>
    public string LastCommandTime = "";
    public string AccountCreatedTime = "";
    public string? Country;
    public bool IsConvertedInfoSaved;
    public string? LastPlatform;

    /// <summary>Not empty when the portal e-mail is linked. The token itself is never kept.</summary>
    public string? AccessToken;
    public string? AuthId;
    public string? QuilloraRawUserId;
    public ulong SteamId;

    /// <summary>What the address said from which the game was first started.</summary>
    public SortedTextMap<string> QueryParams = new();

    (string Text, Version Number)? parsedVersion;

    /// <summary>A text that is no version counts as the oldest.</summary>
    public Version ApplicationVersion
    {
        get
        {
            if (parsedVersion is not { } parsed || parsed.Text != Version)
            {
                parsedVersion = parsed = (Version, System.Version.TryParse(Version, out var number) ? number : new Version());
            }
            return parsed.Number;
        }
    }
}
