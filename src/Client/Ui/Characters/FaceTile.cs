namespace Velmorin.Client.Ui;

/// <summary>A face on a small square, or the place where one may come. For taps: <c>new UIButton { tile }</c>.</summary>
public sealed class FaceTile : Node
{
    const float Frame = 4;

    readonly float radius;
    readonly Shape ground = new(Shapes.SandCard);
    readonly Picture portrait;
    readonly TemperamentDisc temperament = new(36);
    readonly CountPill bonus = CountPill.Bonus();
    readonly LockDisc unknownMark = new(44);
    readonly TickDisc plus;
    readonly Label condition = new Label(Texts.Strong(22, Colors.MutedInk).InMiddle()).Shrinking();
    readonly Picture conditionSign = new() { Tint = Colors.MutedInk, Width = 24, Height = 24 };
    readonly Column lockedMark;

    /// <param name="zoom">Portraits reach down to the chest and are enlarged; 1 for pictures that show the face alone.</param>
    public FaceTile(float size = 124, float zoom = 1.3f)
    {
        (Width, Height, radius) = (size, size, MathF.Round(size * 0.2f));
        portrait = new() { DrawnWidth = size * zoom };
        plus = new(size * 0.42f, "plus-bold");
        lockedMark = new Column(4, Align.Center) { new LockDisc(size * 0.4f), new Row(4) { conditionSign, condition.Growing() } };
        Add(ground.Fill(), new Node { portrait.AtTop(size * (1 - zoom) * 0.47f, size * zoom, size * zoom) }.Fill(Frame).Clipped(radius - Frame));
        Add(plus.AtCenter(), lockedMark.AtCenter(0, 0, size - 8), unknownMark.AtBottomRight(-8, -8), temperament.AtTopRight(-8, -8), bonus.AtBottom(-16));
        ShowEmpty();
    }

    /// <param name="picture">Address of the small portrait.</param>
    /// <param name="bonusText">Such as "+24%".</param>
    public void Init(FellowRarity rarity, string picture, CoreType type = CoreType.No, string bonusText = "", bool isMet = true)
    {
        var look = RarityLook.Of(rarity) with { Ornament = null };
        Clear(Shapes.RarityCard(isMet ? look : look with { Fill = new(Colors.Hex(0x6A6FA8), Colors.Hex(0x474C80)) }, radius, Frame) with { Shadow = null }, picture);
        (portrait.Tint, unknownMark.Active) = (isMet ? Colors.White : Colors.Unknown, !isMet);
        (temperament.Type, bonus.Text) = (type, bonusText);
    }

    /// <summary>A free place.</summary>
    public void ShowEmpty()
    {
        Clear(new(radius, Colors.Track));
        plus.Active = true;
    }

    /// <summary>A place that isn't open yet, with a word or two on what opens it.</summary>
    public void ShowLocked(string conditionText = "", string sign = "")
    {
        Clear(new(radius, Colors.Sand));
        lockedMark.Active = true;
        condition.ShowText(conditionText);
        conditionSign.ShowPicture(sign);
    }

    void Clear(ShapeStyle style, string picture = "")
    {
        (ground.Style, portrait.Address) = (style, picture);
        plus.Active = lockedMark.Active = unknownMark.Active = temperament.Active = bonus.Active = false;
    }
}
