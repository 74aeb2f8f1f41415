namespace Velmorin.SharedRules.Tests;

public sealed class LogUtilTests
{
    [Fact]
    public async Task Lines_name_who_says_it_and_stay_in_their_own_log()
    {
        using var log = RecordingLog.Start();
        LogUtil.LogError(this, "x", memberName: "Next");
        LogUtil.LogWarning("Static", "", memberName: "Next");
        LogUtil.LogError(this, "never", editorOnly: true);
        await Task.Run(() =>
        {
            using var other = RecordingLog.Start();
            LogUtil.LogError(this, "elsewhere");
        });
        LogUtil.Log(this, "back");

        Assert.Equal(["[LogUtilTests] Next: x", "[Static] Next",
            "[LogUtilTests] Lines_name_who_says_it_and_stay_in_their_own_log: back"], log.Lines);
        Assert.Equal("FF5C5CFF", LogUtil.ToHtmlStringRGBA(LogUtil.DefaultLogErrorColor));
    }
}
