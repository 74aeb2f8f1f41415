namespace Velmorin.Client.Ui;

/// <summary>One main screen in the <see cref="MainTabBar"/>. The chosen one stands out of the bar.</summary>
public sealed class MainChangeButton : UITab
{
    const float PlateHeight = 152;

    static readonly ShapeStyle plate = new(Rounded.Top(34), new Fill(Colors.Hex(0x2FA3AC), Colors.DeepSea))
    {
        TopLine = new(Colors.White, 6),
        Shadow = new(Colors.Shade(0.3f), 20, 0),
    };

    static readonly TextStyle word = new(Texts.Black, 25, 32) { Color = Colors.DeepSea, Align = TextAlign.Center };
    static readonly TextStyle chosenWord = word with { Size = 28, LineHeight = 36, Color = Colors.White };

    readonly LockDisc lockDisc = new(48) { Active = false };
    readonly Node face;
    readonly string name;

    public MainChangeButton(MainChangeController.MainType type, string icon, string text) : base((int)type)
    {
        (Name, name) = (type.ToString(), text);
        (Width, Height) = (246, MainTabBar.BarHeight);
        var chosen = ActiveStateChanger;
        face = new Node
        {
            new Picture(icon).AtTop(10, 66, 66),
            new Label(word, text) { Fit = TextFit.Shrink }.FillBottom(32, 10, margin: 8),
        }.Fill();
        Add(new Node { face }.Fill().When(UIStateChanger.OnState, alpha: 0, of: chosen).Otherwise(alpha: 1, of: chosen));
        Add(new Shape(plate)
        {
            new Picture(icon).AtTop(16, 88, 88),
            new Label(chosenWord, text) { Fit = TextFit.Shrink }.FillBottom(36, 14, margin: 8),
        }.FillBottom(PlateHeight, margin: -2).When(UIStateChanger.OnState, alpha: 1, of: chosen));
        Add(lockDisc.AtTop(18));
    }

    /// <summary>It has just opened.</summary>
    public void Greet()
    {
        Add(new Opening(name, above: 88));
        face.Pop(1.3f);
    }

    protected override NotificationDot NewDot() => new NotificationDot().At(146, 2);

    /// <summary>A tap still reaches whoever listens: they say why.</summary>
    public bool IsLocked
    {
        get => lockDisc.Active;
        set
        {
            lockDisc.Active = value;
            face.Alpha = value ? 0.45f : 1;
        }
    }
}
