/*
 * Draws a sheet of buttons, reward cards, controls, texts and a dialog from shapes and labels, and
 * a second picture with effects on letters and forms. Sheet puts the background and title down
 * first and then lets one method per section add its nodes at fixed places. Each test adds its
 * nodes to the root, steps the host, takes the picture and hands it to Pictures.Keep. The checks
 * on colours are coarse and only show that the effects were drawn at all; how it looks has to be
 * judged by eye.
 */
using SkiaSharp;

namespace Velmorin.Engine.Tests;

/// <summary>
/// The parts of the game's look, drawn with nothing but shapes and labels. To look at them, run with VELMORIN_PICTURES=1
/// and open artifacts/engine/components.png.
/// </summary>
public sealed class ComponentSheetTests : IDisposable
{
    static readonly SKColor ink = Color(0x17313B), muted = Color(0x5F7377), cream = Color(0xFFF6E5), sea = Color(0x12505B);

    /// <summary>
    /// Base styles for the sections, which change single values through "with" and leave these
    /// shared ones untouched.
    /// </summary>
    static readonly TextStyle button = new("Nunito-900", 32, 44) { Color = SKColors.White, Align = TextAlign.Center };
    static readonly TextStyle body = new("Nunito-700", 26, 36) { Color = ink };
    static readonly TextStyle caption = new("Nunito-800", 19, 26) { Color = muted };

    /// <summary>
    /// The radius of 36 has to match that of the dialog's head, which lies on the panel's upper
    /// corners.
    /// </summary>
    static readonly ShapeStyle panel = new(36, new Fill(Color(0xFFFBF2), Color(0xFFF1DA)))
    {
        Outline = new(SKColors.White, 4),
        Edge = new(Color(0xD9B88C), 8),
        Shadow = new(Color(0x0A2838, 0.42f), 50, 26),
    };

    readonly HeadlessHost host = new();

    /// <summary>
    /// The fonts must be set before the first label is laid out, so this happens ahead of every
    /// test.
    /// </summary>
    public ComponentSheetTests() => host.Game.Fonts = TestContent.Fonts();

    public void Dispose()
    {
        // The host goes first, as it may still use the fonts. Its Game is read once more
        // afterwards to reach them.
        host.Dispose();
        host.Game.Fonts.Dispose();
    }

    [Fact]
    public void The_sheet_is_drawn()
    {
        host.Game.Root.Add(Sheet());
        host.Step();
        using var picture = host.Picture();
        Pictures.Keep(picture, "engine/components");
        using var pixels = SKBitmap.FromImage(picture);
        // Gradients, soft shadows and smoothed edges give thousands of shades, while a blank sheet
        // or one of flat areas has far fewer. No exact picture is compared, so a change of colours
        // or places does not fail here.
        Assert.True(pixels.Pixels.Distinct().Count() > 5000);
    }

    /// <summary>
    /// Returns a tree that belongs to no game yet, so the caller adds it to a root whose fonts are
    /// set. The sections share one set of coordinates and know nothing of each other's places, so a
    /// new part must go where none of them draws. What is added later lies on top.
    /// </summary>
    internal static Node Sheet()
    {
        var sheet = new Shape(new ShapeStyle(Form.Rectangle, new Fill(Color(0xE9F7F4), Color(0xFFF0DA)))).Fill();
        sheet.Add(new Label(new TextStyle("Bitter-900", 40, 48) { Color = ink }, "Components").At(40, 18));
        Buttons(sheet);
        Rewards(sheet);
        Controls(sheet);
        Texts(sheet);
        Dialog(sheet);
        return sheet;
    }

