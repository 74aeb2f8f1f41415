/*
 * Checks how waiting code goes on within the game's frames: signals, frame waits, clocks, posted
 * work and errors from tasks nobody awaits. The tests start async work without awaiting it, move a
 * headless host by hand and read a list or flag after each step. What has changed before a step
 * therefore ran inside the call itself.
 */
namespace Velmorin.Engine.Tests;

public class FrameTests
{
    [Fact]
    public void All_waiters_of_a_signal_go_on_inside_the_completing_call()
    {
        using var host = new HeadlessHost();
        var signal = new Signal<int>();
        var heard = new List<string>();
        using var stop = new CancellationTokenSource();
        // Listen runs to its await at once, so three waiters stand ready before Set. No step
        // follows, so their entries prove that they went on inside it.
        async Task Listen(string name, CancellationToken token) => heard.Add($"{name} {await signal.Wait(token)}");
        _ = Listen("a", default);
        _ = Listen("b", stop.Token);
        _ = Listen("c", stop.Token);

        Assert.True(signal.Set(7));
        Assert.Equal(["a 7", "b 7", "c 7"], heard);
        Assert.False(signal.Set(8));
    }

    [Fact]
    public void Waits_end_in_their_frame_and_cancelling_ends_them_at_once()
    {
        using var host = new HeadlessHost { FrameTime = 0.1 };
        var frame = host.Game.Frame;
        var log = new List<string>();
        async Task Do(string name, Task wait)
        {
            await wait;
            log.Add(name);
        }
        using var stop = new CancellationTokenSource();
        var ready = false;
        var cancelled = frame.Delay(5, stop.Token);
        // Frames last 0.1 s: the zero delay still needs one step, 0.2 s ends in the second, and
        // the other two end in the third.
        _ = Do("third frame", frame.Next(3));
        _ = Do("delay 0", frame.Delay(0));
        _ = Do("delay 0.2", frame.Delay(0.2));
        _ = Do("until", frame.Until(() => ready));
        Assert.Empty(log);

        host.Step();
        Assert.Equal(["delay 0"], log);
        host.Step();
        Assert.Equal(["delay 0", "delay 0.2"], log);
        ready = true;
        host.Step();
        Assert.Equal(["delay 0", "delay 0.2", "third frame", "until"], log);
        stop.Cancel();
        Assert.True(cancelled.IsCanceled);
    }

    [Fact]
    public void Game_time_is_scaled_and_capped_but_real_time_is_not()
    {
        using var host = new HeadlessHost { FrameTime = 3 };
        host.Game.Clocks.TimeScale = 0.5;
        host.Step();
        // A frame of 3 s adds only 0.05 s of game time, which fits a cut to 0.1 s and then half
        // speed.
        Assert.Equal(0.05, host.Game.Clocks.Game, 6);
        Assert.Equal(3, host.Game.Clocks.Real, 6);
    }

    [Fact]
    public void Posted_work_runs_after_the_call_and_errors_of_forgotten_work_are_reported()
    {
        using var host = new HeadlessHost { ThrowsErrors = false };
        var ran = false;
        host.Game.MainQueue.Post(() => ran = true);
        Assert.False(ran);
        host.Game.Root.Life.Start(async () =>
        {
            await host.Game.Frame.Next();
            throw new InvalidDataException("lost");
        });
        // A cancelled task is no error, so the host holds only the exception "lost".
        host.Game.Root.Life.Start(() => Task.FromCanceled(new CancellationToken(true)));
        host.Step();
        Assert.True(ran);
        Assert.Equal("lost", Assert.Single(host.Errors).Message);
    }
}
