namespace Velmorin.SharedRules.Tests;

/// <summary>What the puzzles' sheets must keep to, so that every order can be filled and every row can be shown and scores.</summary>
public sealed partial class ContentCheck
{
    const int WidestPlank = 4;

    static void Match3Task(Match3TasksConfigData task)
    {
        Need(task.tasks_name.Count is >= 1 and <= 4 && task.tasks_name.Count == task.tasks_value.Count, "an order has one to four colours, each with a count");
        Need(task.tasks_name.Intersect(Match3.AllColors.Select(Match3.NameOf)).Count() == task.tasks_name.Count, "a colour is unknown or stands twice");
    }

    static void PlankLine(BlockSlideLinePredictedConfigData line, int number)
    {
        Need(line.Id == number, "the lines are numbered from 1 without gaps");
        Need(line.combinations.Count == GameBlockSlide.Width, "a line has a code for each column");
        Need(line.combinations.TrueForAll(code => code is >= GameBlockSlide.Gift and < WidestPlank), "there is no plank for this code");
        Need(line.combinations.Contains(0) && line.combinations.Exists(code => code != 0), "a line is neither full nor empty");
    }

    static void PlankScores(GameBlockSlideScoreConfigProvider table)
    {
        foreach (var widths in WaysToFill(GameBlockSlide.Width))
            Need(table.Find(widths) is { points: > 0 }, $"the row {string.Join(';', widths)} has no points");

        static IEnumerable<List<int>> WaysToFill(int cells) => cells == 0
            ? [[]]
            : Enumerable.Range(1, Math.Min(cells, WidestPlank)).SelectMany(first => WaysToFill(cells - first).Select(rest => rest.Prepend(first).ToList()));
    }
}
