using static Velmorin.Client.Ui.Colors;

namespace Velmorin.Client.Ui;

/// <summary>How a painted button looks: its body, its text and what it casts.</summary>
public sealed record ButtonLook(Fill Fill, SKColor Text, SKColor Edge, SKColor? TextEdge = null, SKColor? Outline = null);

/// <summary>The painted parts of all screens: cream paper, teal awnings, thick blocks.</summary>
public static class Shapes
{
    public static readonly ButtonLook Main = new(new(Hex(0xFB7767), CoralOnCream), White, Hex(0xB8343A), Hex(0xB8343A));
    public static readonly ButtonLook Second = new(new(Hex(0x2B9CA4), Hex(0x1B7083)), White, DeepSea, DeepSea);
    public static readonly ButtonLook Price = new(new(Hex(0xFFE07A), Hex(0xFFBE33)), Ink, Hex(0xC98418));
    public static readonly ButtonLook Quiet = new(new(White, Hex(0xFFF1DA)), DeepSea, PaperEdge, Outline: Teal);
    public static readonly ButtonLook Danger = new(new(Hex(0xF0626A), Hex(0xC92F3C)), White, Hex(0x8A1F2C), Hex(0x8A1F2C));
    public static readonly ButtonLook Dark = new(new(Hex(0x31606B), Hex(0x17414D)), White, Hex(0x0B2A33), Hex(0x0B2A33));
    public static readonly ButtonLook Disabled = new(Hex(0xD8CFC0), DisabledText, Hex(0xB5AB9B));

    /// <summary>Paints a shape behind everything that a container holds: <c>new Row { icon, amount }.On(Shapes.Capsule)</c>.</summary>
    public static T On<T>(this T container, ShapeStyle ground) where T : Container
    {
        new Shape(ground).Fill().Floating().SetParent(container, 0);
        return container;
    }

    public static readonly ShapeStyle Window = new(36, Colors.Panel)
    {
        Outline = new(White, 4),
        Edge = new(PanelEdge, 8),
        Shadow = new(Shade(0.42f), 50, 26),
    };

    /// <summary>Cream paper without an awning.</summary>
    public static readonly ShapeStyle Paper = Window with { Shadow = new(Shade(0.3f), 20, 10) };

    public static ShapeStyle WindowHead(Tone tone) => new(Rounded.Top(36), tone.Head) { TopLine = new(White.WithAlpha(89), 5) };

    public static readonly Awning Awning = new(DeepSea, Hex(0xFFF3DF), Ink.WithAlpha(41));

    /// <summary>A card or row on a panel.</summary>
    public static readonly ShapeStyle Card = new(22, Hex(0xFFFDF8)) { Outline = new(CardOutline, 2), Edge = new(CardEdge, 4) };

    public static readonly ShapeStyle ClaimableCard = Card with { Outline = new(Hex(0xFF8474), 3) };

    /// <summary>A card that stands out among others: what has been gathered so far.</summary>
    public static readonly ShapeStyle SeaCard = new(22, new Fill(Hex(0xE0F4EF), Hex(0xCAEBE6))) { Edge = new(Hex(0x9CCDC9), 4) };

    /// <summary>The player's own row in a ranking.</summary>
    public static readonly ShapeStyle OwnCard = SeaCard with { Outline = new(Teal, 3) };

    /// <summary>A card that is done with, or not open yet.</summary>
    public static readonly ShapeStyle SandCard = new(22, Sand);

    /// <summary>The <see cref="SeaCard"/> of rose panels.</summary>
    public static readonly ShapeStyle RoseCard = new(22, new Fill(Hex(0xFFE8E6), Tone.Rose.Soft)) { Edge = new(Tone.Rose.SoftEdge, 4) };

    /// <summary>Holds light words over a picture; its headings are <see cref="Texts.TooltipTitle"/>.</summary>
    public static readonly ShapeStyle DarkBox = Box(Tone.Sea);

    public static ShapeStyle Box(Tone tone) => new(30, tone.Box) { Outline = new(White.WithAlpha(41), 3), Shadow = new(Shade(0.3f), 12, 4) };

    /// <summary>Behind a tick or a plus.</summary>
    public static readonly ShapeStyle GreenDisc = new(Form.Pill, Plus) { Outline = new(White, 3) };

    /// <summary>Along the upper edge of a main screen, so that counters stand out on any picture.</summary>
    public static readonly ShapeStyle TopFade = new(Form.Rectangle, new Fill(Hex(0x0A2E3A, 0.55f), Hex(0x0A2E3A, 0)));

    /// <summary>Over the legs of somebody who stands at the lower edge.</summary>
    public static ShapeStyle Dusk(SKColor night) => new(Form.Rectangle, new Fill(night.WithAlpha(0), night.WithAlpha(215)));

    public static readonly ShapeStyle Trough = new(Form.Pill, Sand);

    /// <summary>Over pictures: resource counters, the server's name.</summary>
    public static readonly ShapeStyle Capsule = new(Form.Pill, Colors.Capsule)
    {
        Outline = new(White.WithAlpha(41), 3),
        Shadow = new(Shade(0.3f), 12, 4),
    };

    public static readonly ShapeStyle RoundButton = new(Form.Pill, new Fill(White, Hex(0xFFE9C8)))
    {
        Outline = new(White, 4),
        Edge = new(PaperEdge, 6),
        Shadow = new(Shade(0.32f), 20, 12),
    };

    /// <summary>The name below a round button.</summary>
    public static readonly ShapeStyle RoundButtonPill = new(Form.Pill, DeepSea) { Outline = new(Cream, 2) };

    /// <summary>The white frame of a reward or a character over the colours of its rarity.</summary>
    public static ShapeStyle RarityCard(RarityLook look, float radius, float frame) => new(radius, look.Fill)
    {
        Outline = new(White, frame),
        Edge = new(look.Edge, frame + 1),
        TopLine = new(White.WithAlpha(64), 3),
        Shadow = new(Shade(0.3f), 20, 12),
        Ornament = look.Ornament,
    };

    /// <summary>Letters or a word at a card's corner.</summary>
    public static ShapeStyle Tag(SKColor color) => new(12, color) { Outline = new(White, 3) };

    /// <summary>Behind the sign of a lock.</summary>
    public static ShapeStyle LockDisc(float line) => new(Form.Pill, new Fill(Hex(0x5F7A92), Hex(0x3A4F6E))) { Outline = new(White, line) };

    public static readonly ShapeStyle NotificationDot = new(Form.Pill, Notification) { Outline = new(White, 3) };

    public static readonly ShapeStyle KeyCap = new(9, White) { Outline = new(CardEdge, 2), Edge = new(PanelEdge, 3) };

    public static readonly ShapeStyle Tooltip = new(22, Hex(0x17414D)) { Shadow = new(Shade(0.3f), 20, 8) };

    /// <summary>A painted block of that look. Pressed it lies flat.</summary>
    public static ShapeStyle Button(ButtonLook look, float radius = 28, float edge = 8, bool pressed = false) => new(radius, look.Fill)
    {
        Edge = new(look.Edge, pressed ? 2 : edge),
        Outline = look.Outline is { } line ? new(line, 3) : null,
        TopLine = pressed ? new(look.Edge.WithAlpha(128), 5) : look.Outline is null ? new(White.WithAlpha(115), 3) : null,
        Shadow = look == Disabled || pressed ? null : new(look.Edge.WithAlpha(71), 22, 16),
    };
}
