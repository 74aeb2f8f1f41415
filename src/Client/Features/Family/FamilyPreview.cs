namespace Velmorin.Client.Features;

/// <summary>A housemate on a card of any size, under an arch. Without numbers the name stands alone; without a name, the picture.</summary>
public sealed class FamilyPreview : UIButton
{
    public enum State { Normal, Obtained, Selected, Working, Locked }

    const float Frame = 7, Radius = 22;

    static readonly SKColor peach = Colors.Hex(0xFFB896), night = Tone.Rose.Box.To;
    static readonly Fill unknown = new(Colors.Hex(0x6A5A9C), Colors.Hex(0x4A3670));
    static readonly ShapeStyle fade = new(Form.Rectangle, new Fill(night.WithAlpha(0), night.WithAlpha(245), Middle: night.WithAlpha(170), MiddleAt: 0.55f));

    readonly ShapeStyle frame;
    readonly Shape background;
    readonly Picture portrait;
    readonly RarityTag rarityTag;
    readonly Label name;
    readonly Label intimacy = new Label(Texts.Strong(28, Colors.White)).Shrinking();
    readonly Label blessingPower = new Label(Texts.Strong(28, Colors.White)).Shrinking();
    readonly Label lockedText = new Label(Texts.Strong(24, Colors.Cream).InMiddle().OverPicture()).Shrinking();
    readonly LockDisc lockDisc = new(72);
    readonly TickDisc tick = new(60);
    readonly Column lockedContainer = new(4);
    readonly Row stats = new Row(6).Centered();
    [Unnamed] readonly Shape nameGround = new(fade);
    [Unnamed] readonly Node body = new Node().Fill();
    FellowRarity rarity;

    /// <param name="isArched">False for the small portrait, on a plain tile.</param>
    public FamilyPreview(float width = 280, float height = 586, bool isArched = true)
    {
        (Width, Height, PressedScale, SuppressUnassignedClickLog) = (width, height, 0.97f, true);
        frame = isArched
            ? new(new Rounded(width / 2, width / 2, Radius, Radius), unknown) { Outline = new(Colors.Cream, Frame), Edge = new(Colors.PanelEdge, 8) }
            : new(Radius - Frame, unknown);
        (background, rarityTag) = (new(frame), new(width > 400 ? RarityTag.Large : RarityTag.Normal));
        name = new Label(Texts.Title(Math.Clamp(MathF.Round(width * 0.14f), 24, 42), Colors.Cream).InMiddle()).Shrinking();

        var figure = Math.Min(width * 1.7f, height * 0.85f);
        portrait = new() { DrawnWidth = isArched ? figure : height };
        if (isArched) portrait.AtTop(height * 0.03f, figure, figure * 1.5f);
        else portrait.AtBottom(0, height, height);
        stats.Add(new Picture(CommonSprites.IntimacyIcon).Sized(36, 36), intimacy.Growing(), new Node().Sized(12, 0));
        stats.Add(new Picture(CommonSprites.BlessingPowerIcon).Sized(36, 36), blessingPower.Growing());
        lockedContainer.Add(lockDisc.Centered(), tick.Centered(), lockedText, new Node().Sized(0, 20));
        body.Add(background.Fill(), new Node
        {
            portrait,
            nameGround.FillBottom(height * 0.3f),
            new Column(6) { lockedContainer, name, stats }.AtBottom(18, width - 30),
        }.Fill(isArched ? Frame : 0).Clipped(Radius - Frame));
        body.Add(isArched ? rarityTag.At(0, width * 0.16f) : rarityTag.At(-18, -20));
        Add(body);
    }

    public string Id { get; private set; } = "";

    /// <param name="intimacyText">Empty for a card without numbers.</param>
    public void Init(string id, FellowRarity shownRarity, string portraitAddress, string nameText = "", string intimacyText = "",
        string blessingPowerText = "", Action? onClick = null, bool showBadge = false)
    {
        (Id, Name, portrait.Address) = (id, "FamilyPreview_" + id, portraitAddress);
        rarityTag.Rarity = rarity = shownRarity;
        name.ShowText(nameText);
        (intimacy.Text, blessingPower.Text) = (intimacyText, blessingPowerText);
        (stats.Active, nameGround.Active, BlocksPointer) = (intimacyText.Length > 0, name.Active, onClick is not null);
        SetOnClickAction(onClick);
        SetBadgeState(showBadge);
        SetState(State.Normal);
    }

    public void SetState(State state)
    {
        var isLocked = state == State.Locked;
        (lockedContainer.Active, lockDisc.Active, tick.Active) = (isLocked || state == State.Obtained, isLocked, !isLocked);
        lockedText.Text = isLocked ? "#family_preview_locked" : "#family_preview_obtained";
        background.Style = frame with { Fill = isLocked ? unknown : new(RarityLook.Of(rarity).Fill.From, peach) };
        portrait.Tint = isLocked ? Colors.Unknown : Colors.White;
        name.Color = isLocked ? Colors.Hex(0xD5C8D8) : null;
    }

    public void Rise(double delay) => body.Arrive(new(0, -40), delay);

    protected override NotificationDot NewDot() => new NotificationDot().AtTopRight(14, 42);
}
