using static Velmorin.Client.Ui.Colors;

namespace Velmorin.Client.Ui;

/// <summary>The kinds of text. Headings speak in Bitter, everything else in Nunito.</summary>
public static class Texts
{
    public const string Display = "Bitter-900";
    public const string Bold = "Nunito-700";
    public const string ExtraBold = "Nunito-800";
    public const string Black = "Nunito-900";

    /// <summary>The game's name on the title screen.</summary>
    public static readonly TextStyle TitleWord = new(Display, 212)
    {
        Color = Hex(0xFFFFF0),
        ColorBelow = Hex(0xFFB94A),
        Align = TextAlign.Center,
        LetterSpacing = -3,
        Strokes = [new(Hex(0xEE4F45), 22), new(Hex(0x7A2A55), 30, 10), new(Ink.WithAlpha(77), 34, 22)],
    };

    public static readonly TextStyle BigNumber = new(Display, 64, 72) { Color = Ink };
    public static readonly TextStyle WindowTitle = new(Display, 44, 54) { Color = Cream, Edge = new(Hex(0x082832, 0.6f), 3) };
    public static readonly TextStyle Heading = new(Display, 34, 44) { Color = Ink };
    public static readonly TextStyle Speaker = new(Display, 38, 44) { Color = Cream };
    public static readonly TextStyle Dialogue = new(Bold, 36, 50) { Color = Ink };
    public static readonly TextStyle RowTitle = new(ExtraBold, 28, 38) { Color = Ink };
    public static readonly TextStyle Body = new(Bold, 26, 36) { Color = Ink };
    public static readonly TextStyle DialogText = new(Bold, 28, 40) { Color = Ink, Align = TextAlign.Center };

    /// <summary>Large words over a veil.</summary>
    public static readonly TextStyle Waiting = WindowTitle with { Align = TextAlign.Center };

    public static readonly TextStyle Muted = Body with { Color = MutedInk };
    public static readonly TextStyle Small = new(Bold, 22, 32) { Color = MutedInk };

    /// <summary>A word in a trough of tabs.</summary>
    public static readonly TextStyle Tab = new(Black, 25, 32) { Color = Hex(0x7A5C3E), Align = TextAlign.Center };

    /// <summary>A tab at a window's left edge.</summary>
    public static readonly TextStyle SideTab = new(Black, 25, 32) { Color = DeepSea };

    /// <summary>A time that runs out, in a window's head.</summary>
    public static readonly TextStyle Timer = new(Black, 25, 32) { Color = Cream };

    /// <summary>On a bar of progress.</summary>
    public static readonly TextStyle OnProgress = new(Black, 21, 28) { Color = Ink, Align = TextAlign.Center };

    /// <summary>The letters of a rarity.</summary>
    public static readonly TextStyle Rarity = new(Display, 22, 26) { Color = White, Align = TextAlign.Center, Edge = new(Ink.WithAlpha(77), 2) };

    /// <summary>An amount or a name over pictures and dark grounds.</summary>
    public static readonly TextStyle OnCapsule = new(Black, 30, 38) { Color = White, Align = TextAlign.Center };

    public static readonly TextStyle TooltipTitle = new(Black, 25, 34) { Color = LightGold };
    public static readonly TextStyle TooltipText = new(Bold, 22, 30) { Color = Cream };

    public static readonly TextStyle Badge = new(ExtraBold, 19, 24) { Color = White, Align = TextAlign.Center };
    public static readonly TextStyle Sticker = Badge with { Font = Display };
    public static readonly TextStyle RoundButtonLabel = new(ExtraBold, 20, 26) { Color = Cream, Align = TextAlign.Center };

    public static readonly TextStyle FloatingGain = Floating(Positive);
    public static readonly TextStyle FloatingLoss = Floating(Missing);

    /// <summary>The name of an event, a score: the game's own title, 72 to 116 large.</summary>
    public static TextStyle Hero(float size = 96) => TitleWord with
    {
        Size = size,
        LineHeight = MathF.Round(size * 1.15f),
        LetterSpacing = -1,
        Strokes = [new(Hex(0xEE4F45), size * 0.12f), new(Hex(0x7A2A55), size * 0.17f, size * 0.05f)],
    };

    /// <summary>A name or an amount that was won.</summary>
    public static TextStyle Shine(float size = 72) => Hero(size) with { ColorBelow = Hex(0xFFC95A), Strokes = [new(Hex(0x7A2A55), size / 9)] };

    /// <summary>Bitter at any size, for names and large numbers.</summary>
    public static TextStyle Title(float size, SKColor color) => new(Display, size, MathF.Round(size * 1.22f)) { Color = color };

    /// <summary>Heavy Nunito at any size, for counts and short lines.</summary>
    public static TextStyle Strong(float size, SKColor color) => new(Black, size, MathF.Round(size * 1.28f)) { Color = color };

    public static TextStyle InMiddle(this TextStyle style) => style with { Align = TextAlign.Center };

    /// <summary>The same text over a picture, readable on any: <c>Texts.BigNumber.OverPicture()</c>.</summary>
    public static TextStyle OverPicture(this TextStyle style) => style with
    {
        Color = Cream,
        Edge = new(Hex(0x12323C, 0.55f), 3),
        Shadow = new(Hex(0x12323C, 0.45f), 14),
    };

    /// <summary>On a button: in the button's text colour, with its dark colour 2 lower.</summary>
    public static TextStyle OnButton(SKColor color, SKColor? edge = null, float size = 32) => new(Black, size, size * 44 / 32)
    {
        Color = color,
        Align = TextAlign.Center,
        Edge = edge is { } dark ? new(dark, 2) : null,
    };

    /// <summary>Rises over everything, on an edge of its own dark colour.</summary>
    public static TextStyle Floating(SKColor color)
    {
        var dark = color.Red - color.Green > 100 ? Hex(0x5A1424) : DeepSea;
        // Without the stroke, cream would be lost on a window and green on the map.
        return new(Display, 52, 60) { Color = color, Align = TextAlign.Center, LetterSpacing = 1, Edge = new(dark, 4), Strokes = [new(dark, 11, 1)] };
    }
}
