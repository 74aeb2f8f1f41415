namespace Velmorin.Client.Ui;

/// <summary>Lights a node up while the mouse is on it. What lights up names the hover: <c>.When("on", alpha: 1, of: hover)</c>.</summary>
public sealed class UIHover : UIStateChanger
{
    readonly Node node;
    bool isHighlightable = true;

    public UIHover(Node node)
    {
        this.node = node;
        DefaultTransitionTime = 0.1f;
        node.Hovered += over => Highlight(over);
    }

    public string HighlightEnabledState { get; init; } = OnState;

    public string HighlightDisabledState { get; init; } = OffState;

    /// <summary>Off: it stays dark.</summary>
    public bool IsHighlightable
    {
        get => isHighlightable;
        set
        {
            isHighlightable = value;
            if (!value) Highlight(false, instant: true);
        }
    }

    public void Highlight(bool on, bool instant = false)
    {
        var lit = on && isHighlightable;
        // A node that was switched off under the mouse comes back dark.
        Go(lit ? HighlightEnabledState : HighlightDisabledState, instant || lit != on || !node.ActiveInTree);
    }
}
