namespace Velmorin.SharedRules;

/// <summary>What is the same for all fellows.</summary>
public sealed class FellowCommonDataProvider : IConfigDataProvider
{
    MathExpression? levelAptitudePower, levelExperience;

    /// <summary>By rising level.</summary>
    public List<LimitBreakData> LimitBreaks = [];

    /// <summary>By rising level; the first is that of a fellow who hasn't awakened.</summary>
    public List<AwakenLevelData> AwakenLevels = [];
    public StellaLevelsOnRarity StellaLevelsOnRarity = [];

    /// <summary>The power that one point of aptitude gives at a level.</summary>
    public string LevelAptitudePowerFunction = "";

    /// <summary>The experience that the step to a level costs.</summary>
    public string LevelExperienceFunction = "";
    public List<FellowInfoPageUnlock> FellowInfoPageUnlocks = [];

    public override string SheetName => "FellowCommonData";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        foreach (var row in data)
        {
            switch (row.OptionalText("key"))
            {
                case "level_aptitude_power_function":
                    LevelAptitudePowerFunction = row.Text("value");
                    break;
                case "level_experience_function":
                    LevelExperienceFunction = row.Text("value");
                    break;
                case "limit_breaks":
                    LimitBreaks = row.Json<List<LimitBreakData>>("value").OrderBy(limitBreak => limitBreak.Level).ToList();
                    break;
                case "awaken_levels":
                    AwakenLevels = row.Json<List<AwakenLevelData>>("value").OrderBy(awakening => awakening.Level).ToList();
                    break;
                case "stella_levels_on_rarity":
                    StellaLevelsOnRarity = StellaLevelsOnRarity.Read(row.Text("value"), this);
                    break;
                case "fellow_info_page_unlocks":
                    FellowInfoPageUnlocks = row.Json<List<FellowInfoPageUnlock>>("value");
                    break;
            }
        }
    }

    public override void ResetCache()
    {
        base.ResetCache();
        (levelAptitudePower, levelExperience) = (null, null);
    }

    public MathExpression LevelAptitudePower(MathFunctions customMathFunctions) =>
        levelAptitudePower ??= new(LevelAptitudePowerFunction, customMathFunctions);

    public MathExpression LevelExperience(MathFunctions customMathFunctions) =>
        levelExperience ??= new(LevelExperienceFunction, customMathFunctions);

    /// <summary>Power before any buff.</summary>
    public ulong GetFellowPower(int level, int aptitude, MathFunctions mathFunctions) =>
        (ulong)Math.Max(aptitude, 0) * RulesMath.RoundToUInt64(LevelAptitudePower(mathFunctions).Evaluate(level));

    /// <summary>The experience for the one step that ends at this level.</summary>
    public ulong GetLevelUpCost(int targetLevel, MathFunctions mathFunctions) =>
        RulesMath.RoundToUInt64(LevelExperience(mathFunctions).Evaluate(targetLevel));

    /// <summary>The last limit break that a fellow of this level has behind it.</summary>
    public LimitBreakData? GetLimitBreak(int level) =>
        LimitBreaks.Where(limitBreak => limitBreak.Level <= level).MaxBy(limitBreak => limitBreak.Level);

    public LimitBreakData? GetNextLimitBreak(int previousLimitBreakLevel) =>
        LimitBreaks.Find(limitBreak => limitBreak.Level > previousLimitBreakLevel);

    public AwakenLevelData? GetAwakenLevel(int level)
    {
        var awakening = AwakenLevels.Find(awakening => awakening.Level == level);
        if (awakening is null) LogUtil.LogError(this, $"Awaken level {level} not found");
        return awakening;
    }

    public double GetAwakenLevelPowerBaseMult(int awakenLevel) => GetAwakenLevel(awakenLevel)?.PowerBaseMult ?? 0;

    public ulong GetAwakenLevelPowerAdd(int awakenLevel) => GetAwakenLevel(awakenLevel)?.PowerAdd ?? 0;

    /// <summary>Null for a page that is always open.</summary>
    public BinaryQuest? GetInfoWindowPageUnlock(FellowInfoPageType pageType) =>
        FellowInfoPageUnlocks.Find(page => page.PageType == pageType)?.Unlock is { Type.Length: > 0 } unlock
            ? unlock.ToQuest()
            : null;

    public FellowRarity GetRarity(FellowConfigData configData, int stellaLevel, out int stellaLevelsOnRarity) =>
        StellaLevelsOnRarity.GetRarity(configData.BaseRarity, configData.MaxRarity, stellaLevel, out stellaLevelsOnRarity);
}

/// <summary>A level that a fellow passes only for a price.</summary>
public sealed class LimitBreakData
{
    public int Level;

    /// <summary>Counts until the next limit break takes its place.</summary>
    public int Aptitude;
    public List<PriceConfig> Cost = [];
}

/// <summary>One step of an awakening. Its condition holds "%fellow_id%" where the fellow's id belongs.</summary>
public sealed class AwakenLevelData(BinaryUnlockData? unlock = null, string? customUnlockLocalization = null)
    : UnlockableConfigEntity(unlock, customUnlockLocalization)
{
    public int Level;
    public List<PriceConfig> Cost = [];
    public double PowerBaseMult;
    public ulong PowerAdd;

    public BinaryQuest GetUnlock(string fellowId) => GetUnlock([("%fellow_id%", fellowId)]);
}

public enum FellowInfoPageType
{
    LevelUp = 0,
    Operation = 1,
    Aptitude = 2,
    Awaken = 3,
    Stella = 4,
    Skins = 5,
    Locked = 6,
    Bio = 7,
    Hidden = 8,
}

/// <summary>When a page about a fellow opens.</summary>
public sealed class FellowInfoPageUnlock
{
    public FellowInfoPageType PageType;
    public BinaryUnlockData? Unlock;
}
