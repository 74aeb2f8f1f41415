namespace Velmorin.SharedRules.Tests;

public sealed class PurchaseTests
{
    [Theory]
    [InlineData("bundles1click12_15", PurchaseSkuType.Bundles1Click, "12_15", null)]
    [InlineData("b301_302", PurchaseSkuType.Bundles1Click, "301_302", "5")]
    [InlineData("bundle", PurchaseSkuType.Bundles1Click, "undle", null)]
    [InlineData("bundle202", PurchaseSkuType.Bundle, "202", "4.99")]
    [InlineData("bundle102", PurchaseSkuType.Bundle, "102", null)]
    [InlineData("bpbp1", PurchaseSkuType.BattlePass, "bp1", "9.99")]
    [InlineData("shopgem199", PurchaseSkuType.Shop, "gem199", "1.99")]
    [InlineData("cardAnnual", PurchaseSkuType.MonthlyCard, "Annual", "40")]
    [InlineData("shop", PurchaseSkuType.Unknown, "shop", null)]
    public void An_offer_is_found_again_in_its_transaction_id(string name, PurchaseSkuType type, string id, string? price)
    {
        var run = new DualRun();
        var transaction = PurchaseUtils.CreateTransactionId(4.99m, name, PurchaseUtils.QuilloraName);

        Assert.Equal(4.99m, PurchaseUtils.GetDollarsPriceFromTransactionId(transaction));
        Assert.Equal((type, id), PurchaseSku.ParseLotName(PurchaseUtils.GetLotNameFromTransactionId(transaction)));
        Assert.Equal(price, PurchasesCommandProcessor.TryResolveLotConfigDollarsPrice(run.Profile, name, run.Rules)?.ToString(CultureInfo.InvariantCulture));
    }

    [Theory]
    [InlineData(4.99, 499, 5, 4)]
    [InlineData(5, 499, 5, 5)]
    [InlineData(2.5, 250, 2, 2)]
    [InlineData(3.5, 350, 4, 3)]
    [InlineData(0.99, 99, 1, 1)]
    [InlineData(0.49, 49, 1, 1)]
    public void A_price_is_charged_credited_and_spent(double price, int coins, ulong credit, ulong cost)
    {
        var dollars = price.ToDecimal();
        Assert.Equal((coins, credit, cost), (PurchaseUtils.GetQuilloraPrice(dollars), PurchaseUtils.GetCredit(dollars), PurchaseUtils.GetCost("real", dollars)));
        Assert.True(PurchaseUtils.IsDollarsPriceValid(dollars, coins));
        Assert.False(PurchaseUtils.IsDollarsPriceValid(dollars, (int)(dollars * 100) + 6));
    }

    [Theory]
    [InlineData("4.99_quillora_bundle202_0", 499, 6, false, null)]
    [InlineData("4.99_quillora_unheardof_0", 504, 0, false, null)]
    [InlineData("4.99_quillora_bundle202_0", 499, 7, false, "Purchase not found for p1")]
    [InlineData("4.99_steam_bundle202_0", 499, 0, true, "Steam purchase still pending (not finalized) for p1")]
    [InlineData("", 499, 0, false, "purchase.TransactionId.IsNullOrEmpty() for p1")]
    [InlineData("4.99_quillora_bundle202_0", 505, 0, false, "amount mismatch for p1: parsedDollarsPrice:4.99, trustedCoinAmount:505, provider:quillora")]
    [InlineData("much_quillora_bundle202_0", 1, 0, false, "amount mismatch")]
    [InlineData("4.99_quillora_bundle203_0", 499, 0, false, "config-price mismatch for p1: lot:[bundle203], configDollarsPrice:9.99, parsedDollarsPrice:4.99")]
    [InlineData("0.01_quillora_unheardof_0", 1, 0, false, "config-price mismatch")]
    public async Task The_server_credits_only_what_it_finds_paid(string transaction, int coins, int delay, bool pending, string? refusal)
    {
        var payments = new TestPayments(transaction, coins) { Delay = TimeSpan.FromSeconds(delay), SteamPending = pending, LastPurchaseDollarsPrice = 99 };
        var (server, profile) = (RulesHost.Create(TestContent.Sheets, new RulesStores { Purchases = payments }), DualRun.NewPlayer());
        using var log = RecordingLog.Start();

        var fault = await Record.ExceptionAsync(() => server.CommandProcessor.ExecuteCommand(profile, new PurchaseRealCommand { PaymentId = "p1" }));

        var credits = refusal is null ? 1 : 0;
        Assert.Equal((5UL * (ulong)credits, credits, credits), (profile.GetResourceCount("real", server), profile.Purchases.Purchases.Count, payments.Applied));
        Assert.Contains(refusal ?? "", fault?.Message ?? string.Concat(log.Lines));
    }

