namespace Velmorin.Client.Features;

/// <summary>What the wishes brought, one card for each and in their order, and the same wish once more.</summary>
public sealed class FountainOfWishesRewardsWindow(GameUi ui) : UIWindowBase<FountainOfWishesRewardsWindow.ShowData>
{
    public sealed record ShowData(List<RewardBase> Rewards, int SummonCount, Func<Task> SummonAction) : IShows<FountainOfWishesRewardsWindow>;

    readonly RewardsOnShow rewardsContainer = new(ui);
    readonly FountainGauge gauge = new(ui.Player);
    readonly UIButton summonButton = Buttons.Main(size: ButtonSize.Wide);
    readonly UIButton closeButton = Buttons.Quiet("#label_ok", ButtonSize.Large).HidesWindow().AnswersEnter();

    protected override Node Layout() => new FullScreen(veil: Colors.RewardVeil)
    {
        rewardsContainer,
        new Row(34)
        {
            new Row(10) { gauge.Chest.Sized(100, 100), gauge.Bar.Sized(240, 38) }.Padded(new(18, 6, 28, 6)).On(Shapes.DarkBox),
            closeButton,
            summonButton,
        }.AtBottom(52),
    };

    protected override void OnCreated() => summonButton.SetOnClickAction(() => Data.SummonAction());

    protected override void OnShowStart()
    {
        OnFocus();
        rewardsContainer.Show(Data.Rewards);
    }

    protected override void OnFocus()
    {
        gauge.Refresh();
        summonButton.ShowWishCost(ui, Data.SummonCount, Localization.GetTranslation("#next_value", Data.SummonCount));
    }
}
