namespace Velmorin.Client.Ui;

/// <summary>Tabs side by side, as long as they need. A single one is no choice: then none is shown.</summary>
public sealed class TabTrough : Stack
{
    [Unnamed] readonly Row tabs = new() { Padding = 6, Height = 64 };

    public TabTrough() => AddPart(tabs.On(Shapes.Trough));

    public override Node ContentNode => tabs;

    public bool IsChoice => tabs.Children.Count(tab => tab is { Active: true, Floats: false }) > 1;

    protected override Vector2 MeasureContent(float maxWidth)
    {
        tabs.Active = IsChoice;
        return base.MeasureContent(maxWidth);
    }
}
