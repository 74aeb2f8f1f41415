namespace Velmorin.SharedRules;

/// <summary>What artifacts add to the aptitude and the power of fellows.</summary>
public sealed partial class ArtifactsCommandProcessor
{
    const string BuffId = "Artifacts";

    public decimal ArtifactAptitudeBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        AtWork(profile).WornBy(fellow) is { } artifact && FindConfig(profile, artifact, Tag) is { } config
            ? ArtifactBuffsCalculator.CalculateAptitude(artifact, Rules.Config<MathFunctions>(profile), config).ToDecimal()
            : 0;

    /// <summary>Any worn artifact doubles the base power, and its bonus comes on top.</summary>
    public decimal ArtifactPowerBonusBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        AtWork(profile).WornBy(fellow) is { } artifact && Rules.FellowModule.GetConfigData(profile, fellow.Id) is { } wearer
            ? (1 + ArtifactBuffsCalculator.CalculatePowerBonus(artifact, wearer) / 100).ToDecimal()
            : 0;

    public decimal MateriaPowerBuff(VelmorinGameProfile profile, FellowOwnedData fellow) => AtWork(profile).GetMateriaPower(fellow);

    void RegisterBuffs()
    {
        Rules.FellowAptitudeBuffCalculator.RegisterBuffs(BuffId, additionBuff: ArtifactAptitudeBuff);
        Rules.FellowPowerBuffCalculator.RegisterBuffs(BuffId, ArtifactPowerBonusBuff, MateriaPowerBuff);
    }

    ArtifactsAtWork AtWork(VelmorinGameProfile profile) => profile.Refresh.Get(() => new ArtifactsAtWork(Rules, profile));
}
