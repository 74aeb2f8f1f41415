namespace Velmorin.Client.Features;

/// <summary>One card: what it gives, and its price, its time or today's gems.</summary>
public sealed class MonthlyCardView : Node
{
    static readonly ShapeStyle darkLine = new(22, Colors.Wash(0.5f));
    static readonly ShapeStyle sandLine = new(18, Colors.Sand.WithAlpha(130));

    readonly GameUi ui;
    readonly PurchaseProceedHelper purchases;
    readonly string title;
    readonly Action updateUICallback;
    readonly Label purchaseRewardTMP = new(Texts.Strong(34, Colors.White));
    readonly Label dailyRewardTMP = new(Texts.Strong(34, Colors.White));
    readonly Label totalRewardTMP = new(Texts.Title(40, Colors.LightGold));
    readonly Column bonuses = new(6);
    readonly Label leftTimeTMP = new Label(Texts.Small.InMiddle() with { Color = Colors.DeepSea }).Shrinking();
    readonly Column activeButton;
    readonly UIButton buyButton = Buttons.Price().Sized(460, 84);
    readonly UIButton claimButton = Buttons.Main("#button_claim").Sized(420, 84);
    MonthlyCardTerms? terms;

    public MonthlyCardView(GameUi ui, PurchaseProceedHelper purchases, string title, string picture, Tone light, Action updateUICallback)
    {
        (this.ui, this.purchases, this.title, this.updateUICallback) = (ui, purchases, title, updateUICallback);
        (Width, Height) = (860, 764);
        activeButton = new Column { new Label(Texts.Strong(28, Colors.DeepSea).InMiddle(), "#bank_card_active"), leftTimeTMP }
            .Spreading(Spread.Center).Padded(new(12, 0)).On(Shapes.SeaCard).Sized(344, 86);
        Add(new Shape(Wares.Card).Fill(), Wares.Field(light).At(Wares.Frame, Wares.Frame, 840, 372));
        var card = new Node { new Picture(picture).Fill().Swaying(2, 4.8) }.AtCenter(-188, 186, 410, 310);
        card.Rotation = 7;
        Add(card);
        Add(new Label(Texts.Title(52, Colors.Cream).OverPicture(), title).Shrinking().At(474, 24, 362, 76));
        Add(new Column(12)
        {
            Gems("#bank_card_at_once", purchaseRewardTMP),
            Gems("#bank_card_every_day", dailyRewardTMP),
            Gems("#bank_card_in_all", totalRewardTMP),
        }.At(478, 112, 350));
        Add(bonuses.At(34, 398, 792, 236), new Row(22) { activeButton, buyButton, claimButton }.AtBottom(28));
        buyButton.SetOnClickAction(Buy);
        claimButton.SetOnClickAction(() => ShowGains(TakeDays()));
        claimButton.SetBadgeState(true);
    }

    public void Init(MonthlyCardTerms card, List<string> bonusTexts)
    {
        terms = card;
        (purchaseRewardTMP.Text, dailyRewardTMP.Text) = (card.PurchaseReward.Digits(), card.DailyReward.Digits());
        totalRewardTMP.Text = card.TotalReward.Digits();
        buyButton.InitCenteredText("$ " + card.Price.Digits());
        bonuses.Show(bonusTexts, () => new BonusLine(), (line, text) => line.Words.Text = text);
        RefreshState();
    }

    public void RefreshState()
    {
        if (terms is null) return;
        var (profile, now) = (ui.Player.Profile, ui.Player.Now);
        var running = profile.MonthlyCards.Find(terms.Type) is { } card && card.IsRunning(now) ? card : null;
        claimButton.Active = MonthlyCardCommandProcessor.GetClaimRewardsCount(profile, terms.Type, now) > 0;
        (activeButton.Active, buyButton.Active, buyButton.Width) = (running is not null, running is null, claimButton.Active ? 344 : 460);
        if (running is null) return;
        leftTimeTMP.Text = ui.Text("#bank_window_monthly_pass_timer", ui.TimeText(ui.TimeUntil(running.EndDateTime.ToDateTimeISOFormat())));
    }

    async Task Buy()
    {
        // A new card would wipe out the days that the old one still owes.
        var gains = TakeDays();
        var lotName = PurchaseSku.CreateLotName(PurchaseSkuType.MonthlyCard, terms!.Type);
        if (await purchases.Purchase(terms.Price, lotName, title, new MonthlyCardBuyLotCommand { Type = terms.Type }))
        {
            gains.Add(new(RewardType.Resource, ResourcesUtils.Gems, terms.PurchaseReward));
        }
        ShowGains(gains);
    }

    /// <returns>What they brought.</returns>
    List<RewardBase> TakeDays()
    {
        var player = ui.Player;
        if (MonthlyCardCommandProcessor.GetClaimRewardsCount(player.Profile, terms!.Type, player.Now) == 0) return [];
        var before = new[] { ResourcesUtils.Gems, ResourcesUtils.Gold }.Select(id => (Id: id, Count: player.Count(id))).ToList();
        player.Execute(new MonthlyCardClaimLotCommand { Type = terms.Type });
        return [.. before.Where(had => player.Count(had.Id) > had.Count)
            .Select(had => new RewardBase(RewardType.Resource, had.Id, player.Count(had.Id) - had.Count))];
    }

    void ShowGains(List<RewardBase> rewards)
    {
        if (rewards.Count == 0) return;
        this.PlaySound("gems_gained");
        ui.ShowGains(rewards);
        updateUICallback();
    }

    Row Gems(string when, Label amount) => new Row(8)
    {
        new Label(Texts.Strong(24, Colors.Cream), when).Shrinking().Growing(),
        new Picture(ui.IconOf(ResourcesUtils.Gems)).Sized(42, 42),
        amount,
    }.Padded(new(20, 0)).On(darkLine).Sized(350, 72);

    /// <summary>The lines share the height that there is.</summary>
    sealed class BonusLine : Row
    {
        public BonusLine() : base(14)
        {
            (Grow, Padding) = (1, new(20, 0));
            this.On(sandLine);
            Add(new Picture("seal-check-fill") { Tint = Colors.Progress.To }.Sized(34, 34), Words.Growing());
        }

        public Label Words { get; } = new Label(Texts.Body).Shrinking();
    }
}
