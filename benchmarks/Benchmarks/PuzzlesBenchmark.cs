using GameType = Velmorin.SharedRules.GameEventConfigData.GameType;

namespace Velmorin.Benchmarks;

/// <summary>The largest move of each puzzle, from the frame in which the hand lets go: none may take more than 16 ms.</summary>
static class PuzzlesBenchmark
{
    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets);
        // The boards are laid by hand, so the server must not hear of the moves.
        game.Get<GameProfileProvider>().AddSendCommandBlocker("benchmark");
        var boards = game.Get<Player>().Profile.GameEventsData;

        boards.TileMerge.Grid = [[1, 1, 2, 2], [3, 3, 4, 4], [5, 5, 6, 6], [7, 7, 8, 8]];
        var tray = Open<TileMergeWindow, TileMergeBoard>(game, GameType.tilemerge);
        yield return ("eight pairs of finds merge", Drag(game, tray, Vector2.Zero, new(-120, 0), frames: 60));

        boards.Match3.Grid = [.. Enumerable.Range(0, Match3.Width).Select(x => Enumerable.Range(0, Match3.Height).Select(y => Ball(x, y)).ToArray())];
        var crate = Open<GameMatch3Window, Match3Board>(game, GameType.match3);
        yield return ("two rockets set off four bombs", Drag(game, crate, crate.MiddleOf(new BallPlace(2, 3)), new(120, 0), frames: 300));

        (boards.BlockSlide.IsGameOver, boards.BlockSlide.GridPredicted, boards.BlockSlide.Id) = (true, [90, 90, 0, 91, 91, 91, 0, 0], 100);
        boards.BlockSlide.Grid = [.. Enumerable.Range(0, GameBlockSlide.Height).Select(Planks)];
        var deck = Open<GameBlockSlideWindow, BlockSlideBoard>(game, GameType.blockslide);
        yield return ("four rows of planks go", Drag(game, deck, deck.MiddleOf(6, 8), new(84, 0), frames: 240));
    }

    static Cell Ball(int x, int y) => (x, y) switch
    {
        (2 or 3, 3) => new() { Special = Match3.SpecialType.Rocket },
        (1 or 3, 0 or 6) => new() { Special = Match3.SpecialType.Bomb },
        _ => new() { Color = (Match3.BallColor)(x % 2 + y % 2 * 2) },
    };

    static int[] Planks(int y) => y switch
    {
        < 4 => [.. Enumerable.Range(0, GameBlockSlide.Width).Select(x => 1 + y * 10 + x / 2)],
        < 9 => [.. Enumerable.Range(0, GameBlockSlide.Width).Select(x => x < 7 ? 1 + y * 10 + x / 2 : 0)],
        _ => new int[GameBlockSlide.Width],
    };

    static TBoard Open<TWindow, TBoard>(HeadlessGame game, GameType type) where TWindow : MiniGameWindow where TBoard : PuzzleBoard
    {
        var (player, windows) = (game.Get<Player>(), game.Get<WindowManager>());
        var row = player.Table<GameEventConfigProvider>().Find(type)!;
        player.Profile.Resources.Resources[row.stamina_id] = 20;
        var run = new ServerActivityResponseDTO { Id = row.activity_name, FinishedAt = player.Now.AddDays(3).ToISOFormat() };
        game.Frames(80, () => windows.Show<TWindow, GameEventWindow.ShowData>(new(row, run), hideOtherWindows: true));
        return windows.LastOpenedWindow!.Find<TBoard>()!;
    }

    static double[] Drag(HeadlessGame game, PuzzleBoard board, Vector2 from, Vector2 by, int frames)
    {
        var (input, start) = (game.Host.Game.Input, board.ToCanvas(board.Size / 2 + from));
        input.PointerPressed(start);
        input.PointerMoved(start + by);
        input.PointerReleased(start + by);
        var first = game.Frames(1);
        if (!board.FindAbove<MiniGameWindow>()!.IsBusy) throw new InvalidOperationException("The move was not answered in its frame.");
        return [.. first, .. game.Frames(frames)];
    }
}
