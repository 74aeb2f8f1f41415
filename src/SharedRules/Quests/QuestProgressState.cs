namespace Velmorin.SharedRules;

/// <summary>How far the player is along one goal or condition.</summary>
public sealed record QuestProgressState(QuestProgressConfigData ProgressConfigData, ulong Progress, ulong TargetProgress)
{
    public bool IsCompleted => Progress >= TargetProgress;

    public string GetDescription(ILocalization? localization, double? parameter = null, MathFunctions? mathFunctions = null) =>
        ProgressConfigData.GetDescription(localization, parameter, mathFunctions);
}
