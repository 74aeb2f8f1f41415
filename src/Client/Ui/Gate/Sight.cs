namespace Velmorin.Client.Ui;

public static class Sight
{
    /// <summary>It is active, its middle is on the screen, and no other window lies over its own.</summary>
    public static bool IsInSight(this Node node)
    {
        if (!node.ActiveInTree || (node.FindAbove<UIWindowBase>() is { } window && window.Parent?.LastActiveChild() != window)) return false;
        var middle = node.ToCanvas(node.Size / 2);
        return middle == Vector2.Clamp(middle, Vector2.Zero, Game.CanvasSize);
    }
}
