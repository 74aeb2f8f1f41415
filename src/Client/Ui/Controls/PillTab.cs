namespace Velmorin.Client.Ui;

/// <summary>A word in a trough of tabs.</summary>
public sealed class PillTab : UITab
{
    static readonly ShapeStyle activePill = new(Form.Pill, Shapes.Second.Fill);

    readonly Label word;

    public PillTab(int type, string text) : base(type)
    {
        (Height, word) = (52, new Label(Texts.Tab, text));
        Add(new Shape(activePill).Fill().When(UIStateChanger.OnState, alpha: 1, of: ActiveStateChanger));
        Add(new Stack { word.When(UIStateChanger.OnState, color: Colors.White, of: ActiveStateChanger) }.Padded(new(25, 0)).Fill());
    }

    public string Text
    {
        set => word.Text = value;
    }
}
