/*
 * Tests PvP duels, fights, motivation, decks and the counter that stores gold, against an arena
 * whose first three fellows are weak and whose last can't be beaten. The constructor runs before
 * each test and leaves a player with a million gold, two fellows and three filled decks. Tests
 * then chain commands and move the clock with Wait. The helpers read the profile anew at each
 * call, so a value needed for comparison must be saved before the next command.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class PvPTests
{
    const int Main = PvPUtils.MainDeckId, Special = PvPUtils.SpecialDeckId;

    /// <summary>Three that fall, and one that doesn't.</summary>
    readonly FixedOpponent arena = new(1, 1, 1, 1_000_000);
    readonly DualRun run;

    /// <summary>
    /// The fellows must be owned before the decks are set, because a deck naming a fellow the
    /// player lacks is refused. The main, special and quick decks may share fellows, but two quick
    /// decks may not.
    /// </summary>
    public PvPTests() => run = new DualRun(stores: new() { PvP = arena }).Give("gold", 1_000_000).Run(
        new AddRewardCommand_FORTESTS { Rewards = [new("fellow", "tamsin", 1), new("fellow", "kofi", 1)] },
        Deck(Main, "tamsin", "kofi"), Deck(Special, "tamsin"), Deck(0, "kofi"));

    PvPServerData Data => run.Profile.PvPData;

    Constants Constants => run.Rules.Config<Constants>(run.Profile);

    static PvPChangeDeckCommand Deck(int id, params string[] fellows) => new() { DeckId = id, Fellows = [.. fellows] };

    static PvPFightCommand Fight(int deckId, int count = 1, string resourceId = "") => new() { DeckID = deckId, Count = count, ResourceId = resourceId };

    ulong Held(string id) => run.Profile.GetResourceCount(id, run.Rules);

    ulong Power(int deckId) => PvPUtils.GetDeckPower(run.Profile, run.Rules, deckId);

    /// <summary>
    /// Both sides lose the smaller of the two powers, and the survivor meets the next fellow with
    /// what is left. In the first row 10 against 8 leaves 2, that 2 takes the next 8 down to 6, and
    /// 5 takes the 6 down to 1. Equal powers fall together, and the duel ends when one side has run
    /// out.
    /// </summary>
    [Theory]
    [InlineData(new ulong[] { 10, 5 }, new ulong[] { 8, 8 }, 1, 2, "0-0 2:0, 0-1 0:6, 1-1 0:1")]
    [InlineData(new ulong[] { 5 }, new ulong[] { 5, 1 }, 1, 1, "0-0 0:0")]
    [InlineData(new ulong[] { 9 }, new ulong[] { 1, 2 }, 2, 0, "0-0 8:0, 0-1 6:0")]
    [InlineData(new ulong[0], new ulong[] { 5 }, 0, 0, "")]
    public void A_duel_goes_pair_by_pair(ulong[] mine, ulong[] theirs, int defeated, int lost, string steps)
    {
        var (attackers, defenders) = (new FixedOpponent(mine).Opponent.OpponentArmy, new FixedOpponent(theirs).Opponent.OpponentArmy);

        Assert.Equal(steps, string.Join(", ", PvPUtils.GetDuel(attackers, defenders)
            .Select(step => $"{step.Attacker}-{step.Defender} {step.AttackerPowerAfter}:{step.DefenderPowerAfter}")));
        // Swapping the sides turns the count of defeated opponents into the count of own losses.
        Assert.Equal((defeated, lost), (PvPUtils.GetDefeatedCount(attackers, defenders), PvPUtils.GetDefeatedCount(defenders, attackers)));
    }

    [Fact]
    public void Fights_at_once_multiply_the_rewards_and_tire_the_deck()
    {
        run.Run(new PvPMotivateCommand { Count = 1 }, Fight(Main, 3)).AssertEqual();

        // Three defeated fellows times three fights give 9 shop resources and an influence of 9
        // and -9, while the report still names 3 defeated.
        Assert.Equal((9UL, 6UL, (3, 9, -9)), (Held("pvp_shop_resource"), Held("pvp_counter_upgrade_resource"), arena.LastReport));
        // However many fights are made at once, they count as one in the total, and the motivation
        // is used up.
        Assert.Equal((1, 1UL, 0), (Data.WinStreak, Data.TotalFightsCount, Data.MotivatedCount));
        Assert.Equal((3UL, 2UL), (run.Profile.Statistic.PvpDefeatedFellowTotal, run.Profile.Statistic.PvpLossFellowTotal));
        // Three is the most that the main deck may fight at once. It is empty afterwards, while
        // the other decks keep their fellows.
        Assert.Equal((0, 1, 1), (Data.Deck.Fellows.Count, Data.SpecialDeck.Fellows.Count, Data.QuickDecks[0].Fellows.Count));

        // An empty deck defeats nobody.
        run.Run(Fight(Main));
        Assert.Equal((0, (0, 0, 0)), (Data.WinStreak, arena.LastReport));
    }

    [Fact]
    public void A_slot_comes_free_after_the_delay_and_is_used_again()
    {
        // kofi fights once at 12:00:00 and twice at 12:01:40. A slot comes back after 600 seconds,
        // so at 12:09:59 the first is one second away.
        run.Run(Fight(0)).Wait(TimeSpan.FromSeconds(100)).Run(Fight(0, 2)).Wait(TimeSpan.FromSeconds(499));
        var history = Data.FellowHistory.Single();
        Assert.Equal((0, 1.0), (Free(), PvPUtils.GetNextAvailablePvPInSec(history, Constants, RulesClock.TimeOfDay)));
        Assert.Equal(1, PvPUtils.GetReadyForNegotiationFellowCount(run.Profile, Constants, RulesClock.TimeOfDay));

        run.Wait(TimeSpan.FromSeconds(1));
        // The main deck can fight only as often as its most tired fellow, so kofi's single free
        // slot sets the number although tamsin hasn't fought.
        Assert.Equal(1, Free());

        run.Wait(TimeSpan.FromSeconds(1)).AssertRefused(Fight(Main, 2), "fellowId:kofi than allowed").Run(Fight(0)).AssertEqual();
        // The new fight takes the place of the expired 12:00:00 entry, so the list doesn't grow
        // beyond three times.
        Assert.Equal(["12:10:01", "12:01:40", "12:01:40"], history.FightDateTimes.Select(time => time[^8..]));
        Assert.Single(Data.QuickDecks[0].Fellows);

        int Free() => PvPUtils.GetDeckMaxPvPCount(run.Profile, Main, Constants, RulesClock.TimeOfDay);
    }

    [Theory]
    [InlineData("pvp_fight_resource", 1)]
    [InlineData("advanced_pvp_fight_resource", 5)]
    [InlineData("special_pvp_fight_resource", 25)]
    public void The_special_deck_pays_an_invitation_and_learns(string invitation, int factor)
    {
        var before = Power(Main);
        // The outcome has to be worked out before the fight, since the fight raises the fellows'
        // power and empties the deck.
        var outcome = PvPUtils.GetFightOutcome(run.Profile, run.Rules, Fight(Special, 1, invitation), arena.Opponent);

        run.Give(invitation, 1).Run(Fight(Special, 1, invitation)).AssertEqual();

        Assert.Equal((0UL, 3UL * (ulong)factor, (3, 3 * factor, -3 * factor)), (Held(invitation), Held("pvp_shop_resource"), arena.LastReport));
        // tamsin is in both decks, so the power learned in the special deck shows up in the main
        // deck as well.
        Assert.Equal((18UL * (ulong)factor, before + outcome.PowerUp), (outcome.PowerUp, Power(Main)));
        // A fight of the special deck empties it but writes no history, so it takes no slot from
        // its fellow.
        Assert.Equal((0, 0), (Data.SpecialDeck.Fellows.Count, Data.FellowHistory.Count));
    }

    [Fact]
    public void Motivation_is_bought_ahead_or_by_a_marked_quick_deck_as_it_fights()
    {
        var (special, quick, price) = (Power(Special), Power(0), 10 + 5 * run.Profile.Statistic.FellowPower);

        run.Run(new PvPMotivateCommand { Count = 10 }).AssertRefused(new PvPMotivateCommand { Count = 1 }, "more fellows than allowed");
        // Motivation bought ahead lifts the special deck by half, rounded down, and doesn't touch
        // the quick deck.
        Assert.Equal((special * 3 / 2, quick), (Power(Special), Power(0)));
        // Ten motivations cost 19 times the price of the first, so later ones are dearer. The
        // range leaves one gold for rounding.
        Assert.InRange(1_000_000 - Held("gold"), 19 * price - 1, 19 * price);

        // The fight of the main deck uses up the bought motivation. Marking lifts the quick deck's
        // power at once, but the gold is only taken when it fights.
        run.Run(Fight(Main), new PvPMarkDeckAsMotivateX20Command());
        Assert.Equal((special, quick * 3 / 2), (Power(Special), Power(0)));

        var gold = Held("gold");
        run.Run(Fight(0));
        Assert.InRange(gold - Held("gold"), 19 * price - 1, 19 * price);

        // Without gold a marked deck can't fight. Sending the mark command a second time takes the
        // mark off, and then the fight is free.
        run.Run(new SpendResourceCommand_FORTESTS { ResourceId = "gold", Count = Held("gold") })
            .AssertRefused(Fight(0), "Not enough resources to fight")
            .AssertRefused(new PvPMotivateCommand { Count = 1 }, $"Need {price} but have 0")
            .Run(new PvPMarkDeckAsMotivateX20Command(), Fight(0)).AssertEqual();
        // One fight by the main deck and two by quick deck 0; the refused one isn't counted.
        Assert.Equal(3UL, Data.TotalFightsCount);
    }

    [Fact]
    public void Quick_decks_are_made_up_to_the_one_that_is_named()
    {
        // Setting deck 2 while only deck 0 exists creates an empty deck 1 in between.
        run.Run(Deck(2, "tamsin"), Deck(0, "kofi")).AssertEqual();

        Assert.Equal([1, 0, 1], Data.QuickDecks.Select(deck => deck.Fellows.Count));
    }

    [Fact]
    public void The_counter_fills_is_emptied_and_is_full_after_an_upgrade()
    {
        run.Change((player, _) => player.Statistic.IncomeBuildings = 10);
        var stale = new PvPClaimCounterResourcesCommand();
        // 0.06 times 9000 seconds is 540, times an income of 10 makes 5400. A new counter starts
        // full.
        var full = 10 * (ulong)((0.05 + 0.01) * 9000);
        Assert.Equal((1f, full), Store());

        // The stale command was built before the clock moved and arrives after a newer one, so its
        // client time is refused.
        run.Wait(TimeSpan.FromSeconds(1)).Run(new PvPClaimCounterResourcesCommand()).AssertRefused(stale, "Client time is invalid");
        run.Wait(TimeSpan.FromSeconds(59));
        Assert.Equal((1_000_000 + full, (0f, 0UL)), (Held("gold"), Store()));

        run.Wait(TimeSpan.FromSeconds(1));
        // The store grows in whole minutes, hence nothing after 59 seconds. After 60 it holds 3.6
        // per unit of income, cut to 3 before the multiplication by 10: 30 and not 36.
        Assert.Equal((60f / 9000, 30UL), Store());

        run.Give("pvp_counter_upgrade_resource", 10).Run(new PvPUpgradeCounterCommand()).AssertEqual();
        Assert.Equal((2, 0UL, (1f, 7560UL)), (Data.CounterLevel, Held("pvp_counter_upgrade_resource"), Store()));

        (float, ulong) Store() => (PvPCommandProcessor.GetStoreProgress(run.Profile, run.Rules, RulesClock.TimeOfDay),
            PvPUtils.GetGoldCountToClaim(run.Profile, run.Rules, RulesClock.TimeOfDay));
    }

    /// <summary>
    /// Each command is tried on the state that the constructor leaves: only quick deck 0 exists,
    /// and there are no invitations or upgrade resources. The ids are case-sensitive, so "Kofi" is
    /// no duplicate of "kofi" but a fellow that isn't owned.
    /// </summary>
    public static TheoryData<CommandDataBase, string> Refusals => new()
    {
        { Deck(Main, "a", "b", "c", "d", "e", "f", "g"), "more fellows (7) that allowed: a;b;c" },
        { Deck(Main, "kofi", "kofi"), "Duplicate fellows in one decks: kofi;kofi" },
        { Deck(Main, "kofi", "Kofi"), "doesn't have" },
        { Deck(1, "kofi"), "in 2 decks: kofi" },
        { Deck(3), "no deck 3" },
        { Deck(-3), "no deck -3" },
        { new PvPMotivateCommand { Count = -1 }, "Can't motivate -1" },
        { new PvPMotivateCommand { Count = int.MaxValue }, "more fellows than allowed" },
        { new PvPMarkDeckAsMotivateX20Command { DeckID = 10 }, "more than allowed" },
        { new PvPMarkDeckAsMotivateX20Command { DeckID = -1 }, "no deck -1" },
        { new PvPUpgradeCounterCommand(), "upgrade counter. Need 10 but have 0" },
        { Fight(Main, 4), "more fellows than allowed" },
        { Fight(Main, -1), "Can't fight -1" },
        { Fight(Main, 1, "special_pvp_fight_resource"), "Not correct data" },
        { Fight(Special), "cmd.ResourceId: for cmd.DeckID: -2" },
        { Fight(Special, 2, "pvp_fight_resource"), "more fellows than allowed" },
        { Fight(Special, 1, "pvp_fight_resource"), "Need 1 but have 0" },
        { Fight(Special, 1, "gold"), "NotSupportedException gold" },
        { Fight(1), "no deck 1" },
    };

    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void Refused(CommandDataBase command, string reason)
    {
        // Stamped with the current test time, or the command could be refused for its client time
        // before the reason under test is reached.
        command.ClientUtcDateTime = RulesClock.TimeOfDay.ToISOFormat();
        run.AssertRefused(command, reason);
    }

    [Fact]
    public void No_fight_without_an_opponent() => new DualRun().AssertRefused(Fight(Main), "No opponent");
}
