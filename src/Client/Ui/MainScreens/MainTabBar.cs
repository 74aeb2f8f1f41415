namespace Velmorin.Client.Ui;

/// <summary>The bar at the foot of the main screens: <c>new MainTabBar { home, village }</c>.</summary>
public class MainTabBar : Node
{
    public const float BarHeight = 118;

    public static readonly ShapeStyle Board = new(Form.Rectangle, new Fill(Colors.Hex(0xFFFBF2), Colors.Hex(0xFFE9C8))) { TopLine = new(Colors.White, 5) };
    static readonly ShapeStyle line = new(1.5f, Colors.PanelEdge);

    // Below the tabs, so that the chosen one covers the lines beside it.
    [Unnamed] readonly Row lines = new() { Spread = Spread.Center };
    [Unnamed] readonly Row tabs = new() { Spread = Spread.Center };

    public MainTabBar()
    {
        this.FillBottom(BarHeight);
        // Beyond the screen's edge: its own may end within a pixel, and the screen behind would show there.
        base.Add(new Shape(Board) { TakesPointer = true }.Fill(new Padding(0, 0, 0, -4)));
        base.Add(lines.Fill());
        base.Add(tabs.Fill());
    }

    public void Add(MainChangeButton tab)
    {
        var space = new Node { Width = tab.Width, Height = 64 };
        if (tabs.Children.Count > 0) space.Add(new Shape(line).At(-1.5f, 0, 3, 64));
        lines.Add(space);
        tabs.Add(tab);
    }
}
