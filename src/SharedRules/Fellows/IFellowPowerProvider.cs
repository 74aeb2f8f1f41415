namespace Velmorin.SharedRules.Fellows;

public interface IFellowPowerProvider
{
    ulong GetPower(VelmorinGameProfile profile, FellowOwnedData ownedData);
}
