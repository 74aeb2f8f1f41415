namespace Velmorin.Engine;

// From characters to glyphs, and from glyphs to lines.
public partial class TextLayout
{
    void Shape()
    {
        var text = marked.Text;
        var span = 0;
        for (var i = 0; i < text.Length;)
        {
            while (span < marked.Spans.Count && marked.Spans[span].Start <= i) span++;
            var fixedWidth = span == 0 ? 0 : marked.Spans[span - 1].CharacterWidth * style.Size;
            if (text[i] == '\n')
            {
                glyphs.Add(new Glyph(0, i++, 0, 0, 0, null, null));
                continue;
            }
            if (text[i] == MarkedText.PictureMark)
            {
                // What is pasted from elsewhere can hold the mark of a picture that stayed behind.
                if (marked.Pictures.Find(p => p.Index == i).Name is { } name && fonts.Pictures?.Invoke(name) is { } picture)
                {
                    var width = picture.Width * LetterHeight / picture.Height;
                    glyphs.Add(new Glyph(0, i, width + style.LetterSpacing, 0, 0, null, picture));
                }
                i++;
                continue;
            }
            var end = EndOfRun(i, out var runFont);
            // A fixed width starts and ends with its tag, whatever the fonts do.
            if (span < marked.Spans.Count && (fixedWidth > 0 || marked.Spans[span].CharacterWidth > 0)) end = Math.Min(end, marked.Spans[span].Start);
            AddRun(runFont, i, end, fixedWidth);
            i = end;
        }
    }

    /// <summary>Pictures in a text are as high as a line's letters from top to foot.</summary>
    float LetterHeight => (font.Ascent + font.Descent) * style.Size * 0.9f;

    int EndOfRun(int start, out FontFile runFont)
    {
        var text = marked.Text;
        runFont = font;
        var i = start;
        // A picture's mark that no tag has put there is a character like any other.
        while (i < text.Length && (i == start || text[i] is not ('\n' or MarkedText.PictureMark)))
        {
            var length = char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]) ? 2 : 1;
            // Blanks stay with what stands before them.
            if (i == start || !LineBreaks.IsBlank(text[i]))
            {
                var character = length == 2 ? char.ConvertToUtf32(text[i], text[i + 1]) : text[i];
                var next = fonts.FontFor(font, character, IsWidePunctuation(i));
                if (i > start && next != runFont) return i;
                runFont = next;
            }
            i += length;
        }
        return i;
    }

    /// <summary>Quotation marks and dots that both fonts have: beside ideographs they belong to the wide ones.</summary>
    bool IsWidePunctuation(int i)
    {
        var text = marked.Text;
        if (!fonts.HasWidePunctuation || !"“”‘’…—·".Contains(text[i])) return false;
        return (i > 0 && LineBreaks.IsIdeographic(text[i - 1])) || (i + 1 < text.Length && LineBreaks.IsIdeographic(text[i + 1]))
            || (i > 0 && text[i - 1] == text[i] && IsWidePunctuation(i - 1));
    }

    void AddRun(FontFile runFont, int start, int end, float fixedWidth)
    {
        var (infos, positions) = fonts.Shape(runFont, marked.Text, start, end - start);
        for (var g = 0; g < infos.Length; g++)
        {
            var advance = runFont.Length(positions[g].XAdvance) * style.Size;
            var offset = runFont.Length(positions[g].XOffset) * style.Size;
            var closes = g + 1 == infos.Length || infos[g + 1].Cluster != infos[g].Cluster;
            if (fixedWidth > 0 && closes)
            {
                offset += (fixedWidth - advance) / 2;
                advance = fixedWidth;
            }
            if (closes) advance += style.LetterSpacing;
            glyphs.Add(new Glyph((ushort)infos[g].Codepoint, (int)infos[g].Cluster, advance, offset, runFont.Length(positions[g].YOffset) * style.Size, runFont, null));
        }
    }

    /// <summary>
    /// The largest size, from 100 % down to 80 %, at which the text needs no more lines than it has itself; when there is
    /// none, the largest at which it fits with more lines and without a broken word. A typed name or a number, which no
    /// translator can shorten, gets smaller still before it is broken.
    /// </summary>
    float FindScale(float width, float height, bool isNameOrNumber)
    {
        var smallest = Math.Clamp(TextStyle.SmallestSize / style.Size, TextStyle.SmallestFit, 1);
        var inOneLine = Math.Min(width / PreferredWidth, height / (lines.Count * LineHeight));
        if (inOneLine >= smallest) return Math.Min(inOneLine, 1);
        for (var percent = 100; percent > smallest * 100; percent--)
        {
            BreakLines(width * 100 / percent, out var brokeWord);
            if (!brokeWord && lines.Count * LineHeight * percent / 100 <= height) return percent / 100f;
        }
        if (!isNameOrNumber || inOneLine < TextStyle.SmallestUnbroken) return smallest;
        BreakLines(width / smallest, out var wouldBreak);
        return wouldBreak ? inOneLine : smallest;
    }

    /// <summary>Cuts the glyphs into lines and gives the longest one's width. Blanks at a line's end take no room.</summary>
    float BreakLines(float width, out bool brokeWord)
    {
        lines.Clear();
        brokeWord = false;
        var longest = 0f;
        var first = 0;
        var x = 0f; // where the next glyph starts
        var ink = 0f; // where the last one that is no blank ends
        var (breakAt, inkAtBreak) = (0, 0f);
        for (var g = 0; g < glyphs.Count; g++)
        {
            var glyph = glyphs[g];
            if (glyph.EndsLine)
            {
                End(g + 1, ink);
                continue;
            }
            var c = marked.Text[glyph.Index];
            var startsCharacter = g > first && glyph.Index != glyphs[g - 1].Index;
            if (startsCharacter && LineBreaks.Before(marked.Text, glyph.Index)) (breakAt, inkAtBreak) = (g, ink);
            if (!LineBreaks.IsBlank(c) && x + glyph.Advance - style.LetterSpacing > width + 0.01f && g > first && (breakAt > first || startsCharacter))
            {
                // A word that is longer than the line is cut where the line ends.
                if (breakAt <= first)
                {
                    (breakAt, inkAtBreak) = (g, ink);
                    brokeWord = true;
                }
                g = breakAt;
                End(g, inkAtBreak);
                g--;
                continue;
            }
            x += glyph.Advance;
            if (!LineBreaks.IsBlank(c)) ink = x - style.LetterSpacing;
        }
        End(glyphs.Count, ink);
        return longest;

        void End(int end, float lineWidth)
        {
            lines.Add(new Line(first, end, lineWidth));
            longest = Math.Max(longest, lineWidth);
            first = breakAt = end;
            x = ink = 0;
        }
    }
}
