namespace Velmorin.SharedRules;

/// <summary>A running pass, with the profile's own record of it.</summary>
public sealed record ActivityBattlePassWrapper(
    BattlePassConfigData ConfigData, IReadOnlyList<BattlePassStepConfigData> Steps, BattlePassServerData ServerData, DateTime ActivityEndDateTime);
