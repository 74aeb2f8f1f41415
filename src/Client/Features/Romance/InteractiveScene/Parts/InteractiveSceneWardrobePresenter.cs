namespace Velmorin.Client.Features;

/// <summary>The dial of the outfits. The chosen one is worn with the player's saved look, for this visit only.</summary>
public sealed class InteractiveSceneWardrobePresenter(InteractiveSceneDial dial, InteractiveSceneBadgeManager badges, Figure figure)
{
    const float DegreesApart = 38;

    readonly List<(string DressId, InteractiveSceneActionButton Button)> bindings = [];

    /// <summary>Null while the saved outfit is worn.</summary>
    public string? SelectedDress { get; private set; }

    public void Clear()
    {
        dial.Clear();
        bindings.Clear();
        SelectedDress = null;
    }

    public void Build(InteractiveScenePoseEntry pose, Action<string> onClicked)
    {
        Clear();
        var count = Math.Min(pose.DressItems.Length, InteractiveSceneDataProvider.MostChoices);
        if (count < pose.DressItems.Length) LogUtil.LogWarning(this, $"Pose has {pose.DressItems.Length} dresses but only {count} buttons. Extra dresses ignored.");
        foreach (var (i, dress) in pose.DressItems.Take(count).Index().Where(entry => entry.Item.Length > 0))
        {
            var button = new InteractiveSceneActionButton(isDress: true, 180 + (i - (count - 1) / 2f) * DegreesApart, GetDressIconAddress(pose, dress), key: "");
            dial.Offer(button.Named(dress), () => onClicked(dress));
            bindings.Add((dress, button));
        }
    }

    /// <summary>Marks the outfit and puts it on.</summary>
    /// <param name="pose">The one on the stage, which need not be the one whose outfits are listed.</param>
    public void Select(string? dressId, InteractiveScenePoseEntry pose)
    {
        SelectedDress = dressId;
        foreach (var (dress, button) in bindings)
            InteractiveSceneDial.Mark(button, dress == dressId, badges.IsDressUnlocked(pose, dress), badges.IsDressUnseen(pose, dress));
        dial.Select(bindings.Find(binding => binding.DressId == dressId).Button, dressId is null ? "" : GetDressIconAddress(pose, dressId));
        dial.SetBadgeState(badges.DressesHaveUnseen(pose));
        UpdateCustomization(badges.WardrobeOf(pose));
    }

    string GetDressIconAddress(InteractiveScenePoseEntry pose, string dressId) => badges.WardrobeOf(pose).Pick(CharacterWardrobe.DressSlot, dressId)?.Icon ?? "";

    /// <summary>Who has no colours to choose from keeps the own clothes.</summary>
    void UpdateCustomization(CharacterWardrobe wardrobe)
    {
        if (figure.State is null || wardrobe.ColorPreset is not { } preset) return;
        var setting = wardrobe.SavedLook();
        if (SelectedDress is not null) setting.Slots[CharacterWardrobe.DressSlot] = SelectedDress;
        var look = new CustomizedLook(preset, setting.Color, wardrobe.GetSkins(setting));
        look.Dress(figure);
        look.Dye(figure);
    }
}
