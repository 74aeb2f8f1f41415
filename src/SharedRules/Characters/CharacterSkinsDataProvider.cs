/*
 * Turns sheet rows into skins filed under their character and then under their own id, for the
 * lookups by one or both ids. The fill starts from an empty table and passes the rows in sheet
 * order to Add, which builds the skin and refuses a repeated one. The lookups answer null or false
 * for an unknown character or skin, so callers needn't check first.
 */
namespace Velmorin.SharedRules;

/// <summary>The skins of fellows or of family members: both sheets have the same form.</summary>
public abstract class CharacterSkinsDataProvider<TSkin, TUpgrade> : IConfigDataProvider
    where TSkin : CharacterSkinData<Dictionary<int, TUpgrade>, TUpgrade>, new()
    where TUpgrade : CharacterSkinUpgrade
{
    static readonly string[] neededColumns = ["skin_id", "character_id", "grade", "assets"];

    /// <summary>Character id to skin id to the skin, in the order of the sheet.</summary>
    public OrderedDictionary<string, OrderedDictionary<string, TSkin>> Skins = [];

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Skins = [];
        foreach (var (index, row) in data.Index())
        {
            // The row is logged with its zero-based index and ids, then the same exception goes
            // on: one bad row stops the whole fill, and the rows after it aren't read.
            try
            {
                Add(row);
            }
            catch (SheetException fault)
            {
                if (!neededColumns.All(row.Has)) LogUtil.LogWarning(this, $"Row {index} doesn't contain needed data");
                LogUtil.LogError(this,
                    $"Error parsing skin \"{row.OptionalText("skin_id")}\" for character \"{row.OptionalText("character_id")}\": {fault.Message}");
                throw;
            }
        }
    }

    /// <summary>All skins of a character; null when there are none.</summary>
    public IReadOnlyDictionary<string, TSkin>? GetSkins(string characterId) => Skins.GetValueOrDefault(characterId);

    public TSkin? GetSkin(string characterId, string skinId) =>
        Skins.GetValueOrDefault(characterId)?.GetValueOrDefault(skinId);

    public bool TryGetSkin(string characterId, string skinId, [NotNullWhen(true)] out TSkin? skin) =>
        (skin = GetSkin(characterId, skinId)) is not null;

    void Add(SheetRow row)
    {
        // Effects and skills share ReadSlots, which needs at least four parts between semicolons:
        // "a;b;;" gives an empty name and icon, "a;b" throws, and a fifth part is ignored.
        var skin = new TSkin
        {
            SkinId = row.Text("skin_id"),
            CharacterId = row.Text("character_id"),
            Grade = row.Enum<CharacterSkinGrade>("grade"),
            MaxLevel = row.OptionalRead("max_level", SheetRow.NumberOrZero, 0),
            Effects = row.OptionalRead("effects", ReadSlots, []),
            Skills = row.OptionalRead("skills", ReadSlots, []),
            Upgrades = row.Json<Dictionary<int, TUpgrade>>("upgrades"),
            Assets = row.Read("assets", CharacterAssetsData.FromJson),
            BinaryUnlock = row.PackedUnlock("binary_unlock"),
            ShowBinaryUnlock = row.PackedUnlock("show_binary_unlock"),
        };
        // Does nothing when the character is already there, so characters keep the order of their
        // first row.
        Skins.TryAdd(skin.CharacterId, []);
        // The same skin id may occur under different characters; twice under one is an error, not
        // an overwrite.
        if (!Skins[skin.CharacterId].TryAdd(skin.SkinId, skin))
        {
            throw row.Error("skin_id", $"{skin.CharacterId} has the skin {skin.SkinId} twice");
        }
    }

    /// <summary>Reads "slot;skill;name;icon,slot;skill;name;icon".</summary>
    static List<CharacterSkinSkill> ReadSlots(string text) => CollectionUtils.StringToStringList(text, ',')
        .ConvertAll(slot => slot.Split(';') is [var id, var skill, var name, var icon, ..]
            ? new CharacterSkinSkill { Id = id, SkillId = skill, CustomName = name, CustomIcon = icon }
            : throw new FormatException($"\"{slot}\" has not the form slot;skill;name;icon"));
}
