namespace Velmorin.SharedRules;

/// <summary>One family member as the sheet describes it.</summary>
public sealed class FamilyConfigData(SheetRow row) : CharacterConfigData(row)
{
    public int BaseIntimacy;
    public int BaseBlessingPower;

    /// <summary>The fellows whom the member blesses.</summary>
    public List<FamilyBlessingSlotData> BlessingSlots = [];

    /// <summary>Slots for fellows of the player's choice.</summary>
    public List<FamilyCustomBlessingSlotData> CustomBlessingSlots = [];

    /// <summary>The member's own skill, which grows with the bond; null for none.</summary>
    public string? SkillId;

    /// <summary>Each of these bonds gives the member's own skill a level.</summary>
    public List<FamilyBond> SkillUpgrades = [];
    public OrderedDictionary<int, FamilyStellaLevelData> StellaLevels = [];
    public List<FamilyDateData> Dates = [];

    /// <summary>How many levels a bond has given to the member's own skill.</summary>
    public int GetSkillUpgradesAt(FamilyBond bond) => SkillUpgrades.Count(upgrade => bond >= upgrade);
}

/// <summary>A fellow whom a member blesses once the condition is met.</summary>
public sealed class FamilyBlessingSlotData : BinaryUnlockable
{
    public string FellowId = "";

    /// <summary>Reads "fellow|fellow:condition".</summary>
    public static List<FamilyBlessingSlotData> ReadList(string text) =>
        string.IsNullOrWhiteSpace(text) ? [] : text.Split('|').Select(Read).ToList();

    static FamilyBlessingSlotData Read(string text) => text.Split(':', 2) is [var fellowId, var condition]
        ? new() { FellowId = fellowId, BinaryUnlock = new BinaryQuest(condition) }
        : new() { FellowId = text };
}

/// <summary>A place for a fellow of some rarity.</summary>
public sealed class FamilyCustomBlessingSlotData(BinaryUnlockData unlock, string? customUnlockLocalization)
    : UnlockableConfigEntity(unlock, customUnlockLocalization)
{
    public string SlotId = "";
    public FellowRarity FellowRarity;

    /// <summary>Reads "slot:rarity|slot:rarity:condition:text of the lock". What has another form is left out.</summary>
    public static List<FamilyCustomBlessingSlotData> ReadList(string text) => string.IsNullOrWhiteSpace(text) ? [] :
        text.Split('|').Select(Read).OfType<FamilyCustomBlessingSlotData>().ToList();

    static FamilyCustomBlessingSlotData? Read(string text) =>
        text.Split(':', 4) is [var slotId, var rarity, .. var rest] && UnlockCells.TryReadLock(rest, out var unlock, out var lockText)
            ? new(unlock, lockText) { SlotId = slotId, FellowRarity = EnumParser<FellowRarity>.Convert(rarity) }
            : null;
}

/// <summary>What one stella level costs and brings.</summary>
public sealed class FamilyStellaLevelData
{
    /// <summary>Only shown, as the blessing power's: no value of a member counts them.</summary>
    public StatsBuff IntimacyBuff;
    public StatsBuff BlessingPowerBuff;
    public List<PriceConfig> Cost = [];

    /// <summary>A member above this level has these skills, one level for each time that one stands here.</summary>
    public List<string> SkillUpgrades = [];
}

/// <summary>One date with a member.</summary>
public sealed class FamilyDateData(BinaryUnlockData? unlock = null, string? customUnlockLocalization = null)
    : UnlockableConfigEntity(unlock, customUnlockLocalization)
{
    public string Id = "";

    /// <summary>Separated by commas.</summary>
    public string DialogueIds = "";

    /// <summary>The picture that the date unlocks; empty for none.</summary>
    public string? GalleryId;

    /// <summary>What is played when the date is had again.</summary>
    public FamilyRepeatDateData? RepeatDateData;

    /// <summary>The ambassadors whom the first, second ... time of this date brings in place of random ones.</summary>
    public Dictionary<ulong, SpecialAmbassadorConfigData>? SpecialAmbassadors;
}

/// <summary>A scene of its own, or else what stands in the scene that all repeated dates share.</summary>
public sealed class FamilyRepeatDateData
{
    public string? UniqueDialogueId;
    public string? CharAssetName;
    public string? BackgroundAssetName;
    public string? Speaker;
    public string? Message;
}

public sealed class SpecialAmbassadorConfigData
{
    public List<SpecialAmbassadorData>? Data;
}

public sealed class SpecialAmbassadorData
{
    public string? Name;
    public string? Portrait;
}
