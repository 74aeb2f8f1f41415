namespace Velmorin.Client.Ui;

// The painted block with its texts. A button without a face ignores what is said here about texts.
partial class UIButton
{
    /// <summary>Which of its texts a button shows.</summary>
    public enum TextState { TitleWithPriceAndIcon, CenteredText, CenteredPrice }

    public enum ButtonVisualState { Gray, Brown, Green, Orange, Black, Red, Beige }

    readonly ButtonSize size = ButtonSize.Normal;
    [Unnamed] readonly Face? face;
    [Unnamed] NotificationDot? dot;
    [Unnamed] Sticker? sale;

    /// <summary>A painted button. It is as wide as its text, and at least as its size says.</summary>
    public UIButton(ButtonLook look, ButtonSize? size = null, string text = "") : this()
    {
        this.size = size ?? ButtonSize.Normal;
        PressedScale = 0.96f;
        (MinHeight, MinWidth) = (this.size.Height, this.size.MinWidth);
        block.Add(face = new Face(look, this.size, text).Fill());
        InitCenteredText(text);
    }

    /// <summary>What is needed against what there is, with the title of the action beside it.</summary>
    public void InitWithPrice(ulong ownedCount, ulong price, string? icon = null, string? title = null) =>
        face?.Show(TextState.TitleWithPriceAndIcon, icon, face.Colored(Short(ownedCount), ownedCount >= price, always: true) + "/" + Short(price), title);

    public void InitCenteredText(string text) => face?.Show(TextState.CenteredText, null, text);

    /// <summary>A price alone; red when there isn't enough.</summary>
    public void InitCenteredPrice(ulong ownedCount, decimal price, string? icon = null) =>
        face?.Show(TextState.CenteredPrice, icon, ResourcesUtils.IsRealMoneyIcon(icon)
            ? price.ToString(CultureInfo.InvariantCulture)
            : face.Colored(Short(price), ownedCount >= price));

    public void InitCenteredCountAndPrice(ulong ownedCount, ulong price, string? icon = null) =>
        face?.Show(TextState.CenteredPrice, icon, ResourcesUtils.IsRealMoneyIcon(icon)
            ? string.Create(CultureInfo.InvariantCulture, $"{ownedCount}/{price}")
            : face.Colored(Short(ownedCount) + "/" + Short(price), ownedCount >= price));

    public void InitCenteredTextWithIcon(string text, string? icon = null) => face?.Show(TextState.CenteredPrice, icon, text);

    /// <summary>Paints it anew; it works in every look.</summary>
    public void SetVisualState(ButtonVisualState state, SKColor? textColor = null)
    {
        if (face is null) return;
        face.Look = Buttons.LookOf(state);
        face.TextColor = textColor;
    }

    /// <summary>False paints it grey, true as it was made. A grey button still does its click, which can say why not.</summary>
    public bool LooksReady
    {
        get => !LooksDisabled;
        set => face?.Look = value ? face.OwnLook : Shapes.Disabled;
    }

    /// <summary>A sign such as "trophy-fill" before the word.</summary>
    public UIButton WithSign(string sign)
    {
        face?.Sign.ShowPicture(sign);
        return this;
    }

    /// <summary>The tag that promises a lower price.</summary>
    public void ToggleSale(bool on, string text)
    {
        if (sale is null) block.Add(sale = new Sticker().At(-10, -18));
        (sale.Active, sale.Text) = (on, text);
    }

    /// <summary>The red dot: something waits behind this button.</summary>
    public void SetBadgeState(bool on)
    {
        if (dot is null && !on) return;
        if (dot is null) block.Add(dot = NewDot());
        dot.Active = on;
    }

    protected virtual NotificationDot NewDot() => new NotificationDot().AtTopRight(-4, -6);

    protected override bool HasContentSize => true;

    protected override Vector2 MeasureContent(float maxWidth)
    {
        if (face is not null) return face.PreferredSize(maxWidth);
        var largest = Vector2.Zero;
        foreach (var child in block)
            if (child.Active) largest = Vector2.Max(largest, child.PreferredSize(maxWidth));
        return largest;
    }

