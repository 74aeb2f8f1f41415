/*
 * Carries the requests that ProfileCommandProcessor handles, with one handler for each type; the
 * two ending in _TEST do nothing unless the profile is marked IsQA.
 */
namespace Velmorin.SharedRules;

public sealed class ChangeNameProfileCommand : CommandDataBase
{
    /// <summary>
    /// Null makes ChangeName throw; a name over the limit changes nothing.
    /// </summary>
    public string? NewName;
}

public sealed class ProfileClaimDailyRewardCommand : CommandDataBase;

public sealed class ProfileAddFellowForRankCommand : CommandDataBase
{
    public string FellowId = "";
}

public sealed class LinkEmailProfileCommand : CommandDataBase
{
    /// <summary>A mark that the link was made, never the portal's token.</summary>
    public string AccessToken = "";
}

public sealed class ChangeProfileImageCommand : CommandDataBase
{
    public string ImageName = "";
}

public sealed class UpgradeProfileCommand : CommandDataBase;

public sealed class UpgradeProfileCommand_TEST : CommandDataBase
{
    public int NewRank;
}

public sealed class MakeProfileCommandCool_TEST : CommandDataBase;
