namespace Velmorin.Client.Features;

/// <summary>The new income and power, each with its rise, below the town's income. It never stands in the way of a tap.</summary>
public sealed class IncomePowerIncreasePopup(GameUi ui) : TooltipView<IncomePowerIncreasePopup.ShowData>
{
    public sealed record ShowData(ulong NewIncome, ulong OldIncome, ulong NewPower, ulong OldPower);

    const float Left = 1310, Top = 116;

    /// <summary>In a head, before a cross, and before a question mark where there is one.</summary>
    const float BeforeCross = 76, BeforeQuestionMark = 160;

    /// <summary>Under a title that leaves no room beside it.</summary>
    const float TitleStart = 38, UnderTitle = 84;

    /// <summary>A panel that reaches up to here has its head where the pop-up would stand.</summary>
    static readonly Vector2 place = new(Left, Game.CanvasSize.Y - Top - 44);

    readonly RiseLine incomeContainer = new("i_income");
    readonly RiseLine powerContainer = new(CommonSprites.FellowPowerIcon);

    protected override Node Layout() => new Column { incomeContainer, powerContainer };

    /// <summary>Below the town's income, over all windows; or in the head of a panel that is there, clear of its title.</summary>
    protected internal override void StandAlone()
    {
        base.StandAlone();
        this.At(Left - Margin, Top - Margin);
        if (ui.Windows.LastOpenedWindow?.Tree().OfType<Panel>().FirstOrDefault(one => one.ActiveInTree && one.Contains(place)) is not { } panel) return;
        var corner = Game.CanvasSize - panel.ToCanvas(panel.Size);
        var end = corner.X + (panel.HeadEnd > Panel.CrossRoom ? Math.Min(panel.HeadEnd, BeforeQuestionMark) : BeforeCross) - Margin;
        if (panel.TitleEnd < Game.CanvasSize.X - end - Size.X + Margin) this.AtTopRight(end, corner.Y + Panel.Head / 2).Pivot = new(1, 0.5f);
        else this.At(panel.ToCanvas(Vector2.Zero).X + TitleStart - Margin, corner.Y + UnderTitle - Margin);
    }

    protected override Task InitContent()
    {
        BlocksPointer = false;
        this.Padded(new(18 + Margin, 2 + Margin));
        incomeContainer.Show(Data.OldIncome, Data.NewIncome, amount => ui.Text("#income_description_short", amount.Short()));
        powerContainer.Show(Data.OldPower, Data.NewPower, Amounts.Short);
        return Task.CompletedTask;
    }

    sealed class RiseLine : Row
    {
        readonly Label newText = new(Texts.Title(28, Colors.Cream));
        readonly Label upText = new(Texts.Strong(24, Colors.Positive));

        public RiseLine(string icon) : base(10)
        {
            Height = 40;
            var arrow = new Picture("arrow-fat-lines-up-fill") { Tint = Colors.Positive };
            Add(new Picture(icon).Sized(36, 36), newText, arrow.Sized(24, 24), upText);
        }

        public void Show(ulong before, ulong now, Func<ulong, string> write)
        {
            Active = before < now;
            if (Active) (newText.Text, upText.Text) = (write(now), write(now - before));
        }
    }
}
