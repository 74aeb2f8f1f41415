namespace Velmorin.Engine;

/// <summary>
/// Where a line may end: after blanks and hyphens and, in Japanese and Chinese, between any two characters except
/// before closing marks and small letters and after opening marks. Korean breaks at its blanks.
/// </summary>
internal static class LineBreaks
{
    const string NeverFirst =
        "、。，．・：；？！）」』】〕〉》”’…‥ー々〜～％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ" + ",.:;?!)]}%»›";

    const string NeverLast = "（「『【〔〈《“‘" + "([{«‹";

    /// <summary>French has blanks inside its quotation marks and before ! and ?.</summary>
    const string NeverFirstAfterBlank = "!?:;»";

    /// <summary>True when a new line may begin with the character at this place.</summary>
    public static bool Before(string text, int index)
    {
        if (index == 0) return false;
        var (before, after) = (text[index - 1], text[index]);
        if (IsBlank(after)) return false;
        if (IsBlank(before)) return !NeverFirstAfterBlank.Contains(after) && (index < 2 || text[index - 2] != '«');
        if (NeverFirst.Contains(after) || NeverLast.Contains(before)) return false;
        if (before == '—' && after == '—') return false;
        return IsIdeographic(before) || IsIdeographic(after) || (before is '-' or '–' or '—' && char.IsLetter(after));
    }

    /// <summary>Blanks that may end a line; the no-break ones are none.</summary>
    public static bool IsBlank(char c) => c is ' ' or '\t' or '\u3000' or (>= '\u2000' and <= '\u200B' and not '\u2007');

    /// <summary>Characters of Japanese and Chinese, with their punctuation. Surrogates here are rare ideographs.</summary>
    public static bool IsIdeographic(char c) =>
        c is (>= '\u2E80' and <= '\u312F') or (>= '\u3190' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFFEF');
}
