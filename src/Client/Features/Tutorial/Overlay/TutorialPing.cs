namespace Velmorin.Client.Features;

/// <summary>The pointer: an arrow and two rings at a point. A new one is on, so it can be hung under any control as it is.</summary>
public sealed class TutorialPing : TutorialMarker
{
    const float RoomForArrow = 200, ArrowGap = 26, Bob = 16;
    const float SmallRing = 24, LargeRing = 84;
    const double BobSeconds = 0.8, RingSeconds = 1.2;

    readonly Node arrow = new();
    readonly Node circles = new();
    [Unnamed] readonly Picture arrowPicture = new("pointer-arrow");
    readonly Node[] rings = [NewRing(), NewRing()];

    public TutorialPing()
    {
        arrow.Add(arrowPicture.AtBottom(ArrowGap, 140, 170));
        circles.Add(rings.AsEnumerable());
        Add(new Node { circles, arrow }.When(UIStateChanger.OnState, show: true, alpha: 1, of: StateChanger));
        StateChanger.Go(UIStateChanger.OnState, instant: true);
    }

    protected override UIStateChanger StateChanger { get; } = new();

    /// <summary>Waits for its target if that isn't there yet. With neither circles nor arrow it goes.</summary>
    public async Task Init(bool circlesOn, bool arrowOn, TutorialPosition? tutorialPosition = null, bool animated = true)
    {
        var token = ResetCancellationToken();
        if (!circlesOn && !arrowOn)
        {
            await Toggle(false, token, animated);
            return;
        }
        if (tutorialPosition is { HasTarget: true } && tutorialPosition.FindTarget(Game) is null)
            LogUtil.LogLine(Microsoft.Extensions.Logging.LogLevel.Warning, $"TutorialPosition {tutorialPosition.Path} not found!");
        if (!await TakePlace(tutorialPosition, token)) return;
        (circles.Active, arrow.Active) = (circlesOn, arrowOn);
        await Toggle(true, token, animated);
    }

    public override void LateUpdate()
    {
        base.LateUpdate();
        if (!arrow.Parent!.ActiveInTree) return;
        var time = Game.Clocks.Real;
        arrow.Rotation = Game.CanvasSize.Y - ToCanvas(default).Y < RoomForArrow ? 180 : 0;
        arrowPicture.Position = new(0, ArrowGap + Bob * (float)(1 - Math.Cos(time / BobSeconds * Math.Tau)) / 2);
        for (var i = 0; i < rings.Length; i++)
        {
            var age = (float)((time / RingSeconds + i / 2d) % 1);
            rings[i].SizeOffset = new(2 * float.Lerp(SmallRing, LargeRing, age) + 12);
            rings[i].Alpha = Math.Min(8 * age, 1 - age * age);
        }
    }

    static Node NewRing() => [new Ring(Colors.White, 12).Fill(), new Ring(Colors.Coral, 6).Fill(3)];
}
