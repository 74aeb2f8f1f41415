namespace Velmorin.Engine.Text;

/// <summary>
/// Where a line may end: after blanks and hyphens and, in Japanese and Chinese, between any two characters except
/// before closing marks and small letters and after opening marks. Korean breaks at its blanks.
/// </summary>
internal static class LineBreaks
{
    private const string NeverFirst =
        "、。，．・：；？！）」』】〕〉》”’…‥ー々〜～％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ" + ",.:;?!)]}%»›";

    private const string NeverLast = "（「『【〔〈《“‘" + "([{«‹";

    public static bool Between(char before, char after)
    {
        if (IsBlank(after)) return false;
        if (IsBlank(before)) return true;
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
