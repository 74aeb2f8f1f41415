using System.Numerics;

namespace Velmorin.SharedRules;

/// <summary>What is the same for all family members.</summary>
public sealed class FamilyCommonDataProvider : IConfigDataProvider
{
    MathExpression? singleDatePrice, singleDatePriceSalePercent;

    /// <summary>What every member can learn with blessing points.</summary>
    public List<FamilyBlessingSkillData> BlessingSkills = [];

    /// <summary>Crafts that raise the village's income, by rising intimacy.</summary>
    public List<FamilyConfigBuildingSkillData> BuildingSkills = [];
    public StellaLevelsOnRarity StellaLevelsOnRarity = [];
    public OrderedDictionary<FamilyBond, FamilyBondRequirement> BondRequirements = [];

    /// <summary>The ambassadors whom a date brings.</summary>
    public OrderedDictionary<FamilyBond, Rarity> BondAmbassadorRarity = [];

    /// <summary>Points of one gift.</summary>
    public OrderedDictionary<string, int> IntimacyGifts = [];
    public OrderedDictionary<string, int> BlessingPowerGifts = [];

    /// <summary>Both are formulas of the single dates that the player has had this week.</summary>
    public string SingleDatePriceFunction = "";
    public string SingleDatePriceSalePercentFunction = "";
    public string SingleDatePriceResource = "";
    public int DoubleDatePrice;

    /// <summary>Only shown: a double date always costs tickets.</summary>
    public string DoubleDatePriceResource = "";

    /// <summary>The scene that repeated dates share.</summary>
    public string RepeatDateDialogueIds = "";
    public string FirstAmbassadorName = "";
    public string FirstAmbassadorPortrait = "";

    /// <summary>A date with a picture brings so many times the blessing points.</summary>
    public float DateCgMultiplier;
    public int DateQuickMaxCount;

    /// <summary>From 0 to 1.</summary>
    public float RandomDateDoubleAmbassadorChance;

    /// <summary>Until it is met, dates bring no ambassadors.</summary>
    public BinaryUnlockData? AfterDateAmbassadorUnlock;
    public List<FamilyInfoPageUnlock> FamilyInfoPageUnlocks = [];

    public override string SheetName => "FamilyCommonData";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        foreach (var row in data)
        {
            var value = row.OptionalText("value");
            switch (row.OptionalText("key"))
            {
                case "blessing_skills":
                    BlessingSkills = FamilyBlessingSkillData.ReadList(value);
                    break;
                case "building_skills":
                    BuildingSkills = row.Json<List<FamilyConfigBuildingSkillData>>("value").OrderBy(skill => skill.RequiredIntimacy).ToList();
                    break;
                case "stella_levels_on_rarity":
                    StellaLevelsOnRarity = StellaLevelsOnRarity.Read(value, this);
                    break;
                case "bond_requirements":
                    BondRequirements = ReadPairs<FamilyBond, FamilyBondRequirement>(value, "bond requirement data",
                        PairCells.Name, FamilyBondRequirement.TryParse);
                    break;
                case "bond_ambassador_rarity":
                    BondAmbassadorRarity = ReadPairs<FamilyBond, Rarity>(value, "bond ambassador rarity data", PairCells.Name, PairCells.Name);
                    break;
                case "intimacy_gifts":
                    IntimacyGifts = ReadPairs<string, int>(value, "intimacy gift data", PairCells.Text, PairCells.Number);
                    break;
                case "blessing_power_gifts":
                    BlessingPowerGifts = ReadPairs<string, int>(value, "blessing power gift data", PairCells.Text, PairCells.Number);
                    break;
                case "single_date_price_function":
                    SingleDatePriceFunction = value;
                    break;
                case "single_date_price_sale_percent_function":
                    SingleDatePriceSalePercentFunction = value;
                    break;
                case "single_date_price_resource":
                    SingleDatePriceResource = value;
                    break;
                case "double_date_price":
                    ReadNumber(value, "double date price", ref DoubleDatePrice);
                    break;
                case "double_date_price_resource":
                    DoubleDatePriceResource = value;
                    break;
                case "date_cg_multiplier":
                    ReadNumber(value, "CG multiplier", ref DateCgMultiplier);
                    break;
                case "date_quick_max_count":
                    ReadNumber(value, "quick date max count", ref DateQuickMaxCount);
                    break;
                case "repeat_date_dialogue_ids":
                    RepeatDateDialogueIds = value;
                    break;
                case "first_ambassador_name":
                    FirstAmbassadorName = value;
                    break;
                case "first_ambassador_portrait":
                    FirstAmbassadorPortrait = value;
                    break;
                case "random_date_double_ambassador_chance":
                    ReadNumber(value, "random date double ambassador chance", ref RandomDateDoubleAmbassadorChance);
                    break;
                case "after_date_ambassador_unlock":
                    AfterDateAmbassadorUnlock = row.Read("value", BinaryUnlockData.FromJson);
                    break;
                case "family_info_page_unlocks":
                    FamilyInfoPageUnlocks = row.Json<List<FamilyInfoPageUnlock>>("value");
                    break;
            }
        }
    }

    public override void ResetCache()
    {
        base.ResetCache();
        (singleDatePrice, singleDatePriceSalePercent) = (null, null);
    }

    public MathExpression SingleDatePrice(MathFunctions mathFunctions) =>
        singleDatePrice ??= new(SingleDatePriceFunction, mathFunctions);

    public MathExpression SingleDatePriceSalePercent(MathFunctions mathFunctions) =>
        singleDatePriceSalePercent ??= new(SingleDatePriceSalePercentFunction, mathFunctions);

    /// <summary>Null for a page that is always open.</summary>
    public BinaryQuest? GetInfoWindowPageUnlock(FamilyInfoPageType pageType) =>
        FamilyInfoPageUnlocks.Find(page => page.PageType == pageType)?.Unlock is { Type.Length: > 0 } unlock
            ? unlock.ToQuest()
            : null;

    public FellowRarity GetRarity(FamilyConfigData configData, int stellaLevel, out int stellaLevelsOnRarity) =>
        StellaLevelsOnRarity.GetRarity(configData.BaseRarity, configData.MaxRarity, stellaLevel, out stellaLevelsOnRarity);

    /// <summary>The closest bond that these numbers reach.</summary>
    public FamilyBond GetMaxAvailableBond(int intimacy, int blessingPower, int totalFamily, bool ignoreTotalFamily = false) =>
        BondRequirements
            .Where(bond => intimacy >= bond.Value.Intimacy && blessingPower >= bond.Value.BlessingPower &&
                (ignoreTotalFamily || totalFamily >= bond.Value.TotalFamily))
            .Select(bond => bond.Key)
            .DefaultIfEmpty()
            .Max();

    OrderedDictionary<TKey, TValue> ReadPairs<TKey, TValue>(string text, string what, PairCells.TryParse<TKey> tryParseKey,
        PairCells.TryParse<TValue> tryParseValue) where TKey : notnull =>
        new(PairCells.Read(text, tryParseKey, tryParseValue, item => LogInvalid(what, item)));

    /// <summary>A cell that is no number is logged and changes nothing.</summary>
    void ReadNumber<T>(string text, string what, ref T number) where T : INumber<T>
    {
        var style = number is int ? NumberStyles.Integer : NumberStyles.Float;
        if (T.TryParse(text, style, CultureInfo.InvariantCulture, out var read)) number = read;
        else LogInvalid(what, text);
    }

    void LogInvalid(string what, string text) =>
        LogUtil.LogError(this, $"Invalid {what}: {text}", memberName: nameof(FillFromSheetData));
}

