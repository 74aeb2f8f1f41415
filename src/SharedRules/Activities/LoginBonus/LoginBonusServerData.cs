/*
 * Keeps a profile's progress in one login calendar; LastClaimedDay is 0 until the first claim.
 */
namespace Velmorin.SharedRules;

public sealed class LoginBonusServerData : ActivityBoundServerData
{
    public string Id = "";
    public string StartedDateTimeMinus1Day = "";
    public string LastClaimedDayDateTime = "";
    public ulong LastClaimedDay;
}
