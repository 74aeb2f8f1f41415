/*
 * Lets the player try on items and dyes and sends the result as one command when it is applied.
 * Init needs the laid out buttons; it loads the saved look into current, which the taps then
 * change through SetSlots and SetColors. These two refresh the button marks and the figure
 * together, so a change to current should go through them. Cancelling goes back to the saved look.
 * Applying locks the view, lets the figure wave and then calls onApply.
 */
using Channel = Velmorin.SharedRules.CharacterCustomizationColorChannel;

namespace Velmorin.Client.Features;

/// <summary>Somebody before the mirror, and all that they could wear. Nothing is stored until the player applies it.</summary>
/// <param name="hasClothes">Adds the page of the outfits.</param>
public sealed partial class CharacterCustomizationView(GameUi ui, ITutorialModule tutorial, bool hasClothes) : Node
{
    public const string BodyPage = "body", ClothesPage = "clothes";

    const string Dialogs = "#customization_two_buttons_window_";
    const double WaveSeconds = 0.9;

    /// <summary>
    /// SetState turns a name into a tab index by this order, and the callback in OnCreated turns
    /// the index back into a name for pages.
    /// </summary>
    static readonly string[] pageStates = [BodyPage, ClothesPage];

    readonly List<CharacterCustomizationSlotItemButton> presetSlotButtons = [];
    readonly Random random = new();
    CharacterCustomizationSetting current = new();
    string characterId = "";
    Action? onCancel, onApply;

    public bool RequireApplyConfirmation { get; init; }

    /// <summary>
    /// Made anew at each use from the present profile and characterId, so it cannot lag behind Init
    /// or a changed profile. Methods that need it in a loop keep one in a local.
    /// </summary>
    CharacterWardrobe Wardrobe => new(ui.Player.Profile, ui.Player.Rules, characterId);

    Figure Figure => skeletonLoader.Target;

    /// <summary>
    /// The order counts. characterId comes first, as Wardrobe reads it; the buttons must exist
    /// before ResetToSavedSetting marks them. Interactable is set again because Apply clears it.
    /// </summary>
    public async Task Init(string character, string skeletonAssetName, Action? onCancel, Action onApply, CancellationToken token)
    {
        (characterId, this.onCancel, this.onApply, Interactable) = (character, onCancel, onApply, true);
        SetState(BodyPage);
        HideSliders();
        CreatePresetSlotButtons();
        foreach (var button in presetColorButtons) button.Init(Wardrobe.ColorPreset, SelectColorPresetButton);
        ResetToSavedSetting();
        mirror.LightUp();

        if (!await skeletonLoader.Load(skeletonAssetName, CustomizedLook.ColorMapOf(skeletonAssetName), token)) return;
        // The Dress within ResetToSavedSetting may have come before the skeleton was there and
        // done nothing, so the figure is dressed again now.
        Dress();
        Figure.Play("idle_happy", loop: true);
    }

    public void Release() => skeletonLoader.Release();

    public void SetState(string state) => pageTabs.Select(Array.IndexOf(pageStates, state), instant: true);

    /// <summary>The back key closes open sliders first; without any it asks like the back button.</summary>
    public void OnClosePress()
    {
        if (sliders.Children.OfType<CharacterCustomizationSlidersPopup>().FirstOrDefault(popup => popup.IsOpen) is { } open) open.Hide(instant: false);
        else OnShowCancelWindow();
    }

    protected override void OnCreated()
    {
        backButton.SetOnClickAction(OnShowCancelWindow);
        cancelButton.SetOnClickAction(OnShowCancelWindow);
        randomButton.SetOnClickAction(OnRandomButtonClick);
        applyButton.SetOnClickAction(OnApplyButtonClick);
        pageTabs.Init(page => pages.Go(pageStates[page], instant: true));
    }

