namespace Velmorin.SharedRules;

/// <summary>Portraits that depend on what a character wears.</summary>
public sealed class CharacterCustomPreviewConfigDataProvider : IConfigDataProvider
{
    /// <summary>By the preview's id, in the order of the sheet.</summary>
    public Dictionary<string, List<CharacterCustomPreviewVariation>> CustomPreviews { get; } = [];

    public override string SheetName => "CharacterCustomPreview";

    /// <summary>The first variation that fits the look. Without one, the id itself is the picture's address.</summary>
    public CharacterCustomPreview GetPreview(string previewId, CharacterCustomizationSetting? customizationSetting) =>
        CustomPreviews.GetValueOrDefault(previewId)?.Find(variation => variation.Fits(customizationSetting))?.Preview ?? new(previewId, null);

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        CustomPreviews.Clear();
        foreach (var row in data)
        {
            var (id, preview) = (row.OptionalText("id"), row.OptionalText("preview"));
            if (id.Length == 0 || preview.Length == 0)
            {
                LogUtil.LogError(this, $"Missing {(id.Length == 0 ? "id" : "preview")} field, skipping");
                continue;
            }
            var addresses = preview.Split('/', 2);
            CustomPreviews.TryAdd(id, []);
            CustomPreviews[id].Add(new(
                new(addresses[0], addresses.ElementAtOrDefault(1)),
                row.OptionalText("requirements") is { Length: > 0 } requirements ? requirements.Split(',') : null));
        }
    }
}

/// <param name="CustomColor">Address of the map that says where the picture may be dyed.</param>
public sealed record CharacterCustomPreview(string Address, string? CustomColor);

/// <param name="Requirements">Each is "slot/item".</param>
public sealed record CharacterCustomPreviewVariation(CharacterCustomPreview Preview, string[]? Requirements)
{
    public bool Fits(CharacterCustomizationSetting? setting) => (Requirements ?? []).All(requirement =>
        requirement.Split('/', 2, StringSplitOptions.TrimEntries) is [var slot, var item] && setting?.Slots.GetValueOrDefault(slot) == item);
}
