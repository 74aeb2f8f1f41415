using Rule = Velmorin.SharedRules.MicrotransactionEventPachinkoCommandProcessor;
using TileType = Velmorin.SharedRules.MicrotransactionEventPachinkoField.TileType;

namespace Velmorin.Playthrough;

public sealed class PachinkoWindowTests : EventScreenTest<PachinkoEventWindow>
{
    const string Activity = "mt_pachinko_1", Pearl = ResourcesUtils.MtEventResourcePachinko, Sand = ResourcesUtils.MtEventResourcePachinkoRefresh;

    MicrotransactionEventPachinkoServerData Record => Profile.MicrotransactionEventData.Pachinko!;

    MicrotransactionEventPachinkoConfigData Set => Player.Table<MicrotransactionEventPachinkoConfigProvider>().FindFor(Window.Data.ConfigData)!;

    PachinkoHexGridGraphic Grid => Window.Find<PachinkoHexGridGraphic>()!;

    [Fact]
    public void Eleven_pearls_end_on_the_cells_that_the_rule_drew()
    {
        Enter(Activity, 10);
        Keep("board");
        var picks = Enumerable.Range(0, 11).Select(ball => Grid.StartCells[ball % 3]).ToList();
        var paths = Rule.Roll(Record, Profile._id, Set, picks.ConvertAll(cell => cell.Tile.Coord), goldRoll: false, 11);

        Tap(Screen + "x11Button");
        foreach (var cell in picks[..^1]) Tap(cell);
        Keep("pick");
        Assert.Equal(10ul, Player.Count(Pearl));
        var before = Balances();
        Host.Tap(picks[^1]);

        // Where each ball was last seen, in the order of their starts.
        var (ends, flying) = (new List<Vector2>(), new Dictionary<PachinkoBall, int>());
        Until(() =>
        {
            var balls = All<PachinkoBall>(nameof(PachinkoEventWindow));
            foreach (var gone in flying.Keys.Except(balls).ToList()) flying.Remove(gone);
            foreach (var ball in balls)
            {
                if (flying.TryAdd(ball, ends.Count)) ends.Add(default);
                ends[flying[ball]] = MiddleOf(ball);
            }
            return IsShown<RewardsWindow>();
        });
        Assert.Equal(paths.Select(path => path[^1].Coord), ends.Select(end => Grid.Tree().OfType<PachinkoHexGridCell>().Single(cell => Vector2.Distance(MiddleOf(cell), end) < 1).Tile.Coord));
        Assert.Equal(0ul, Player.Count(Pearl));
        AssertListsGainsSince(before);
        Assert.False(Window.IsBusy);
    }

    [Fact]
    public void Every_step_of_a_ball_leads_to_a_cell_that_touches()
    {
        var field = MicrotransactionEventPachinkoField.GetEmptyField();
        var layout = new PachinkoHexLayout(field.Tiles.Keys, new(14, 8.5f * MathF.Sqrt(3)));
        foreach (var from in field.Tiles.Keys)
        {
            Assert.All(field.GetLowerNeighbors(from).Select(next => layout.CenterOf(next.Coord) - layout.CenterOf(from)), step =>
            {
                Assert.Equal(MathF.Sqrt(3), step.Length(), 0.001);
                Assert.True(step.Y < 0);
            });
        }
    }

    [Fact]
    public void Nothing_is_spent_when_the_picks_are_called_off_or_pearls_are_missing()
    {
        Enter(Activity, 1);
        Tap(Screen + "x11Button");
        Assert.IsType<NotEnoughWindow>(TopWindow);
        Press(Key.Escape);

        foreach (var callOff in new Action[] { () => Tap(Screen + "startPointsOverlay/closeStartOverlayButton"), () => Press(Key.Escape) })
        {
            Tap(Screen + "x1Button");
            Assert.False(IsInReach(Find(Screen + "chancesButton")));
            callOff();
            Tap(Grid.StartCells[0]);
            Assert.Equal((1ul, 0, false, Window), (Player.Count(Pearl), Record.RollCount, Window.IsBusy, TopWindow));
        }
    }

