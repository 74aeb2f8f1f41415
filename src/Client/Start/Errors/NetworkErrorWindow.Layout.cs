namespace Velmorin.Client.Start;

partial class NetworkErrorWindow
{
    const float PictureWidth = 920, PictureHeight = 410;

    static readonly ShapeStyle veil = new(Form.Rectangle, Colors.Veil.WithAlpha(214));
    static readonly ShapeStyle disc = new(Form.Pill, Shapes.Main.Fill) { Outline = new(Colors.White, 6), Shadow = new(Colors.Shade(0.3f), 14, 6) };

    readonly Picture storm = new() { PreserveAspect = false };
    readonly Picture sign = new();
    readonly Label info = new(Texts.DialogText) { Tags = false };
    readonly Label redeemId = new(Texts.Small with { Align = TextAlign.Center });
    readonly UIButton supportButton = Buttons.Quiet();
    readonly UIButton okButton = Buttons.Main("OK");

    protected override Node Layout() => new Shape(veil)
    {
        new Panel(width: 960)
        {
            new Shape(new ShapeStyle(Form.Rectangle, Colors.Teal)) { storm.AtCenter(0, 0, PictureWidth, PictureWidth * 9 / 16) }
                .Clipped(22).AtTop(20, PictureWidth, PictureHeight).Floating(),
            new Shape(disc) { sign.AtCenter(0, 0, 62, 62) }.AtTop(PictureHeight - 40, 112, 112).Floating(),
            new Node { Height = PictureHeight + 32 },
            info,
            new ButtonRow { supportButton, okButton },
            redeemId,
        }.AtCenter(),
    }.Fill();
}
