namespace Velmorin.Client.Features;

/// <summary>Gold and gems, without the plus that leads to the bank.</summary>
public static class BankCounters
{
    public static TopBar Of(GameUi ui)
    {
        var panel = new ResourcesPanel(ui);
        panel.Gems.OnPlus = null;
        return new TopBar { panel };
    }
}
