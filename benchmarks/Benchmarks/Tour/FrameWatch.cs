using System.Runtime;

namespace Velmorin.Benchmarks;

/// <summary>Milliseconds of one frame, and how many of them went into compiling and collecting.</summary>
readonly record struct FrameCost(double Time, double Compiling, double Collecting);

/// <summary>Times the frames of the real window, from their input until their picture is on it.</summary>
sealed class FrameWatch
{
    readonly Game game;
    List<FrameCost>? frames;
    TimeSpan compiled, collected;

    public FrameWatch(DesktopHost host)
    {
        game = host.Game;
        host.FrameEnded += seconds =>
        {
            var (compiling, collecting) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
            frames?.Add(new(seconds * 1000, (compiling - compiled).TotalMilliseconds, (collecting - collected).TotalMilliseconds));
            (compiled, collected) = (compiling, collecting);
        };
    }

    /// <param name="first">Begins inside the first of them, as a tap does. They go on until it has ended.</param>
    public async Task<FrameCost[]> Frames(int count, Func<Task>? first = null)
    {
        await game.Frame.Next();
        var watched = frames = [];
        await (first?.Invoke() ?? Task.CompletedTask);
        await game.Frame.Until(() => watched.Count >= count);
        frames = null;
        return [.. watched];
    }
}
