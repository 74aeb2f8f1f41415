namespace Velmorin.Client.Ui;

/// <summary>Somebody of the town on a card of any size: picture, name, level, rarity and temperament. For taps: <c>new UIButton { card }</c>.</summary>
public sealed class CharacterCard : Node
{
    public enum CardState
    {
        Normal,

        /// <summary>Busy elsewhere.</summary>
        Working,

        /// <summary>The player has this one already.</summary>
        Obtained,

        /// <summary>Not met yet.</summary>
        Locked,
    }

    const float Frame = 6;
    const float Radius = 24;

    /// <summary>In widths of the card, which shows only head and shoulders.</summary>
    const float PortraitWidth = 1.6f;

    static readonly SKColor shade = Colors.Hex(0x102836);
    static readonly ShapeStyle fade = new(Form.Rectangle, new Fill(shade.WithAlpha(0), shade.WithAlpha(242), Middle: shade.WithAlpha(200), MiddleAt: 0.5f));

    readonly ChosenRing ring = new(Radius);
    readonly Shape card = new(StyleOf(FellowRarity.N));
    readonly Picture portrait;
    readonly Shape darkness = new(fade);
    readonly Shape veil = new(new(Form.Rectangle, Colors.LockedShade));
    readonly CountPill statePill = new();
    readonly Label name;
    readonly Label level = new Label(Texts.Strong(22, Colors.LightGold).InMiddle()).Shrinking();
    readonly Label earning = new Label(Texts.Strong(22, Colors.Positive).InMiddle()).Shrinking();
    readonly RarityTag rarityTag = new();
    readonly TemperamentDisc temperament;
    readonly CountPill order = CountPill.Order();
    readonly NotificationDot dot = new() { Active = false };

    public CharacterCard(float width = 232, float height = 298)
    {
        (Width, Height) = (width, height);
        name = new Label(Texts.Title(Math.Clamp(MathF.Round(width * 0.13f), 24, 42), Colors.Cream).InMiddle()).Shrinking();
        portrait = new() { DrawnWidth = width * PortraitWidth };
        temperament = new(width < 200 ? 36 : 44);
        Add(ring, card.Fill());
        Add(new Node
        {
            portrait.AtTop(width * -0.1f, width * PortraitWidth, width * 2.4f),
            veil.Fill(),
            darkness,
            new Column { statePill.Centered(), name, level, earning }.Padded(new(6, 0, 6, 10)).AtBottom(0, width - 2 * Frame),
        }.Fill(Frame).Clipped(Radius - Frame));
        Add(rarityTag.At(-10, -10), temperament.AtTopRight(10, 12), order.AtTop(-30), dot.AtTopRight(-8, -12));
        SetState(CardState.Normal);
    }

    public bool IsChosen
    {
        get => ring.Active;
        set => ring.Active = value;
    }

    /// <summary>Its place among the chosen, from 1; 0 shows none.</summary>
    public int Order
    {
        set => order.Text = value > 0 ? value.Digits() : "";
    }

    public bool HasDot
    {
        get => dot.Active;
        set => dot.Active = value;
    }

    /// <param name="picture">Address of the large picture, "i_ID_big".</param>
    /// <param name="levelText">Such as "Lv. 32". Empty lines go.</param>
    public void Init(FellowRarity rarity, CoreType type, string picture, string nameText, string levelText = "", string earningText = "")
    {
        (card.Style, rarityTag.Rarity, temperament.Type, portrait.Address) = (StyleOf(rarity), rarity, type, picture);
        name.ShowText(nameText);
        level.ShowText(levelText);
        earning.ShowText(earningText);
        darkness.FillBottom(earningText.Length > 0 ? Math.Min(Height * 0.58f, 170) : Math.Min(Height * 0.45f, 150));
    }

    /// <param name="words">On the pill; by default those of the state.</param>
    public void SetState(CardState state, string? words = null)
    {
        var (isLocked, isObtained) = (state == CardState.Locked, state == CardState.Obtained);
        veil.Active = state != CardState.Normal;
        portrait.Tint = isLocked ? Colors.Unknown : Colors.White;
        name.Color = isLocked ? Colors.Hex(0xB9C4C6) : null;
        statePill.Sign = isObtained ? "check-bold" : isLocked ? "lock-key-fill" : "";
        statePill.Color = isObtained ? Colors.PositiveOnCream : Colors.Hex(0x566E8A);
        statePill.Text = words ?? state switch
        {
            CardState.Working => "#fellow_preview_working",
            CardState.Obtained => "#fellow_preview_obtained",
            CardState.Locked => "#fellow_preview_locked",
            _ => "",
        };
    }

    static ShapeStyle StyleOf(FellowRarity rarity) => Shapes.RarityCard(RarityLook.Of(rarity), Radius, Frame);
}
