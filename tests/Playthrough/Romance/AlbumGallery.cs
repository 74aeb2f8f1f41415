/*
 * Opens the gallery and the chat window in prepared states and hands each view to Keep under a
 * name of its own, built from the page and sample or taken from the test's row.
 */
namespace Velmorin.Playthrough;

public sealed class AlbumGallery : PlayedGame
{
    [Theory]
    [InlineData(Sample.FirstHour)]
    [InlineData(Sample.Veteran)]
    public void Pages(Sample sample)
    {
        Start(sample);
        Show(new GalleryWindow.ShowData());
        foreach (var page in new[] { "story", "loveDirect", "dates", "gallery" })
        {
            Tap($"GalleryWindow/{page}Tab");
            Keep($"{page}_{sample}", after: 1);
        }
    }

    [Theory]
    [InlineData("writing", 0)]
    [InlineData("answers", 12)]
    [InlineData("picture", 17)]
    public void Chat(string name, int step)
    {
        var record = new LoveDirectDialogueServerData { CurrentStep = step, CompletedSteps = { ["2"] = "1", ["5"] = "2", ["9"] = "1" } };
        // Only 17 passes this strict test, so the row at step 12 stands on a step with no stored
        // answer.
        if (step > 12) record.CompletedSteps["12"] = "3";
        Start(Sample.FirstHour, (profile, _) => profile.LoveDirect.Directs = new() { ["chat_tamsin"] = record });
        Show(new LoveDirectWindow.ShowData("chat_tamsin"));
        Keep(name);
    }
}
