using System.Numerics;

namespace Velmorin.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    readonly HeadlessHost host = new() { FrameTime = 0.01 };
    readonly TweenPlayer player;
    readonly List<string> log = [];
    float value;

    public TweenTests() => player = host.Game.Tweens;

    public void Dispose() => host.Dispose();

    ValueTween ValueTo(float to, double seconds, Ease ease = Ease.Linear, double delay = 0) =>
        Tween.To(() => value, v => value = v, to, seconds, ease, delay);

    void Step(double seconds)
    {
        // A single long frame would be cut short by the clock.
        host.Game.Clocks.TimeScale = seconds / host.FrameTime;
        host.Step();
    }

    [Fact]
    public void Value_is_read_when_the_turn_comes_and_ends_exactly()
    {
        var tween = player.Play(ValueTo(10, 1, delay: 0.5).OnComplete(() => log.Add("done")));
        Step(0.4);
        value = 4;
        Step(0.6);
        Assert.Equal(7, value, 1e-4);
        Assert.Empty(log);
        Step(0.5);
        Assert.Equal(10, value);
        Assert.Equal(["done"], log);
        Assert.False(tween.IsRunning);
        Assert.Equal(0, player.Count);
    }

    [Theory]
    [InlineData(false, 0.5f, "awaited")]
    [InlineData(true, 1f, "first", "done", "awaited")]
    public async Task Stop_and_complete_both_end_the_wait_inside_the_call(bool complete, float end, params string[] expected)
    {
        var tween = player.Play(new TweenSequence().Chain(ValueTo(1, 1)).Call(() => log.Add("first")).Pause(3).OnComplete(() => log.Add("done")));
        async Task Wait()
        {
            await tween;
            log.Add("awaited");
        }
        var waits = new[] { Wait(), Wait() };
        Step(0.5);

        if (complete) tween.Complete();
        else tween.Stop();

        Assert.Equal([.. expected, "awaited"], log);
        Assert.Equal(end, value);
        await Task.WhenAll(waits);
        Step(5);
        Assert.Equal(end, value);
        Assert.Equal(expected.Length + 1, log.Count);
    }

    [Fact]
    public void Duration_zero_is_over_when_play_returns()
    {
        player.Play(new TweenSequence()
            .Chain(ValueTo(3, 0)).Call(() => log.Add($"{value}"))
            .Chain(new TweenSequence().Chain(ValueTo(5, 0)).Call(() => log.Add($"{value}"))));
        Assert.Equal(["3", "5"], log);
        Assert.Equal(0, player.Count);
        player.Play(new TweenSequence().OnComplete(() => log.Add("empty")));
        Assert.Equal("empty", log[^1]);
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(10)] // one long frame runs through everything in the same order
    public void Sequence_keeps_its_time_line(double frame)
    {
        var time = 0.0;
        void Note(string what) => log.Add(frame < 1 ? $"{what} {time:0.00}" : what);
        player.Play(new TweenSequence()
            .Chain(ValueTo(1, 0.2).OnComplete(() => Note("a")))
            .Together(ValueTo(1, 0.1).OnComplete(() => Note("b")))
            .Pause(0.3)
            .Chain(new TweenSequence().Call(() => Note("c")).Pause(0.2).Call(() => Note("d")))
            .Insert(0.6, ValueTo(9, 0.3).OnComplete(() => Note("f")))
            .CallAt(0.6, () => Note("e"))
            .OnComplete(() => Note("end")));
        while (time < 1) Step((time += frame) > 0 ? frame : 0);
        Assert.Equal(frame < 1
            ? ["b 0.10", "a 0.20", "c 0.50", "e 0.60", "d 0.70", "f 0.90", "end 0.90"]
            : ["a", "b", "c", "d", "f", "e", "end"], log);
    }

    [Fact]
    public void Repeats_from_the_start_or_back_and_forth()
    {
        var tween = player.Play(Tween.Between(0, 1, v => value = v, 1, Ease.Linear).Repeat(backAndForth: true));
        foreach (var expected in new[] { 0.75f, 0.5f, 0.25f, 1f })
        {
            Step(0.75);
            Assert.Equal(expected, value, 1e-4);
        }
        Step(0.25);
        tween.Complete();
        Assert.Equal(0, value);

        value = 0;
        player.Play(new TweenSequence().Chain(ValueTo(1, 1)).Call(() => log.Add("x")).Repeat(3).OnComplete(() => log.Add("end")));
        Step(1.5);
        Assert.Equal(0.5, value, 1e-4);
        Step(1.5);
        Assert.Equal(["x", "x", "x", "end"], log);
        Assert.Throws<ArgumentException>(() => new TweenSequence().Chain(ValueTo(1, 1).Repeat()));
    }

    [Fact]
    public async Task Ends_silently_with_its_node()
    {
        var node = new Node { Alpha = 0 };
        var tween = player.Play(node.FadeTo(1, 1, Ease.Linear).OnComplete(() => log.Add("never")));
        _ = player.Play(new TweenSequence().Chain(node.FadeTo(1, 1).OnComplete(() => log.Add("never"))).Call(() => log.Add("next")));
        Step(0.5);
        node.DestroyNow();
        node.Alpha = 0;
        Step(0.6);
        await tween;
        Assert.Equal(0, node.Alpha);
        Assert.Equal(["next"], log);
    }

    [Fact]
    public async Task Cancelling_ends_the_wait_only()
    {
        using var stop = new CancellationTokenSource();
        var tween = player.Play(ValueTo(1, 1));
        var wait = tween.Ended(stop.Token);
        stop.Cancel();
        await Assert.ThrowsAsync<TaskCanceledException>(() => wait);
        Step(1);
        Assert.Equal(1, value);
    }

    [Fact]
    public void Runs_in_the_loop_after_updates_and_on_inactive_nodes()
    {
        host.FrameTime = 0.1;
        var node = new Node { Active = false };
        host.Game.Root.Add(node);
        host.Game.Root.Life.Start(async () =>
        {
            await host.Game.Frame.Next();
            _ = node.Play(node.MoveTo(new Vector2(10, 20), 0.2, Ease.Linear));
        });
        host.Step(); // starts within this frame, which is none of its time
        Assert.Equal(Vector2.Zero, node.Position);
        host.Step();
        Assert.Equal(new Vector2(5, 10), node.Position);
        host.Step();
        Assert.Equal(new Vector2(10, 20), node.Position);

        node.Play(node.ShakePosition(new Vector2(8, 8), 0.5));
        host.Step();
        host.FrameTime = 0.07;
        host.Step();
        Assert.InRange((node.Position - new Vector2(10, 20)).Length(), 0.1f, 12f);
        host.StepSeconds(0.5);
        Assert.Equal(new Vector2(10, 20), node.Position);
    }

    [Fact]
    public void Text_is_typed_in_whole_characters()
    {
        var label = new Label(new TextStyle("", 20)) { VisibleCharacters = 99999 };
        player.Play(label.TypeTo(10, 2));
        Assert.Equal(0, label.VisibleCharacters);
        Step(0.5);
        Assert.InRange(label.VisibleCharacters, 2, 3);
        Step(1.5);
        Assert.Equal(10, label.VisibleCharacters);
    }

    [Fact]
    public void Callbacks_may_stop_complete_and_start_tweens()
    {
        TweenSequence? sequence = null;
        sequence = player.Play(new TweenSequence().Pause(1).Call(() => sequence!.Stop()).Call(() => log.Add("never")));
        Step(2);
        sequence = player.Play(new TweenSequence().Pause(1).Call(() => sequence!.Complete()).Call(() => log.Add("once")));
        Step(2);
        player.Play(new TweenSequence().Pause(1).Call(() => player.Play(ValueTo(5, 1))));
        Step(1);
        Assert.Equal(1, player.Count);
        Step(1);
        Assert.Equal(5, value);
        Assert.Equal(["once"], log);
    }

    [Fact]
    public void Error_ends_only_its_own_tween()
    {
        host.ThrowsErrors = false;
        var broken = player.Play(new TweenSequence().Pause(0.1).Call(() => throw new InvalidOperationException("broken")));
        player.Play(ValueTo(1, 1));
        Step(1);
        Assert.Equal("broken", Assert.Single(host.Errors).Message);
        Assert.False(broken.IsRunning);
        Assert.Equal(1, value);
    }

    [Fact]
    public void Unscaled_tweens_follow_real_time()
    {
        player.Play(ValueTo(1, 1).Unscaled());
        host.FrameTime = 0.5;
        Step(0);
        Assert.Equal(0.5, value, 1e-4);
    }

    [Fact]
    public void Frame_of_800_tweens_makes_no_garbage()
    {
        for (var i = 0; i < 800; i++) player.Play(ValueTo(i, 1000));
        Step(0.01);
        Assert.Equal(0, Garbage.Of(() => Step(0.01)));
    }
}
