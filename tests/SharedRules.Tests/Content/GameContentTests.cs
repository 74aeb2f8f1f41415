namespace Velmorin.SharedRules.Tests.Content;

public sealed class GameContentTests
{
    [Fact]
    public void Every_table_loads()
    {
        using var log = RecordingLog.Start();

        Assert.NotEmpty(ConfigLoader.Load(GameContent.Sheets).Tables);

        Assert.Empty(log.Errors);
    }
}
