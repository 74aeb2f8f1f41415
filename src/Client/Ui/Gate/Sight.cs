namespace Velmorin.Client.Ui;

public static class Sight
{
    /// <summary>It is active, and no other window lies over its own.</summary>
    public static bool IsUncovered(this Node node) =>
        node.ActiveInTree && (node.FindAbove<UIWindowBase>() is not { } window || window.Parent?.LastActiveChild() == window);

    /// <summary>And its middle is on the screen.</summary>
    public static bool IsInSight(this Node node)
    {
        if (!node.IsUncovered()) return false;
        var middle = node.ToCanvas(node.Size / 2);
        return middle == Vector2.Clamp(middle, Vector2.Zero, Game.CanvasSize);
    }
}
