using static Velmorin.Client.Ui.MainChangeController;

namespace Velmorin.Client.Ui;

/// <summary>What is seen for a moment between two main screens: calm water, and the bar that all of them have. Not before the first one.</summary>
public sealed class MainGround : Node
{
    /// <summary>Made with the first change: until then nobody sees them.</summary>
    MainChangeButton[] tabs = [];

    public MainGround()
    {
        this.Fill();
        (Active, BlocksPointer) = (false, false);
        Add(new Shape(new(Form.Rectangle, Colors.Teal)).Fill(), new Shape(MainTabBar.Board).FillBottom(MainTabBar.BarHeight));
    }

    /// <summary>The tabs stay where they are while one screen goes and the next one comes, or the bar would blink.</summary>
    public void ShowTabs(MainType chosen, Func<MainType, bool> isOpen)
    {
        if (tabs.Length == 0)
        {
            var bar = new MainTabBar();
            foreach (var tab in tabs = NewButtons()) bar.Add(tab);
            Add(bar);
        }
        foreach (var tab in tabs)
        {
            var type = (MainType)tab.TabType;
            tab.IsLocked = !isOpen(type);
            tab.ToggleActive(type == chosen, instant: true);
        }
    }
}