    /// <summary>A grey button does its click, but doesn't look as if.</summary>
    bool LooksDisabled => face?.Look == Shapes.Disabled;

    void PaintPressed(bool down)
    {
        if (face is not null) face.Pressed = down;
    }

    static string Short(decimal amount) => GoldCalculator.GetResourceValueForUI(amount);

    /// <summary>A painted block with its text, or with an icon, an amount and a title in a row.</summary>
    sealed class Face : Stack
    {
        static readonly ShapeStyle capsule = new(Form.Pill, Colors.Hex(0x0A2A36, 0.92f));

        readonly ButtonSize size;
        readonly bool namesAction;
        readonly Shape body;
        readonly Shape ground = new(capsule) { Floats = true, Active = false };
        readonly Stack amount = new() { ChildAlign = Align.Center, Grow = 1 };
        readonly Picture icon = new() { Height = 50, Width = 50, Active = false };
        readonly Label text;
        readonly Shape divider = new(new ShapeStyle(2, SKColors.Black)) { Width = 3, Height = 46, Active = false };
        readonly Label title;
        ButtonLook look;
        bool pressed;

        /// <param name="action">The title that stands beside a price until another one is given. Only gold buttons name it beside a price alone.</param>
        public Face(ButtonLook look, ButtonSize size, string action)
        {
            (this.look, this.size, namesAction) = (look, size, look == Shapes.Price);
            ChildAlign = Align.Center;
            Padding = new(size.Padding, 9);
            body = new Shape(Shapes.Button(look, size.Radius, size.Edge)) { Floats = true }.Fill();
            var style = TextOf(look);
            text = new Label(style) { Fit = TextFit.Shrink, Grow = 1 };
            title = new Label(style, action) { Fit = TextFit.Shrink, Grow = 1, Active = false };
            Add(body);
            amount.Add(ground.Fill());
            amount.Add(new Row(10) { icon, text });
            Add(new Row(14) { Sign, amount, divider, title });
            OwnLook = look;
            Paint();
        }

        public ButtonLook OwnLook { get; }

        public Picture Sign { get; } = new() { Width = 44, Height = 44, Active = false };

        public ButtonLook Look
        {
            get => look;
            set
            {
                if (look == value) return;
                look = value;
                text.Style = title.Style = TextOf(value);
                Paint();
            }
        }

        public SKColor? TextColor
        {
            set => text.Color = value;
        }

        public bool Pressed
        {
            set
            {
                pressed = value;
                Paint();
            }
        }

        /// <summary>A missing title leaves the one that was there.</summary>
        public void Show(TextState state, string? address, string shown, string? action = null)
        {
            text.Text = shown;
            if (!string.IsNullOrEmpty(action)) title.Text = action;
            icon.Address = address ?? "";
            icon.Active = icon.Address.Length > 0;
            // Red and green amounts need a dark ground on coral and teal.
            ground.Active = look.Text == Colors.White && shown.StartsWith("<color", StringComparison.Ordinal);
            amount.Padding = ground.Active ? new(14, 0, 20, 0) : default;
            title.Active = divider.Active = title.Text.Length > 0
                && (state == TextState.TitleWithPriceAndIcon || (state == TextState.CenteredPrice && namesAction));
        }

        /// <summary>On light faces the bright colours can't be read: there the darker pair takes their place.</summary>
        public string Colored(string amount, bool enough, bool always = false)
        {
            if (enough && !always) return amount;
            var isLight = look.Text != Colors.White;
            var color = enough ? (isLight ? Colors.PositiveOnCream : Colors.Positive) : isLight ? Colors.MissingOnCream : Colors.Missing;
            return amount.Colored(color);
        }

        void Paint()
        {
            body.Style = Shapes.Button(look, size.Radius, size.Edge, pressed);
            divider.Style = new ShapeStyle(2, look.Text.WithAlpha(90));
            Sign.Tint = look.Text;
            // The block sinks onto its edge.
            Position = new(0, pressed ? 2 - size.Edge : 0);
        }

        TextStyle TextOf(ButtonLook of) => Texts.OnButton(of.Text, of.TextEdge, size.Text);
    }
}
