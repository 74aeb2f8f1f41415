/*
 * Brings three mini games into the random play: it names their activities, gives stamina enough
 * for many moves and fills in command arguments that have a fair chance to be accepted. Aim reads
 * the present grids to choose real moves and blocks; a command whose guard fails keeps the values
 * it came with.
 */
namespace Velmorin.SharedRules.Tests;

sealed class MiniGamesInRandomPlay : RandomPlayPart
{
    public override string[] Activities => ["game_event_tile_merge", "game_event_match3", "game_event_block_slide"];

    public override void Prepare(DualRun run) =>
        run.Give("game_stamina_tile_merge", 10_000).Give("game_stamina_match3", 10_000).Give("game_stamina_block_slide", 10_000);

    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        var games = run.Profile.GameEventsData;
        switch (command)
        {
            // Both a grid and at least one move must be there, since Pick needs something to
            // choose from.
            case Match3MakeMoveCommand swap when games.Match3.Grid is { } grid && Match3.GetPossibleMoves(grid).ToList() is { Count: > 0 } moves:
                ((swap.X1, swap.Y1), (swap.X2, swap.Y2)) = random.Pick(moves);
                break;
            case Match3SetMultiplicatorCommand stake:
                stake.Multiplicator = random.Pick(Match3.MultX1, Match3.MultX8, Match3.MultX16);
                // The score is raised each time, so that the higher stakes come to be unlocked in
                // the course of play.
                run.Change((player, _) => player.GameEventsData.Match3.Score += 1000);
                break;
            case TileMergeSetMultiplicatorCommand stake:
                stake.Multiplicator = random.Pick(TileMerge.x1Mult, TileMerge.x4Mult, TileMerge.x8Mult);
                run.Change((player, _) => player.GameEventsData.TileMerge.MaxScoreEver += 500);
                break;
            // AnyBlock reads the grid, so it may be called only under the IsRunning guard.
            case BlockSlideMoveBlockCommand slide when games.BlockSlide.IsRunning():
                (slide.BlockId, slide.Direction) = (AnyBlock(), random.Pick(-2, -1, 1, 2));
                break;
            case BlockSlideUseLittleShellCommand little when games.BlockSlide.IsRunning():
                (little.BLockId, little.ResourceId) = (AnyBlock(), ResourcesUtils.BlockSlideLittleShell);
                break;
            case BlockSlideUseLargeShellCommand large:
                large.ResourceId = ResourcesUtils.BlockSlideLargeShell;
                break;
            case BlockSlideUseDeluxeShellCommand deluxe:
                deluxe.ResourceId = ResourcesUtils.BlockSlideDeluxeShell;
                break;
        }

        int AnyBlock() => random.Pick(GameBlockSlide.GetBlocksFromGrid(games.BlockSlide.Grid!)).Id;
    }
}
