namespace Velmorin.Client.Features;

/// <summary>What the voyage brings is told by floating texts.</summary>
static class StageGains
{
    /// <summary>Seconds between two that follow each other.</summary>
    public const double Interval = 0.5;

    /// <summary>"+12 Fame", with its icon.</summary>
    public static async Task ShowGain(this FlyText flyText, GameUi ui, RewardBase gain, double delay, CancellationToken token,
        Node? place = null, Vector2 offset = default)
    {
        if (delay > 0) await flyText.Game.Frame.Delay(delay, token);
        flyText.ShowGain(ui.WordsOf(gain).Name, gain.Count, ui.IconOf(gain.RewardId), place, offset);
    }
}
