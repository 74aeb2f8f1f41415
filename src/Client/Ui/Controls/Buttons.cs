namespace Velmorin.Client.Ui;

/// <summary>
/// The painted buttons of all screens. One coral button a screen: the thing to do next. Gold is only for money and prices.
/// Texts that begin with "#" are keys.
/// </summary>
public static class Buttons
{
    public static UIButton Main(string text = "", ButtonSize? size = null) => new(Shapes.Main, size, text);

    public static UIButton Second(string text = "", ButtonSize? size = null) => new(Shapes.Second, size, text);

    /// <summary>For the way back: "Not now", "Cancel".</summary>
    public static UIButton Quiet(string text = "", ButtonSize? size = null) => new(Shapes.Quiet, size, text);

    public static UIButton Danger(string text = "", ButtonSize? size = null) => new(Shapes.Danger, size, text);

    /// <summary>Gold, for what costs something: give it its price with one of the Init operations.</summary>
    /// <param name="text">What is bought, beside the price.</param>
    public static UIButton Price(string text = "", ButtonSize? size = null) => new(Shapes.Price, size, text);

    /// <summary>A white disc with a sign such as "gear-six-fill".</summary>
    /// <param name="label">Written on a small pill below it.</param>
    /// <param name="colored">For pictures of things, which keep their own colours.</param>
    public static UIButton Round(string icon, string? label = null, float size = 84, bool colored = false, string sound = "")
    {
        var picture = new Picture(icon) { Tint = colored ? SKColors.White : Colors.DeepSea };
        var inner = size * (colored ? 0.66f : 0.55f);
        var button = new UIButton { PressedScale = 0.94f, Width = size, Height = size, ClickSound = sound };
        button.Add(new Shape(Shapes.RoundButton).Fill());
        button.Add(picture.AtCenter(0, 0, inner, inner));
        if (label is not null) button.Add(new Pill(label).AtBottom(-20));
        return button;
    }

    /// <summary>The cross at a window's corner, where it stands by itself.</summary>
    public static UIButton Close() => Round("x-bold").HidesWindow().AtTopRight(-22, -26).Floating();

    /// <summary>The cross of what has no panel, in the screen's corner.</summary>
    public static UIButton CloseScreen() => Close().AtTopRight(ScreenHead.Left, ScreenHead.Top);

    /// <summary>The arrow that leaves a screen. It stands at one place on all of them.</summary>
    public static UIButton Back() => Round("arrow-left-bold", sound: Sounds.Back).HidesWindow().At(ScreenHead.Left, ScreenHead.Top);

    /// <summary>The question mark that explains a window.</summary>
    public static UIButton Info() => Round("question-bold", size: 64).ShowsWindowInfo();

    internal static ButtonLook LookOf(UIButton.ButtonVisualState state) => state switch
    {
        UIButton.ButtonVisualState.Gray => Shapes.Disabled,
        UIButton.ButtonVisualState.Brown => Shapes.Second,
        UIButton.ButtonVisualState.Green => Shapes.Main,
        UIButton.ButtonVisualState.Orange => Shapes.Price,
        UIButton.ButtonVisualState.Black => Shapes.Dark,
        UIButton.ButtonVisualState.Red => Shapes.Danger,
        _ => Shapes.Quiet,
    };

    /// <summary>The name of a round button, over its lower edge. A tap on it is a tap on the button.</summary>
    sealed class Pill : Stack
    {
        public Pill(string text)
        {
            (Height, Padding, ChildAlign, Floats, TakesPointer) = (32, new(14, 0), Align.Center, true, true);
            this.On(Shapes.RoundButtonPill);
            Add(new Label(Texts.RoundButtonLabel, text));
        }
    }
}
