/*
 * Turns an id with a kind before a colon into the name, portrait and lock state of a face. Fellows
 * and family members are read through their Character, while the kind "character" takes its
 * portrait from the player's customization. The record keeps the whole id, prefix included.
 */
namespace Velmorin.Client.Features;

/// <summary>Somebody who is in a picture, as the row of faces shows them. The empty id stands for all.</summary>
public sealed record GalleryFace(string Id, string Name, string Portrait, bool IsUnlocked = true, FellowRarity? Rarity = null)
{
    /// <summary>For a face that the player has coloured: where it may be dyed.</summary>
    public string? ColorMap { get; init; }

    /// <summary>
    /// Null when the character has no colour preset; the portrait is then shown undyed.
    /// </summary>
    public CustomizedLook? Look { get; init; }

    /// <summary>Null for a kind without an id after it.</summary>
    public static GalleryFace? Of(GameUi ui, string id)
    {
        switch (id.Split(':'))
        {
            // Anything after a second colon is ignored here, though it stays in the face's id.
            case ["fellow", var fellowId, ..]:
                return Of(ui, id, new FellowCharacter(ui.Player, fellowId));
            case ["family", var familyId, ..]:
                return Of(ui, id, new FamilyCharacter(ui.Player, familyId));
            case ["character", var characterId, ..]:
                return OfCustomized(ui, id, characterId);
            case ["fellow" or "family" or "character"]:
                LogUtil.LogError(typeof(GalleryWindowGalleryPage), "Invalid character id: " + id, memberName: "InitCharacterButton");
                return null;
            default:
                // An id of no known kind serves as its own name and portrait: "moon" gives the
                // name "moon" and the portrait "moon".
                return new(id, id, id);
        }
    }

    static GalleryFace Of(GameUi ui, string id, Character person) =>
        new(id, ui.Localization.GetTranslation(person.TextKey(FellowLocalization.Name)), person.WornAssets.PreviewSmall, person.IsOwned, person.Rarity);

    static GalleryFace OfCustomized(GameUi ui, string id, string characterId)
    {
        // Only the preview key and the name key use the lower-case id. For "character:Mira" the
        // name key is "#character_id_mira_name", while settings and presets are looked up under
        // "Mira".
        var (player, lowerId) = (ui.Player, characterId.ToLowerInvariant());
        var look = player.Profile.CharacterCustomization.Settings.GetValueOrDefault(characterId) ?? CharacterCustomizationUtils.DefaultCustomizationSetting();
        var preview = player.Table<CharacterCustomPreviewConfigDataProvider>().GetPreview($"i_character_{lowerId}_preview_small", look);
        var preset = player.Table<CharacterCustomizationColorsConfigDataProvider>().Presets.GetValueOrDefault(characterId);
        var nameKey = $"#character_id_{lowerId}_name";
        // Without a translation the bare character id is the name. Such a face keeps the defaults:
        // unlocked and without rarity.
        return new(id, ui.Localization.HasKey(nameKey) ? ui.Localization.GetTranslation(nameKey) : characterId, preview.Address)
        {
            ColorMap = preview.CustomColor,
            Look = preset is null ? null : new(preset, look.Color, Skins: null),
        };
    }
}
