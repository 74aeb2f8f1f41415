namespace Velmorin.Engine;

/// <summary>
/// When the next frame begins. A screen that the swap waits for sets the pace itself: a clock beside it would show some pictures twice.
/// Everything else sleeps towards a fixed time, so that what one sleep takes too long the next makes good.
/// </summary>
public sealed class FramePace(Func<double> now, Action<double> sleep)
{
    public const double FrameTime = 1 / 60d;

    /// <summary>A driver takes the first few pictures after a pause without waiting.</summary>
    const int MostHastySwaps = 8;

    /// <summary>So often the screen is asked again whether it waits.</summary>
    const int SleepsUntilNextTry = 60;

    /// <summary>A swap that returns sooner has waited for nobody.</summary>
    const double ShortestWait = 0.001;

    double due, lastEnd;
    int hastySwaps, sleeps;

    /// <summary>Ends a frame whose picture the screen has taken.</summary>
    /// <param name="swapTime">The seconds that the swap took.</param>
    /// <param name="refreshTime">The screen's own, as far as the system knows.</param>
    public void EndAfterSwap(double swapTime, double refreshTime)
    {
        // Nobody waits for a window that lies under others. Some drivers wait elsewhere than in the swap, so the frame's length counts too.
        if (swapTime >= ShortestWait) hastySwaps = 0;
        else if (now() - lastEnd < refreshTime * 0.75) hastySwaps++;
        if (hastySwaps < MostHastySwaps)
        {
            due = lastEnd = now();
            return;
        }
        if (++sleeps % SleepsUntilNextTry == 0) hastySwaps = 0;
        End(FrameTime);
    }

    /// <summary>Ends any other frame.</summary>
    public void End(double frameTime)
    {
        due = Math.Max(due + frameTime, now() - frameTime);
        if (due > now()) sleep(due - now());
        lastEnd = now();
        // An event may have ended the sleep.
        due = Math.Min(due, lastEnd);
    }
}
