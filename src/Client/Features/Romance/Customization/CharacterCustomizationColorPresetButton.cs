namespace Velmorin.Client.Features;

/// <summary>One colour for hair, clothes or accessories. With sliders it is the free one.</summary>
public sealed class CharacterCustomizationColorPresetButton : UIButton
{
    /// <param name="isTap">False while a knob moves.</param>
    public delegate void ColorUpdate(CharacterCustomizationColorChannel channel, CharacterCustomizationColorChannelSetting setting, bool isTap);

    /// <summary>The disc with the air around it.</summary>
    public const float Room = 88;

    const float Disc = 64;

    static readonly ShapeStyle rim = new(Form.Pill, Colors.White) { Shadow = new(Colors.Shade(0.25f), 6, 3) };

    [Unnamed] readonly CharacterCustomizationSlidersPopup? popup;
    [Unnamed] readonly Node disc;
    readonly ChosenRing ring = new(Disc / 2, 6);
    readonly ColorSwatch swatch = new();
    readonly Picture sign;
    ColorUpdate? onColorUpdate;
    CharacterCustomizationColorChannelSetting knobsWhenUndyed;

    public CharacterCustomizationColorPresetButton(CharacterCustomizationColorChannel channel, CharacterCustomizationColorChannelSetting setting,
        CharacterCustomizationSlidersPopup? popup = null)
    {
        (ColorChannel, Setting, this.popup, Width, Height) = (channel, setting, popup, Room, Room);
        sign = new Picture(popup is null ? "check-bold" : "pencil-simple-fill");
        var face = popup is null ? swatch : ColorSwatch.Run(Colors.Coral, Colors.Plum, middle: Colors.Lagoon);
        disc = new Node { ring, new Shape(rim).Fill(), face.Fill(4), sign.AtCenter(0, 0, 32, 32) };
        Add(disc.AtCenter(0, 0, Disc, Disc));
        SetOnClickAction(() =>
        {
            onColorUpdate?.Invoke(ColorChannel, Setting, isTap: true);
            popup?.Show(disc);
        });
        popup?.Init(OnKnobsMoved, setting.Hue, setting.Value);
    }

    public CharacterCustomizationColorChannel ColorChannel { get; }

    public CharacterCustomizationColorChannelSetting Setting { get; private set; }

    public bool IsSelected => ring.Active;

    CharacterCustomizationColorChannelSetting Undyed => CharacterCustomizationUtils.Undyed(ColorChannel);

    /// <param name="preset">Says what the setting looks like on this character.</param>
    public void Init(CharacterCustomizationCustomColorPreset? preset, ColorUpdate onUpdate)
    {
        onColorUpdate = onUpdate;
        if (popup is not null) knobsWhenUndyed = preset is null ? Undyed : CharacterCustomizationUtils.GetNearestDye(preset[ColorChannel]);
        var shade = preset is null
            ? new HSV(Setting.Hue, 50, Setting.Value)
            : CharacterCustomizationUtils.GetShownColor(ColorChannel, Setting, preset[ColorChannel]).Max;
        swatch.Color = ColorSwatch.Of(shade);
        sign.Tint = popup is null && shade is { S: < 36, V: > 82 } ? Colors.DeepSea : Colors.White;
    }

    public void ToggleSelection(bool selected) => (ring.Active, sign.Active) = (selected, selected || popup is not null);

    public void SetSliderColors(CharacterCustomizationColorChannelSetting setting)
    {
        // What the knobs have just said isn't said back to them: at the end of the hues one would jump to the start.
        if (popup is null || setting == Setting) return;
        Setting = setting;
        var (hue, value) = setting == Undyed ? knobsWhenUndyed : setting;
        popup.SetValues(hue, value);
    }

    public void HideSliders() => popup?.Hide(instant: true);

    void OnKnobsMoved(CharacterCustomizationColorChannelSetting moved)
    {
        // Knobs always dye: passing over the numbers that mean "undyed" would flash the drawn colour.
        Setting = moved == Undyed ? moved with { Hue = moved.Hue + 1 } : moved;
        onColorUpdate?.Invoke(ColorChannel, Setting, isTap: false);
    }
}
