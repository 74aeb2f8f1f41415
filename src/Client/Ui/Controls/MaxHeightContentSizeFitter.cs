namespace Velmorin.Client.Ui;

/// <summary>As high as its content, up to a limit: then a list inside begins to scroll.</summary>
public sealed class MaxHeightContentSizeFitter : Stack
{
    public MaxHeightContentSizeFitter(float maxHeight = 400) => MaxHeight = maxHeight;
}
