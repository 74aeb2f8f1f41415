namespace Velmorin.Client.Features;

/// <summary>An item that is used elsewhere, or not at all.</summary>
public sealed class InfoStorageItem(GameUi ui) : StorageBasePage(ui, StorageItemElement.Form.Tall)
{
    public void InitInfoPage(ResourceConfigData item) => Block.Init(item);

    protected override Node Layout() => Page(Block);
}
