using Velmorin.Client.Start;
using Velmorin.Tests;

namespace Velmorin.Playthrough;

public class FirstScreenTests
{
    [Fact]
    public void Somebody_waves_back_when_tapped()
    {
        using var host = new HeadlessHost(0.5f);
        FirstScreen.Show(host.Game, new PlayerPrefsWrapper(new MemoryStore()));
        host.StepSeconds(1);
        var calm = Pixels(host);
        host.Tap("FirstScreen/greeter");
        host.StepSeconds(1);
        Assert.NotEqual(calm, Pixels(host));
    }

    static byte[] Pixels(HeadlessHost host)
    {
        using var picture = host.Picture();
        Pictures.Keep(picture, "first-screen");
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }
}
