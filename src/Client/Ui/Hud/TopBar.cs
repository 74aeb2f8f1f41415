namespace Velmorin.Client.Ui;

/// <summary>The upper right corner of a screen: <c>new TopBar { new EarningTooltipPanel(ui), new ResourcesPanel(ui) }</c>.</summary>
[Unnamed]
public sealed class TopBar : Row
{
    public const float Between = 34;

    public TopBar() : base(Between) => this.AtTopRight(40, 34);
}