    [Fact]
    public void Letters_and_forms_have_strokes_gradients_shadows_and_lines()
    {
        var night = new ShapeStyle(Form.Rectangle, new Fill(Color(0x5B3A6B), Color(0xFFB35C)));
        host.Game.Root.Add(new Shape(night).Fill());
        // The second and third strokes are wider than the first and moved down, so they show
        // around and below it.
        var title = new TextStyle("Bitter-900", 212)
        {
            Color = Color(0xFFFDF3),
            ColorBelow = Color(0xFFB24F),
            Strokes = [new(Color(0xEE4F45), 22), new(Color(0x7A2A55), 30, 10), new(Color(0x4A3A6E, 0.4f), 30, 22)],
        };
        // The lines below each switch on something further in this style: letter spacing,
        // underline with a coloured part, and slant with a larger size.
        var over = new TextStyle("Nunito-900", 34) { Color = cream, Edge = new(Color(0x12323C, 0.55f), 3), Shadow = new(Color(0x12323C, 0.45f), 14) };
        host.Game.Root.Add(new Label(title, "Velmorin").AtTop(70));
        host.Game.Root.Add(new Label(over with { LetterSpacing = 3 }, "A harbour to call your own").AtTop(360));
        host.Game.Root.Add(new Label(over with { Underline = true }, "Privacy <color=#FFE38A>and terms</color> of use").AtTop(440));
        host.Game.Root.Add(new Label(over with { Slant = 30, Size = 60 }, "COMBO ×12").AtTop(520));
        // All forms get the same fill, outline, edge and top line, so a form that handles one of
        // these differently stands out in the row.
        Form[] forms = [new Polygon(6), new Polygon(6, 30), new Star(), new Bubble(20, 60, PointsUp: true), new Ribbon(24), Form.Ellipse, new Rounded(40, 0, 40, 0)];
        var glow = new Fill(Color(0xFFE38A), Color(0xF7A52C)) { FromCenter = true };
        host.Game.Root.Add(new Row(30)
        {
            forms.Select(form => new Shape(new ShapeStyle(form, glow) { Outline = new(SKColors.White, 6), Edge = new(sea, 6), TopLine = new(SKColors.White, 4) }) { Width = 130, Height = 110 }),
        }.AtTop(680));
        host.Step();
        using var picture = host.Picture();
        Pictures.Keep(picture, "engine/letters");
        using var pixels = SKBitmap.FromImage(picture);
        // Only the title's second stroke has this colour. It is opaque and 8 wider than the first,
        // so some pixels must show it unmixed; if strokes were left out, it would be missing.
        Assert.Contains(Color(0x7A2A55), pixels.Pixels);
    }

    static void Buttons(Node sheet)
    {
        (string Text, uint Top, uint Bottom, uint Edge, uint TextColor)[] looks =
        [
            ("Main", 0xFB7767, 0xE5443C, 0xB8343A, 0xFFFFFF), ("Second", 0x2B9CA4, 0x1B7083, 0x12505B, 0xFFFFFF),
            ("1.2K", 0xFFE07A, 0xFFBE33, 0xC98418, 0x17313B), ("Go", 0xFFFFFF, 0xFFF1DA, 0xCDAE84, 0x12505B),
            ("Delete", 0xF0626A, 0xC92F3C, 0x8A1F2C, 0xFFFFFF), ("Closed", 0xD8CFC0, 0xD8CFC0, 0xB5AB9B, 0x857F78),
        ];
        for (var i = 0; i < looks.Length; i++)
        {
            // Two looks leave the common path. "Go" is white at the top, where a white line would
            // not show, and gets an outline instead. "Closed" has no shadow and the same colour
            // twice, which makes its fill flat.
            var look = looks[i];
            var edge = Color(look.Edge);
            var style = new ShapeStyle(28, new Fill(Color(look.Top), Color(look.Bottom)))
            {
                Edge = new(edge, 8),
                TopLine = look.Text == "Go" ? null : new(SKColors.White.WithAlpha(115), 3),
                Shadow = look.Text == "Closed" ? null : new(edge.WithAlpha(71), 22, 16),
                Outline = look.Text == "Go" ? new(Color(0x1F7A8C), 3) : null,
            };
            // White text gets an edge in the button's colour, dark text none. The comparison uses
            // the bare number from the table, so it must be written there as 0xFFFFFF.
            var text = button with { Color = Color(look.TextColor), Edge = look.TextColor == 0xFFFFFF ? new(edge, 2) : null };
            // A step of 214 with a width of 190 leaves gaps of 24; the name below starts 4 further
            // in.
            sheet.Add(new Shape(style) { new Label(text, look.Text).AtCenter() }.At(40 + i * 214, 92, 190, 84));
            sheet.Add(new Label(caption, look.Text).At(44 + i * 214, 192));
        }
        var round = new ShapeStyle(Form.Pill, new Fill(SKColors.White, Color(0xFFE9C8)))
        {
            Edge = new(Color(0xCDAE84), 6),
            Outline = new(SKColors.White, 4),
            Shadow = new(Color(0x0A2838, 0.32f), 20, 12),
        };
        sheet.Add(new Shape(round).At(1760, 94, 84, 84));
        // Centred on the round button by hand: (84 − 44) / 2 = 20, so it starts 20 to the right of
        // and below the button's corner. If one moves, the other must follow.
        sheet.Add(new Ring(sea, 8) { Amount = 0.7f }.At(1780, 114, 44, 44));
        var dot = new ShapeStyle(Form.Pill, Color(0xF0383F)) { Outline = new(SKColors.White, 3) };
        sheet.Add(new Shape(dot) { new Label(new TextStyle("Nunito-800", 19) { Color = SKColors.White }, "3").AtCenter() }.At(1700, 86, 32, 32));
    }

