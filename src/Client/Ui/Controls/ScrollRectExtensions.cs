namespace Velmorin.Client.Ui;

/// <summary>For windows that jump to a place in a list at once, and need the numbers. All others call <see cref="ScrollView.Reveal"/>.</summary>
public static class ScrollRectExtensions
{
    /// <summary>
    /// Where to scroll so that a part of the content comes to the middle, as far as the ends allow: shares for
    /// <see cref="ScrollView.HorizontalPosition"/> and <see cref="ScrollView.VerticalPosition"/>.
    /// </summary>
    public static Vector2 GetNormalizedPositionToCenter(this ScrollView view, Node target)
    {
        view.LayoutNow();
        var inView = view.FromCanvas(target.ToCanvas(target.Size / 2));
        var inContent = view.Offset + new Vector2(inView.X, view.Size.Y - inView.Y);
        var share = (inContent - view.Size / 2) / Vector2.Max(Vector2.One, view.Range);
        return Vector2.Clamp(new(share.X, 1 - share.Y), Vector2.Zero, Vector2.One);
    }
}
