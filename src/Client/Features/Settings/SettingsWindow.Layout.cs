/*
 * Lays out the settings from top to bottom: the two volumes with the button that mutes them, the
 * player's id with its copy button, language and support side by side, and the account reset on
 * its own. The id label is empty and the sliders are unset until the window is prepared for
 * showing.
 */
namespace Velmorin.Client.Features;

partial class SettingsWindow
{
    readonly Slider musicSlider = new();
    readonly Slider soundSlider = new();
    readonly UIButton muteAllButton = Buttons.Round("speaker-slash-fill", "#label_mute", 96);
    readonly Label idText = new(Texts.Title(38, Colors.DeepSea));
    readonly UIButton copyIdButton = Buttons.Quiet("#label_copy", ButtonSize.Small with { MinWidth = 180 });
    readonly UIButton changeLanguageButton = Buttons.Second("#label_language").WithSign("globe-hemisphere-west-fill");
    readonly UIButton supportButton = Buttons.Second("#label_support").WithSign("headset-fill");
    readonly UIButton resetAccountButton = Buttons.Danger("#label_reset_account", ButtonSize.Small with { MinWidth = 300 });

    /// <summary>
    /// The cat floats over the corner with a negative offset, so it takes no room and the rows
    /// don't move for it.
    /// </summary>
    protected override Node Layout() => new Dialog("#label_settings", width: 1020, icon: "gear")
    {
        new SleepingCat().AtTopRight(190, -138, 260, 156).Floating(),
        new Row(50)
        {
            new Column(20) { Volume("music-notes-fill", "#label_music", musicSlider), Volume("speaker-high-fill", "#label_sounds", soundSlider) }.Growing(),
            muteAllButton,
        }.Padded(new(20, 20, 50, 20)).On(Shapes.SeaCard),
        new Row(20)
        {
            new IconTile("identification-card", 80),
            new Column { new Label(Texts.Small, "#profile_id"), idText }.Growing(),
            copyIdButton,
        }.Padded(new(18, 12, 22, 14)).On(Shapes.Card),
        new Row(24) { changeLanguageButton.Growing(), supportButton.Growing() },
        resetAccountButton.Centered(),
    };

    /// <summary>
    /// The sign and the name have fixed widths, 76 and 150, so both sliders start at the same place
    /// and are equally long whatever the language. A longer name shrinks instead of pushing its
    /// slider.
    /// </summary>
    static Row Volume(string sign, string name, Slider slider) => new(20)
    {
        new Shape(new ShapeStyle(24, Tone.Sea.Showcase)) { new Picture(sign).AtCenter(0, 0, 44, 44) }.Sized(76, 76),
        new Label(Texts.RowTitle, name).Shrinking().Sized(150, 64),
        slider.Growing(),
    };
}
