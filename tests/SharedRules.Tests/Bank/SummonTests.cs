namespace Velmorin.SharedRules.Tests;

public sealed class SummonTests
{
    const string Usual = "id=1 type=fellow price_resource=guild_ticket price_value=10 reward_type=fellow reward_id=dario reward_value=1 " +
        "binary_unlock_type= binary_unlock_value= binary_unlock_modulation= show_binary_unlock_type= show_binary_unlock_value= show_binary_unlock_modulation=";

    [Theory]
    [InlineData("zahira", "mt_barrel_1", 32)]
    [InlineData("zahira", "mt_slots_1", 40)]
    [InlineData("dario", "mt_barrel_1", 25)]
    public void The_button_names_the_price_that_is_taken(string fellow, string running, ulong price)
    {
        var run = new DualRun().StartActivity("sa_always").StartActivity(running).Give("summon_resource_barrel_fellow", price - 1);
        var summon = SummonCommandProcessor.FindOfferOf(run.Profile, RewardType.Fellow, fellow, run.Rules)!;
        var offer = SummonCommandProcessor.GetOffer(run.Profile, summon, run.Rules);
        var buy = new SummonCommand { Id = summon.Id, ActivityGuid = offer.ActivityGuid };

        run.AssertRefused(buy, $"< summon.PriceValue for summon {summon.Id}").Give(summon.PriceResourceType, 1).Run(buy).AssertEqual();

        Assert.Equal((price, 0UL, true), (offer.Price, run.Profile.GetResourceCount(summon.PriceResourceType, run.Rules), run.Profile.HasFellow(fellow)));
    }

    [Theory]
    [InlineData("", 10, true, true)]
    [InlineData("", 9, false, false)]
    [InlineData("price_value=0", 0, false, true)]
    [InlineData("reward_id=kofi", 10, false, true)]
    [InlineData("type=recruitset1 reward_type=family reward_id=yuna", 10, true, true)]
    [InlineData("type=recruitset1 reward_type=resource reward_id=gems", 10, false, true)]
    [InlineData("show_binary_unlock_type=reach_rank_total show_binary_unlock_value=9", 10, false, true)]
    [InlineData("binary_unlock_type=reach_rank_total binary_unlock_value=9", 10, true, false)]
    [InlineData("type=archdemons binary_unlock_type=reach_rank_total binary_unlock_value=9", 10, true, true)]
    public void The_dot_and_the_sale_each_have_their_conditions(string row, ulong tickets, bool hasDot, bool isSold)
    {
        var run = new DualRun(profile => profile.AddFellow(new() { Id = "kofi", Level = 1 }),
            content: TestContent.With(ActivitySheets.Table<SummonConfigProvider>(Usual, row))).Give("guild_ticket", tickets);

        Assert.Equal(hasDot, SummonCommandProcessor.CanSummonAnyCharacter(run.Profile, run.Rules));
        Assert.False(SummonCommandProcessor.CanSummonAnyCharacter(run.Profile, run.Rules, SummonCommandProcessor.HeroType));
        Assert.Equal(isSold, run.Run(new SummonCommand { Id = 1 }).Log.Count == 0);
    }
}
