namespace Velmorin.Client.Features;

/// <summary>The bow with somebody at the wheel, before the horizon of the stage.</summary>
public sealed class StageScene : Node
{
    const double MostActSeconds = 3;

    /// <summary>A new stage's horizon comes out of the dark: three seconds in all.</summary>
    const double DuskSeconds = 0.6, NightSeconds = 0.9, DawnSeconds = 1.5;

    /// <summary>It waits for the whole coast, but not for one that never comes.</summary>
    const double LongestNightSeconds = 10;

    readonly StageHorizon horizon = new();
    readonly SteeringWheelTween wheel = new(310);
    readonly StageFigure helmsman;
    readonly Shape blackFade = new(new(Form.Rectangle, Colors.Shade(1))) { Alpha = 0 };
    string wantedHorizon = "", wantedFigure = "";
    bool isActing;

    public StageScene(Player player)
    {
        helmsman = new(player);
        var ship = new StageBackgroundFloat { OffsetX = 0, OffsetY = 4, DurationY = 2.4f }.Fill();
        ship.Add(
            // Both pictures are empty beyond these rows.
            new Node { new Picture("stage-bow_back").At(0, 0, 1400, 1000) }.At(0, 0, 1400, 810).Clipped(),
            new Node { wheel }.At(675, 495, 310, 310),
            // Below the rail nothing of the figure is seen.
            new Node { helmsman.At(0, 0, 692, 980) }.At(140, 90, 692, 720).Clipped(),
            new Node { new Picture("stage-bow_front").At(0, -570, 1400, 1000) }.At(0, 570, 1400, 430).Clipped());
        // The curtain falls before the ship too: it never stands before an empty sky.
        this.Fill().Add(horizon, ship, blackFade.Fill());
    }

    public void Show(StageBossesConfigData row, StageServerData stage, bool moving)
    {
        wantedFigure = row.GetStageSkeletonName(stage);
        var animation = horizon.Address == row.stage_bg ? "act" : "next";
        WhileActive.Start(token => ShowHorizon(row.stage_bg, token));
        if (!isActing) WhileActive.Start(token => moving ? Act(animation, token) : helmsman.Show(wantedFigure));
        if (!moving) return;
        horizon.Hurry();
        wheel.PlaySteeringWiggle();
    }

    /// <summary>Under a cover, which then lifts before the right coast.</summary>
    public void ChangeUnseen(StageBossesConfigData row)
    {
        if (row.stage_bg != wantedHorizon) horizon.Address = wantedHorizon = row.stage_bg;
    }

    protected override void OnDisabled() => (horizon.Address, wantedHorizon, isActing, blackFade.Alpha) = ("", "", false, 0);

    /// <summary>Whoever is at the wheel finishes the move before the next one takes over.</summary>
    async Task Act(string animation, CancellationToken token)
    {
        isActing = true;
        if (!helmsman.IsThere) await helmsman.Show(wantedFigure);
        await helmsman.PlayOnce(MostActSeconds, animation);
        token.ThrowIfCancellationRequested();
        isActing = false;
        await helmsman.Show(wantedFigure);
    }

    async Task ShowHorizon(string address, CancellationToken token)
    {
        if (address == wantedHorizon) return;
        wantedHorizon = address;
        if (horizon.Address.Length == 0)
        {
            horizon.Address = address;
            return;
        }

        await Fade(1, DuskSeconds);
        horizon.Address = wantedHorizon;
        await Game.Frame.Delay(NightSeconds, token);
        await Game.Frame.Within(LongestNightSeconds, Game.Frame.Until(() => horizon.IsThere, token));
        await Fade(0, DawnSeconds);

        async Task Fade(float alpha, double seconds)
        {
            var fading = this.Play(blackFade.FadeTo(alpha, seconds));
            using (token.Register(fading.Stop)) await fading.Ended(token);
            token.ThrowIfCancellationRequested();
        }
    }
}
