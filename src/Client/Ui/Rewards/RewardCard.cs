namespace Velmorin.Client.Ui;

/// <summary>Something that the player gets: its picture over the colours of its rarity, and how many.</summary>
public sealed class RewardCard : Node
{
    public const float InRow = 84, Small = 98, Normal = 144, Large = 184, Great = 267;

    /// <summary>Seconds between two cards of a row that appear one after the other.</summary>
    public const double Interval = 0.06;

    /// <summary>Narrower cards have a thin frame, a small tag and no shadow.</summary>
    const float Narrow = 120;

    static readonly SKColor footColor = Colors.Hex(0x102836, 0.62f);

    readonly float radius;
    readonly float frame;
    readonly bool isNarrow;
    readonly bool isSquare;
    readonly Shape card;
    readonly Node inside = new();
    readonly Picture picture = new();
    readonly Shape foot;
    readonly Label amount;
    readonly RarityTag rarityTag;
    ChosenRing? ring;
    Node? newTag;
    Gleam? gleam;
    Node? veil;
    Node? flash;
    Node? claimedMark;
    Node? lockedMark;
    FellowRarity rarity = FellowRarity.N;

    /// <param name="width">Usually <see cref="InRow"/>, <see cref="Small"/>, <see cref="Normal"/>, <see cref="Large"/> or <see cref="Great"/>.</param>
    /// <param name="square">The thing alone, without a foot.</param>
    public RewardCard(float width = Normal, bool square = false)
    {
        (isSquare, isNarrow) = (square, width < Narrow);
        (frame, rarityTag) = isNarrow ? (4, new RarityTag(RarityTag.Small))
            : width < Great ? (6, new RarityTag())
            : (8, new RarityTag(RarityTag.Great));
        radius = MathF.Round(width * 0.15f);
        (Width, Height) = (width, square ? width : MathF.Round(width * 1.18f));
        var footHeight = Math.Max(26, MathF.Round(width * 0.24f));
        card = new Shape(StyleOf(rarity)).Fill();
        foot = new Shape(new ShapeStyle(Rounded.Bottom(radius - frame), footColor)).FillBottom(footHeight);
        var size = Math.Max(20, MathF.Round(width * 0.17f));
        amount = new Label(Texts.OnCapsule with { Size = size, LineHeight = MathF.Round(size * 1.25f) }) { Fit = TextFit.Shrink };
        inside.Add(picture);
        inside.Add(foot);
        inside.Add(amount.FillBottom(footHeight, margin: isNarrow ? -2 : 4));
        Add(card);
        Add(inside.Fill(frame));
        Add(isNarrow ? rarityTag.At(-6, -8) : rarityTag.At(-10, -10));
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
        amount.Text = isSquare ? "" : text;
        foot.Active = amount.Text.Length > 0;

        Switch(ref newTag, isNew, () => new Sticker("#label_new", turn: -8).AtTopRight(-12, -12), this);
        var sweeps = RarityLook.Of(rarity).Sweeps;
        Switch(ref gleam, sweeps, () => new Gleam(Width, Height), inside);
        (inside.Clip, inside.ClipRadius) = (sweeps || isPerson, radius - frame);
    }

    public bool IsChosen
    {
        set
        {
            Switch(ref ring, value, () => new ChosenRing(radius), this);
            ring?.SiblingIndex = 0;
        }
    }

    /// <summary>Pale: not now.</summary>
    public bool IsFaded
    {
        set
        {
            Switch(ref veil, value, () => new Shape(new ShapeStyle(radius - frame, Colors.Cream.WithAlpha(128))).Fill(frame), this);
            // Above the picture, below tags and marks.
            if (value) veil!.SiblingIndex = inside.SiblingIndex + 1;
        }
    }

    /// <summary>With a tick: the player has it already.</summary>
    public bool IsClaimed
    {
        set => Switch(ref claimedMark, value, () => Mark(new TickDisc(Width * 0.42f)), this);
    }

    public bool IsLocked
    {
        set => Switch(ref lockedMark, value, () => new LockDisc(Math.Max(34, Width * 0.3f)).AtTopRight(-10, -10), this);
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

    ShapeStyle StyleOf(FellowRarity of)
    {
        var style = Shapes.RarityCard(RarityLook.Of(of), radius, frame);
        return isNarrow ? style with { Shadow = null } : style;
    }

    /// <summary>A thing stands in the middle above the foot; of a person the face does, and a puzzle piece fills the card.</summary>
    void PlacePicture(bool isPerson)
    {
        var isPiece = picture.Address.Contains("fragment_", StringComparison.Ordinal);
        var (size, top) = isPerson ? (1.3f, -0.08f) : isPiece ? (0.86f, 0.07f) : isSquare ? (0.72f, 0.14f) : (0.64f, 0.15f);
        picture.AtTop(top * Width - frame, size * Width, size * Width);
    }

    Node Mark(Node disc) => disc.AtCenter(0, isSquare ? 0 : Width * 0.09f);

    /// <summary>Parts that few cards need are made when they are first asked for.</summary>
    static void Switch<T>(ref T? part, bool on, Func<T> make, Node parent) where T : Node
    {
        if (part is null && on) parent.Add(part = make());
        if (part is not null) part.Active = on;
    }
}
