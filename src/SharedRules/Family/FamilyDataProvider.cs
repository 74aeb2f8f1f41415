namespace Velmorin.SharedRules;

/// <summary>Every family member that there is.</summary>
public sealed class FamilyDataProvider : IConfigDataProvider
{
    /// <summary>In the order of the sheet.</summary>
    public OrderedDictionary<string, FamilyConfigData> FamilyDictionary = [];

    public override string SheetName => "Family";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        FamilyDictionary = data.Having("id", this).ById(row => new FamilyConfigData(row)
        {
            BaseIntimacy = row.Int("intimacy_base"),
            BaseBlessingPower = row.Int("blessing_power_base"),
            BlessingSlots = row.OptionalRead("blessing_slots", FamilyBlessingSlotData.ReadList, []),
            CustomBlessingSlots = row.OptionalRead("custom_blessing_slots", FamilyCustomBlessingSlotData.ReadList, []),
            SkillId = row.OptionalText("skill_id") is { Length: > 0 } skillId ? skillId : null,
            SkillUpgrades = row.OptionalRead("skill_upgrades", ReadBonds, []),
            StellaLevels = row.OptionalRead("stella_levels", ReadStellaLevels, ReadStellaLevels("")),
            Dates = row.OptionalJson<List<FamilyDateData>>("dates"),
        });
    }

    public FamilyConfigData? GetConfigData(string? id) => FamilyDictionary.GetValueOrDefault(id ?? "");

    /// <summary>
    /// The fellows whom a member makes stronger: those of the open fixed slots, then those whom the player placed.
    /// A fellow may stand there twice.
    /// </summary>
    public List<string>? GetFellowIdsBlessedByFamilyMember(FamilyOwnedData? member, VelmorinGameProfile profile,
        QuestProgressController questProgressController)
    {
        if (GetConfigData(member?.Id) is not { } config) return null;
        var placed = config.CustomBlessingSlots
            .Where(slot => slot.IsUnlocked(profile, questProgressController))
            .Select(slot => member!.CustomBlessedFellows.GetValueOrDefault(slot.SlotId))
            .OfType<string>()
            .Where(fellowId => fellowId.Length > 0);
        return config.BlessingSlots
            .Where(slot => slot.IsUnlocked(profile, questProgressController))
            .Select(slot => slot.FellowId)
            .Concat(placed)
            .ToList();
    }

    static List<FamilyBond> ReadBonds(string text) =>
        string.IsNullOrWhiteSpace(text) ? [] : EnumParser<FamilyBond>.Convert(text.Split(','));

    static OrderedDictionary<int, FamilyStellaLevelData> ReadStellaLevels(string text) => string.IsNullOrWhiteSpace(text)
        ? new() { [0] = new() }
        : RulesJson.ReadOrNew<OrderedDictionary<int, FamilyStellaLevelData>>(text);
}
