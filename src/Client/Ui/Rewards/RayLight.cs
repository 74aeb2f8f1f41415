namespace Velmorin.Client.Ui;

/// <summary>What <see cref="RewardRays"/> shine with: their own colour, and that of the light over them from its middle outwards.</summary>
public sealed record RayLight(SKColor Ray, params (float At, SKColor Color)[] Steps)
{
    /// <summary>Quiet, behind a screen full of cards.</summary>
    public static readonly RayLight Gold = new(Colors.Hex(0xFFD9A0, 0.36f),
        (0, Colors.Hex(0xFFE3AE, 0.75f)), (0.22f, Colors.Hex(0xF0B088, 0.45f)), (0.55f, Colors.Hex(0x7A4880, 0.5f)));

    /// <summary>A feast: orange in the middle, magenta around it.</summary>
    public static readonly RayLight Sunset = new(Colors.Hex(0xFFAA5A, 0.36f),
        (0, Colors.Hex(0xFFC480, 0.92f)), (0.21f, Colors.Hex(0xFFA88C, 0.8f)), (0.37f, Colors.Hex(0xEA819B, 0.55f)),
        (0.56f, Colors.Hex(0x984A8C, 0.5f)), (0.8f, Colors.Hex(0x4A2659, 0.65f)));

    /// <summary>The brightest, around somebody's head.</summary>
    public static readonly RayLight Cream = new(Colors.Hex(0xFFE3AE, 0.62f),
        (0, Colors.Hex(0xFFE3AE, 0.95f)), (0.2f, Colors.Hex(0xFFD2B2, 0.86f)), (0.28f, Colors.Hex(0xF8B9AB, 0.72f)),
        (0.37f, Colors.Hex(0xF0A8AD, 0.62f)), (0.46f, Colors.Hex(0xDA829D, 0.45f)), (0.56f, Colors.Hex(0xB06A95, 0.4f)));
}
