namespace Velmorin.SharedRules.Family;

/// <summary>Every family member that there is.</summary>
public sealed class FamilyDataProvider : IConfigDataProvider
{
    /// <summary>In the order of the sheet.</summary>
    public OrderedDictionary<string, FamilyConfigData> FamilyDictionary = [];

    /// <summary>Members bless nobody yet.</summary>
    public List<string>? GetFellowIdsBlessedByFamilyMember(FamilyOwnedData? member, VelmorinGameProfile profile,
        QuestProgressController questProgressController) => null;

    public override string SheetName => "Family";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        FamilyDictionary = data.ById(row => new FamilyConfigData
        {
            Id = row.Text("id"),
            BaseRarity = row.Enum<FellowRarity>("rarity"),
            MaxRarity = row.Enum<FellowRarity>("rarity_max"),
            Assets = row.Read("assets", CharacterAssetsData.FromJson),
            BaseIntimacy = row.Int("intimacy_base"),
            BaseBlessingPower = row.Int("blessing_power_base"),
            DuplicateResourceId = row.OptionalText("duplicate_resource_id"),
            DuplicateResourceCount = row.OptionalUInt64("duplicate_resource_count"),
            IsExchangeable = row.OptionalBool("is_exchangeable"),
            ShowBinaryUnlock = row.ShowUnlock(),
        });
    }

    public FamilyConfigData? GetConfigData(string id) => FamilyDictionary.GetValueOrDefault(id);
}

public sealed class FamilyConfigData
{
    public string Id = "";
    public FellowRarity BaseRarity;

    /// <summary>The highest that stella levels lead to.</summary>
    public FellowRarity MaxRarity;
    public CharacterAssetsData Assets = new();
    public int BaseIntimacy;
    public int BaseBlessingPower;

    /// <summary>What the player gets who knows the member already; empty for nothing.</summary>
    public string DuplicateResourceId = "";
    public ulong DuplicateResourceCount;

    /// <summary>The member can be had for fragments.</summary>
    public bool IsExchangeable;

    /// <summary>Until it is met, the player doesn't know of the member.</summary>
    public BinaryQuest ShowBinaryUnlock = new();
}