    static void Rewards(Node sheet)
    {
        (string Tag, Fill Fill, uint Edge, Ornament? Ornament)[] looks =
        [
            ("N", new Fill(Color(0xB9C4C6), Color(0x7F9197), 160), 0x7F9197, null),
            ("R", new Fill(Color(0x6CCBE3), Color(0x2E8FB4), 160), 0x2E8FB4, null),
            ("SR", new Fill(Color(0xC08AE6), Color(0x8549B8), 160), 0x8549B8, null),
            ("SSR", new Fill(Color(0xFFD45C), Color(0xE8912A), 160), 0xE8912A, new StarRays(12, SKColors.White.WithAlpha(71), SKColors.White.WithAlpha(200))),
            ("UR", new Fill(Color(0xFFC94D), Color(0xC93A9A), 160, Color(0xFF6B5E), 0.45f), 0xE0336A, new StarRays(12, SKColors.White.WithAlpha(71), SKColors.White.WithAlpha(200))),
        ];
        for (var i = 0; i < looks.Length; i++)
        {
            // The ornament is null for the three lower looks and passes into the style like that,
            // which draws none.
            var (tag, fill, edgeColor, ornament) = looks[i];
            var card = new ShapeStyle(22, fill)
            {
                Outline = new(SKColors.White, 6),
                Edge = new(Color(edgeColor), 6),
                Shadow = new(Color(0x0A2838, 0.28f), 20, 12),
                Ornament = ornament,
            };
            // The foot is inset by 6 at the sides and below, so its radius is the card's 22 less 6
            // = 16, and the curves run parallel.
            var foot = new ShapeStyle(Rounded.Bottom(16), Color(0x102836, 0.62f));
            sheet.Add(new Shape(card)
            {
                new Shape(foot).FillBottom(35, 6, 6),
                new Label(new TextStyle("Nunito-900", 24) { Color = SKColors.White }, "×" + 12 * (i + 1)).AtBottom(7),
            }.At(50 + i * 172, 254, 144, 170));
            var label = new ShapeStyle(12, Color(edgeColor)) { Outline = new(SKColors.White, 3) };
            // Begins 10 to the left of and above the card and is added after it, so it overlaps
            // the corner. The width grows with the tag: 44 for "N", 72 for "SSR".
            sheet.Add(new Shape(label) { new Label(new TextStyle("Bitter-900", 22) { Color = SKColors.White }, tag).AtCenter() }
                .At(40 + i * 172, 244, 30 + tag.Length * 14, 38));
        }
    }

    static void Controls(Node sheet)
    {
        var capsule = new ShapeStyle(Form.Pill, Color(0x0D3A46, 0.86f))
        {
            Outline = new(SKColors.White.WithAlpha(41), 3),
            Shadow = new(Color(0x0A2838, 0.3f), 12, 4),
        };
        sheet.Add(new Shape(capsule) { new Label(new TextStyle("Nunito-900", 30) { Color = SKColors.White }, "48.2M").AtCenter() }.At(60, 496, 254, 60));

        var track = new ShapeStyle(Form.Pill, Color(0xE3CDA9)) { TopLine = new(Color(0x17313B, 0.16f), 3) };
        var bar = new ShapeStyle(Form.Pill, new Fill(Color(0x5FE0CF), Color(0x22A9A6))) { TopLine = new(SKColors.White.WithAlpha(102), 4) };
        // The bar is a child of the track and has its height, so the round ends on the left
        // coincide; 230 of 360 are filled.
        sheet.Add(new Shape(track) { new Shape(bar).At(0, 0, 230, 30) }.At(48, 622, 360, 30));

        var knob = new ShapeStyle(Form.Pill, new Fill(SKColors.White, Color(0xFFE9C8))) { Outline = new(SKColors.White, 4), Shadow = new(Color(0x0A2838, 0.32f), 12, 5) };
        sheet.Add(new Shape(new ShapeStyle(Form.Pill, Color(0xE3CDA9))).At(450, 630, 330, 14));
        sheet.Add(new Shape(new ShapeStyle(Form.Pill, Color(0x1F7A8C))).At(450, 630, 190, 14));
        // The knob's middle is at 613 + 24 = 637, that of the groove, which is 14 high and starts
        // at 630. It must come last to cover the end of the filled part at x = 640.
        sheet.Add(new Shape(knob).At(618, 613, 48, 48));

        sheet.Add(new Shape(new ShapeStyle(14, new Fill(Color(0x2B9CA4), Color(0x1B7083))) { Edge = new(sea, 4) }).At(48, 706, 48, 48));
        sheet.Add(new Shape(new ShapeStyle(14, SKColors.White) { Outline = new(Color(0xC9B592), 4) }).At(110, 706, 48, 48));
        // 4 + 42 + 4 = 50 is the height of the switch, so the knob has the same margin above,
        // below and at its side. On sits at the right, off at the left.
        sheet.Add(new Shape(new ShapeStyle(Form.Pill, new Fill(Color(0x22A9A6), Color(0x5FE0CF)))) { new Shape(knob).AtTopRight(4, 4, 42, 42) }.At(210, 706, 92, 50));
        sheet.Add(new Shape(new ShapeStyle(Form.Pill, Color(0xCBBBA0))) { new Shape(knob).At(4, 4, 42, 42) }.At(318, 706, 92, 50));

        var tooltip = new ShapeStyle(new Bubble(22, 78), Color(0x17414D)) { Shadow = new(Color(0x0A2838, 0.32f), 20, 10) };
        // The longer text gets a width of 352, which leaves 24 on both sides of the 400 wide
        // bubble and makes it wrap into more than one line.
        sheet.Add(new Shape(tooltip)
        {
            new Label(new TextStyle("Nunito-900", 25, 34) { Color = Color(0xFFE38A) }, "Portal coin").At(24, 18),
            new Label(new TextStyle("Nunito-700", 22, 29) { Color = cream }, "Opens trade with other towns. Earned in the embassy.").At(24, 54, 352),
        }.At(48, 822, 400, 150));

        var amount = new TextStyle("Bitter-900", 52) { Color = Color(0x37E3A4), Edge = new(sea, 4) };
        sheet.Add(new Label(amount, "+12.4K").At(518, 826));
        // Only the colours differ from the gain above, so both amounts keep the same font and
        // size.
        sheet.Add(new Label(amount with { Color = Color(0xFF5555), Edge = new(Color(0x5A1424), 4) }, "−850").At(518, 900));
    }

