namespace Velmorin.Client.Features;

partial class LoveDirectWindow
{
    const int MostCounters = 2;

    readonly Picture characterPortrait = new();
    readonly Picture playerPortrait = new();
    readonly Label characterNameLabel = new Label(Texts.Speaker).Shrinking();
    readonly Label playerNameLabel = new Label(Texts.Speaker) { Tags = false }.Shrinking();
    [Unnamed] readonly Node characterSide = new();
    [Unnamed] readonly Node playerSide = new();
    [Unnamed] readonly Stack playerPlate = new();
    readonly Row resourceCounters = new(26);
    readonly Column chatContainer = new Column(14).Padded(new(38, 14, 44, 30));
    [Unnamed] readonly ScrollView chatScrollRect = new();

    protected override Node Layout()
    {
        characterSide.Add(characterPortrait.AtCenter(-680, -196, 860, 1290), Plate(new Stack(), characterNameLabel, Tone.Violet).AtCenter(-684, -444));
        playerSide.Add(playerPortrait.AtCenter(690, -196, 860, 1290), Plate(playerPlate, playerNameLabel, Tone.Sea).AtCenter(684, -444));
        chatScrollRect.Add(chatContainer);
        return new FullScreen("dialogue-harbour-dusk", blur: 6, vignette: true)
        {
            characterSide.Fill(),
            playerSide.Fill(),
            new Panel("#lovedirect_energy", width: 840, height: 1010, icon: "slots-symbol-gull", headEnd: 470)
            {
                resourceCounters.AtTopRight(32, 18).Floating(),
                chatScrollRect.Fill(new Padding(0, 134, 0, 10)).Floating(),
            }.AtTop(30),
            new ScreenHead(),
        };
    }

    static Stack Plate(Stack plate, Label name, Tone tone)
    {
        (plate.Height, plate.ChildAlign) = (82, Align.Center);
        plate.Add(name);
        return plate.Padded(new(40, 0)).On(new ShapeStyle(26, tone.Head) { Outline = new(Colors.Cream, 4), Shadow = new(Colors.Shade(0.3f), 12, 4) });
    }
}
