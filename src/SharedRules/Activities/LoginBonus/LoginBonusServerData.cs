namespace Velmorin.SharedRules;

public sealed class LoginBonusServerData
{
    public string Id = "";
    public Guid ParentActivityGuid;
    public string StartedDateTimeMinus1Day = "";
    public string LastClaimedDayDateTime = "";
    public ulong LastClaimedDay;
}