    /// <summary>
    /// The first six samples name their own size. The last two mix Cyrillic, accented Latin,
    /// Japanese, Chinese and Korean, so that a missing glyph can be seen.
    /// </summary>
    static void Texts(Node sheet)
    {
        (string Text, TextStyle Style)[] samples =
        [
            ("Display 64", new("Bitter-900", 64, 72)), ("Window 44", new("Bitter-900", 44, 54)), ("Heading 34", new("Bitter-900", 34, 44)),
            ("Button 32", new("Nunito-900", 32, 44)), ("Row title 28", new("Nunito-800", 28, 38)), ("Body text 26", new("Nunito-700", 26, 36)),
            ("Порт · Łódź · Český", new("Nunito-700", 26, 40)), ("港の町 ・ 海港小镇 ・ 항구", new("Nunito-700", 26, 40)),
        ];
        // The samples carry no colour of their own, so ink is set here for all; the column places
        // them one below the other.
        var column = new Column { samples.Select(s => new Label(s.Style with { Color = ink }, s.Text)) };
        sheet.Add(column.At(1470, 580, 420));
    }

    static void Dialog(Node sheet)
    {
        // Rounded only at the top, with the panel's 36, because its lower edge is straight where
        // the awning begins.
        var head = new ShapeStyle(Rounded.Top(36), new Fill(Color(0x23879A), sea)) { TopLine = new(SKColors.White.WithAlpha(89), 5) };
        var awning = new Awning(sea, Color(0xFFF3DF), Color(0x17313B, 0.16f));
        var title = new TextStyle("Bitter-900", 44, 54) { Color = cream, Edge = new(Color(0x082832, 0.6f), 3) };
        var text = body with { Size = 28, Align = TextAlign.Center };
        // The head is 96 high and the awning starts at 96, so both must change together. The
        // awning is an ornament and needs a shape to carry it; that one is transparent and takes
        // its height from the awning.
        sheet.Add(new Shape(panel)
        {
            new Shape(head) { new Label(title, "New building").At(38, 21) }.FillTop(96),
            new Shape(new ShapeStyle(Form.Rectangle, SKColors.Transparent) { Ornament = awning }).FillTop(awning.Height, 96),
            new Label(text, "Build the museum for <color=#0C8F5F>2.4M gold</color>?").AtTop(150),
            new Label(body with { Color = muted, Size = 24 }, "It opens after 3 hours.").AtTop(192),
        }.At(840, 620, 560, 400));
    }

    /// <summary>
    /// Takes 0xRRGGBB and an opacity that must stay within 0 and 1 to fit a byte. The cast cuts off
    /// decimals, so adding 0.5 rounds: 0.16 gives 40.8 + 0.5 = 41.3 and thus 41 instead of 40.
    /// </summary>
    static SKColor Color(uint rgb, float alpha = 1) => new SKColor(rgb | 0xFF000000).WithAlpha((byte)(alpha * 255 + 0.5f));
}
