/*
 * Sells the golden side of the pass given in ShowData. PrepareForShow fills the dialog from the
 * pass and the player's progress, splitting the golden rewards into those due at once and those
 * still to be earned. Purchase runs the payment with the command that unlocks the pass, then shows
 * the gains and hides the window.
 */
namespace Velmorin.Client.Features;

/// <summary>Sells the golden side of a pass, and shows all that it holds.</summary>
public sealed partial class BattlePassBuyPremiumWindow(GameUi ui, MainPasses passes, PurchaseProceedHelper purchases)
    : UIWindowBase<BattlePassBuyPremiumWindow.ShowData>
{
    public sealed record ShowData(ActivityBattlePassWrapper SelectedBattlePass) : IShows<BattlePassBuyPremiumWindow>;

    ActivityBattlePassWrapper Pass => Data.SelectedBattlePass;

    protected override void OnCreated() => buyPremiumButton.SetOnClickAction(Purchase);

    protected override void PrepareForShow()
    {
        var (row, progress) = (Pass.ConfigData, passes.ProgressOf(Pass));
        (title1TMP.Text, title2TMP.Text) = ("#battle_pass_premium_title1_" + row.id, "#battle_pass_premium_title2_" + row.id);
        purchases.InitRealPurchaseButton(buyPremiumButton, row.price_id, row.DecimalPrice);
        // Only rewards that aren't resources go here; the instant resource has its own row below,
        // hidden if there is none.
        specialResourcesRewardsContainer.Show(WithSkin(row.BuyPremiumRewards.Where(reward => reward.Kind != RewardType.Resource)));
        onlyResourcesRewardsContainer.Active = MainPasses.InstantReward(Pass) is not null;
        instantIcon.ShowPicture(MainPasses.InstantReward(Pass) is { } instant ? ui.IconOf(instant.RewardId) : null);
        buyPremiumRewardsTMP.Text = passes.InstantRewardText(Pass);
        // With progress 250, steps at 100 and 200 fall under true and 300 under false. A lookup
        // gives an empty sequence for a missing key, so neither side needs a check.
        var steps = Pass.Steps.ToLookup(step => step.StepValue <= progress);
        activateToObtainRewards.Show(WithSkin(steps[true].SelectMany(step => step.PremiumRewards)));
        achieveRewards.Show(WithSkin(steps[false].SelectMany(step => step.PremiumRewards)));
        // Nobody pays for a pass that is over.
        if (Pass.ActivityEndDateTime < DateTime.MaxValue) this.CountDown(ui, Pass.ActivityEndDateTime, _ => { });
    }

    /// <summary>
    /// Lets the command processor apply the pass's skin choice first, then combines the rewards for
    /// display.
    /// </summary>
    List<RewardBase> WithSkin(IEnumerable<RewardBase> rewards) => RewardBase.CombineRewards(BattlePassCommandProcessor.WithSkin(rewards, Pass.ServerData));

    async Task Purchase()
    {
        var (player, row) = (ui.Player, Pass.ConfigData);
        // A pass that is golden already must not be paid for again.
        if (Pass.ServerData.IsPremium) return;
        var lotName = PurchaseSku.CreateLotName(PurchaseSkuType.BattlePass, row.id);
        if (!await purchases.Purchase(row.DecimalPrice, lotName, title1TMP.Text, new BuyPremiumBattlePassCommand { Id = row.id })) return;
        this.PlaySound("reward_ssr");
        ui.ShowGains(BattlePassCommandProcessor.GetBattlePassRewardsForPremium(player.Profile, player.Table<BattlePassConfigProvider>(),
            player.Table<BattlePassStepsConfigProvider>(), row.id));
        HideWindow();
    }
}
