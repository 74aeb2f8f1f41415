/*
 * Declares the stage of a visit and places its nodes: backdrop, character, speech bubble, points
 * bar, the two dials, the back button and the blink. The other half of the class drives them
 * through loaders and presenters.
 */
namespace Velmorin.Client.Features;

partial class InteractiveSceneWindow
{
    readonly Backdrop background = new(blur: 3);
    /// <summary>
    /// Holds the character and the visitor together, so a shake moves both while the click area,
    /// bubble and dials stay still.
    /// </summary>
    [Unnamed] readonly Node shakeContainer = new();
    readonly AddressableSkeletonDataAndTextureLoader characterLoader = new();
    readonly CustomizationSpineLoader visitor = new() { Active = false };
    /// <summary>
    /// An area of its own, 560 wide against the 860 of the figure. It keeps its scale when pressed.
    /// </summary>
    readonly UIButton characterClickButton = new() { PressedScale = 1 };
    readonly CharacterPhraseBubble bubble = new(tailAt: 0.14f);
    readonly InteractiveScenePointsBar pointsBar = new();
    readonly InteractiveSceneDial actionsDial = new(ofDresses: false);
    readonly InteractiveSceneDial wardrobeDial = new(ofDresses: true);
    readonly UIButton closeButton = Buttons.Back();
    readonly InteractiveSceneBlinkController blink = new();

    protected override Node Layout()
    {
        // So high that a visitor's arm comes from outside the screen.
        shakeContainer.Add(characterLoader.AtTop(-12, 860, 1218), visitor);
        return new FullScreen
        {
            background,
            shakeContainer.Fill(),
            new Picture("garden-bed").AtBottom(0, 1920, 240),
            characterClickButton.AtTop(60, 560, 920),
            bubble.AtCenter(0, 0, 500),
            pointsBar.AtBottom(40),
            actionsDial.At(90, 650, 0, 0),
            wardrobeDial.AtTopRight(90, 650, 0, 0),
            closeButton,
            blink.Fill(),
        };
    }
}
