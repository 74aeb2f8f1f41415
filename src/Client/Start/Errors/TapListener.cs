using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Start;

/// <summary>
/// For support: a code of quick taps on the four quarters of the screen sends a report, and shows for five seconds who plays
/// and why commands are held back.
/// </summary>
public sealed class TapListener(GameProfileProvider provider, ClientSettings settings, Device device) : Node, IUpdates
{
    /// <summary>The corners of a phone's keypad.</summary>
    public enum State { LeftTop = 1, RightTop = 3, LeftBottom = 7, RightBottom = 9 }

    const double TimeBetweenTouches = 1;
    const double OverlaySeconds = 5 * TimeBetweenTouches;

    static readonly TextStyle plain = new(Texts.Bold, Game.CanvasSize.Y * 0.07f) { Align = TextAlign.Center };

    readonly Node supportOverlay = new Node { Active = false }.Fill();
    int matchCount;
    double lastTouchTime = double.NegativeInfinity;
    double lastSendLogs = double.NegativeInfinity;

    bool IsCompleted => matchCount > 0 && matchCount == settings.SupportCode.Length;

    double Now => Game.Clocks.Real;

    protected override Node Layout()
    {
        // Each text in black and in white: one of them can be read on anything.
        for (var line = 0; line < 6; line++)
        {
            var label = new Label(plain with { Color = line % 2 == 0 ? SKColors.Black : SKColors.White }) { VerticalAlign = Align.Start, Tags = false };
            supportOverlay.Add(label.FillTop(Game.CanvasSize.Y * 0.1f, top: Game.CanvasSize.Y * line / 10));
        }
        return supportOverlay;
    }

    void IUpdates.Update()
    {
        var touches = Game.Input.Touches;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].BeganThisFrame) ProcessTouch(touches[i].Position);
        supportOverlay.Active = IsCompleted && Now - lastTouchTime <= OverlaySeconds;
        if (supportOverlay.Active) WriteOverlay();
    }

    public void ProcessTouch(Vector2 position)
    {
        if (Now - lastTouchTime >= TimeBetweenTouches) matchCount = 0;
        lastTouchTime = Now;
        TryMoveNext((position.X < Game.CanvasSize.X / 2, position.Y > Game.CanvasSize.Y / 2) switch
        {
            (true, true) => State.LeftTop,
            (false, true) => State.RightTop,
            (true, false) => State.LeftBottom,
            (false, false) => State.RightBottom,
        });
        CheckForSequenceComplete();
    }

    /// <summary>A wrong tap begins anew, and may be the first of the code.</summary>
    void TryMoveNext(State quarter)
    {
        if (settings.SupportCode.ElementAtOrDefault(matchCount) != (int)quarter) matchCount = 0;
        if (settings.SupportCode.ElementAtOrDefault(matchCount) == (int)quarter) matchCount++;
    }

    void CheckForSequenceComplete()
    {
        if (!IsCompleted) return;
        if (Now - lastSendLogs > TimeBetweenTouches) LogUtil.LogLine(LogLevel.Error, "Send event to bugtracker");
        lastSendLogs = Now;
    }

    void WriteOverlay()
    {
        string[] texts =
        [
            FormattableString.Invariant($"Time: {Game.Clocks.UtcNow} | Id: {provider.Profile?.PlayerRedeem ?? "NO"}"),
            "Game version: " + device.Version,
            provider.GetLockCommandsReason(),
        ];
        foreach (var (line, label) in supportOverlay.Cast<Label>().Index()) label.Text = texts[line / 2];
    }
}
