namespace Velmorin.Client.Features;

/// <summary>An ambassador on the colours of the grade, with name and seal.</summary>
public sealed class AmbassadorCard : Node
{
    /// <summary>Share of the width that is cut off around a grade's picture, which has corners of its own.</summary>
    public const float Overscan = 0.07f;

    static readonly SKColor shade = Colors.Hex(0x102836);
    static readonly ShapeStyle fade = new(Form.Rectangle, new Fill(shade.WithAlpha(0), shade.WithAlpha(225)));

    readonly Picture backgroundImage = new() { PreserveAspect = false };
    readonly Picture portrait = new();
    readonly AmbassadorFigure figure = new();
    readonly Picture rarityIcon = new();
    readonly Label nameText;
    [Unnamed] readonly Shape nameGround = new(fade);

    /// <param name="frame">The white line around it; 0 on paper.</param>
    /// <param name="sealTop">How far down the seal hangs: below the hands of somebody who raises both.</param>
    public AmbassadorCard(float width, float height, float frame = 0, float? sealTop = null)
    {
        this.Sized(width, height);
        var (radius, seal) = (width / 16 + 2, MathF.Round(width * 0.23f));
        nameText = new Label(Texts.Title(MathF.Round(width * 0.115f), Colors.Cream).InMiddle()) { Tags = false }.Shrinking();
        if (frame > 0) Add(new Shape(new ShapeStyle(radius + frame, Colors.White) { Edge = new(Colors.PaperEdge, 6) }).Fill());
        Add(new Node { backgroundImage.Fill(width * -Overscan), portrait.AtBottom(0, height * 0.98f, height * 0.98f) }.Fill(frame).Clipped(radius));
        // Hands reach out of the frame.
        Add(new Node { figure.AtBottom(height * -0.62f, height * 1.2f, height * 1.66f) }.Fill(new Padding(-width / 4, -height / 4, -width / 4, frame)).Clipped());
        Add(new Node { nameGround.FillBottom(height * 0.26f), nameText.FillBottom(width * 0.16f, width * 0.04f, margin: 10) }.Fill(frame).Clipped(radius));
        Add(rarityIcon.At(-seal * 0.3f, sealTop ?? -seal * 0.3f, seal, seal));
    }

    /// <summary>A still picture. Without a name there is no seal either.</summary>
    public void Init(Rarity rarity, string portraitAddress, string? name = null)
    {
        (backgroundImage.Address, portrait.Address) = (rarity.ToBackgroundAddress(), portraitAddress);
        rarityIcon.ShowPicture(name is null ? null : rarity.ToIconAddress());
        (nameText.Text, nameGround.Active) = (name ?? "", name is not null);
    }

    /// <summary>In person, with a gesture.</summary>
    public void Greet(AmbassadorServerData ambassador, string gesture) => Greet(ambassador.Rarity, ambassador.Portrait, ambassador.Name, gesture);

    /// <inheritdoc cref="Greet(AmbassadorServerData, string)"/>
    public void Greet(Rarity rarity, string portraitAddress, string name, string gesture, bool looksLeft = false)
    {
        Init(rarity, "", name);
        figure.Clear();
        figure.Show(portraitAddress, looksLeft, gesture);
    }

    /// <summary>Only the outline is shown, of somebody whose face isn't known.</summary>
    public bool IsUnknown
    {
        set => portrait.Tint = value ? SKColors.Black.WithAlpha(110) : Colors.White;
    }

    protected override void OnDisabled() => figure.Clear();
}