/// <summary>What the player needs for a bond; written "intimacy;blessing power;members".</summary>
public sealed record FamilyBondRequirement(int Intimacy, int BlessingPower, int TotalFamily)
{
    public static bool TryParse(string text, [MaybeNullWhen(false)] out FamilyBondRequirement requirement)
    {
        requirement = text.Split(';') is [var intimacy, var blessingPower, var members] && PairCells.Number(intimacy, out var first) &&
            PairCells.Number(blessingPower, out var second) && PairCells.Number(members, out var third)
                ? new(first, second, third)
                : null;
        return requirement is not null;
    }

    public override string ToString() => FormattableString.Invariant($"{Intimacy};{BlessingPower};{TotalFamily}");
}

/// <summary>A skill that every member can learn. Its condition holds "%family_id%" where the member's id belongs.</summary>
public sealed class FamilyBlessingSkillData(BinaryUnlockData unlock, string? customUnlockLocalization)
    : UnlockableConfigEntity(unlock, customUnlockLocalization)
{
    public string SkillId = "";

    /// <summary>Reads "skill|skill:condition:text of the lock". What has another form is left out.</summary>
    public static List<FamilyBlessingSkillData> ReadList(string text) => string.IsNullOrWhiteSpace(text) ? [] :
        text.Split('|').Select(Read).OfType<FamilyBlessingSkillData>().ToList();

    static FamilyBlessingSkillData? Read(string text) =>
        text.Split(':', 3) is [var skillId, .. var rest] && UnlockCells.TryReadLock(rest, out var unlock, out var lockText)
            ? new(unlock, lockText) { SkillId = skillId }
            : null;
}

/// <summary>A craft with which members help in the village. Every attempt to learn it costs something and may fail.</summary>
public sealed class FamilyConfigBuildingSkillData
{
    MathExpression? levelSuccessRateEasy, attemptCostEasy, levelSuccessRate, attemptCost;

    public string Id = "";
    public string SkillId = "";
    public int RequiredIntimacy;

    /// <summary>The chance, from 0 to 1, to rise from a level.</summary>
    public string LevelSuccessRateFunctionEasy = "";

    /// <summary>The price of the first, second ... attempt.</summary>
    public string AttemptCostFunctionEasy = "";
    public string ResourceTypeEasy = "";
    public string LevelSuccessRateFunction = "";
    public string AttemptCostFunction = "";
    public string ResourceType = "";

    public MathExpression LevelSuccessRateEasy(MathFunctions mathFunctions) =>
        levelSuccessRateEasy ??= new(LevelSuccessRateFunctionEasy, mathFunctions);

    public MathExpression AttemptCostEasy(MathFunctions mathFunctions) =>
        attemptCostEasy ??= new(AttemptCostFunctionEasy, mathFunctions);

    public MathExpression LevelSuccessRate(MathFunctions mathFunctions) =>
        levelSuccessRate ??= new(LevelSuccessRateFunction, mathFunctions);

    public MathExpression AttemptCost(MathFunctions mathFunctions) =>
        attemptCost ??= new(AttemptCostFunction, mathFunctions);
}

/// <summary>When a page about a member opens.</summary>
public sealed class FamilyInfoPageUnlock
{
    public FamilyInfoPageType PageType;
    public BinaryUnlockData? Unlock;
}
