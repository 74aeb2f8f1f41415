using Velmorin.Client.Start;

namespace Velmorin.Client.Tests;

public class GpuTrialTests
{
    readonly MemoryStore settings = new();

    [Fact]
    public void After_a_crash_at_the_start_the_processor_draws()
    {
        Assert.True(Start().Begin());
        Assert.False(Start().Begin());
        using (var another = Start()) Assert.False(another.Begin());
        Assert.False(Start().Begin());

        // Who asks for the GPU has a start that works, and then another try.
        Assert.False(Start(isWish: true).Begin());
        using (var wished = Start(isWish: true)) Assert.True(wished.Begin());
        Assert.True(Start().Begin());

        // The clock stood years ahead, and was set right.
        new PlayerPrefsWrapper(settings).SetString("GpuTriedOn", "2099-01-01");
        Assert.True(Start().Begin());
    }

    GpuTrial Start(bool isWish = false) => new(() => settings, isWish);
}
