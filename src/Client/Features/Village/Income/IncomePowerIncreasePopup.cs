namespace Velmorin.Client.Features;

/// <summary>The new income and power, each with its rise, along the upper edge of the screen. It never stands in the way of a tap.</summary>
public sealed class IncomePowerIncreasePopup(GameUi ui) : TooltipView<IncomePowerIncreasePopup.ShowData>, IUpdates
{
    public sealed record ShowData(ulong NewIncome, ulong OldIncome, ulong NewPower, ulong OldPower);

    readonly RiseLine incomeContainer = new("i_income");
    readonly RiseLine powerContainer = new(CommonSprites.FellowPowerIcon);

    /// <summary>What it has made way for: the window on top, and whether that had come to rest.</summary>
    (UIWindowBase? Window, bool IsStill) placedOver;

    protected override Node Layout() => new Row(48) { incomeContainer, powerContainer };

    /// <summary>It comes over any window, and their faces, results and buttons stand further down.</summary>
    protected internal override void StandAlone()
    {
        base.StandAlone();
        this.Padded(new(24 + Margin, 6 + Margin)).AtTop(4 - Margin);
        placedOver = default;
        Update();
    }

    /// <summary>The rise often comes together with a window that celebrates it.</summary>
    public void Update()
    {
        if (ui.Windows.LastOpenedWindow is not { } top || placedOver == (top, top.IsStill)) return;
        placedOver = (top, top.IsStill);
        Game.Root.LayoutNow();
        Position = Position with { X = UpperEdge.FreestPlace(top, Size - new Vector2(2 * Margin)) };
    }

    protected override Task InitContent()
    {
        BlocksPointer = false;
        incomeContainer.Show(Data.OldIncome, Data.NewIncome, amount => ui.Text("#income_description_short", amount.Short()));
        powerContainer.Show(Data.OldPower, Data.NewPower, Amounts.Short);
        return Task.CompletedTask;
    }

    sealed class RiseLine : Row
    {
        readonly Label newText = new(Texts.Title(44, Colors.Cream));
        readonly Label upText = new(Texts.Strong(30, Colors.Positive));

        public RiseLine(string icon) : base(14)
        {
            Height = 56;
            var arrow = new Picture("arrow-fat-lines-up-fill") { Tint = Colors.Positive };
            Add(new Picture(icon).Sized(56, 56), newText, arrow.Sized(32, 32), upText);
        }

        public void Show(ulong before, ulong now, Func<ulong, string> write)
        {
            Active = before < now;
            if (Active) (newText.Text, upText.Text) = (write(now), write(now - before));
        }
    }
}
