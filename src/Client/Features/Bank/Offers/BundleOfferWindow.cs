namespace Velmorin.Client.Features;

/// <summary>A pop-up that offers the bundles of one group: a picture in the light, and beside it the rewards, the button and the time.</summary>
public abstract partial class BundleOfferWindow<TData>(GameUi ui, BundleVisualUtils bundles, string picture) : UIWindowBase<TData>
{
    BundleGroupWrapper? group;

    protected GameUi Ui => ui;

    protected BundleVisualUtils Bundles => bundles;

    /// <summary>The first of the group, as it was when the window opened.</summary>
    protected BundleWrapper Bundle { get; private set; } = null!;

    protected List<RewardBase> Rewards { get; private set; } = [];

    /// <summary>Null closes the window.</summary>
    protected abstract BundleGroupWrapper? FindGroup();

    /// <summary>Fills in what is the window's own.</summary>
    protected abstract void ShowOffer(BundleGroupWrapper offered);

    /// <summary>What the button brings.</summary>
    protected virtual List<RewardBase> RewardsOf(BundleGroupWrapper offered) => Bundle.ConfigData.rewards.WithoutVip();

    protected virtual Task<bool> Buy(BundleGroupWrapper offered) => bundles.BuyBundle(Bundle, offered, heading);

    protected override void OnCreated() => purchaseButton.SetOnClickAction(Purchase);

    protected override void PrepareForShow()
    {
        group = FindGroup();
        if (group?.GetBundlesToShow is not [var first, ..])
        {
            group = null;
            this.CloseSoon();
            return;
        }
        Bundle = first;
        bundles.Module.MarkBundlesAsSeen(group);
        rewardVisuals.Show(Rewards = RewardsOf(group));
        ShowOffer(group);
        ShowButton();
        var end = bundles.Module.GetOffersEnd(group);
        timerContainer.Active = end < DateTime.MaxValue;
        if (timerContainer.Active) this.CountDown(ui, end, left => timerContainer.Text = Localization.GetTranslation("#finish_in", ui.TimeText(left)));
    }

    protected override void OnShowStart()
    {
        showpiece.Arrive(new(0, 260));
        this.PlaySound(Sound);
    }

    protected override void OnFocus() => ShowButton();

    /// <summary>"#title_bundle_2_501", or nothing where the bundle has no such line.</summary>
    protected string TitleKey(string line) => ui.OwnKeyOr($"#title_bundle_{line}_{Bundle.Id.Digits()}", "");

    void ShowButton()
    {
        if (group is not null && Bundle.CanPurchase) bundles.Purchases.InitBuyBundleButton(purchaseButton, Bundle);
    }

    async Task Purchase()
    {
        if (group is null || !await Buy(group)) return;
        await ui.ShowRewards(Rewards);
        HideWindow();
    }
}
