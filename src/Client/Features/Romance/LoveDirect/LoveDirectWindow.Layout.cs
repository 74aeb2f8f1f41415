/*
 * Builds the fixed parts of the chat window: a portrait with a name plate on either side, and the
 * panel with the scrolling chat between them. Layout only places the nodes; texts, pictures,
 * counters and messages are filled in by the other half of the class each time a chat is shown.
 */
namespace Velmorin.Client.Features;

partial class LoveDirectWindow
{
    const int MostCounters = 2;

    readonly Picture characterPortrait = new();
    /// <summary>
    /// Mirrored, so that the picture on the right is turned the other way.
    /// </summary>
    readonly Picture playerPortrait = new() { Scale = new(-1, 1) };
    readonly Label characterNameLabel = new Label(Texts.Speaker).Shrinking();
    /// <summary>
    /// The player's name is shown as it is written, without reading tags in it.
    /// </summary>
    readonly Label playerNameLabel = new Label(Texts.Speaker) { Tags = false }.Shrinking();
    [Unnamed] readonly Node characterSide = new();
    [Unnamed] readonly Node playerSide = new();
    [Unnamed] readonly Stack playerPlate = new();
    readonly Row resourceCounters = new(26);
    readonly Column chatContainer = new Column(14).Padded(new(38, 48, 44, 30));
    [Unnamed] readonly ScrollView chatScrollRect = new();

    protected override Node Layout()
    {
        // Portrait and plate share one node per side, so that they slide in together when the
        // window opens.
        characterSide.Add(characterPortrait.AtCenter(-680, -130, 740, 1110), Plate(new Stack(), characterNameLabel, Tone.Violet).AtCenter(-684, -444));
        playerSide.Add(playerPortrait.AtCenter(700, -130, 740, 1110), Plate(playerPlate, playerNameLabel, Tone.Sea).AtCenter(684, -444));
        chatScrollRect.Add(chatContainer);
        var panel = new Panel("#lovedirect_energy", width: 840, height: 1010, icon: "slots-symbol-gull", headEnd: 470)
        {
            resourceCounters.AtTopRight(32, 18).Floating(),
        };
        // Right over the paper, so that messages slide away below the awning.
        chatScrollRect.Fill(new Padding(0, 96, 0, 10)).Floating().SetParent(panel, 1);
        return new FullScreen("dialogue-harbour-dusk", blur: 6, vignette: true) { characterSide.Fill(), playerSide.Fill(), panel.AtTop(30), new ScreenHead() };
    }

    /// <summary>
    /// The stack comes from the caller, because the player's plate is kept in a field and hidden
    /// when there is no name.
    /// </summary>
    static Stack Plate(Stack plate, Label name, Tone tone)
    {
        (plate.Height, plate.ChildAlign) = (82, Align.Center);
        plate.Add(name);
        return plate.Padded(new(40, 0)).On(new ShapeStyle(26, tone.Head) { Outline = new(Colors.Cream, 4), Shadow = new(Colors.Shade(0.3f), 12, 4) });
    }
}
