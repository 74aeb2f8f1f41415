/*
 * Checks what an activity's shop charges, gives and refuses, and when its counters begin again.
 * Shop starts the activity and hands over 100 gems, so the price paid is 100 less what remains,
 * and one unit normally gives 10 gold.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ActivityShopTests
{
    /// <summary>
    /// Totals lose their fraction: 2 at 4.99 cost 9 and 3 at 1.5 cost 4. For 100 at 0.125 the price
    /// is 13, as it would be at 0.13 each. The first purchase multiplies the gold of all its units,
    /// 2 × 10 × 3, but not the price.
    /// </summary>
    [Theory]
    [InlineData("price_id=free price_value=7", 2, 0, 20)]
    [InlineData("price_id=never_held price_value=0", 1, 0, 10)]
    [InlineData("price_value=4.99", 2, 9, 20)]
    [InlineData("price_value=1.5", 3, 4, 30)]
    [InlineData("price_value=0.125", 100, 13, 1000)]
    [InlineData("first_purchase_mult=3 limit=2", 2, 2, 60)]
    public void An_offer_costs_and_gives_for_each_unit(string row, ulong count, ulong price, ulong gold)
    {
        var run = Shop(row).Run(Buy(count)).AssertEqual();

        Assert.Equal((100 - price, gold), (Count(run, "gems"), Count(run, "gold")));
        Assert.Equal((int)count, run.Profile.ActivitiesData.Shops["a"].BoughtCount);
    }

    [Theory]
    [InlineData("limit=3", 4, "at most 3")]
    [InlineData("price_id=free", 10_001, "at most 10000")]
    [InlineData("price_id=free", ulong.MaxValue, "at most 10000")]
    [InlineData("price_value=51", 2, "resourceIdPrice:gems, resourceCount:100, price:102")]
    [InlineData("first_purchase_mult=2 reward_value=many", 1, "many")]
    public void A_purchase_is_refused_before_anything_changes(string row, ulong count, string reason) => Shop(row).AssertRefused(Buy(count), reason);

    [Fact]
    public void Limit_and_first_purchase_begin_again_with_the_next_run()
    {
        var run = Shop("limit=3 first_purchase_mult=2", "id=b").Run(Buy(1), Buy(1)).AssertRefused(Buy(2), "at most 1");
        run.Run(Buy(1)).AssertRefused(Buy(1), "for shop a. ([3] >= [3])");
        // Offer a is sold out by now, yet b in the same command is still bought and gives the last
        // 10 of the sum.
        run.Run(new ActivitiesShopsApplyCommand { Ids = ["a", "b"], Count = 1 });
        Assert.Equal(20UL + 10 + 10 + 10, Count(run, "gold"));

        run.FinishActivity("daily").Run(new FinishActivitiesShopsCommand { Ids = ["a", "never_bought"] }).AssertRefused(Buy(1), "not part of run");
        // Three units fit the fresh limit and count as a first purchase again: 3 × 10 × 2 = 60
        // gold.
        run.StartActivity("daily", Guid.Empty).Run(Buy(3)).AssertEqual();

        Assert.Equal(50UL + 60, Count(run, "gold"));
    }

    /// <summary>
    /// The run gets the empty guid because Buy names none, and a purchase must belong to the run it
    /// refers to.
    /// </summary>
    static DualRun Shop(params string[] rows) => new DualRun(content: TestContent.With(ActivitySheets.Table<ActivitiesShopsConfigProvider>(
        "id=a binary_unlock_type= binary_unlock_value= binary_unlock_modulation= activity_name=daily activity_group= visual_group= limit= " +
        "price_id=gems price_value=1 reward_id=gold reward_value=10 label= first_purchase_mult=", rows))).StartActivity("daily", Guid.Empty).Give("gems", 100);

    static ActivitiesShopsApplyCommand Buy(ulong count) => new() { Ids = ["a"], Count = count };

    static ulong Count(DualRun run, string id) => run.Profile.GetResourceCount(id, run.Rules);
}
