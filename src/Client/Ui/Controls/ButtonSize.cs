namespace Velmorin.Client.Ui;

/// <summary>
/// Measures of a painted button. Its height is one of these: large for what a screen is there for, normal beside it and in dialogs,
/// small in rows. Its width grows with its text, and is a window's own affair.
/// </summary>
public sealed record ButtonSize
{
    public static readonly ButtonSize Large = new(108, radius: 34, edge: 8) { Text = 38, MinWidth = 260 };

    /// <summary>The one button at the foot of a page.</summary>
    public static readonly ButtonSize Wide = Large with { MinWidth = 440 };
    public static readonly ButtonSize Normal = new(84, radius: 28, edge: 8);

    /// <summary>For a price and a verb in little room.</summary>
    public static readonly ButtonSize Compact = Normal with { Text = 28, Padding = 12 };

    public static readonly ButtonSize Small = new(68, radius: 22, edge: 6) { Text = 26, Padding = 26, MinWidth = 120 };

    ButtonSize(float height, float radius, float edge) => (Height, Radius, Edge) = (height, radius, edge);

    public float Height { get; }

    public float Radius { get; }

    public float Edge { get; }

    public float Text { get; init; } = 32;

    public float Padding { get; init; } = 30;

    public float MinWidth { get; init; } = 190;
}
