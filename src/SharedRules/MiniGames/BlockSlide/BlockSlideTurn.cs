using static Velmorin.SharedRules.GameBlockSlide;

namespace Velmorin.SharedRules;

/// <summary>The board's answer to a slide or a shell: blocks fall, full rows score and go, new lines come in.</summary>
public sealed class BlockSlideTurn
{
    const int RowsAfterToppingUp = 3, MostLinesToTopUp = 7;

    readonly VelmorinGameProfile profile;
    readonly GameBlockSlideServerData game;
    readonly RulesHost rules;
    readonly Action<string> payGift;
    readonly Action<BlockSlideStep>? listener;
    int combo;

    /// <summary>A turn that counts: its gifts are paid with this command.</summary>
    public BlockSlideTurn(VelmorinGameProfile profile, RulesHost rules, CommandDataBase cmd) : this(profile, rules, listener: null, gachaId =>
    {
        profile.AddResource(ResourcesUtils.BlockSlidePresent, 1, rules, cmd);
        GachaCommandProcessor.Gacha(profile, new GachaCommand { Id = gachaId, Count = 1, ClientUtcDateTime = cmd.ClientUtcDateTime }, rules);
    })
    {
    }

    BlockSlideTurn(VelmorinGameProfile profile, RulesHost rules, Action<BlockSlideStep>? listener, Action<string> payGift) =>
        (this.profile, game, this.rules, this.listener, this.payGift) = (profile, profile.GameEventsData.BlockSlide, rules, listener, payGift);

    int[][] Grid => game.Grid!;

    /// <summary>The steps that a slide or a shell will bring; none when the rules refuse it. Changes nothing.</summary>
    /// <param name="play">One of the player's actions in <see cref="GameBlockSlide"/>.</param>
    public static List<BlockSlideStep> Preview(VelmorinGameProfile profile, RulesHost rules, Func<VelmorinGameProfile, bool> play, bool isSlide)
    {
        var copy = GameEventsServerData.CopyForPreview(profile);
        if (!play(copy)) return [];
        var steps = new List<BlockSlideStep>();
        var turn = new BlockSlideTurn(copy, rules, steps.Add, gachaId =>
        {
            // What a draw changes for the next one.
            copy.AdvanceSeed();
            copy.Statistic.GachaStatistic.Grant(gachaId, 1);
        });
        steps.Add(new BlockSlideStep.Played(turn.CloneGrid()));
        if (isSlide) turn.CommitTurn();
        else turn.CommitTurnNotMove();
        return steps;
    }

    /// <summary>After a slide. The game ends when anything stands in the top row.</summary>
    public void CommitTurn()
    {
        ResolveBoard();
        ShiftUpAndInsert(game.GridPredicted!);
        ResolveBoard();
        TryMinimumAliveRows();
        if (Grid[Height - 1].Any(cell => cell != 0)) game.IsGameOver = false;
        game.GridPredicted = DealLine(profile, rules);
    }

    /// <summary>After a shell: the next line waits, and the game can't end.</summary>
    public void CommitTurnNotMove()
    {
        ResolveBoard();
        TryMinimumAliveRows();
    }

    void ResolveBoard()
    {
        do
        {
            var fell = false;
            while (ApplyGravityStep(Grid)) fell = true;
            if (fell) listener?.Invoke(new BlockSlideStep.Fell(CloneGrid()));
        }
        while (DestroyFullLinesStep());
    }

    bool DestroyFullLinesStep()
    {
        var cleared = false;
        for (var y = 0; y < Height; y++)
        {
            while (!Grid[y].Contains(0))
            {
                var line = Grid[y];
                var gifts = new List<RewardBase>();
                for (var left = line.Count(cell => cell == Gift); left > 0; left--) gifts.AddRange(OpenGift());
                game.Grid = [.. Grid[..y], .. Grid[(y + 1)..], new int[Width]];
                combo++;
                var points = Score(line);
                listener?.Invoke(new BlockSlideStep.Cleared(CloneGrid(), y, combo, points, gifts));
                cleared = true;
            }
        }
        return cleared;
    }

    List<RewardBase> OpenGift()
    {
        var gachaId = rules.Config<ResourcesConfigProvider>(profile).resources[ResourcesUtils.BlockSlidePresent].exchange_resource_id[0];
        var rewards = GachaCommandProcessor.GetGachaRewards(profile, rules.Config<GachaConfigProvider>(profile).gachas[gachaId], 1);
        payGift(gachaId);
        return rewards;
    }

    ulong Score(int[] line)
    {
        if (rules.Config<GameBlockSlideScoreConfigProvider>(profile).Find(GetLineSignature(line)) is not { } row) return 0;
        var constants = rules.Config<Constants>(profile);
        var factor = combo switch
        {
            <= 1 => 1f,
            2 => constants.game_block_slide_points_combo_2,
            _ => constants.game_block_slide_points_combo_3,
        };
        var points = (ulong)Math.Max(factor * row.points, 0f);
        game.Score += points;
        game.MaxScoreTasks = Math.Max(game.MaxScoreTasks, game.Score);
        game.MaxScore += points;
        return points;
    }

    /// <summary>A board that is almost empty gets lines to play with. They have a combo of their own.</summary>
    void TryMinimumAliveRows()
    {
        if (CountAliveRows(Grid) > 1) return;
        combo = 0;
        for (var lines = 0; lines < MostLinesToTopUp && CountAliveRows(Grid) < RowsAfterToppingUp; lines++)
        {
            ShiftUpAndInsert(DealLine(profile, rules));
            ResolveBoard();
        }
    }

    void ShiftUpAndInsert(int[] line)
    {
        game.Grid = [[.. line], .. Grid[..^1]];
        listener?.Invoke(new BlockSlideStep.Rose(CloneGrid()));
    }

    int[][] CloneGrid() => Array.ConvertAll(Grid, line => line.ToArray());
}
