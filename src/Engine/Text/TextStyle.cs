using SkiaSharp;

namespace Velmorin.Engine;

public enum TextAlign { Left, Center, Right }

/// <summary>What happens to a text that is wider than its place.</summary>
public enum TextFit
{
    /// <summary>It goes on in the next line.</summary>
    Wrap,

    /// <summary>It is drawn smaller, down to 80 %; only when that isn't enough it wraps.</summary>
    Shrink,
}

/// <summary>The same letters in a solid colour, moved down and drawn first.</summary>
public readonly record struct TextEdge(SKColor Color, float Down);

/// <summary>A line around the letters with round joins, drawn behind them; half of the width is visible.</summary>
public readonly record struct TextStroke(SKColor Color, float Width, float Down = 0);

/// <summary>The letters' soft shadow. Its softness has a Gaussian sigma of half the blur.</summary>
public readonly record struct TextShadow(SKColor Color, float Blur, float Down = 0);

/// <summary>How a text looks. Make one for each use and keep it; sizes are in canvas units.</summary>
/// <param name="Font">A font of the <see cref="FontSet"/>, such as "Nunito-700".</param>
/// <param name="LineHeight">From baseline to baseline; 0 takes the font's own.</param>
public sealed record TextStyle(string Font, float Size, float LineHeight = 0)
{
    /// <summary>The smallest size that <see cref="TextFit.Shrink"/> gives, as a share of <see cref="Size"/>.</summary>
    public const float SmallestFit = 0.8f;

    /// <summary>The same for a typed name or a number that would be cut in two.</summary>
    public const float SmallestUnbroken = 0.4f;

    /// <summary>Smaller letters can't be read, so no words shrink below them.</summary>
    public const float SmallestSize = 18;

    public SKColor Color { get; init; } = SKColors.Black;

    /// <summary>When set, the colour runs from <see cref="Color"/> at the top of the letters to this at their foot.</summary>
    public SKColor? ColorBelow { get; init; }

    public TextAlign Align { get; init; }
    public float LetterSpacing { get; init; }
    public bool Underline { get; init; }

    /// <summary>Leans the letters to the right: a point this far above the baseline moves by one hundredth of the product.</summary>
    public float Slant { get; init; }

    public TextEdge? Edge { get; init; }
    public TextShadow? Shadow { get; init; }

    /// <summary>From the innermost to the outermost.</summary>
    public IReadOnlyList<TextStroke> Strokes { get; init; } = [];
}
