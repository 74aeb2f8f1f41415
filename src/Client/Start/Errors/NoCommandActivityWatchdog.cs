namespace Velmorin.Client.Start;

/// <summary>Gold is sent every few seconds. When the server has accepted nothing for minutes, something holds the commands, and the game ends.</summary>
public sealed class NoCommandActivityWatchdog(GameProfileProvider provider, IErrorOverlay overlay) : Node, IUpdates
{
    const double TimeoutSeconds = 180;

    /// <summary>Up to here tutorials hold the commands for long.</summary>
    const int MinRankExclusive = 3;

    /// <summary>After a longer frame the game had stood still, not its commands.</summary>
    const double MaxPlausibleFrameSeconds = 0.5;

    double secondsSinceLastCommand;

    public bool IsGameStarted { get; set; }

    protected override void OnEnabled()
    {
        provider.OnCommandSentToServer += Reset;
        Game.Input.FocusChanged += OnApplicationFocus;
    }

    protected override void OnDisabled()
    {
        provider.OnCommandSentToServer -= Reset;
        Game.Input.FocusChanged -= OnApplicationFocus;
    }

    void IUpdates.Update()
    {
        var frame = Game.Clocks.RealStep;
        var counts = IsGameStarted && !overlay.IsShownAndActive && provider.Profile?.Profile.PlayerRank > MinRankExclusive && frame <= MaxPlausibleFrameSeconds;
        secondsSinceLastCommand = counts ? secondsSinceLastCommand + frame : 0;
        if (secondsSinceLastCommand >= TimeoutSeconds) ShowNetworkError();
    }

    void ShowNetworkError()
    {
        Reset();
        LogUtil.LogWarning(this, "Have no activity for a long time.");
        overlay.Show("#network_error", isErrorLogType: false);
    }

    void OnApplicationFocus(bool hasFocus)
    {
        if (hasFocus) Reset();
    }

    void Reset() => secondsSinceLastCommand = 0;
}
