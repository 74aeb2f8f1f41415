namespace Velmorin.SharedRules;

public interface IFellowPowerProvider
{
    ulong GetPower(VelmorinGameProfile profile, FellowOwnedData ownedData);
}