    [Fact]
    public void Gold_pearls_hold_the_window_and_hiding_it_loses_nothing()
    {
        Enter(Activity, 0);
        Give(ResourcesUtils.Gold, 100 * Set.RollPriceGold);
        var left = Record.GoldRollsLeft;
        Tap(Screen + "goldRolls/multipleRollToggle");
        Tap(Screen + "goldRolls/goldButton");
        for (var ball = 0; ball < left; ball++) Tap(Grid.StartCells[ball % 3]);
        Press(Key.Escape);
        Tap(Screen + "chancesButton");
        Assert.Same(Window, TopWindow);
        Keep("flight", after: 0.2);

        Windows.Hide<PachinkoEventWindow>();
        Wait(4);

        Assert.Equal((0, left), (Record.GoldRollsLeft, Record.RollCountGold));
        Assert.False(IsShown<RewardsWindow>());
        Tap("MicrotransactionEventsWindow/enterButton");
        Assert.Empty(All<PachinkoBall>());
        Assert.Empty(All<PachinkoSmallRewardPopup>());
        Tap(Screen + "goldRolls/goldButton");
        Assert.False(Window.IsBusy);
    }

    [Fact]
    public void A_refused_roll_is_not_shown_and_the_runs_end_closes_the_window_over_the_picks()
    {
        Enter(Activity, 2);
        Tap(Screen + "x1Button");
        Change(profile => profile.Resources.Resources[Pearl] = 0);
        ExpectError("No available " + Pearl);
        Tap(Grid.StartCells[0]);
        Assert.Empty(All<PachinkoBall>());
        Assert.False(Window.IsBusy);

        Give(Pearl, 1);
        Tap(Screen + "x1Button");
        Sleep(Window.Data.ServerData.FinishedAtDateTime - Player.Now);
        Until(() => !Window.Active, 2);
    }

    [Fact]
    public void Fresh_sand_deals_the_board_anew()
    {
        Enter(Activity, 0);
        Change((profile, rules) =>
        {
            profile.Resources.Resources[Sand] = 1;
            rules.RewardsApplier.ApplyRewards(profile, new RewardBase(RewardType.Fellow, "zahira", 1), new SummonCommand());
        });
        Tap(Screen + "refreshButton");
        Keep("refresh");
        Tap("PachinkoEventRefreshWindow/refreshButton");
        Assert.True(Window.IsBusy);
        Until(() => !Window.IsBusy);

        Assert.Equal((1, 0ul), (Record.RefreshCount, Player.Count(Sand)));
        Assert.All(Rule.BuildField(Record, Profile._id, Set).GetTiles(TileType.Reward), tile => Assert.Equal(tile, Grid.GetCell(tile.Coord)!.Tile));
        Assert.Equal("resource,fellowfragment_zahira,40", $"{Grid.GetCell(new(4, 7))!.Tile.Data.Reward}");
        Keep("known");
        Tap(Screen + "refreshButton");
        Tap("PachinkoEventRefreshWindow/refreshButton");
        Assert.IsType<NotEnoughWindow>(TopWindow);
    }

    [Fact]
    public void Cells_and_chances_tell_what_can_be_won()
    {
        Enter(Activity, 0);
        Tap(Grid.GetCell(new(0, 6))!);
        Assert.Equal(4, Get<Tooltips>().Tree().OfType<RewardVisual>().Count());
        Keep("chest");
        Tap(Grid.GetCell(new(4, 5))!);
        Assert.NotNull(Get<Tooltips>().Find<InfoIconTooltipView>());
        Tap(Grid.GetCell(new(3, 2))!);
        Assert.NotNull(Get<Tooltips>().Find<RewardTooltipView>());

        Tap(Screen + "chancesButton");
        Keep("chances");
        Assert.NotEmpty(All<BigPrizesBand>());
        // Every end that a pearl can have is listed: the look and the person in the band, the others on cards.
        Assert.Equal(Set.FinalRewards.Count - 2, All<RewardVisualWithChance>().Count);
        Tap("PachinkoEventChancesWindow/goldTabButton");
        Keep("chances-gold");
        Assert.Empty(All<BigPrizesBand>());
        Assert.Equal(6, All<RewardVisualWithChance>().Count);
    }

    [Fact]
    public void The_monkey_drops_pearls()
    {
        Enter(Activity, 100);
        new Monkey(this, seed: 1).Play(MonkeySteps);
    }

    static Vector2 MiddleOf(Node node) => node.ToCanvas(node.Size / 2);
}
