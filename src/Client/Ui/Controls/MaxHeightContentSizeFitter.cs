namespace Velmorin.Client.Ui;

/// <summary>For a list among other things that share a limit: as high as its content up to there, where the list begins to scroll. A <see cref="ScrollList"/> alone has a <c>MaxHeight</c> itself.</summary>
public sealed class MaxHeightContentSizeFitter : Stack
{
    public MaxHeightContentSizeFitter(float maxHeight = 400) => MaxHeight = maxHeight;
}
