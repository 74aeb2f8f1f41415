namespace Velmorin.Playthrough;

/// <summary>A short run from each sample player. For a long one, or to repeat a fault, see docs/testing.md.</summary>
public sealed class MonkeyTests(ITestOutputHelper output) : PlayedGame
{
    static readonly int[] seeds = Array.ConvertAll((Environment.GetEnvironmentVariable("VELMORIN_MONKEY_SEEDS") ?? "1").Split('-'), int.Parse);
    static readonly int steps = int.Parse(Environment.GetEnvironmentVariable("VELMORIN_MONKEY_STEPS") ?? "120");
    static readonly Sample[] samples =
        Environment.GetEnvironmentVariable("VELMORIN_MONKEY_SAMPLE") is { } name ? [Enum.Parse<Sample>(name)] : Enum.GetValues<Sample>();

    public static MatrixTheoryData<Sample, int> Runs => new(samples, Enumerable.Range(seeds[0], seeds[^1] - seeds[0] + 1));

    [Theory]
    [MemberData(nameof(Runs))]
    public void Nothing_breaks(Sample sample, int seed)
    {
        WithShortageOffers = true;
        Start(sample, tutorials: true);
        var monkey = new Monkey(this, seed);

        monkey.Play(steps);

        output.WriteLine($"{monkey.StepsDone} steps, seen: " + string.Join(", ", monkey.Seen));
    }

    [Theory]
    [InlineData("nothing", "There is no way out of TrapWindow")]
    [InlineData("error", "An error was logged: [Trap]")]
    [InlineData("drift", "/Stage/goldBoostCount")]
    [InlineData("overlay", "The error overlay says")]
    public void The_monkey_notices(string trap, string told)
    {
        Trapped(trap);

        var fault = Assert.Throws<InvalidOperationException>(() => new Monkey(this, seed: 1).Play(60));

        Assert.Contains(told, fault.Message);
        Assert.Contains("in TrapWindow: tap TrapWindow/button", fault.Message);
        if (trap == "error") ExpectError("[Trap]");
        Kill();
    }

    [Fact]
    public void The_monkey_plays_on_after_a_reload()
    {
        Trapped("reload");
        var before = Entry.Loader;

        new Monkey(this, seed: 1).Play(60);

        Assert.NotSame(before, Entry.Loader);
    }

    void Trapped(string trap)
    {
        Start();
        Show(new TrapWindow.ShowData(() =>
        {
            if (trap == "error") LogUtil.LogError("Trap", "sprung");
            if (trap == "reload") Entry.ReloadGame();
            if (trap == "drift") Profile.Stage.goldBoostCount++;
            if (trap == "overlay") Overlay.Show(new NetworkErrorWindow.ShowData("sprung", false, false));
        }));
    }

    sealed class TrapWindow : UIWindowBase<TrapWindow.ShowData>
    {
        public sealed record ShowData(Action Tapped) : IShows<TrapWindow>;

        readonly UIButton button = Buttons.Main("Tap");

        protected override Node Layout() => new FullScreen("city-square") { button };

        protected override void OnCreated() => button.SetOnClickAction(() => Data.Tapped());

        public override void HideWindow()
        {
        }
    }
}