    [Fact]
    public void Only_testers_are_credited_without_paying()
    {
        var free = new PurchaseRealCommand_TEST { LastPurchaseDollarsPrice = 7 };
        new DualRun(isQA: false).AssertRefused(free, "");
        Assert.Equal(7UL, new DualRun().Run(free).Profile.Resources.Resources["real"]);
    }

    [Fact]
    public void Analytics_split_one_payment_over_its_bundles()
    {
        var run = new DualRun();

        Assert.Equal(
            [
                new("bundle_group", "301", """{"bundle_group":"outfitting"}""", 3.3333m), new("bundle_group", "101", """{"bundle_group":"daily"}""", 3.3333m),
                new("bundle_group", "x", """{"bundle_group":"none"}""", 3.3334m),
            ],
            PurchaseSkuAnalytics.Build(run.Profile, run.Rules, "10_quillora_bundles1click301_101_x_0", 10).Rows);
        Assert.Equal([new("shop", "gem199", """{"activity_group":"none","activity_name":"always","visual_group":"bank"}""", 2)],
            PurchaseSkuAnalytics.Build(run.Profile, run.Rules, "2_quillora_shopgem199_0", 2).Rows);
    }

    [Fact]
    public void A_trigger_is_raised_once_until_all_are_cleared()
    {
        var raise = new AddSpecialTriggerCommand { SpecialTrigger = "no_gold" };
        var run = new DualRun(profile => profile.Purchases.SpecialTriggers = null).Run(raise).AssertRefused(raise, "Special trigger no_gold already added");

        Assert.Equal(["no_gold"], run.Profile.Purchases.SpecialTriggers!);
        Assert.Empty(run.Run(new ClearSpecialTriggersCommand()).Profile.Purchases.SpecialTriggers!);
    }

    [Fact]
    public void The_three_day_bundle_is_bought_once_and_comes_day_by_day()
    {
        var run = new DualRun().Give("real", 3).AssertRefused(new PurchaseThreeDaysBundleCommand(), "").AssertRefused(new ClaimThreeDaysBundleCommand(), "")
            .Give("real", 7).Wait(TimeSpan.FromHours(12) - TimeSpan.FromSeconds(1));
        run.Run(new PurchaseThreeDaysBundleCommand()).AssertRefused(new PurchaseThreeDaysBundleCommand(), "already purchased")
            .AssertRefused(new ClaimThreeDaysBundleCommand(), "");
        Assert.False(PurchasesCommandProcessor.CanClaimThreeDaysBundle(run.Profile, new DateTime(2026, 2, 28)));
        Assert.True(PurchasesCommandProcessor.CanClaimThreeDaysBundle(run.Profile, new DateTime(2026, 3, 5)));

        run.Wait(TimeSpan.FromDays(4));
        run.Run(new ClaimThreeDaysBundleCommand(), new ClaimThreeDaysBundleCommand()).AssertRefused(new ClaimThreeDaysBundleCommand(), "");

        Assert.True(run.Profile.HasFellow("ilvar") && run.Profile.HasFamily("yuna"));
        Assert.Equal((6UL, 5UL), (run.Profile.Resources.Resources["real"], run.Profile.Resources.Resources["wish_coin"]));
    }
}
