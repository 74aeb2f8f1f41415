using Pachinko = Velmorin.SharedRules.MicrotransactionEventPachinkoCommandProcessor;
using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;
using Tile = Velmorin.SharedRules.MicrotransactionEventPachinkoFieldTile;
using TileType = Velmorin.SharedRules.MicrotransactionEventPachinkoField.TileType;

namespace Velmorin.SharedRules.Tests;

public sealed class PachinkoTests
{
    const string Activity = "mt_pachinko_1";

    readonly DualRun run = new DualRun().StartActivity(Activity).Give("mt_event_resource_pachinko", 1000).Give("gold", 100_000_000_000);
    readonly MicrotransactionEventPachinkoConfigData set;

    public PachinkoTests()
    {
        run.Run(new MicrotransactionEventPachinkoStartCommand { ActivityGuid = run.GuidOf(Activity) });
        set = run.Rules.Config<MicrotransactionEventPachinkoConfigProvider>(run.Profile).FindFor(run.EventOf(Activity))!;
    }

    MicrotransactionEventPachinkoServerData State => run.Profile.MicrotransactionEventData.Pachinko!;

    MicrotransactionEventPachinkoField Board => Pachinko.BuildField(State, run.Profile._id, set);

    [Theory]
    [InlineData(false, 11)]
    [InlineData(true, 10)]
    public void A_thousand_balls_pay_what_they_pass_and_end_as_often_as_the_chances_say(bool gold, int count)
    {
        run.Change((profile, _) => profile.MicrotransactionEventData.Pachinko!.GoldRollsLeft = 1000);
        var board = Board;

        var paths = Enumerable.Range(0, 100).SelectMany(_ => Roll(gold, count)).ToList();

        run.AssertEqual();
        Assert.All(paths, path => Assert.All(path.Zip(path.Skip(1)), step =>
            Assert.Contains(step.Second.Coord, board.GetLowerNeighbors(step.First.Coord).Select(tile => tile.Coord))));
        var chances = new PachinkoChances(set, gold);
        Assert.All(chances.CommonRewards.Concat(chances.RareRewards), line =>
            EventSample.AssertShare(line.Chance, paths.Count(path => path[^1].Data.Reward == line.Reward), paths.Count));
        Assert.Equal(gold ? (0, 1000, 0) : (1100, 0, 1000), (State.RollCount, State.RollCountGold, State.GoldRollsLeft));
        Assert.Equal(gold, State.PityRollProgress.Count == 0);
    }

    [Theory]
    [InlineData(0, 6, false, null)]
    [InlineData(3, 7, false, null)]
    [InlineData(3, 7, true, TileType.RareGuarantee)]
    [InlineData(7, 7, false, TileType.RareGuarantee)]
    [InlineData(4, 7, true, TileType.SpecialGuarantee)]
    public void Each_way_that_the_tier_allows_has_as_many_numbers_as_it_weighs(int x, int y, bool viaRare, TileType? guarantee)
    {
        var board = Board;
        var (start, target) = (board.Tiles[new(4, 0)], board.Tiles[new(x, y)]);
        var allowed = board.FindAllPaths(start, target).Where(path =>
            path.Select(tile => tile.Type).Where(type => type is TileType.RareGuarantee or TileType.SpecialGuarantee).Distinct()
                .SequenceEqual(guarantee is { } needed ? [needed] : [])).ToList();
        var paths = new PachinkoPaths(board, target, viaRare);

        Assert.Equal(new(allowed.Count, allowed.Sum(Weight)), paths.GetPathStats(start));
        var first = 0;
        foreach (var path in allowed.Where(path => Weight(path) > 0))
        {
            Assert.Equal(path, paths.BuildPathFromRoll(start, first));
            Assert.Equal(path, paths.BuildPathFromRoll(start, (first += Weight(path)) - 1));
        }

        static int Weight(List<Tile> path) => path.Sum(tile => tile.Data.WeightField);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_guaranteed_ball_brings_its_prize_unless_the_player_has_won_it(ulong won, bool isForced)
    {
        var prize = new PachinkoChances(set, goldRoll: false).Character!;
        run.Change((profile, _) =>
        {
            profile.MicrotransactionEventData.Pachinko!.RollCount = prize.GuaranteeRolls - 3;
            profile.MicrotransactionEventData.Pachinko.PityRollProgress[$"{prize.Reward}"] = won;
        });

        Assert.Equal(isForced, Roll(gold: false, 11)[2][^1].FinalRewardTier == Tier.Special);
        Assert.Equal((isForced, 1UL), (run.Profile.HasFellow("zahira"), State.PityRollProgress[$"{prize.Reward}"]));
    }

    [Fact]
    public void Only_a_refresh_deals_the_board_anew()
    {
        var refresh = new MicrotransactionEventPachinkoRefreshCommand { ActivityGuid = run.GuidOf(Activity) };
        var before = Board.GetTiles(TileType.Reward);
        Roll(gold: false, 1);
        run.AssertRefused(refresh, "No available mt_event_resource_pachinko_refresh: 0/1");
        Assert.Equal(before, Board.GetTiles(TileType.Reward));

        run.Give("mt_event_resource_pachinko_refresh", 1).Run(refresh).AssertRefused(refresh, "0/1");

        Assert.NotEqual(before, Board.GetTiles(TileType.Reward));
        Assert.Equal((15, 41 - 13), (Board.GetTiles(TileType.Reward).Count, Board.GetTiles(TileType.Empty).Count));
    }

    [Theory]
    [InlineData(10, 4)]
    [InlineData(11, 3)]
    public void A_roll_in_which_a_ball_can_not_start_is_refused_whole(int points, int lastColumn) =>
        run.AssertRefused(new MicrotransactionEventPachinkoRollCommand
        {
            ActivityGuid = run.GuidOf(Activity),
            RollCount = 11,
            StartPoint = [.. Enumerable.Repeat(new PachinkoCoord(2, 0), points - 1), new(lastColumn, 0)],
        }, "not every ball has a path, 10/11!");

    List<List<Tile>> Roll(bool gold, int count)
    {
        var starts = Enumerable.Range(0, count).Select(ball => new PachinkoCoord(2 + ball % 3 * 2, 0)).ToList();
        var paths = Pachinko.Roll(State, run.Profile._id, set, starts, gold, count);
        run.AssertGains(new MicrotransactionEventPachinkoRollCommand { ActivityGuid = run.GuidOf(Activity), GoldRoll = gold, RollCount = count, StartPoint = starts },
            set.GetPrice(gold, count)!, paths.SelectMany(Pachinko.GetRewards));
        return paths;
    }
}
