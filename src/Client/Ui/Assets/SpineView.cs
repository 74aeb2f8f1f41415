/*
 * Turns a sheet's short text into a figure's stance and back. Parse starts from Default and lets
 * With fold in one part after another, so the later of two equal keys wins. ToConfigString writes
 * only what differs from the default. Both use the invariant culture, since a comma already
 * separates the two offsets.
 */
namespace Velmorin.Client.Ui;

/// <summary>How a figure stands in its place. Sheets write it as "flip|s:1.2|o:10,-5|a:idle", each part optional.</summary>
/// <param name="FlipX">Looks the other way.</param>
/// <param name="Scale">Multiplied with its size.</param>
/// <param name="Offset">To the right and upwards.</param>
/// <param name="Animation">Repeated; empty leaves the figure as it is.</param>
public sealed record SpineView(bool FlipX = false, float Scale = 1, Vector2 Offset = default, string Animation = "")
{
    const char PartSeparator = '|';
    const char ValueSeparator = ':';
    const char VectorSeparator = ',';
    const string FlipToken = "flip";
    const string ScaleKey = "s";
    const string OffsetKey = "o";
    const string AnimationKey = "a";

    public static SpineView Default { get; } = new();

    /// <summary>Skips what it can't read.</summary>
    public static SpineView Parse(string? raw)
    {
        var view = Default;
        // Null or empty text gives one empty part, which matches neither branch, so Default comes
        // back.
        foreach (var part in (raw ?? "").Split(PartSeparator, StringSplitOptions.TrimEntries))
        {
            // Only the first colon splits: "a:x:y" names the animation "x:y". Keys ignore case,
            // values keep theirs.
            if (part.Equals(FlipToken, StringComparison.OrdinalIgnoreCase)) view = view with { FlipX = true };
            else if (part.Split(ValueSeparator, 2, StringSplitOptions.TrimEntries) is [{ Length: > 0 } key, { Length: > 0 } value])
                view = view.With(key.ToLowerInvariant(), value);
        }
        return view;
    }

    public string ToConfigString()
    {
        List<string> parts = [];
        if (FlipX) parts.Add(FlipToken);
        if (!Nearly.Equal(Scale, 1)) parts.Add(ScaleKey + ValueSeparator + Text(Scale));
        if (Offset.LengthSquared() >= 1e-10f) parts.Add(OffsetKey + ValueSeparator + Text(Offset.X) + VectorSeparator + Text(Offset.Y));
        if (Animation.Length > 0) parts.Add(AnimationKey + ValueSeparator + Animation);
        return string.Join(PartSeparator, parts);
    }

    /// <summary>
    /// A number that can't be read falls through to the last arm and changes nothing: "o:10" is
    /// skipped, "o:10,-5" gives (10, -5).
    /// </summary>
    SpineView With(string key, string value) => key switch
    {
        ScaleKey when Number(value) is { } scale => this with { Scale = scale },
        OffsetKey when value.Split(VectorSeparator) is [var x, var y] && Number(x) is { } right && Number(y) is { } up => this with { Offset = new(right, up) },
        AnimationKey => this with { Animation = value },
        _ => this,
    };

    static float? Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : null;

    /// <summary>
    /// Rounds to three decimals, so 1.23456 comes back from the text as 1.235.
    /// </summary>
    static string Text(float value) => value.ToString("0.###", CultureInfo.InvariantCulture);
}
