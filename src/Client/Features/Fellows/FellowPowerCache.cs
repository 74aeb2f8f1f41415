namespace Velmorin.Client.Features;

/// <summary>For a window that sorts or lists many fellows by power. Clear it when the window refreshes.</summary>
public sealed class FellowPowerCache(FellowModule fellowModule) : IFellowPowerProvider
{
    Dictionary<string, ulong>? powers;

    /// <summary>The first question works out everybody's, which costs hardly more than one.</summary>
    public ulong GetPower(VelmorinGameProfile profile, FellowOwnedData ownedData)
    {
        powers ??= fellowModule.GetAllPowers(profile);
        if (!powers.TryGetValue(ownedData.Id, out var power)) powers[ownedData.Id] = power = fellowModule.GetPower(profile, ownedData);
        return power;
    }

    public void Clear() => powers = null;
}
