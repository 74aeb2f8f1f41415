namespace Velmorin.SharedRules;

/// <summary>The board of the match-3 game. The order of every scan and draw is part of the rules. A move is a <see cref="Match3Move"/>.</summary>
public static partial class Match3
{
    public const int Width = 6;
    public const int Height = 7;
    public const int ColorCount = 4;
    public const ulong MultX1 = 1;
    public const ulong MultX8 = 8;
    public const ulong MultX16 = 16;

    public enum BallColor
    {
        Red = 0,
        Green = 1,
        Blue = 2,
        Yellow = 3,
    }

    public enum SpecialType
    {
        None = 0,
        Bomb = 1,
        Rocket = 2,
    }

    public static IReadOnlyList<BallColor> AllColors { get; } = [BallColor.Red, BallColor.Green, BallColor.Blue, BallColor.Yellow];

    /// <summary>Row by row from the bottom.</summary>
    public static IReadOnlyList<BallPlace> AllPlaces { get; } = [.. Enumerable.Range(0, Width * Height).Select(i => new BallPlace(i % Width, i / Width))];

    /// <summary>As tasks and pictures name it.</summary>
    public static string NameOf(BallColor color) => color.ToString().ToLowerInvariant();

    public static Cell At(this Cell[][] grid, BallPlace place) => grid[place.X][place.Y];

    public static void Match3Generate(VelmorinGameProfile profile)
    {
        profile.GameEventsData.Match3.Grid = [.. Enumerable.Range(0, Width).Select(_ => Enumerable.Range(0, Height).Select(_ => new Cell()).ToArray())];
        GenerateInitialField(profile);
    }

    /// <summary>One swap with all that follows. False when it isn't allowed: then nothing has changed.</summary>
    public static bool MakeMove(BallPlace from, BallPlace to, VelmorinGameProfile profile, Constants constants, Action<Match3Step>? listener = null)
    {
        if (!AreAdjacent(from, to)) return false;
        if (!IsInside(from) || !IsInside(to)) throw new ArgumentOutOfRangeException(nameof(to), "The swap leaves the board.");
        var game = profile.GameEventsData.Match3;
        if (!CanSwap(game.Grid!, from, to)) return false;
        new Match3Move(game, constants, new DeterministicRandom(profile.RandomSeed), listener).Play(from, to);
        game.MaxScore = Math.Max(game.MaxScore, game.Score);
        profile.AdvanceSeed();
        return true;
    }

    /// <summary>A special may always be swapped, a ball only into a line.</summary>
    public static bool CanSwap(Cell[][] grid, BallPlace from, BallPlace to)
    {
        if (grid.At(from).Special != SpecialType.None || grid.At(to).Special != SpecialType.None) return true;
        Swap(grid, from, to);
        var makesLine = AllPlaces.Any(place => grid.At(place).Color is { } color && CreatesMatchIfPlaced(grid, place, color));
        Swap(grid, from, to);
        return makesLine;
    }

    /// <summary>Nothing shuffles a board that has none: only a new start helps.</summary>
    public static IEnumerable<(BallPlace From, BallPlace To)> GetPossibleMoves(Cell[][] grid) => AllPlaces
        .SelectMany(from => new[] { (From: from, To: from.Moved(1, 0)), (From: from, To: from.Moved(0, 1)) })
        .Where(move => IsInside(move.To) && CanSwap(grid, move.From, move.To));

    /// <summary>The score of the running game that a multiplicator asks for; null for one that doesn't exist.</summary>
    public static ulong? GetUnlockScore(ulong multiplicator, Constants constants) => multiplicator switch
    {
        MultX1 => 0,
        MultX8 => constants.game_match3_points_for_x8_score,
        MultX16 => constants.game_match3_points_for_x16_score,
        _ => null,
    };

    public static bool IsUnlocked(VelmorinGameProfile profile, ulong multiplicator, Constants constants) =>
        profile.GameEventsData.Match3.Score >= GetUnlockScore(multiplicator, constants);

    public static bool AreAdjacent(BallPlace a, BallPlace b) => Math.Abs((long)a.X - b.X) + Math.Abs((long)a.Y - b.Y) == 1;

    public static bool IsInside(BallPlace place) => place is { X: >= 0 and < Width, Y: >= 0 and < Height };

    public static void Swap(Cell[][] grid, BallPlace a, BallPlace b) => (grid[a.X][a.Y], grid[b.X][b.Y]) = (grid.At(b), grid.At(a));

    /// <returns>What fell, lowest first.</returns>
    public static List<(BallPlace From, BallPlace To)> ApplyGravity(Cell[][] grid)
    {
        var fallen = new List<(BallPlace From, BallPlace To)>();
        for (var x = 0; x < Width; x++)
        {
            var free = 0;
            for (var y = 0; y < Height; y++)
            {
                if (grid[x][y].IsEmpty) continue;
                if (y != free)
                {
                    Swap(grid, new(x, y), new(x, free));
                    fallen.Add((new(x, y), new(x, free)));
                }
                free++;
            }
        }
        return fallen;
    }

    /// <returns>The new balls, each column from the top.</returns>
    public static List<(BallPlace Place, BallColor Color)> Refill(Cell[][] grid, DeterministicRandom random, Constants constants)
    {
        var added = new List<(BallPlace, BallColor)>();
        for (var x = 0; x < Width; x++)
        {
            for (var y = Height - 1; y >= 0; y--)
            {
                if (!grid[x][y].IsEmpty) continue;
                var place = new BallPlace(x, y);
                var avoidsLines = random.Next(1, 101) < constants.game_match3_safe_chance_percent;
                var color = GetRandomColor(random);
                if (avoidsLines) color = GetRandomColorsArr(random).FirstOrDefault(other => !CreatesMatchIfPlaced(grid, place, other), color);
                grid[x][y].Color = color;
                added.Add((place, color));
            }
        }
        return added;
    }

    static void GenerateInitialField(VelmorinGameProfile profile)
    {
        var grid = profile.GameEventsData.Match3.Grid!;
        var random = new DeterministicRandom(profile.RandomSeed);
        foreach (var place in AllPlaces)
        {
            var color = GetRandomColor(random);
            // The cells to the right and above are still empty, so only those behind count.
            while (CreatesMatchIfPlaced(grid, place, color)) color = GetRandomColor(random);
            grid.At(place).Color = color;
        }
        profile.AdvanceSeed();
    }

    static BallColor GetRandomColor(DeterministicRandom random) => (BallColor)random.Next(0, ColorCount);

    static BallColor[] GetRandomColorsArr(DeterministicRandom random)
    {
        var colors = AllColors.ToArray();
        random.ShuffleList(colors);
        return colors;
    }
}

/// <summary>Columns count from the left, rows from the bottom.</summary>
public readonly record struct BallPlace(int X, int Y)
{
    public BallPlace Moved(int dx, int dy) => new(X + dx, Y + dy);
}
