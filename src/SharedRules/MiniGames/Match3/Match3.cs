namespace Velmorin.SharedRules;

/// <summary>The fixed values of the match-3 game.</summary>
public static class Match3
{
    public const int Width = 6;
    public const int Height = 7;
    public const int ColorCount = 4;
    public const ulong MultX1 = 1;
    public const ulong MultX8 = 8;
    public const ulong MultX16 = 16;

    public enum BallColor
    {
        Red = 0,
        Green = 1,
        Blue = 2,
        Yellow = 3,
    }

    public enum SpecialType
    {
        None = 0,
        Bomb = 1,
        Rocket = 2,
    }
}
