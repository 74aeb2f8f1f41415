/*
 * Shows a garden's beds and lets the player water them. Opening sets the greeting and calls
 * Refresh; each click on the button changes the garden first, then calls Refresh again, so list
 * and price follow the new state.
 */
namespace Velmorin.Client.Tests;

/// <summary>The window that "How to build a window" in ARCHITECTURE.md builds.</summary>
public sealed partial class GardenWindow(Garden garden) : UIWindowBase<GardenWindow.ShowData>
{
    public sealed record ShowData(string Gardener) : IShows<GardenWindow>;

    protected override void OnCreated()
    {
        waterButton.SetOnClickAction(Water);
    }

    protected override void PrepareForShow()
    {
        greeting.Text = $"{Data.Gardener} looks after the beds.";
        Refresh();
    }

    void Water()
    {
        garden.Water();
        Refresh();
    }

    void Refresh()
    {
        beds.Show(garden.Beds, () => new BedRow(), (row, bed) => row.Init(bed));
        waterButton.InitWithPrice(garden.Drops, price: 10, "i_resource_gems");
    }
}
