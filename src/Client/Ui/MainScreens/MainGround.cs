namespace Velmorin.Client.Ui;

/// <summary>What is seen for a moment between two main screens: calm water, and the bar that all of them have. Not before the first one.</summary>
public sealed class MainGround : Node
{
    public MainGround()
    {
        this.Fill();
        (Active, BlocksPointer) = (false, false);
        Add(new Shape(new(Form.Rectangle, Colors.Teal)).Fill(), new Shape(MainTabBar.Board).FillBottom(MainTabBar.BarHeight));
    }
}
