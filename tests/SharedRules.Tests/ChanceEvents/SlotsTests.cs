using Slots = Velmorin.SharedRules.MicrotransactionEventSlotsCommandProcessor;

namespace Velmorin.SharedRules.Tests;

public sealed class SlotsTests
{
    const string Activity = "mt_slots_1";

    readonly DualRun run = new DualRun().StartActivity(Activity).Give("mt_event_resource_slots", 1000).Give("gold", 100_000_000_000);
    readonly MicrotransactionEventSlotsConfigData set;

    public SlotsTests()
    {
        run.Run(new MicrotransactionEventSlotsStartCommand { ActivityGuid = run.GuidOf(Activity) });
        set = run.Rules.Config<MicrotransactionEventSlotsConfigProvider>(run.Profile).FindFor(run.EventOf(Activity))!;
    }

    MicrotransactionEventSlotsServerData State => run.Profile.MicrotransactionEventData.Slots!;

    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, 11)]
    [InlineData(true, 10)]
    public void A_thousand_spins_pay_what_they_show_as_often_as_the_chances_say(bool gold, int count)
    {
        run.Change((profile, _) => profile.MicrotransactionEventData.Slots!.GoldSpinsLeft = 2000);
        var spins = new List<SlotsSpin>();

        while (spins.Count < 1000)
        {
            bool[] lamps = [.. State.FeverState];
            foreach (var spin in Roll(gold, count))
            {
                Assert.DoesNotContain(spin.Reels.Index(), reel => reel.Item.IsFever && lamps[reel.Index]);
                Assert.Contains(Math.Min(spin.Streak, 5), spin.Reels.CountBy(symbol => symbol.Reward?.RewardId ?? "").Select(same => same.Value));
                spin.LightLamps(lamps);
                spins.Add(spin);
            }
        }

        run.AssertEqual();
        var chances = new SlotsChances(set, gold);
        Assert.Equal(spins.Count, gold ? State.RollCountGold : State.RollCount);
        Assert.All([1, 2, 3, 4, 5, 6], streak => EventSample.AssertShare(chances.GetStreakChance(streak), spins.Count(spin => spin.Streak == streak), spins.Count));
    }

    [Fact]
    public void The_draws_of_a_spin_come_in_their_order()
    {
        var plain = ActivitySheets.Table<MicrotransactionEventSlotsConfigProvider>(
            "reward_set_id=1 roll_price_gold=1 daily_gold_spins=1 rewards=r,a,1:3,0,0,5,0,0;r,b,2:1,0,0,0,0,0;r,c,3:2,0,0,0,0,0", "").RewardSets[0];
        for (var rolls = 0; rolls < 50; rolls++)
        {
            var record = new MicrotransactionEventSlotsServerData { ActivityGuid = new("00112233-4455-6677-8899-aabbccddeeff"), RollCount = rolls, RollCountGold = 2 };
            var random = new DeterministicRandom(0x22222222 + rolls * 100_000 + 200);
            if (random.Next(0, 11) < 6) continue;
            random.Next(0, 5);
            var odd = random.Next(0, 3) < 1 ? "r,b,10" : "r,c,15";
            List<int> places = [0, 1, 2, 3, 4];
            random.ShuffleList(places.ToList());
            random.ShuffleList(places);

            var spin = Assert.Single(Slots.RollRewards(record, Guid.Empty, plain, goldRoll: false, 1));

            Assert.Equal(Enumerable.Range(0, 5).Select(reel => reel == places[4] ? odd : "r,a,5"), spin.Rewards.Select(reward => $"{reward}"));
        }
    }

    [Fact]
    public void Fever_doubles_one_command_for_the_same_price()
    {
        run.Change((profile, _) => Array.Fill(profile.MicrotransactionEventData.Slots!.FeverState, true));

        Assert.Equal(10, Roll(gold: true, 5).Count);

        Assert.Equal((-5, 10), (State.GoldSpinsLeft, State.RollCountGold));
        Assert.DoesNotContain(true, State.FeverState);
    }

    [Theory]
    [InlineData(99, true)]
    [InlineData(100, false)]
    public void A_guaranteed_jackpot_comes_unless_enough_was_won_and_draws_nothing(ulong won, bool isForced)
    {
        const string Prize = "resource,fellowfragment_isaura,1";
        run.Change((profile, _) => profile.MicrotransactionEventData.Slots!.RollCount = 79);
        var drawn = Slots.RollRewards(State, run.Profile._id, new(set.Rewards, set.RewardsGold), goldRoll: false, 11);
        run.Change((profile, _) => profile.MicrotransactionEventData.Slots!.GuaranteedJackpotProgress[Prize] = won);
        Assert.NotEqual(SlotsSpin.Jackpot, Slots.PreviewRoll(run.Profile, set, goldRoll: true, 1)[0].Streak);

        var spins = Roll(gold: false, 11);

        Assert.Equal(drawn.SkipLast(isForced ? 1 : 0).SelectMany(spin => spin.Reels), spins.Skip(isForced ? 1 : 0).SelectMany(spin => spin.Reels));
        if (isForced) Assert.Equal(Enumerable.Repeat("resource,fellowfragment_isaura,20", 5), spins[0].Rewards.Select(reward => $"{reward}"));
        Assert.Equal(won + run.Profile.GetResourceCount("fellowfragment_isaura", run.Rules), State.GuaranteedJackpotProgress[Prize]);
    }

    [Fact]
    public void The_chances_name_the_two_jackpots_for_tickets_only()
    {
        var (tickets, gold) = (new SlotsChances(set, goldRoll: false), new SlotsChances(set, goldRoll: true));

        Assert.Equal((0.004f, 0.001f, 160, 0.003f, 80), (tickets.JackpotChance, tickets.SkinJackpot!.Chance, tickets.SkinJackpot.GuaranteeRolls,
            tickets.CharacterJackpot!.Chance, tickets.CharacterJackpot.GuaranteeRolls));
        Assert.Equal(("event_coin", 0.25f), (tickets.GetStreakRewards(5)[0].Reward.RewardId, tickets.GetStreakRewards(5)[0].Chance));
        Assert.Equal((0f, null), (gold.JackpotChance, gold.SkinJackpot));
    }

    List<SlotsSpin> Roll(bool gold, int count)
    {
        var spins = Slots.PreviewRoll(run.Profile, set, gold, count);
        run.AssertGains(new MicrotransactionEventSlotsRollCommand { ActivityGuid = run.GuidOf(Activity), GoldRoll = gold, RollCount = count },
            set.GetPrice(gold, count)!, spins.SelectMany(spin => spin.Rewards));
        return spins;
    }
}
