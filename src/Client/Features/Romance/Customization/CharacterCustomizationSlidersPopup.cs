/*
 * Lets the player mix a free colour with two sliders. Init sets the start values and stores the
 * callback; Show places the box by a button and opens it. A slider move reads both sliders,
 * recolours the handles and reports the setting, while SetValues moves the sliders from outside
 * without calling back itself.
 */
using static Velmorin.SharedRules.CharacterCustomizationColorChannelSetting;

namespace Velmorin.Client.Features;

/// <summary>Hue and lightness of a free colour, in a box that points at its button. A tap anywhere else closes it.</summary>
public sealed class CharacterCustomizationSlidersPopup : Node
{
    const string On = "sliders_on", Off = "sliders_off";
    const float BoxWidth = 524, BoxHeight = 194, Margin = 15, Tail = 18, TailFromRight = 68;

    readonly UIStateChanger sliderStateChanger = new();
    readonly ColorSwatch hueSliderHandle = new(), valueSliderHandle = new();
    readonly Slider hueSlider, valueSlider;
    readonly UIButton outsideButton = new() { PressedScale = 1 };
    readonly UIButton closeButton = Buttons.Round("x-bold", size: 64);
    /// <summary>
    /// Takes the pointer, so that a tap between the sliders does not reach outsideButton, which
    /// lies beneath and closes the popup.
    /// </summary>
    [Unnamed] readonly Node box = new Shape(Shapes.Tooltip) { TakesPointer = true };
    [Unnamed] readonly Shape tail = new(Shapes.Tooltip);
    Action<CharacterCustomizationColorChannelSetting>? onUpdateSliders;

    public CharacterCustomizationSlidersPopup()
    {
        hueSlider = new Slider(ColorSwatch.Rainbow(), hueSliderHandle).At(30, 30, 440, 64);
        valueSlider = new Slider(ColorSwatch.Run(SKColors.Black, SKColors.White), valueSliderHandle).At(30, 100, 440, 64);
        box.Add(tail, hueSlider, valueSlider, closeButton.AtTopRight(-22, -26));
        this.Fill();
        Add(new Node { outsideButton.Fill(), box }.Fill().When(On, show: true, alpha: 1, of: sliderStateChanger));
        outsideButton.SetOnClickAction(() => Hide(instant: false));
        closeButton.SetOnClickAction(() => Hide(instant: false));
        hueSlider.Changed += OnSliderMoved;
        valueSlider.Changed += OnSliderMoved;
    }

    public bool IsOpen { get; private set; }

    public void Init(Action<CharacterCustomizationColorChannelSetting> onUpdate, int initialHue, int initialValue)
    {
        SetValues(initialHue, initialValue);
        onUpdateSliders = onUpdate;
    }

    /// <summary>
    /// The hue wraps, so FullCircle becomes 0. A lightness above Lightest wraps too: Lightest + 5
    /// becomes 5, while Lightest itself stays.
    /// </summary>
    public void SetValues(int hue, int value)
    {
        (hue, value) = (hue % FullCircle, value > Lightest ? value % Lightest : Math.Max(0, value));
        hueSlider.SetSilently(hue / (float)FullCircle);
        valueSlider.SetSilently(value / (float)Lightest);
        RecolorHandles(new(Math.Max(0, hue), value));
    }

    /// <summary>Below the button; above it where the screen ends.</summary>
    public void Show(Node button)
    {
        var foot = FromCanvas(button.ToCanvas(new(button.Size.X / 2, 0)));
        var head = FromCanvas(button.ToCanvas(new(button.Size.X / 2, button.Size.Y)));
        // Y grows upwards. With the button's foot at 300 the box starts at 300 - 15 - 18 - 194 =
        // 73 and fits; at 200 it would start at -27, so it goes above the button's head instead.
        var below = foot.Y - Margin - Tail - BoxHeight;
        var side = below < 0 ? Side.Top : Side.Bottom;
        box.AtBottomLeft(foot.X + TailFromRight - BoxWidth, side == Side.Top ? head.Y + Margin + Tail : below, BoxWidth, BoxHeight);
        tail.Style = new(new Wedge(side), Shapes.Tooltip.Fill);
        // The right edge is 50 from the box's and the width is 36, so the middle is 68 from it, in
        // line with the button's centre. The overlap of 1 keeps a gap from showing.
        tail.AtTopRight(TailFromRight - Tail, side == Side.Top ? BoxHeight - 1 : 1 - Tail, 2 * Tail, Tail);
        IsOpen = true;
        sliderStateChanger.Go(On);
    }

    public void Hide(bool instant)
    {
        IsOpen = false;
        sliderStateChanger.Go(Off, instant);
    }

    void OnSliderMoved(float _)
    {
        var setting = new CharacterCustomizationColorChannelSetting((int)MathF.Round(hueSlider.Value * FullCircle), (int)MathF.Round(valueSlider.Value * Lightest));
        RecolorHandles(setting);
        onUpdateSliders?.Invoke(setting);
    }

    void RecolorHandles(CharacterCustomizationColorChannelSetting setting)
    {
        // Saturation and brightness are fixed here, so the handle still shows the hue when the
        // lightness is 0.
        hueSliderHandle.Color = ColorSwatch.Of(new(setting.Hue, 100, 95));
        valueSliderHandle.Color = ColorSwatch.Of(new(0, 0, setting.Value));
    }
}
