namespace Velmorin.Client.Features;

partial class VillageAmbassadorSlotButton
{
    const float SeatHeight = 148, LockedHeight = 76;

    static readonly ShapeStyle paper = new(28, Colors.Panel) { Outline = new(Colors.White, 3), Edge = new(Colors.PanelEdge, 6) };

    readonly UIButton button = new() { PressedScale = 0.97f };
    readonly UIButton buttonNotEnough = new();
    readonly ChosenRing boarderActive = new(28);
    readonly Picture backgroundImage = new() { PreserveAspect = false };
    readonly Picture rarityIcon = new();
    readonly UISlider progressBar = new(Colors.Stamina, height: 26);
    readonly Label progressBarEnergy = new Label(Texts.Strong(30, Colors.Ink)).Shrinking();
    readonly Label lockedText = new Label(Texts.Strong(26, Colors.Cream)).Shrinking();
    [Unnamed] readonly Row locked = new(16);
    [Unnamed] readonly Node portraits = new();
    [Unnamed] readonly Node seat = new();

    protected override Node Layout()
    {
        Width = 372;
        locked.Padded(new(20, 0)).On(Shapes.DarkBox).Add(new LockDisc(48), lockedText.Growing());
        buttonNotEnough.Add(new Shape(Shapes.GreenDisc) { new Picture("plus-bold").AtCenter(0, 0, 28, 28) }.AtCenter(0, 0, 50, 50));
        seat.Add(
            new Shape(paper).Fill(),
            new Node
            {
                new Shape(Shapes.SandCard).Fill(),
                new Picture("user-fill") { Tint = Colors.Track }.AtCenter(0, 0, 92, 92),
                backgroundImage.Fill(-164 * AmbassadorCard.Overscan),
                portraits.Fill(),
            }.At(16, 16, 164, 116).Clipped(18),
            new Row(4) { new Picture("i_resource_embassy_energy").Sized(42, 42), progressBarEnergy.Growing() }.At(190, 20, 174, 50),
            new Row { progressBar.Sized(60, 26).Growing(), buttonNotEnough.Sized(64, 64) }.At(198, 70, 162, 64),
            rarityIcon.At(-12, -12, 56, 58));
        button.Add(boarderActive, seat.Fill(), locked.Fill());
        return button.Fill();
    }
}
