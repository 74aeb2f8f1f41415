namespace Velmorin.Client.Ui;

/// <summary>A page that offers an item from the storage in the place of what is missing. It shows only when there is enough for one exchange.</summary>
public abstract class ExchangePage : Stack
{
    protected ExchangePage(GameUi ui) => Ui = ui;

    /// <summary>The player has decided: the window may close.</summary>
    public event Action? Done;

    protected GameUi Ui { get; }

    protected NotEnoughWindow.ShowData Shortage { get; private set; } = null!;

    protected ResourceConfigData Item { get; private set; } = null!;

    protected ulong Owned => Ui.Player.Count(Item.id);

    public void Init(NotEnoughWindow.ShowData shortage, ResourceConfigData item)
    {
        (Shortage, Item, Interactable) = (shortage, item, true);
        Refresh();
    }

    protected abstract void Refresh();

    /// <summary>None is no command.</summary>
    protected bool Use(ulong count, bool allSlots = false) => count > 0
        && Ui.Player.Execute(new UseResourceCommand { ResourceId = Item.id, CountUse = count, Params1 = Shortage.Params1, IsAllSlots = allSlots });

    /// <summary>A second tap while the window fades must use nothing more.</summary>
    protected void Close()
    {
        Interactable = false;
        Done?.Invoke();
    }
}
