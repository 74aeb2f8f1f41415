namespace Velmorin.Client.Ui;

/// <summary>The town's income, with a button that tells what it is made of.</summary>
public sealed class EarningTooltipPanel : Row
{
    readonly Label incomeText = new(Texts.Strong(30, Colors.Positive));
    readonly UIButton incomeInfoButton = new() { Width = 64, Height = 64 };
    readonly GameUi ui;

    public EarningTooltipPanel(GameUi ui) : base(8)
    {
        (this.ui, Height, Padding) = (ui, 60, new(16, 0, 0, 0));
        var disc = new Shape(new(Form.Pill, Shapes.RoundButton.Fill)) { new Picture("info-bold") { Tint = Colors.DeepSea }.AtCenter(0, 0, 28, 28) };
        incomeInfoButton.Add(disc.AtCenter(0, 0, 44, 44));
        incomeInfoButton.SetOnClickAction(() => ui.Open(new Doors.Income()));
        this.On(Shapes.Capsule);
        Add(new Picture("i_income").Sized(42, 42), incomeText, incomeInfoButton);
    }

    protected override void OnEnabled()
    {
        Refresh();
        ui.Player.OnChanged(WhileActive, Refresh);
    }

    void Refresh() => incomeText.Text = ui.IncomeText(GoldCalculator.GetTotalGoldIncomeValue(ui.Player.Profile));
}
