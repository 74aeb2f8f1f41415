namespace Velmorin.Client.Ui;

/// <summary>How far the player is with the fame and the income that the next rank asks for.</summary>
public sealed class IncomeFameSliders : Column
{
    readonly GameUi ui;
    readonly NeedBar sliderFame = new("item-fame", "#fame", Colors.Stamina);
    readonly NeedBar sliderEarnings = new("gold", "#label_income");

    public IncomeFameSliders(GameUi ui, bool onCards = false) : base(16)
    {
        this.ui = ui;
        foreach (var bar in (NeedBar[])[sliderFame, sliderEarnings]) Add(onCards ? new Stack { bar }.Padded(new(22, 14, 24, 18)).On(Shapes.Card) : bar);
    }

    /// <param name="slides">The bars grow before the eyes of the player.</param>
    public void Init(bool slides = false)
    {
        var player = ui.Player;
        var rank = ProfileCommandProcessor.RankOf(player.Profile, player.Rules);
        sliderFame.Show(player.Count(ResourcesUtils.Fame), rank.fame, slides);
        sliderEarnings.Show(GoldCalculator.GetTotalGoldIncomeValue(player.Profile), rank.earning, slides);
    }

    /// <summary>So that they grow from nothing.</summary>
    public void Empty()
    {
        sliderFame.Show(0, 1);
        sliderEarnings.Show(0, 1);
    }
}
