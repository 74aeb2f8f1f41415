/*
 * Turns a path string into the segments that TryGet and TrySet walk. ParsePath moves one position
 * through the text from left to right; the helpers take it by reference and leave it behind what
 * they have read. No object is touched here: a segment only says which member and indexers to use,
 * and text that does not fit the grammar ends in a FormatException.
 */
using System.Text;

namespace Velmorin.SharedRules;

public static partial class ObjectPath
{
    /// <summary>One step: a member, the indexers behind it, or both.</summary>
    public sealed record Segment(string? Member, IReadOnlyList<Indexer> Indexers)
    {
        /// <summary>
        /// Names the step in error texts: Items[2] prints as Items, without its indexers, and a
        /// bare [2] as [2].
        /// </summary>
        public override string ToString() => !string.IsNullOrEmpty(Member) ? Member
            : Indexers.Count > 0 ? Indexers[0].ToString()
            : "<empty>";
    }

    public enum IndexerKind
    {
        Integer = 0,
        String = 1,
    }

    /// <summary>What stands between "[" and "]": a place, or a key in quotes.</summary>
    public sealed record Indexer(IndexerKind Kind, int? IntValue, string? StringValue)
    {
        /// <summary>
        /// An int or a string, as the path gave it, so [5] and ["5"] are different keys to a
        /// dictionary.
        /// </summary>
        public object Key => Kind == IndexerKind.Integer ? IntValue!.Value : StringValue!;

        public override string ToString()
        {
            if (Kind == IndexerKind.Integer) return $"[{IntValue}]";
            var quote = StringValue!.Contains('"') ? '\'' : '"';
            return $"[{quote}{StringValue}{quote}]";
        }
    }

    public static IReadOnlyList<Segment> ParsePath(string path)
    {
        var segments = new List<Segment>();
        var pos = 0;
        // One leading dot is allowed, so "." alone gives an empty list, which stands for the root.
        SkipSeparator(path, ref pos);
        while (pos < path.Length)
        {
            var member = ReadIdentifier(path, ref pos);
            var indexers = new List<Indexer>();
            while (pos < path.Length && path[pos] == '[')
            {
                pos++;
                indexers.Add(ReadIndexer(path, ref pos));
            }
            // Without this check the loop could run forever, since neither reader has moved the
            // position, for example at the 9 of "a.9".
            if (member is null && indexers.Count == 0)
            {
                throw new FormatException($"Expected identifier or indexer at position {pos} in '{path}'.");
            }
            segments.Add(new Segment(member, indexers));

            // Once after this segment and once before the next: "a..b" is a, then b.
            SkipSeparator(path, ref pos);
            SkipSeparator(path, ref pos);
        }
        return segments;
    }

    static void SkipSeparator(string path, ref int pos)
    {
        SkipBlanks(path, ref pos);
        if (pos < path.Length && path[pos] == '.') pos++;
        SkipBlanks(path, ref pos);
    }

    static void SkipBlanks(string path, ref int pos)
    {
        while (pos < path.Length && char.IsWhiteSpace(path[pos])) pos++;
    }

    static string? ReadIdentifier(string path, ref int pos)
    {
        var start = pos;
        if (pos < path.Length && (char.IsLetter(path[pos]) || path[pos] == '_'))
        {
            while (pos < path.Length && (char.IsLetterOrDigit(path[pos]) || path[pos] == '_')) pos++;
        }
        return pos > start ? path[start..pos] : null;
    }

    /// <summary>
    /// Starts behind the '[' and ends behind the ']'. Unquoted text is an index if it parses as an
    /// int, else a string key: [ 12 ] is 12, [gold] is "gold". A key of digits needs quotes to stay
    /// a string.
    /// </summary>
    static Indexer ReadIndexer(string path, ref int pos)
    {
        const string unclosed = "Unclosed '[' in path.";
        SkipBlanks(path, ref pos);
        if (pos >= path.Length) throw new FormatException(unclosed);
        if (path[pos] is '"' or '\'')
        {
            var key = ReadQuoted(path, ref pos);
            SkipBlanks(path, ref pos);
            if (pos >= path.Length || path[pos] != ']') throw new FormatException("Missing ']' after string indexer.");
            pos++;
            return new Indexer(IndexerKind.String, null, key);
        }
        var end = path.IndexOf(']', pos);
        if (end < 0) throw new FormatException(unclosed);
        var text = path[pos..end].Trim();
        pos = end + 1;
        return TryParseInt(text, out var number)
            ? new Indexer(IndexerKind.Integer, number, null)
            : new Indexer(IndexerKind.String, null, text);
    }

    static string ReadQuoted(string path, ref int pos)
    {
        var quote = path[pos++];
        var key = new StringBuilder();
        while (pos < path.Length && path[pos] != quote)
        {
            // A backslash takes the next character as it is, so \" does not end the key and \n is
            // just the letter n.
            if (path[pos] == '\\' && pos + 1 < path.Length) pos++;
            key.Append(path[pos++]);
        }
        if (pos >= path.Length) throw new FormatException("Unclosed string literal in indexer.");
        pos++;
        return key.ToString();
    }
}
