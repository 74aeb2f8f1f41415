/*
 * Builds the title screen with its buttons, the server choice and a loading bar. The bar is a
 * separate instance from the one GameLoader makes for the scene, so progress set on one doesn't
 * show on the other. Layout repeats the scene's backdrop and name, which lets GameLoader hide its
 * own title once this window is up.
 */
namespace Velmorin.Client.Start;

partial class LoadingScreenUIWindow
{
    readonly AddressableVideoLoader video = new();
    readonly LoadingGameBar loadingGameBar = new(builtIn, prefs, device);
    readonly UIButton soundButton = Buttons.Round("speaker-high-fill", "#label_sound");
    readonly UIButton languageButton = Buttons.Round("globe-hemisphere-west-fill", "#label_language");
    readonly UIButton supportButton = Buttons.Round("headset-fill", "#label_support");
    /// <summary>
    /// Placed 182 from the bottom, where the bar's trough reaches from 162 to 214. The two overlap,
    /// so they have to be shown in turn.
    /// </summary>
    readonly UIButton startGameButton = Buttons.Main("#label_set_sail", ButtonSize.Large with { Text = 50, MinWidth = 500 }).AnswersEnter();
    readonly UIButton emailLoginGameButton = Buttons.Quiet("#label_sign_in", ButtonSize.Small with { MinWidth = 230 });
    readonly UIButton changeServerButton = new() { PressedScale = 0.96f };
    readonly ServerNameView serverNameView = new(isOnCard: false);

    protected override Node Layout()
    {
        var change = new Shape(Shapes.RoundButton) { new Picture("arrows-clockwise-bold") { Tint = Colors.DeepSea }.AtCenter(0, 0, 32, 32) };
        changeServerButton.Add(new Row(28) { serverNameView, change.Sized(56, 56) }.Padded(new(12, 8, 10, 12)).On(Shapes.Capsule).Fill());
        // Without a frame of its own: it takes over from the scene's title, which looks the same.
        return new Node
        {
            TitleScene.Backdrop(),
            video.Fill(),
            TitleScene.Name(),
            TitleScene.Tagline(),
            loadingGameBar,
            new Row(60) { soundButton, languageButton, supportButton }.AtTopRight(56, 34),
            startGameButton.AtBottom(182),
            changeServerButton.AtBottom(62),
            emailLoginGameButton.AtBottomRight(40, 46),
        }.Fill();
    }
}
