using SkiaSharp;

namespace Velmorin.Engine.Tests;

public sealed class TextLayoutTests : IDisposable
{
    static readonly TextStyle body = new("Nunito-700", 26, 36);

    readonly FontSet fonts = TestContent.Fonts();

    public void Dispose() => fonts.Dispose();

    static readonly (string Language, string Text)[] languages =
    [
        ("en", "Set sail from the harbour before the sun goes down over the bay."),
        ("ru", "Отплывайте из гавани, пока солнце не село за бухтой. Ёжик, объём!"),
        ("es", "¡Zarpa del puerto antes de que el sol se ponga en la bahía! ¿Mañana?"),
        ("de", "Größere Häfen öffnen früh: Übersee-Schifffahrtsgesellschaft."),
        ("fr", "Levez l'ancre avant que le soleil ne se couche ! Où êtes-vous, cœur ?"),
        ("it", "Salpa dal porto prima che il sole tramonti; perché è già così tardi?"),
        ("pt", "Zarpe do porto antes que o sol se ponha: amanhã não há maré."),
        ("pl", "Wypłyń z portu, zanim słońce zajdzie. Zażółć gęślą jaźń, Łódź!"),
        ("tr", "Güneş körfezin ardında batmadan limandan açıl. Işık, İzmir, ağaç!"),
        ("ja", "太陽が湾に沈む前に港から出航しましょう。「きょう、ラーメンを食べたよ！」と言った。"),
        ("ko", "해가 만 너머로 지기 전에 항구에서 출항하세요. 똠방각하 펲시콜라!"),
        ("zh-Hans", "在太阳落下海湾之前，从港口启航吧。“骨头、直接、角色……”她说。"),
        ("zh-Hant", "在太陽落下海灣之前，從港口啟航吧。「骨頭、直接、角色……」她說。"),
    ];

    [Fact]
    public void Texts_go_on_without_a_fallback_font_that_is_missing()
    {
        var failed = new List<string>();
        using var alone = new FontSet(TestContent.PathOf("fonts"), "no-such-font") { FallbackFailed = (name, _) => failed.Add(name) };
        using var text = new TextLayout(alone, "Café 太陽", body);

        Assert.False(text.HasAllCharacters);
        Assert.Equal(["no-such-font"], failed);
    }

    [Fact]
    public void Every_language_has_all_its_characters_and_keeps_to_the_width()
    {
        using var surface = Images.NewSurface(1240, 1000);
        surface.Canvas.Clear(SKColors.White);
        for (var i = 0; i < languages.Length; i++)
        {
            var (language, text) = languages[i];
            fonts.Language = language;
            foreach (var (x, font) in new[] { (20, "Nunito-700"), (640, "Bitter-900") })
            {
                using var layout = new TextLayout(fonts, text, body with { Font = font }, 560);
                Assert.True(layout.Width <= 560, language);
                Assert.True(layout.LineCount > 1, language);
                Assert.True(layout.HasAllCharacters, language);
                layout.Draw(new Canvas(surface.Canvas), x, 10 + i * 75);
            }
        }
        using var picture = surface.Snapshot();
        Pictures.Keep(picture, "engine/languages");
    }

    [Fact]
    public void The_fonts_have_every_character_of_the_games_texts()
    {
        var files = Directory.GetFiles(TestContent.PathOf("sheets"), "*.csv", SearchOption.AllDirectories);
        var characters = files.SelectMany(File.ReadAllText).Where(c => !char.IsControl(c)).ToHashSet();
        Assert.True(characters.Count > 1000);
        foreach (var font in new[] { "Nunito-700", "Bitter-900" })
        {
            var missing = characters.Where(c =>
            {
                using var layout = new TextLayout(fonts, c.ToString(), body with { Font = font }, tags: false);
                return !layout.HasAllCharacters;
            });
            Assert.Equal("", string.Concat(missing.Order()));
        }
    }

    [Theory]
    [InlineData("en", "one two three", 100, "one two\nthree")]
    [InlineData("en", "one  two   \n\n three", 900, "one  two\n\n three")] // runs of blanks survive
    [InlineData("en", "well-known", 85, "well-\nknown")]
    [InlineData("en", "Donaudampfschiff", 120, "Donauda\nmpfschiff")] // never cut off
    [InlineData("fr", "Où est « le port » ?", 118, "Où est\n« le\nport » ?")]
    [InlineData("ja", "港から出航しよう。「はい」", 130, "港から出航\nしよう。\n「はい」")] // no line begins with 。 or ends with 「
    [InlineData("ko", "항구에서 출항하세요", 110, "항구에서\n출항하세\n요")]
    [InlineData("en", "", 100, "")]
    public void Lines_end_where_the_language_allows(string language, string text, float width, string expected)
    {
        fonts.Language = language;
        using var layout = new TextLayout(fonts, text, body, width);
        Assert.Equal(expected, layout.DrawnText);
    }

