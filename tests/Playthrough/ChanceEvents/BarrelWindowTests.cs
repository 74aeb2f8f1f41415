using Rule = Velmorin.SharedRules.MicrotransactionEventBarrelCommandProcessor;

namespace Velmorin.Playthrough;

public sealed class BarrelWindowTests : EventScreenTest<BarrelEventWindow>
{
    const string Activity = "mt_barrel_1";

    MicrotransactionEventBarrelServerData Record => Profile.MicrotransactionEventData.Barrel!;

    RarityRewardSet Set => Rule.GetRewardSet(Profile, Window.Data.ConfigData, Player.Rules);

    List<BarrelView> Barrels => All<BarrelView>(nameof(BarrelEventWindow));

    [Fact]
    public void Barrels_are_broken_up_to_the_next_level()
    {
        Enter(Activity, 20);
        var set = Set;
        var next = BreakUpToTheGrandPrize();
        Keep("cellar");
        Tap(Screen + "chancesButton");
        Assert.Equal(next, All<RewardVisual>().Count(card => card.Card.Tree().OfType<Label>().Any(label => label.Text == "0/1")));
        Keep("chances");
        Press(Key.Escape);

        var before = Balances();
        Tap(Barrels[next]);
        Keep("grand-prize", after: 1);
        AssertListsGainsSince(before);
        Assert.Equivalent(set.Rewards.Select(entry => entry.Reward.ToString()), Barrels.Select(barrel => barrel.Find<RewardVisual>()!.Reward!.ToString()), strict: true);
        this.CloseRewards();

        Assert.Equal(1, Record.Level);
        Assert.All(Barrels, barrel => Assert.Null(barrel.Find<RewardVisual>()));
        Assert.Same(Set.SuperReward!.Reward, Find<RewardVisual>(Screen + "superRewardPreview").Reward);
        Assert.Equal($"{19 - next}/1", Text(Screen + "remainingResourceLabel"));
    }

    [Fact]
    public void Leaving_during_the_grand_prize_still_lists_it_and_the_next_visit_begins_clean()
    {
        Enter(Activity, 20);
        var next = BreakUpToTheGrandPrize();
        var before = Balances();
        Tap(Barrels[next]);

        Press(Key.Escape);

        AssertListsGainsSince(before);
        this.CloseRewards();
        Tap("MicrotransactionEventsWindow/enterButton");
        Wait(3);
        Assert.All(Barrels, barrel => Assert.Equal(BarrelView.BarrelState.Idle, barrel.State));
        Tap(Barrels[0]);
        Assert.Equal(next + 2, Record.ResourceSpent);
    }

    [Fact]
    public void Without_a_hammer_nothing_breaks_and_the_tasks_lead_back_to_the_barrels()
    {
        Enter(Activity, 0);
        Tap(Barrels[4]);
        Assert.IsType<NotEnoughWindow>(TopWindow);
        Assert.Equal(0, Record.ResourceSpent);
        Press(Key.Escape);
        Tap(Screen + "questsRewardButton");
        Tap(All<DailyQuestElement>(nameof(EventsTasksWindow))[0].Find("claimToButton")!);
        Until(() => Get<QuestGoToController>().PointsAt == Barrels[0], 2);
    }

    [Fact]
    public void The_monkey_breaks_barrels()
    {
        Enter(Activity, 100);
        new Monkey(this, seed: 1).Play(MonkeySteps);
    }

    /// <summary>From the first barrel on. Returns the first that is still whole.</summary>
    int BreakUpToTheGrandPrize()
    {
        var index = 0;
        for (; !Rule.PreviewBreak(Profile, Set).IsSuper; index++)
        {
            Tap(Barrels[index]);
            Wait(0.4);
            Assert.Same(Set.Rewards[Record.Barrels[index]].Reward, Barrels[index].Find<RewardVisual>()!.Reward);
        }
        return index;
    }
}
