namespace Velmorin.Client.Ui;

/// <summary>Fades a panel in and out. The latest request counts; it goes on from where the panel is.</summary>
public sealed class FadeableUI(Node panel)
{
    CancellationTokenSource? request;
    Tween? fade;

    /// <summary>Ends with the fade, or is cancelled by the next request.</summary>
    /// <param name="delay">Seconds before anything happens.</param>
    public async Task ToggleVisibility(bool visible, double duration = 0.15, double delay = 0)
    {
        request?.Cancel();
        request?.Dispose();
        var mine = request = CancellationTokenSource.CreateLinkedTokenSource(panel.Life);
        fade?.Stop();
        if (delay > 0) await panel.Game.Frame.Delay(delay, mine.Token);
        if (Nearly.Equal((float)duration, 0))
        {
            Usable(visible);
            panel.Alpha = visible ? 1 : 0;
            panel.Active = visible;
            return;
        }
        if (visible) panel.Active = true;
        else Usable(false);
        fade = panel.Play(panel.FadeTo(visible ? 1 : 0, duration).OnComplete(() =>
        {
            if (visible) Usable(true);
            else panel.Active = false;
        }));
        await fade.Ended(mine.Token);
    }

    void Usable(bool on) => panel.Interactable = panel.BlocksPointer = on;
}
