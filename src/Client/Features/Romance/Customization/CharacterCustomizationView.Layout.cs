/*
 * Builds the screen of the dressing view: the mirror and figure on the left, a panel with two
 * pages on the right, and the colour popups on top. Layout calls ColorButtons once for each dye
 * channel, R for hair, B for accessories and G for clothes, and this fills presetColorButtons and
 * the sliders node. The other half of the class then initialises and marks those buttons, and
 * fills the empty grids with items.
 */
using Channel = Velmorin.SharedRules.CharacterCustomizationColorChannel;

namespace Velmorin.Client.Features;

partial class CharacterCustomizationView
{
    /// <summary>
    /// Both sizes are used twice, for the cells here and for the buttons made in the other half, so
    /// a change reaches both.
    /// </summary>
    const float Cell = 92, OutfitHeight = 290;

    // The dyes, as hue and lightness.
    static readonly CharacterCustomizationColorChannelSetting[] hairColors = [new(300, 0), new(22, 25), new(42, 80), new(220, 100)];
    static readonly CharacterCustomizationColorChannelSetting[] clothesColors = [new(290, 60), new(110, 45), new(190, 28), new(225, 5)];
    static readonly CharacterCustomizationColorChannelSetting[] accessoryColors = [new(45, 50), new(174, 40), new(210, 45), new(270, 35)];

    static readonly TextStyle heading = Texts.Title(30, Colors.Ink);

    /// <summary>
    /// Eighteen after Layout: for each of three channels no dye, four fixed dyes and the free
    /// colour. The order matters, because SetColors marks the first match of a channel.
    /// </summary>
    readonly List<CharacterCustomizationColorPresetButton> presetColorButtons = [];
    readonly UIStateChanger pages = new();
    /// <summary>
    /// The numbers 0 and 1 are indexes into pageStates, so the tabs must keep the order of that
    /// array.
    /// </summary>
    readonly TabGroup pageTabs = new(
        Tabs.InPanel(0, "#customization_page_body").Named("bodyPageButton"),
        Tabs.InPanel(1, "#label_dress").Named("clothesPageButton"));
    readonly DressingMirror mirror = new();
    readonly AddressableSkeletonDataAndTextureLoader skeletonLoader = new();
    readonly Grid hair = new(Cell, Cell, 14, columns: 6);
    readonly Grid accessories = new(Cell, Cell, 14, columns: 6);
    readonly ScrollList clothes = new(new Grid(300, OutfitHeight, 24, columns: 3) { Centered = true });
    /// <summary>
    /// Holds the popups of the three channels. It is added last in Layout, so that an open popup
    /// lies over the panel and not inside a row of it.
    /// </summary>
    readonly Node sliders = new();
    readonly UIButton backButton = Buttons.Back();
    readonly UIButton randomButton = Buttons.Second();
    readonly UIButton cancelButton = Buttons.Quiet("#button_cancel");
    readonly UIButton applyButton = Buttons.Main(Dialogs + "apply_confirm").AnswersEnter();

    (string Slot, Grid Grid)[] PresetSlots => [("hair", hair), ("accessory", accessories)];

    protected override Node Layout()
    {
        this.Fill();
        TakesPointer = true;
        randomButton.InitCenteredTextWithIcon("#customization_random", "game-die");
        var body = new Column(12)
        {
            Section("#label_hair", hair, ColorButtons(Channel.R, hairColors)),
            Section("#label_accessory", accessories, ColorButtons(Channel.B, accessoryColors)),
            new Row { new Label(heading, "#customization_clothes_colour").Shrinking().Growing(), ColorButtons(Channel.G, clothesColors) }
                .Padded(new(24, 0)).On(Shapes.Card).Growing(),
        };
        var panel = new Panel("#label_wardrobe", width: 1060, height: 940, icon: "dress", gap: 18, headEnd: hasClothes ? 500 : 38)
        {
            new Node { body.Fill().When(BodyPage, show: true, of: pages), clothes.Fill().When(ClothesPage, show: true, of: pages) }.Growing(),
            new Row(20) { randomButton.Sized(350, 84), new Node().Growing(), cancelButton.Sized(250, 84), applyButton.Sized(310, 84) },
        };
        // The tabs are built even without outfits and merely switched off, since SetState selects
        // a page through pageTabs in both cases. The panel's headEnd of 500 keeps its head clear
        // of them.
        var tabs = Tabs.Trough(pageTabs).AtTopRight(30, 16).Floating();
        tabs.Active = hasClothes;
        panel.Add(tabs);
        return new Node
        {
            new Backdrop("home-day", blur: 7, vignette: true),
            mirror.At(40, 40),
            skeletonLoader.At(40, 126, 760, 1076),
            panel.At(820, 76),
            backButton,
            sliders.Fill(),
        }.Fill();
    }

    static Row Section(string title, Grid items, List<CharacterCustomizationColorPresetButton> colors) => new Row(20, Align.Stretch)
    {
        new Column(6) { new Label(heading, title), items }.Growing(),
        new Shape(new(Form.Rectangle, Colors.CardOutline)) { Width = 3 },
        new Column(6) { new Label(heading, "#label_colour"), new Grid(CharacterCustomizationColorPresetButton.Room, 99, columns: 3) { colors } },
    }.Padded(new(24, 8, 24, 14)).On(Shapes.Card);

    /// <summary>No dye comes first. The free colour comes last, so that it is marked only when no fixed one is.</summary>
    List<CharacterCustomizationColorPresetButton> ColorButtons(Channel channel, CharacterCustomizationColorChannelSetting[] settings)
    {
        // One popup per channel, handed to the free colour's button alone; the fixed ones get
        // none.
        var popup = new CharacterCustomizationSlidersPopup().Named($"popup{channel}");
        sliders.Add(popup);
        List<CharacterCustomizationColorPresetButton> buttons =
        [
            .. settings.Prepend(CharacterCustomizationUtils.Undyed(channel))
                .Select((setting, i) => new CharacterCustomizationColorPresetButton(channel, setting).Named($"colorButton{channel}{i + 1}")),
            new CharacterCustomizationColorPresetButton(channel, default, popup).Named($"customColorButton{channel}"),
        ];
        presetColorButtons.AddRange(buttons);
        return buttons;
    }
}
