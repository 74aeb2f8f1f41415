namespace Velmorin.Engine.Tests;

public class FramePaceTests
{
    /// <summary>Shows one picture at each refresh, and takes one more while another is on show. All time is imitated.</summary>
    sealed class Screen(double rate, int room = 2)
    {
        readonly Random random = new(1);

        public double Now { get; private set; } = 1;

        /// <summary>The refresh at which each picture came.</summary>
        public List<long> Shown { get; } = [];

        public void Sleep(double seconds) => Now += seconds + random.NextDouble() * .001;

        public void Work(double seconds) => Now += seconds * (0.5 + random.NextDouble());

        public double Swap()
        {
            var began = Now;
            var turn = Math.Max((long)Math.Ceiling(Now * rate), Shown.Count > 0 ? Shown[^1] + 1 : 0);
            Shown.Add(turn);
            // The driver holds the program until one of its pictures is free again.
            Now = Math.Max(Now + .0001, (turn - room + 1) / rate);
            return Now - began;
        }
    }

    [Theory]
    [InlineData(60)]
    [InlineData(75)]
    [InlineData(120)]
    [InlineData(144)]
    public void Each_picture_stands_for_one_refresh(double rate)
    {
        foreach (var refreshTime in new[] { 1 / rate, FramePace.FrameTime }) // the system may not know it
        {
            var screen = new Screen(rate);
            var pace = new FramePace(() => screen.Now, screen.Sleep);
            for (var i = 0; i < 5000; i++)
            {
                screen.Work(.003);
                // The player was away for a moment, and nothing moved.
                if (i is > 1000 and < 1100) pace.End(FramePace.FrameTime);
                else pace.EndAfterSwap(screen.Swap(), refreshTime);
            }
            var uneven = screen.Shown.Zip(screen.Shown.Skip(1), (one, next) => next - one).Count(refreshes => refreshes != 1);
            Assert.InRange(uneven, 0, 2);
        }
    }

    [Fact]
    public void Without_a_screen_that_waits_the_clock_sets_the_pace()
    {
        var screen = new Screen(60);
        var pace = new FramePace(() => screen.Now, screen.Sleep);
        var began = screen.Now;
        for (var i = 0; i < 600; i++)
        {
            screen.Work(.003);
            pace.End(FramePace.FrameTime);
        }
        Assert.Equal(10, screen.Now - began, 0.05);

        // The window is covered, and its swaps return at once.
        began = screen.Now;
        for (var i = 0; i < 600; i++)
        {
            screen.Work(.003);
            pace.EndAfterSwap(.0001, 1 / 60d);
        }
        Assert.InRange(screen.Now - began, 8, 10.1);
    }
}
