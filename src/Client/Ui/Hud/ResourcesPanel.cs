namespace Velmorin.Client.Ui;

/// <summary>Gold and gems side by side.</summary>
public sealed class ResourcesPanel : Row
{
    readonly ResourceCounter gold;
    readonly ResourceCounter gems;

    /// <param name="withIncome">Inside the capsule of the gold, as the collections have it.</param>
    public ResourcesPanel(GameUi ui, bool withGems = true, bool withIncome = false) : base(TopBar.Between)
    {
        gold = new(ui, ResourcesUtils.Gold) { ShowsIncome = withIncome };
        gems = new(ui, ResourcesUtils.Gems) { Active = withGems };
        Add(gold, gems);
    }

    /// <summary>Where coins fly to.</summary>
    public ResourceCounter Gold => gold;

    public ResourceCounter Gems => gems;
}
