namespace Velmorin.Client.Ui;

/// <summary>A tooltip with something to look at beside its name and a few words.</summary>
public abstract class ThingTooltipView<TData> : TooltipView<TData>
{
    readonly Label nameLabel = new(Texts.TooltipTitle);
    readonly Label descriptionLabel = new(Texts.TooltipText) { Width = 380 };

    protected Node Beside(Node thing) => new Row(20) { thing, new Column(4) { nameLabel, descriptionLabel } };

    protected void Write((string Name, string Description) words) => (nameLabel.Text, descriptionLabel.Text) = words;
}
