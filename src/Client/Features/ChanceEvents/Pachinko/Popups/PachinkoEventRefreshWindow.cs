namespace Velmorin.Client.Features;

/// <summary>Asks before the board is dealt anew, and shows the prizes of which a new board has one.</summary>
public sealed class PachinkoEventRefreshWindow(GameUi ui) : UIWindowBase<PachinkoEventRefreshWindow.ShowData>
{
    /// <param name="OnRefresh">Pays and deals.</param>
    public sealed record ShowData(List<RewardBase> Rewards, Action OnRefresh) : IShows<PachinkoEventRefreshWindow>;

    const string Price = ResourcesUtils.MtEventResourcePachinkoRefresh;

    readonly RewardList rewardContainer = new(ui, RewardCard.Normal, gap: 30);
    readonly UIButton refreshButton = Buttons.Main("#pachinko_event_window_refresh_button", ButtonSize.Wide).AnswersEnter();
    Action? onRefresh;

    protected override Node Layout() => new Dialog("#pachinko_event_window_refresh_button", width: 860, icon: "water-wave")
    {
        new Label(Texts.DialogText, "#pachinko_event_window_refresh_text"),
        new Node { new Picture("pachinko-back") { PreserveAspect = false }.AtCenter(0, 0, 900, 740), rewardContainer }.Sized(792, 250).Clipped(24),
        refreshButton.Centered(),
    };

    protected override void OnCreated() => refreshButton.SetOnClickAction(Refresh);

    protected override void PrepareForShow()
    {
        onRefresh = Data.OnRefresh;
        rewardContainer.Show(Data.Rewards);
    }

    protected override void OnFocus() => refreshButton.ShowCost(ui, Price, 1, "#pachinko_event_window_refresh_button");

    void Refresh()
    {
        // A second tap while the window fades must not deal again.
        if (onRefresh is not { } refresh || !ui.Affords(Price, 1)) return;
        onRefresh = null;
        this.PlaySound("shell");
        refresh();
        HideWindow();
    }
}
