namespace Velmorin.Client.Features;

/// <summary>A panel beside the shelves, with the item's name in its head.</summary>
public abstract class StorageBasePage : Node
{
    const float PageWidth = 610, PageHeight = 880;

    protected StorageBasePage(GameUi ui, StorageItemElement.Form form)
    {
        (Ui, Block, Active) = (ui, new(ui, form), false);
        this.AtTopRight(40, 26, PageWidth, PageHeight);
    }

    /// <summary>What a quest points at; null for a page without a button.</summary>
    public virtual Node? MainButton => null;

    protected GameUi Ui { get; }

    [field: Unnamed]
    protected StorageItemElement Block { get; }

    public void ShowPage() => Active = true;

    public void HidePage() => Active = false;

    protected Panel Page(params Node[] content)
    {
        var panel = new Panel(heading: Block.ItemName, width: PageWidth, height: PageHeight, gap: 16);
        panel.Add(content);
        return panel;
    }
}
