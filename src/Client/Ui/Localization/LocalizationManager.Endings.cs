using System.Text.RegularExpressions;

namespace Velmorin.Client.Ui;

// Words that change with the number before them carry their endings: "5 coin|,s" is "5 coins" and "1 coin|,s" is "1 coin".
// Russian needs three: "монет|а,ы," for 1, for 2 to 4 and for 5 and more.
partial class LocalizationManager
{
    /// <summary>Any shortened number: "1.1K" takes the ending of 1,100, not that of its last 1.</summary>
    const int Thousands = 1000;

    /// <summary>Gives every marked word of a text the ending for the last number before it.</summary>
    public string ApplyEndings(string text)
    {
        if (!text.Contains('|')) return text;
        int? count = null;
        return Parts().Replace(text, part =>
        {
            if (part.Groups["number"].Success)
            {
                count = part.Groups["shortened"].Success ? Thousands
                    : int.TryParse(part.Value, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
            }
            return part.Groups["word"].Success && count is { } known ? SetEnding(known, part.Value) : part.Value;
        });
    }

    /// <summary>Picks the ending of one word.</summary>
    public string SetEnding(int count, string word)
    {
        var parts = word.Split('|');
        if (parts.Length < 2) return word;
        var endings = parts[1].Split(',');
        if (endings.Length < 2) return word.Replace("|", "");
        var ending = EndingFor(Math.Abs((long)count));
        return parts[0] + (ending < endings.Length ? endings[ending] : "");
    }

    int EndingFor(long count)
    {
        if (CurrentLanguage != SystemLanguage.Russian) return count == 1 ? 0 : 1;
        var lastTwo = count % 100;
        return (lastTwo <= 20 ? lastTwo : lastTwo % 10) switch
        {
            1 => 0,
            2 or 3 or 4 => 1,
            _ => 2,
        };
    }

    /// <summary>What stands in square brackets or in a tag is neither a number nor a word.</summary>
    [GeneratedRegex(@"\[[^\]]*\]|<[^>]*>|(?<number>[0-9]+(?<shortened>[KMBT](?![\p{L}|]))?)|(?<word>[\p{L},]*\|[\p{L},|]*)")]
    private static partial Regex Parts();
}
