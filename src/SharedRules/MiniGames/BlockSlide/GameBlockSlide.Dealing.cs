/*
 * Deals lines from a config sheet and turns their codes into block ids. DealLine takes the row at
 * IdPredicted, moves that cursor on and numbers blocks from game.Id, so both run on through a
 * game. StartNewGame sets the cursor, an empty grid and the id counter before it deals, because
 * dealing reads all three.
 */
namespace Velmorin.SharedRules;

// Where the lines come from.
public static partial class GameBlockSlide
{
    const int LinesInGroup = 100;

    /// <summary>The two first rows stay as they are dealt until the first turn.</summary>
    public static void StartNewGame(VelmorinGameProfile profile, RulesHost rules)
    {
        var game = profile.GameEventsData.BlockSlide;
        DrawFirstLine(profile, rules.Config<GameBlockSlideLinePredictedConfigProvider>(profile).MaxId);
        game.Grid = [.. Enumerable.Range(0, Height).Select(_ => new int[Width])];
        (game.Score, game.IsGameOver, game.Id) = (0, true, 1);
        // Row 0 must be on the grid before row 1 is dealt: a gift in it turns gifts in the next
        // line into code 1.
        game.Grid[0] = DealLine(profile, rules);
        game.Grid[1] = DealLine(profile, rules);
        game.GridPredicted = DealLine(profile, rules);
    }

    public static int[] DealLine(VelmorinGameProfile profile, RulesHost rules) =>
        GenerateLineWithIds(profile.GameEventsData.BlockSlide, TakeLineInConfig(profile, rules));

    static void DrawFirstLine(VelmorinGameProfile profile, int maxId)
    {
        // Starts at the head of a group: maxId 250 gives 1, 101 or 201, while for maxId 200 a draw
        // of 201 falls back to 1.
        var first = new DeterministicRandom(profile.RandomSeed).Next(0, maxId / LinesInGroup + 1) * LinesInGroup + 1;
        profile.GameEventsData.BlockSlide.IdPredicted = first < maxId ? first : 1;
        profile.AdvanceSeed();
    }

    static List<int> TakeLineInConfig(VelmorinGameProfile profile, RulesHost rules)
    {
        var game = profile.GameEventsData.BlockSlide;
        var table = rules.Config<GameBlockSlideLinePredictedConfigProvider>(profile);
        if (game.IdPredicted < 1) DrawFirstLine(profile, table.MaxId);
        var codes = table.lines[game.IdPredicted].combinations;
        game.IdPredicted = game.IdPredicted + 1 < table.MaxId ? game.IdPredicted + 1 : 1;
        // ConvertAll builds a new list, so the sheet's own row keeps its gift.
        return HasGiftOnGrid(game.Grid!) ? codes.ConvertAll(code => code == Gift ? 1 : code) : codes;
    }

    static int[] GenerateLineWithIds(GameBlockSlideServerData game, List<int> codes)
    {
        var line = new int[Width];
        for (var x = 0; x < Width;)
        {
            var (code, start) = (codes[x], x);
            var id = code > 0 ? GetNextBlockId(game) : code;
            line[x++] = id;
            while (x < Width && codes[x] == code && x - start <= code) line[x++] = id;
        }
        return line;
    }

    static bool HasGiftOnGrid(int[][] grid) => grid.Any(line => line.Contains(Gift));
}
