namespace Velmorin.SharedRules;

/// <summary>One entry of the inbox: a letter that the server keeps, or the news of an update.</summary>
public sealed class PlayerInboxRewardDto
{
    /// <summary>Where the server lists a player's unclaimed letters.</summary>
    public const string UnclaimedPath = "InboxRewards/unclaimed";

    public const string SystemType = "System";
    public const string DailyType = "Daily";

    public Guid Id;

    /// <summary>Keys, or plain texts.</summary>
    public string Title = "", Description = "";

    /// <summary>Whatever is not <see cref="SystemType"/> stands on the daily tab.</summary>
    public string Type = "";
    public List<RewardBase> Rewards = [];
    public string CreatedAt = "";
    public string ExpiresAt = "";
    public bool IsCollected;

    /// <summary>Empty for the server's letters.</summary>
    public string NewsId = "";

    /// <summary>The news is for a newer version than the player's.</summary>
    public bool NewsNeedsUpdate;
}

/// <summary>How one letter is named to an inbox store that is to collect it. The game's client claims by command instead.</summary>
public sealed record CollectRewardRequestDto(Guid RewardId);

public sealed record BatchCollectRequestDto(List<Guid> RewardIds);
