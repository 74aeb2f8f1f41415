namespace Velmorin.Client.Ui;

/// <summary>A part of the screen: (0, 0) is its lower left corner, (1, 1) the upper right one.</summary>
public readonly record struct ScreenRect01(Vector2 Min01, Vector2 Max01)
{
    /// <summary>All four edges belong to it.</summary>
    public bool Contains01(Vector2 point) => point.X >= Min01.X && point.X <= Max01.X && point.Y >= Min01.Y && point.Y <= Max01.Y;

    /// <summary>Tutorials use this as the key of the area.</summary>
    public override string ToString() => $"Screen [({Min01.X}, {Min01.Y}); ({Max01.X}, {Max01.Y})]";
}
