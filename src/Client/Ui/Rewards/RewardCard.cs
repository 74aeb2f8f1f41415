namespace Velmorin.Client.Ui;

/// <summary>Something that the player gets: its picture over the colours of its rarity, and how many.</summary>
public sealed class RewardCard : Node
{
    public const float Small = 98, Normal = 144, Large = 184;

    /// <summary>Seconds between two cards of a row that appear one after the other.</summary>
    public const double Interval = 0.06;

    const float Frame = 6;

    static readonly SKColor footColor = Colors.Hex(0x102836, 0.62f);
    static readonly ShapeStyle claimedDisc = new(Form.Pill, Colors.Plus) { Outline = new(Colors.White, 4) };

    readonly float radius;
    readonly Shape card;
    readonly Node inside = new();
    readonly Picture picture = new();
    readonly Shape foot;
    readonly Label amount;
    readonly RarityTag rarityTag = new();
    Node? newTag;
    Gleam? gleam;
    Node? veil;
    Node? flash;
    Node? claimedMark;
    Node? lockedMark;
    FellowRarity rarity = FellowRarity.N;

    /// <param name="width"><see cref="Small"/>, <see cref="Normal"/> or <see cref="Large"/>.</param>
    public RewardCard(float width = Normal)
    {
        radius = MathF.Round(width * 0.15f);
        (Width, Height) = (width, MathF.Round(width * 1.18f));
        card = new Shape(StyleOf(rarity)).Fill();
        foot = new Shape(new ShapeStyle(Rounded.Bottom(radius - Frame), footColor)).FillBottom(MathF.Round(width * 0.24f));
        var size = MathF.Round(width * 0.17f);
        amount = new Label(Texts.OnCapsule with { Size = size, LineHeight = MathF.Round(size * 1.25f) }) { Fit = TextFit.Shrink };
        inside.Add(picture);
        inside.Add(foot);
        inside.Add(amount.FillBottom(MathF.Round(width * 0.24f), margin: 4));
        Add(card);
        Add(inside.Fill(Frame));
        Add(rarityTag.At(-10, -10));
        PlacePicture(isPerson: false);
    }

    /// <param name="icon">Address of the picture.</param>
    /// <param name="text">How many, or a name. Empty: the foot goes.</param>
    /// <param name="isPerson">A portrait fills the card.</param>
    public void Init(FellowRarity rarity, string icon, string text, bool isPerson = false, bool isNew = false)
    {
        if (this.rarity != rarity) card.Style = StyleOf(rarity);
        this.rarity = rarityTag.Rarity = rarity;
        picture.Address = icon;
        PlacePicture(isPerson);
        amount.Text = text;
        foot.Active = text.Length > 0;

        Switch(ref newTag, isNew, () => new Sticker("#label_new", turn: -8).AtTopRight(-12, -12), this);
        var sweeps = RarityLook.Of(rarity).Sweeps;
        Switch(ref gleam, sweeps, () => new Gleam(Width, Height), inside);
        (inside.Clip, inside.ClipRadius) = (sweeps || isPerson, radius - Frame);
    }

    /// <summary>Pale: not now.</summary>
    public bool IsFaded
    {
        set
        {
            Switch(ref veil, value, () => new Shape(new ShapeStyle(radius - Frame, Colors.Cream.WithAlpha(128))).Fill(Frame), this);
            // Above the picture, below tags and marks.
            if (value) veil!.SiblingIndex = inside.SiblingIndex + 1;
        }
    }

    /// <summary>With a tick: the player has it already.</summary>
    public bool IsClaimed
    {
        set => Switch(ref claimedMark, value, () => Mark(new Shape(claimedDisc), "check-bold"), this);
    }

    public bool IsLocked
    {
        set => Switch(ref lockedMark, value, () => Mark(new LockDisc(Width * 0.4f), null), this);
    }

    /// <summary>Grows into its place. A card of the highest rarity does so slowly, with a flash.</summary>
    /// <param name="order">Place in the row: the cards come one after the other.</param>
    public Tween Appear(int order = 0)
    {
        var best = RarityLook.Of(rarity).Sweeps;
        var motion = best ? Motion.BestRewardCard : Motion.RewardCard;
        (Scale, Alpha) = (new(0.6f), 0);
        var appearing = new TweenSequence().Pause(order * Interval)
            .Chain(this.ScaleTo(1, motion.Seconds, motion.Ease))
            .Together(this.FadeTo(1, Motion.RewardCard.Seconds));
        if (best)
        {
            if (flash is null) Add(flash = new Shape(new ShapeStyle(radius, SKColors.White)).Fill());
            (flash.Active, flash.Alpha) = (true, 1);
            appearing.Together(flash.FadeTo(0, motion.Seconds, Ease.InQuad)).Call(() => flash.Active = false);
        }
        return this.Play(appearing);
    }

    ShapeStyle StyleOf(FellowRarity of) => Shapes.RarityCard(RarityLook.Of(of), radius, Frame);

    /// <summary>A thing stands in the middle above the foot; of a person the face does.</summary>
    void PlacePicture(bool isPerson)
    {
        var (size, top) = isPerson ? (1.3f, -0.08f) : (0.6f, 0.18f);
        picture.AtTop(top * Width - Frame, size * Width, size * Width);
    }

    Node Mark(Node disc, string? sign)
    {
        var size = Width * 0.4f;
        if (sign is not null) disc.Add(new Picture(sign).AtCenter(0, 0, size * 0.6f, size * 0.6f));
        return disc.AtCenter(0, Width * 0.09f, size, size);
    }

    /// <summary>Parts that few cards need are made when they are first asked for.</summary>
    static void Switch<T>(ref T? part, bool on, Func<T> make, Node parent) where T : Node
    {
        if (part is null && on) parent.Add(part = make());
        if (part is not null) part.Active = on;
    }
}
