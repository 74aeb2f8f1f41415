namespace Velmorin.Client.Features;

/// <summary>Bought once, it comes in three parts, one a day, and brings two people.</summary>
public sealed partial class ThreeDaysBundleWindow(GameUi ui, PurchaseProceedHelper purchases) : UIWindowBase
{
    public const string KeyOnThreeDaysBundle = "threeDaysBundle";
    public const int DaysCount = 3;

    int selectedPage;

    /// <summary>Parts that were received; 0 before the purchase.</summary>
    int Claimed => ClaimedBy(ui.Player);

    bool CanClaim => CanClaimNow(ui.Player);

    public static int ClaimedBy(Player player) => (int)player.Profile.Purchases.ThreeDaysBundleData.ThreeDaysBundleClaimedDay;

    public static bool CanClaimNow(Player player) => PurchasesCommandProcessor.CanClaimThreeDaysBundle(player.Profile, player.Now);

    /// <summary>Once a day, until it is bought.</summary>
    public static bool ShouldShowBadge(Player player) => ClaimedBy(player) == 0 && !player.IsSeenToday(KeyOnThreeDaysBundle);

    protected override void OnCreated()
    {
        purchaseButton.SetOnClickAction(Purchase);
        claimButton.SetOnClickAction(Claim);
        claimButton.SetBadgeState(true);
    }

    protected override void PrepareForShow()
    {
        selectedPage = Math.Min(Claimed, DaysCount - 1);
        fellow.Show(FindPerson(RewardType.Fellow), Showing);
        family.Show(FindPerson(RewardType.Family), Showing);
        InitUI();
        // The next part may come due while the window is open.
        Showing.Every(1, ShowButtons);
    }

    protected override void OnFocus()
    {
        if (Claimed >= DaysCount) this.CloseSoon();
        else InitUI();
    }

    ActivitiesShopConfigData Offer(int day) => PurchasesCommandProcessor.GetThreeDaysBundleOffer(day, ui.Player.Table<ActivitiesShopsConfigProvider>());

    /// <summary>The first of that kind, and the day on which they come.</summary>
    (RewardBase Reward, int Day)? FindPerson(string type)
    {
        for (var day = 0; day < DaysCount; day++)
        {
            if (Offer(day).rewards.Find(reward => reward.Kind == type) is { } person) return (person, day);
        }
        return null;
    }

    void SelectPage(int day)
    {
        selectedPage = day;
        this.PlaySound(Sounds.Tab);
        InitUI();
        gifts.Pop(1.05f);
        fellow.GreetOn(day);
        family.GreetOn(day);
    }

    void InitUI()
    {
        var isReceived = Claimed > selectedPage;
        changePageButtons.Show(Enumerable.Range(0, DaysCount), () => new BankChangePageButton(232, Texts.Title(34, Colors.DeepSea)), (button, day) =>
            button.Init(Localization.GetTranslation("#day", day + 1), "", day == selectedPage, () => SelectPage(day)));
        title.Text = selectedPage == 0 ? "#thee_days_bunble_claim_immediately" : ui.Text("#thee_days_bunble_claim_on_day", (selectedPage + 1).Digits());
        var parts = Offer(selectedPage).rewards;
        var rewards = (isReceived ? parts : ui.Player.AsReceived(parts)).WithoutVip().ToLookup(reward => ui.PersonOf(reward) is not null);
        previews.Show(rewards[true], () => new OfferedPersonCard(ui, 276, 366), (card, person) => card.Init(person, isReceived));
        rewardVisuals.Show(rewards[false], isReceived ? RewardVisual.VisualState.Claimed : RewardVisual.VisualState.Normal);
        (previews.Active, rewardVisuals.Active) = (rewards[true].Any(), rewards[false].Any());
        plus.Active = previews.Active && rewardVisuals.Active;
        purchases.InitRealPurchaseButton(purchaseButton, Offer(0).price_id, Offer(0).DecimalPrice);
        purchaseButton.SetBadgeState(ShouldShowBadge(ui.Player));
        ShowButtons();
    }

    void ShowButtons()
    {
        var (claimed, canClaim) = (Claimed, CanClaim);
        (purchaseButton.Active, claimButton.Active) = (claimed == 0, canClaim && claimed == selectedPage);
        receivedMark.Active = claimed > selectedPage;
        waitUntilTomorrowTMP.Active = claimed > 0 && !canClaim && selectedPage >= claimed;
        foreach (var (day, button) in changePageButtons.OfType<BankChangePageButton>().Index()) button.SetBadgeState(canClaim && claimed == day);
    }

    async Task Purchase()
    {
        var offer = Offer(0);
        var (lotName, gifts) = (PurchaseSku.CreateLotName(PurchaseSkuType.Shop, offer.id), ui.Player.AsReceived(offer.rewards));
        if (await purchases.Purchase(offer.DecimalPrice, lotName, "#home_main_three_days_bundle", new PurchaseThreeDaysBundleCommand())) Unpack(gifts);
    }

    void Claim()
    {
        if (!CanClaim) return;
        var gifts = ui.Player.AsReceived(Offer(Claimed).rewards);
        if (ui.Player.Execute(new ClaimThreeDaysBundleCommand(), force: true)) Unpack(gifts);
    }

    void Unpack(List<RewardBase> gifts)
    {
        ui.ShowGains(gifts);
        selectedPage = Math.Min(Claimed, DaysCount - 1);
        InitUI();
    }
}
