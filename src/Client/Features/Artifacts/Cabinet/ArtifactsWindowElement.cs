/*
 * Builds its parts once in the constructor and fills them in Init, which can be called again for
 * another artifact because it sets the look, texts, wearer, selection, dot and action anew.
 * Selecting is left to the owner of the card, through SetSelectedVisual after Init.
 */
namespace Velmorin.Client.Features;

/// <summary>The card of an artifact, in the cabinet and among those to recycle.</summary>
public sealed class ArtifactsWindowElement : UIButton
{
    const float Radius = 24, Foot = 46;
    const float Faded = 0.35f;

    readonly ChosenRing ring = new(Radius);
    readonly Shape frame = new(Shapes.SandCard);
    readonly ArtifactNiche niche = new(Rounded.Top(16));
    readonly Label caption = new Label(Texts.Strong(26, Colors.White).InMiddle()).Shrinking();
    readonly Label artifactName = new Label(Texts.Strong(20, Colors.White).InMiddle() with { LineHeight = 21 }).Shrinking();
    readonly TemperamentDisc coreType = new(32);
    readonly Label powerBuff = new(Texts.Strong(24, Colors.White));
    readonly Shape shade = new(new(Radius, Colors.Shade(0.5f)));
    readonly RarityTag rarityTag = new();
    readonly FaceTile wearerTile = new(72);
    readonly TickDisc tick = new(62);
    /// <summary>
    /// Holds all the visible parts. Its alpha marks an artifact as not collected, which leaves the
    /// button's own alpha free for the cabinet's fade-in: a card faded in to 1 still looks pale at
    /// 0.35.
    /// </summary>
    [Unnamed] readonly Node card;

    public ArtifactsWindowElement(float width, float height)
    {
        PressedScale = 0.96f;
        // Order matters, as later parts cover earlier ones. The shade darkens frame, niche and
        // caption but not the rarity tag or face, and the tick lies over the wearer's face in the
        // same corner. The niche ends 51 above the bottom, just clear of the caption row, which
        // reaches up to 50.
        Add(card = new Node
        {
            ring,
            frame.Fill(),
            niche.Fill(new Padding(9, 9, 9, Foot + 5)),
            new Row(3) { caption.Growing(), artifactName.Growing(), coreType, powerBuff }.Padded(new(8, 0, 12, 0)).FillBottom(Foot, 4),
            shade.Fill(),
            rarityTag.At(-10, -10),
            wearerTile.AtTopRight(-10, -10),
            tick.AtTopRight(-10, -6),
        }.AtTop(0, width, height));
    }

    /// <summary>
    /// Null until Init has run, so UID and Rarity can't be read before that.
    /// </summary>
    public ArtifactItem Artifact { get; private set; } = null!;

    public string UID => Artifact.UId;

    public FellowRarity Rarity => Artifact.Config.Rarity;

    public bool IsFaded => card.Alpha < 1;

    /// <summary>An owned one shows its level and who wears it, a row of the sheet its name.</summary>
    public void Init(GameUi ui, ArtifactItem artifact, Action onClickAction, bool showBadge = false, bool hasInCollection = true)
    {
        (Artifact, Name, card.Alpha) = (artifact, "ArtifactsWindowElement_" + artifact.UId, hasInCollection ? 1 : Faded);
        var look = RarityLook.Of(rarityTag.Rarity = Rarity);
        frame.Style = new(Radius, new Fill(look.Fill.From, look.Tag, Middle: look.Tag, MiddleAt: 0.75f)) { Outline = new(Colors.White, 3), Edge = new(look.Edge, 4) };
        niche.Init(artifact.Config);
        // Caption and name share one row, and exactly one of them gets a text: the level of an
        // owned artifact or the name of one that isn't.
        caption.ShowText(artifact.Owned is null ? "" : ui.LevelText(artifact.Level));
        artifactName.ShowText(artifact.Owned is null ? artifact.NameKey : "");

        var wearer = artifact.Wearer;
        wearerTile.ShowPerson(wearer);
        coreType.Type = wearer?.Config.Type ?? CoreType.No;
        // The bonus is worked out for a particular wearer, so an unworn artifact shows none.
        powerBuff.ShowText(wearer is null ? "" : artifact.PowerBonusFor(wearer).Digits() + "%");
        SetSelectedVisual(false);
        SetBadgeState(showBadge);
        SetOnClickAction(onClickAction);
    }

    public void SetSelectedVisual(bool selected) => ring.Active = shade.Active = tick.Active = selected;

    protected override NotificationDot NewDot() => new NotificationDot().AtTopRight(-16, -18);
}
