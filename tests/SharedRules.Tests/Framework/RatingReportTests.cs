namespace Velmorin.SharedRules.Tests;

/// <summary>Spending 7 gold while an event counts it.</summary>
public sealed class RatingReportTests
{
    [Theory]
    [InlineData("counts", "spend_resource:gold", "", "server", "EUR-1", "", "2026-03-04 14:00:00", 1)]
    [InlineData("named event", "spend_resource:gold", "spring_fair", "server", "EUR-1", "", "2026-03-04 14:00:00", 1)]
    [InlineData("other event", "spend_resource:gold", "autumn_fair", "server", "EUR-1", "", "2026-03-04 14:00:00", 0)]
    [InlineData("other kind", "resource:gold", "", "server", "EUR-1", "", "2026-03-04 14:00:00", 0)]
    [InlineData("other id", "spend_resource:Gold", "", "server", "EUR-1", "", "2026-03-04 14:00:00", 0)]
    [InlineData("rewards are being claimed", "spend_resource:gold", "", "server", "EUR-1", "", "2026-03-04 13:00:00", 0)]
    [InlineData("own board, two servers", "spend_resource:gold", "", "server", "EUR-1,EUR-2", "", "2026-03-04 14:00:00", 0)]
    [InlineData("own board kept", "spend_resource:gold", "", "server", "EUR-1,EUR-2", "true", "2026-03-04 14:00:00", 1)]
    [InlineData("common board", "spend_resource:gold", "", "crossserver", "EUR-1,EUR-2", "", "2026-03-04 14:00:00", 1)]
    public void Reaches_the_boards_that_count_it(string because, string rating, string activityName, string serverType,
        string servers, string stays, string finishedAt, int reports)
    {
        var boards = new RatingBoards(rating)
        {
            ActivityName = activityName,
            ServerType = serverType,
            Servers = servers,
            StaysLive = stays,
            FinishedAt = finishedAt,
        };
        var run = new DualRun(boards.Open, boards.Stores, boards.Content).Give("gold", 10);

        run.Profile.SpendResource("gold", 7, run.Rules, new ProduceGoldCommand());

        Assert.True(reports == boards.Reports.Count, because);
        Assert.All(boards.Reports, report => Assert.Equal((rating, 7), report));
    }

    [Fact]
    public void A_fortune_counts_as_the_largest_number_a_board_knows()
    {
        var boards = new RatingBoards("spend_resource:gold");
        new DualRun(boards.Open, boards.Stores, boards.Content).Give("gold", 3_000_000_000)
            .Run(new SpendResourceCommand_FORTESTS { ResourceId = "gold", Count = 3_000_000_000 });

        // One report from each side.
        Assert.Equal([int.MaxValue, int.MaxValue], boards.Reports.Select(report => report.Value));
    }
}
