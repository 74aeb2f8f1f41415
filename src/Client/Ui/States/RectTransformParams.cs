namespace Velmorin.Client.Ui;

/// <summary>A whole place: anchors, position, size, turn and scale.</summary>
public sealed record RectTransformParams(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 AnchoredPosition, Vector2 SizeDelta, Vector2 Pivot, float RotationZ, Vector2 LocalScale)
{
    public static RectTransformParams CaptureFrom(Node node) =>
        new(node.AnchorMin, node.AnchorMax, node.Position, node.SizeOffset, node.Pivot, node.Rotation, node.Scale);

    public void ApplyTo(Node node)
    {
        if (!IsPlacedByOthers(node))
        {
            (node.AnchorMin, node.AnchorMax, node.Position) = (AnchorMin, AnchorMax, AnchoredPosition);
            (node.SizeOffset, node.Pivot) = (SizeDelta, Pivot);
        }
        (node.Rotation, node.Scale) = (RotationZ, LocalScale);
    }

    /// <summary>In a row, column or grid only turn and scale are the node's own.</summary>
    internal static bool IsPlacedByOthers(Node node) => node is { Floats: false, Parent: Container };

    /// <summary>This place after something was changed about it, in the words of a layout: <c>n => n.AtBottom(40)</c>.</summary>
    public RectTransformParams With(Action<Node> change)
    {
        var scratch = new Node();
        ApplyTo(scratch);
        change(scratch);
        return CaptureFrom(scratch);
    }
}
