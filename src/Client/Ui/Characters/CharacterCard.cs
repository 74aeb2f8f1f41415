namespace Velmorin.Client.Ui;

/// <summary>Somebody of the town: face, name, level, rarity and temperament. Who isn't met yet stays in the dark.</summary>
public sealed class CharacterCard : Node
{
    const float Frame = 6;
    const float FadeHeight = 96;
    const float PortraitSize = 270;

    /// <summary>Where a portrait has the middle of the face, from its top.</summary>
    const float FaceAt = 0.445f;

    static readonly SKColor unknown = Colors.Hex(0x404040);
    static readonly SKColor shade = Colors.Hex(0x102836);
    static readonly ShapeStyle fade = new(Rounded.Bottom(16), new Fill(shade.WithAlpha(0), shade.WithAlpha(242), Middle: shade.WithAlpha(200), MiddleAt: 0.45f));
    static readonly TextStyle nameStyle = Texts.OnCapsule with { Size = 24, LineHeight = 30, Edge = new(shade.WithAlpha(180), 2) };
    static readonly TextStyle levelStyle = Texts.OnCapsule with { Size = 20, LineHeight = 26, Color = Colors.LightGold };

    readonly Shape card = new(StyleOf(FellowRarity.N));
    readonly Picture portrait = new();
    readonly Label name = new(nameStyle) { Fit = TextFit.Shrink };
    readonly Label level = new(levelStyle) { Fit = TextFit.Shrink };
    readonly RarityTag rarityTag = new();
    readonly TemperamentDisc temperament = new();
    readonly LockDisc lockDisc = new(60);

    public CharacterCard()
    {
        (Width, Height) = (196, 270);
        Add(card.Fill());
        Add(new Node
        {
            portrait.AtTop(Height * 0.4f - Frame - PortraitSize * FaceAt, PortraitSize, PortraitSize),
            new Shape(fade).FillBottom(FadeHeight),
            new Column { name, level }.Padded(new(6, 0, 6, 8)).AtBottom(0, Width - 2 * Frame),
        }.Fill(Frame).Clipped(16));
        Add(lockDisc.AtCenter(0, 27));
        Add(rarityTag.At(-10, -10));
        Add(temperament.AtTopRight(9, 9));
    }

    /// <param name="picture">Address of the portrait.</param>
    /// <param name="levelText">A text such as "Lv 32".</param>
    public void Init(FellowRarity rarity, CoreType type, string picture, string nameText, string levelText, bool isOwned = true)
    {
        card.Style = StyleOf(rarity);
        rarityTag.Rarity = rarity;
        temperament.Type = type;
        portrait.Address = picture;
        portrait.Tint = isOwned ? SKColors.White : unknown;
        (name.Text, level.Text) = (nameText, levelText);
        lockDisc.Active = !isOwned;
    }

    /// <summary>People need no rays behind them.</summary>
    static ShapeStyle StyleOf(FellowRarity rarity) => Shapes.RarityCard(RarityLook.Of(rarity) with { Ornament = null }, 22, Frame);
}
