namespace Velmorin.Client.Features;

/// <summary>The new income and power, each with its rise, below the town's income. It never stands in the way of a tap.</summary>
public sealed class IncomePowerIncreasePopup(GameUi ui) : TooltipView<IncomePowerIncreasePopup.ShowData>
{
    public sealed record ShowData(ulong NewIncome, ulong OldIncome, ulong NewPower, ulong OldPower);

    readonly RiseLine incomeContainer = new("i_income");
    readonly RiseLine powerContainer = new(CommonSprites.FellowPowerIcon);

    protected override Node Layout() => new Column { incomeContainer, powerContainer };

    /// <summary>At one place over all windows, where their heads are empty: after the title, before question mark and cross.</summary>
    protected internal override void StandAlone()
    {
        base.StandAlone();
        this.Padded(new(18 + Margin, 2 + Margin)).At(1310 - Margin, 116 - Margin);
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