    [Theory]
    [InlineData("a <color=#ff0000>red</color> word", "a red word", 1)]
    [InlineData("<color=#ff0000>never closed", "never closed", 1)]
    [InlineData("stray </color>end", "stray end", 0)]
    [InlineData("<color=#ff0000>a<color=#00ff00>b</color>c</color>d", "abcd", 2)]
    [InlineData("<mspace=0.5em>10:07</mspace> left", "10:07 left", 0)]
    [InlineData("1 < 2 > 0 <3 <color=blue>", "1 < 2 > 0 <3 <color=blue>", 0)]
    [InlineData("typed \uFFFC mark", "typed \uFFFC mark", 0)] // stands for a picture only when a tag put it there
    public void Tags_are_read_and_other_brackets_are_text(string text, string plain, int colors)
    {
        using var layout = new TextLayout(fonts, text, body);
        Assert.Equal((plain, plain.Length), (layout.DrawnText, layout.CharacterCount));
        var pixels = Pixels(layout, int.MaxValue);
        Assert.Equal(colors, new[] { 0xFFFF0000, 0xFF00FF00 }.Count(color => pixels.Contains(new SKColor(color))));

        using var untagged = new TextLayout(fonts, text, body, tags: false);
        Assert.Equal(text, untagged.DrawnText);
    }

    [Fact]
    public void Digits_of_a_countdown_have_one_width()
    {
        float Width(string time)
        {
            using var layout = new TextLayout(fonts, $"<mspace=0.5em>{time}</mspace>", body);
            return layout.Width;
        }

        Assert.Equal(8 * 13, Width("11:11:11"), 0.01f);
        Assert.Equal(8 * 13, Width("08:08:08"), 0.01f);
    }

    [Fact]
    public void Visible_characters_appear_one_by_one_at_their_final_place()
    {
        using var layout = new TextLayout(fonts, "Office <color=#ff0000>affair", body, 90);
        var ink = new List<int>();
        for (var visible = 0; visible <= layout.CharacterCount; visible++) ink.Add(Ink(layout, visible));
        Assert.Equal(0, ink[0]);
        Assert.Equal(ink[6], ink[7]); // the blank
        for (var i = 1; i < ink.Count; i++) Assert.True(i == 7 || ink[i] > ink[i - 1], $"character {i}");
        Assert.Equal(ink[^1], Ink(layout, 99999));
    }

    [Fact]
    public void A_text_shrinks_to_80_percent_before_it_wraps()
    {
        using var full = new TextLayout(fonts, "Claim everything", body);
        using var shrunk = new TextLayout(fonts, "Claim everything", body, full.Width * 0.85f, TextFit.Shrink);
        Assert.Equal((1, 0.85f), (shrunk.LineCount, MathF.Round(shrunk.Scale, 3)));

        using var wrapped = new TextLayout(fonts, "Claim everything", body, full.Width * 0.7f, TextFit.Shrink, height: 66);
        Assert.Equal((2, true), (wrapped.LineCount, wrapped.Scale is >= 0.8f and < 1 && wrapped.Height <= 66));

        using var tooLong = new TextLayout(fonts, "Claim everything", body, full.Width * 0.7f, TextFit.Shrink, height: 20);
        Assert.Equal((2, 0.8f), (tooLong.LineCount, tooLong.Scale)); // never cut, even when it is too high
    }

    [Fact]
    public void A_tap_finds_the_caret_that_stands_there()
    {
        using var layout = new TextLayout(fonts, "Name of the\nfellow", body with { Align = TextAlign.Center }, 400);
        for (var i = 0; i <= layout.CharacterCount; i++)
        {
            var place = layout.PositionOf(i);
            Assert.Equal(i, layout.IndexNear(new SKPoint(place.X + 0.1f, place.Y + 5)));
        }
    }

    [Fact]
    public void A_picture_stands_in_the_text_as_high_as_its_letters()
    {
        using var surface = Images.NewSurface(60, 30);
        using var picture = surface.Snapshot();
        fonts.Pictures = name => name == "ssr" ? picture : null;
        using var plain = new TextLayout(fonts, "Up to ", body);
        using var with = new TextLayout(fonts, "Up to <sprite name=\"ssr\">", body);
        using var unknown = new TextLayout(fonts, "Up to <sprite name=\"other\">!", body);
        Assert.InRange(with.Width - plain.Width, 40, 80);
        using var pasted = new TextLayout(fonts, "Up to \uFFFC!", body, tags: false);
        Assert.Equal((unknown.Width, unknown.DrawnText), (pasted.Width, pasted.DrawnText));
        Assert.Equal("Up to !", unknown.DrawnText.Replace("\uFFFC", ""));
    }

    static int Ink(TextLayout layout, int visible) => Pixels(layout, visible).Sum(p => 255 - Math.Min(p.Green, p.Blue));

    static SKColor[] Pixels(TextLayout layout, int visible)
    {
        using var surface = Images.NewSurface(400, 120);
        surface.Canvas.Clear(SKColors.White);
        layout.Draw(new Canvas(surface.Canvas), 10, 5, visible: visible);
        using var picture = surface.Snapshot();
        using var bitmap = SKBitmap.FromImage(picture);
        return bitmap.Pixels;
    }

    [Theory]
    [InlineData("WWWWWWWWWWWWWW", false, false)]
    [InlineData("164.55M/16.54K", true, false)]
    [InlineData("Harbourmaster", true, true)]
    public void A_typed_name_or_a_number_shrinks_further_before_it_breaks(string text, bool tags, bool breaks)
    {
        using var free = new TextLayout(fonts, text, body);
        using var narrow = new TextLayout(fonts, text, body, free.Width * 0.6f, TextFit.Shrink, tags: tags);
        Assert.Equal(breaks, narrow.BrokeWord);
    }
}
