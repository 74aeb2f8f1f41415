namespace Velmorin.Client.Features;

/// <summary>The day's rolls for gold: how many are left, whether to make several at once, and their button.</summary>
public sealed class GoldRollBox : Column
{
    readonly Label remainingLabel = new(Texts.Title(48, Colors.LightGold));
    readonly UICheckBox multipleRollToggle = new UICheckBox().OnDark();
    readonly UIButton goldButton = Buttons.Price(size: ButtonSize.Compact);

    public GoldRollBox(string words) : base(6)
    {
        Width = 400;
        this.Padded(new(14, 14, 14, 22)).On(Shapes.DarkBox);
        Add(new Column(6)
        {
            new Row(10) { new Label(Texts.Strong(26, Colors.Cream), words + "gold_rolls_left").Shrinking().Growing(), remainingLabel },
            new Shape(new ShapeStyle(0, Colors.White.WithAlpha(41))) { Height = 2 },
            multipleRollToggle,
        }.Padded(new(14, 0)), goldButton);
    }

    public event Action? Toggled;

    public UIButton Button => goldButton;

    /// <summary>It stays as it is from one showing to the next.</summary>
    public bool IsMultiple => multipleRollToggle.State;

    public void Show(int left, string multipleText)
    {
        // A fever can double the last ones into less than none. The next day's make up for that first, so it must be seen.
        (remainingLabel.Text, goldButton.LooksReady) = (left.Digits(), left > 0);
        multipleRollToggle.Init(IsMultiple, description: multipleText, onClick: _ => Toggled?.Invoke());
    }
}
