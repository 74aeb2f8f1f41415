namespace Velmorin.SharedRules.Fellows;

/// <summary>Every fellow that there is.</summary>
public sealed class FellowDataProvider : IConfigDataProvider
{
    /// <summary>In the order of the sheet, in which the collection lists them.</summary>
    public OrderedDictionary<string, FellowConfigData> FellowDictionary = [];

    public override string SheetName => "Fellows";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        FellowDictionary = data.ById(row => new FellowConfigData
        {
            Id = row.Text("id"),
            BaseRarity = row.Enum<FellowRarity>("rarity"),
            MaxRarity = row.Enum<FellowRarity>("rarity_max"),
            Type = row.Enum<CoreType>("type"),
            Assets = row.Read("assets", CharacterAssetsData.FromJson),
            BaseAptitude = row.Int("aptitude_base"),
            InitialLevel = row.Int("level_initial"),
            OperationData = row.OptionalRead("operation_data", FellowOperationData.Read, new FellowOperationData()),
            DuplicateResourceId = row.OptionalText("duplicate_resource_id"),
            DuplicateResourceCount = row.OptionalUInt64("duplicate_resource_count"),
            IsExchangeable = row.OptionalBool("is_exchangeable"),
            ShowBinaryUnlock = row.ShowUnlock(),
        });
    }

    public FellowConfigData? GetConfigData(string id) => FellowDictionary.GetValueOrDefault(id);
}

public sealed class FellowConfigData
{
    public string Id = "";
    public FellowRarity BaseRarity;

    /// <summary>The highest that stella levels lead to.</summary>
    public FellowRarity MaxRarity;
    public CoreType Type;
    public CharacterAssetsData Assets = new();
    public int BaseAptitude;

    /// <summary>The level of a fellow who has just joined.</summary>
    public int InitialLevel;
    public FellowOperationData OperationData = new();

    /// <summary>What a second copy turns into; empty for nothing.</summary>
    public string DuplicateResourceId = "";
    public ulong DuplicateResourceCount;

    /// <summary>The fellow can be had for fragments.</summary>
    public bool IsExchangeable;

    /// <summary>Until it is met, the player doesn't know of the fellow.</summary>
    public BinaryQuest ShowBinaryUnlock = new();
}

/// <summary>How a fellow helps in the village.</summary>
public sealed class FellowOperationData
{
    /// <summary>The fellow's operation skill; null for none.</summary>
    public string? SkillId;

    /// <summary>Reads "skill|effect|effect".</summary>
    public static FellowOperationData Read(string text) => new() { SkillId = text.Split('|')[0] };
}
