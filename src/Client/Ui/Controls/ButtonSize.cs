namespace Velmorin.Client.Ui;

/// <summary>Measures of a painted button. It grows in width with its text.</summary>
public sealed record ButtonSize(float Height, float Text, float Radius = 28, float Edge = 8, float Padding = 30, float MinWidth = 190)
{
    public static readonly ButtonSize Large = new(108, 38, Radius: 34, MinWidth: 260);

    /// <summary>The one button at the foot of a page.</summary>
    public static readonly ButtonSize Wide = Large with { MinWidth = 440 };
    public static readonly ButtonSize Normal = new(84, 32);

    /// <summary>For a price and a verb in little room.</summary>
    public static readonly ButtonSize Compact = new(84, 28, Padding: 12);

    public static readonly ButtonSize Small = new(68, 26, Radius: 22, Edge: 6, Padding: 26, MinWidth: 120);
}