    void CreatePresetSlotButtons()
    {
        // The items come from the wardrobe of the present character, so a new Init must not keep
        // the buttons of the last one.
        foreach (var button in presetSlotButtons) button.DestroyNow();
        presetSlotButtons.Clear();
        foreach (var (slot, grid) in PresetSlots)
        {
            foreach (var item in Wardrobe.ItemsOf(slot))
            {
                var button = new CharacterCustomizationSlotItemButton(Cell, isLarge: false) { Slot = slot, Item = item };
                presetSlotButtons.Add(button);
                grid.Add(button);
            }
        }
    }

    /// <summary>
    /// Each change of slots offers all items anew, because the variation that fits, its icon and
    /// its lock can depend on what else is worn.
    /// </summary>
    void SetSlots(SortedTextMap<string> slots)
    {
        current.Slots = slots;
        var wardrobe = Wardrobe;
        foreach (var button in presetSlotButtons)
        {
            // What goes with nothing that is worn now still shows its picture.
            Offer(button, wardrobe.Pick(button.Slot, button.Item, slots) ?? wardrobe.Pick(button.Slot, button.Item)!);
        }
        if (hasClothes) InitClothesButtons();
        Dress();
    }

    /// <summary>Only the outfits that go with the rest; those that are locked come last.</summary>
    void InitClothesButtons()
    {
        const string Slot = CharacterWardrobe.DressSlot;
        var wardrobe = Wardrobe;
        // Pick gives null for an outfit that does not go with the worn slots, and OfType drops it.
        // SetSlots does otherwise for hair and accessories, which fall back to a variation picked
        // without regard to the rest.
        var dresses = wardrobe.ItemsOf(Slot).Select(item => wardrobe.Pick(Slot, item, current.Slots)).OfType<CharacterCustomizationSlotItem>();
        clothes.Show(dresses.OrderByDescending(dress => wardrobe.IsOpen(Slot, dress)), () => new CharacterCustomizationSlotItemButton(OutfitHeight, isLarge: true), (button, dress) =>
        {
            (button.Slot, button.Item) = (Slot, dress.ItemId);
            Offer(button, dress);
        });
    }

    /// <summary>
    /// A locked item keeps its button, but a tap then tells why it is locked and leaves current as
    /// it is.
    /// </summary>
    void Offer(CharacterCustomizationSlotItemButton button, CharacterCustomizationSlotItem variation)
    {
        var isOpen = Wardrobe.IsOpen(button.Slot, variation);
        button.Init(variation.Icon, isOpen, isOpen ? SelectSlotItem : (_, _) => ui.Refuse(ui.WhyLocked(variation)));
        // An empty slot looks like the item that adds nothing.
        button.ToggleSelection(current.Slots.TryGetValue(button.Slot, out var worn) ? worn == button.Item : variation.Skins.Count == 0);
    }

    void SelectSlotItem(string slot, string item)
    {
        SetSlots(With(current.Slots, slot, item));
        Approve();
    }

    /// <summary>
    /// Works on a copy, so the map passed in stays as it was. An empty item removes the slot
    /// instead of storing an empty entry.
    /// </summary>
    static SortedTextMap<string> With(SortedTextMap<string> slots, string slot, string item)
    {
        var changed = new SortedTextMap<string>(slots) { [slot] = item };
        if (item.Length == 0) changed.Remove(slot);
        return changed;
    }

    void SetColors(CharacterCustomizationColorSetting colors)
    {
        current.Color = colors;
        var found = new HashSet<Channel>();
        foreach (var button in presetColorButtons)
        {
            button.SetSliderColors(colors[button.ColorChannel]);
            // Add runs only after a match and returns false for a channel already found, so one
            // button per channel is marked. With hair at (22, 25) the fixed dye takes R, and the
            // free colour, later in the list, stays unmarked even if it holds the same setting.
            button.ToggleSelection(button.Setting == colors[button.ColorChannel] && found.Add(button.ColorChannel));
        }
        if (Wardrobe.ColorPreset is { } preset) new CustomizedLook(preset, colors, null).Dye(Figure);
    }

