/*
 * Checks buying bundles: prices, limits, purchase conditions, runs of activities and buying a
 * whole group at once. Some tests use a sheet with one bundle, made by Bundles from the Usual row,
 * and others use the bundles of the shared test content. Commands go through a DualRun, and the
 * tests then compare the resources and the BundleGroups records in the profile.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class BundleTests
{
    /// <summary>
    /// The cells of an ordinary bundle: 10 gems for one wish_coin, with no limit and no condition.
    /// A test's row names only the cells that differ.
    /// </summary>
    const string Usual = "id=1 group=a limit= price_id=gems price_value=10 reward_type=resource reward_id=wish_coin reward_value=1 label= " +
        "show_badge_if_not_seen=false use_main_reward_view=false window_to_push= push_bundle_prefab= push_priority= purchase_condition=";

    /// <summary>
    /// The price is worked out for the whole purchase and cut to a whole number, but not below 1
    /// unless it is 0: three at 4.99 make 14.97 and take 14, while one at 0.99 takes 1. A price in
    /// vip is only a threshold: two at 1 need 2 vip, and those 2 remain.
    /// </summary>
    [Theory]
    [InlineData("price_id=real price_value=4.99", 3, 14, 0, null)]
    [InlineData("price_id=real price_value=0.99", 1, 0, 0, "Dont have enough resources, price_id:real, resourceCount:0, price:1")]
    [InlineData("price_id=real price_value=0 limit=1", 1, 0, 0, null)]
    [InlineData("price_id=real limit=2", 3, 100, 100, "Bundle limit reached for bundleId: 1")]
    [InlineData("price_id=real", 1_000_000_000_000, 100, 100, "Too many bundles")]
    [InlineData("price_id=vip price_value=1", 2, 2, 2, null)]
    [InlineData("price_id=vip price_value=1", 2, 1, 1, "Can't recharge bundle, not enough resources")]
    [InlineData("price_id=vip price_value=0 purchase_condition=1", 1, 1, 1, "Purchase condition not met")]
    public void A_bundle_is_granted_for_its_price_or_not_at_all(string row, ulong count, ulong owned, ulong left, string? refusal)
    {
        // Takes the price id from the parsed row, so the player is given the same resource that
        // the bundle costs.
        var priceId = Bundles(row).Bundles[1].price_id;
        var run = new DualRun(content: TestContent.With(Bundles(row))).Give(priceId, owned);
        var buy = new BundlesApplyCommand { Ids = [1], Count = count };

        if (refusal is null) run.Run(buy).AssertEqual();
        else run.AssertRefused(buy, refusal);

        // A refused purchase must leave nothing behind: the price is kept, no coin arrives and no
        // group record is created.
        Assert.Equal((left, refusal is null ? count : 0), (Count(run, priceId), Count(run, "wish_coin")));
        Assert.Equal(refusal is null ? ["0"] : [], run.Profile.ActivitiesData.BundleGroups.Keys);
    }

    [Fact]
    public void A_limit_holds_until_the_group_is_finished()
    {
        // Only the first run is started at this point, so a purchase that names the second one is
        // refused.
        var (first, second) = (Guid.NewGuid(), Guid.NewGuid());
        var run = new DualRun().StartActivity("daily", first).Give("gems", 1000).Run(new BundlesApplyCommand { ActivityGuid = first, Ids = [102], Count = 3 })
            .AssertRefused(new BundlesApplyCommand { ActivityGuid = first, Ids = [102], Count = 1 }, "limit reached")
            .AssertRefused(new BundlesApplyCommand { ActivityGuid = second, Ids = [101], Count = 1 }, "not part of run")
            .Run(new BundlesApplyCommand { ActivityGuid = first, Ids = [7, 102, 101, 101], Count = 1 });
        var record = run.Profile.ActivitiesData.BundleGroups["1"];
        Assert.Equal(first, record.ParentActivityGuid);
        // The mixed list went through although 7 is unknown and 102 was sold out after three.
        // Those were skipped, and 101, listed twice, was bought once.
        Assert.Equal([(102, 3), (101, 1)], record.Bundles.Select(bundle => (bundle.Id, bundle.PurchasedCount)));

        // A group can be finished only after its run is over. Group 99 has no record and does not
        // get in the way. Finishing clears the counts, so 102 can be bought again and the record
        // passes to the second run.
        run.AssertRefused(new FinishActivitiesBundleGroupsCommand { Ids = ["1", "99"] }, "is not over").StartActivity("daily", second)
            .Run(new FinishActivitiesBundleGroupsCommand { Ids = ["1", "99"] }, new BundlesApplyCommand { ActivityGuid = second, Ids = [102], Count = 1 }).AssertEqual();

        Assert.Equal(second, run.Profile.ActivitiesData.BundleGroups["1"].ParentActivityGuid);
    }

    [Fact]
    public void Runs_of_one_group_that_overlap_both_sell()
    {
        var (first, second) = (new Guid(1, 0, 0, new byte[8]), new Guid(2, 0, 0, new byte[8]));
        var run = new DualRun().StartActivity("mt_recruit_1", first).StartActivity("mt_recruit_2", second).Give("gems", 50);
        foreach (var guid in new[] { first, second }) run.Run(new BundlesApplyCommand { ActivityGuid = guid, Ids = [1042], Count = 1 }).AssertEqual();
        // The record belongs to the group and not to the run, so both purchases add up in it. The
        // second purchase must not start it afresh while the first run is still on.
        Assert.Equal(2, run.Profile.ActivitiesData.BundleGroups["24"].Bundles[0].PurchasedCount);
    }

    [Fact]
    public void One_price_buys_what_the_player_saw_of_a_group_and_never_nothing()
    {
        // Of the three ids only 301 and 303 are in group 3, so 101 is left out. Bundle 302 is not
        // bought either, because the command does not name it.
        var all = new BundlesBuyGroupWithOneButtonCommand { GroupId = 3, BundleIds = [303, 301, 101] };
        var run = new DualRun().Give("real", 4).AssertRefused(all, "resourceCount:4, price:5").Give("real", 6)
            .AssertRefused(new BundlesBuyGroupWithOneButtonCommand { GroupId = 1, BundleIds = [101] }, "doesn't have price_all_id")
            .Run(all).AssertRefused(all, "nothing left to grant");

        Assert.Equal([301, 303], run.Profile.ActivitiesData.BundleGroups["3"].Bundles.Select(bundle => bundle.Id));
        // 4 + 6 real less the group price of 5 leaves 5. The refusals before and after the
        // purchase took nothing.
        Assert.Equal((5UL, 40UL), (Count(run, "real"), Count(run, "vip")));
    }

    /// <summary>
    /// The count stops at the first day without a payment: 0, 1 and 3 days ago make 2, and without
    /// a payment today it is 0. Several payments on one day count as one day.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 2, 4)]
    [InlineData(3, 0, 1, 2)]
    [InlineData(2, 0, 1, 3)]
    [InlineData(1, 0, 0, 0)]
    public void Days_in_a_row_are_counted_back_from_today(ulong days, params int[] paidDaysAgo)
    {
        var bundles = Bundles("price_value=0 purchase_condition=3");
        var run = new DualRun(profile => profile.Purchases.Purchases =
            [.. paidDaysAgo.Select(ago => new PurchaseServerData { PurchaseDateTime = RulesClock.TimeOfDay.AddDays(-ago).ToISOFormat() })], content: TestContent.With(bundles));

        // The pair holds the days reached and the days required, here 3 from purchase_condition.
        Assert.Equal((days, 3UL), BundlesUtils.GetProgress(run.Profile, bundles.Bundles[1], run.Rules));
        // With fewer than three days the command is still played, but no coin comes of it.
        Assert.Equal(days == 3 ? 1UL : 0, Count(run.Run(new BundlesApplyCommand { Ids = [1], Count = 1 }), "wish_coin"));
    }

    /// <summary>
    /// A limit of 0 or below counts as none. The row keeps its usual price_value of 10, so it is
    /// the price id that makes these bundles free.
    /// </summary>
    [Theory]
    [InlineData("limit=0 price_id=free")]
    [InlineData("limit=-3 price_id=vip_temporary_fair")]
    public void What_costs_nothing_needs_a_limit(string row) =>
        Assert.Matches("^Bundles Error parsing row 1, e:.*Bundle 1 has no limit and is free", Assert.Throws<SheetException>(() => Bundles(row)).Message);

    static BundlesConfigsProvider Bundles(string row) => ActivitySheets.Table<BundlesConfigsProvider>(Usual, row);

    static ulong Count(DualRun run, string id) => run.Profile.GetResourceCount(id, run.Rules);
}
