using Barrels = Velmorin.SharedRules.MicrotransactionEventBarrelCommandProcessor;

namespace Velmorin.SharedRules.Tests;

public sealed class BarrelTests
{
    const string Activity = "mt_barrel_1", Ticket = "mt_event_resource_barrel";

    readonly DualRun run = new DualRun().StartActivity(Activity).StartActivity("sa_always");

    public BarrelTests() => run.Run(Start(Activity));

    MicrotransactionEventBarrelServerData State => run.Profile.MicrotransactionEventData.Barrel!;

    [Fact]
    public void A_run_opens_with_one_free_break_of_a_whole_barrel()
    {
        run.AssertRefused(Start(Activity), "").AssertRefused(Start("sa_always"), "no microtransaction config found")
            .AssertRefused(Break(9), "no whole barrel").AssertRefused(Break(-1), "no whole barrel")
            .Run(Break(4)).AssertRefused(Break(0), "No available mt_event_resource_barrel: 0/1")
            .Give(Ticket, 1).AssertRefused(Break(4), "no whole barrel");
    }

    [Fact]
    public void A_thousand_breaks_give_each_level_whole_and_the_super_reward_as_often_as_shown()
    {
        run.Give(Ticket, 999);
        var (level, sets) = (new List<RewardBase>(), new HashSet<int>());
        var (superChances, cleared) = (0f, 0);

        for (var i = 0; i < 1000; i++)
        {
            var set = Barrels.GetRewardSet(run.Profile, run.EventOf(Activity), run.Rules);
            var chances = set.GetChances(State.Barrels);
            var next = Barrels.PreviewBreak(run.Profile, set);
            Assert.Equal(1, chances.Sum(line => line.Chance), 0.001);
            Assert.True(chances[next.RewardIndex].IsAvailable);
            superChances += chances[0].Chance;

            run.AssertGains(Break(State.Barrels.LastIndexOf(-1)), new(Ticket, 1), next.Rewards);

            level.AddRange(next.Rewards);
            if (!next.IsSuper) continue;
            Assert.Equal(set.Rewards.Select(reward => $"{reward.Reward}").Order(), level.Select(reward => $"{reward}").Order());
            Assert.Equal(++cleared, State.Level);
            level.Clear();
            sets.Add(set.Id);
        }

        run.AssertEqual();
        Assert.Equal((1000, 2), (State.ResourceSpent, sets.Count));
        EventSample.AssertShare(superChances / 1000, cleared, 1000);
    }

    MicrotransactionEventBarrelStartCommand Start(string activity) => new() { ActivityGuid = run.GuidOf(activity) };

    MicrotransactionEventBarrelBreakCommand Break(int barrel) => new() { ActivityGuid = run.GuidOf(Activity), BarrelId = barrel };
}