    void SelectColorPresetButton(Channel channel, CharacterCustomizationColorChannelSetting setting, bool isTap)
    {
        SetColors(current.Color.With(channel, setting));
        // A change that is no tap recolours the figure without the nod and the sound.
        if (isTap) Approve();
    }

    void Dress()
    {
        // State is null while there is no skeleton to dress. Locked parts of a look are left off
        // the figure, though current still holds them.
        if (Figure.State is not null && Wardrobe.Exists) CustomizedLook.Dress(Figure, Wardrobe.GetSkins(current, onlyOpen: true));
    }

    /// <summary>
    /// Picks everything from the buttons first and sets it afterwards, because SetSlots initialises
    /// those buttons again and can change their locks. Outfits are not among presetSlotButtons, so
    /// the worn one stays, as does a slot without an unlocked item.
    /// </summary>
    void OnRandomButtonClick()
    {
        var (slots, colors) = (current.Slots, current.Color);
        foreach (var group in presetSlotButtons.Where(button => button.IsUnlocked).GroupBy(button => button.Slot))
            slots = With(slots, group.Key, AnyOf(group).Item);
        foreach (var group in presetColorButtons.GroupBy(button => button.ColorChannel)) colors = colors.With(group.Key, AnyOf(group).Setting);
        SetSlots(slots);
        SetColors(colors);
        Approve();

        // Next gives 0 to count - 1, and GroupBy makes no empty groups, so there is an element to
        // take.
        T AnyOf<T>(IEnumerable<T> group) => group.ElementAt(random.Next(group.Count()));
    }

    /// <summary>
    /// current must be replaced first: both setters write into it, and Offer compares the buttons
    /// with its slots.
    /// </summary>
    void ResetToSavedSetting()
    {
        current = Wardrobe.SavedLook();
        SetColors(current.Color);
        SetSlots(current.Slots);
    }

    void OnShowCancelWindow()
    {
        if (Interactable) Ask("cancel", OnCancel);
    }

    void OnCancel()
    {
        HideSliders();
        ResetToSavedSetting();
        // Null in the story window; there the view simply stays open with the saved look.
        onCancel?.Invoke();
    }

    void OnApplyButtonClick()
    {
        if (!Interactable) return;
        if (RequireApplyConfirmation) Ask("apply", Apply);
        else Apply();
    }

    void Apply()
    {
        HideSliders();
        // Copies: the command waits for its batch while the player may go on trying things on.
        ui.Player.Execute(new CharacterCustomizationApplyCommand { CharacterId = characterId, Slots = new(current.Slots), Color = new(current.Color) });
        tutorial.Trigger("CustomizationApplied_" + characterId);
        // Stops a second apply or a cancel while the figure waves, until the next Init.
        Interactable = false;
        Perform("wave", "camera_shutter");
        WhileActive.Start(async () =>
        {
            await WhileActive.Delay(WaveSeconds);
            onApply?.Invoke();
        });
    }

    /// <summary>
    /// Builds four text keys from one word: "cancel" gives
    /// "#customization_two_buttons_window_cancel_title" and so on. A new question needs all four
    /// texts.
    /// </summary>
    void Ask(string what, Action confirm) => ui.Show(new TwoButtonsWindow.ShowData(
        $"{Dialogs}{what}_title", $"{Dialogs}{what}_descr", $"{Dialogs}{what}_back", $"{Dialogs}{what}_confirm", RightConfirmButtonAction: confirm));

    void HideSliders() => presetColorButtons.ForEach(button => button.HideSliders());

    void Approve() => Perform("nod", "cloth");

    /// <summary>
    /// The sound plays in any case; a figure without the animation just keeps its pose. Idling is
    /// queued behind the gesture, which would otherwise be the last thing played.
    /// </summary>
    void Perform(string animation, string sound)
    {
        this.PlaySound(sound);
        if (!Figure.HasAnimation(animation)) return;
        Figure.Play(animation);
        Figure.Queue("idle_happy", loop: true);
    }
}
