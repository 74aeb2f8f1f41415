/*
 * Builds the machine out of layered nodes and plays its small animations when asked. It decides no
 * results: lamp states, spins and texts are handed in by the caller. PlayHitAnimation, Snap and
 * Congratulate start tweens and return at once, without waiting for them. What lasts between calls
 * is the look of each lamp, the side of the next shot and the running slide of the capsule. Tidy
 * ends that slide and empties the tray.
 */
namespace Velmorin.Client.Features;

/// <summary>The stall with its reels, lamps and tray, the cannons and the target on its roof, and the crab. It only shows.</summary>
public sealed class SlotMachine : Node
{
    const float Kick = 14, SlideReach = 400;
    const double ReadingSeconds = 3;

    readonly Picture target = new("slots-target");
    readonly Picture leftGun = new("slots-cannon"), rightGun = new("slots-cannon");
    readonly Picture leftClaw = new("slots-crab_left"), rightClaw = new("slots-crab_right");
    readonly UIButton lever = new() { PressedScale = 1 };
    [Unnamed] readonly Picture[] lamps = [.. Enumerable.Range(0, MicrotransactionEventSlotsServerData.Reels).Select(_ => new Picture())];
    readonly Label congratulationsLabel = new(Texts.Strong(32, Colors.LightGold)) { Tags = false };
    [Unnamed] readonly Row capsule = new() { Active = false };
    Tween? slide;
    bool rightFiresNext;

    public SlotMachine(GameUi ui)
    {
        (Width, Height, Reels) = (1100, 760, new(ui));
        // Each picture fills a wrapper node that holds its place, so the picture's own position
        // and rotation stay free for tweens: a gun returns to X 0, not to 140.
        Add(new Node { target.Fill() }.At(460, -130, 180, 180));
        Add(new Node { leftGun.Fill() }.At(140, -46, 170, 136));
        // The parent's scale of -1 flips the same cannon image. It also flips the kick, so moving
        // by -14 pushes either gun outwards and both can share one tween.
        var mirror = new Node { Scale = new(-1, 1) };
        mirror.Add(rightGun.Fill());
        Add(new Node { mirror.Fill() }.At(790, -46, 170, 136));
        Add(Reels.At(154, 258), new Picture("slots-front").Fill(), lever.At(975, 310, 115, 250));
        // A reel is 152 wide with a gap of 8, hence the step of 160. The first lamp's middle, 188
        // + 42 = 230, matches the first reel's, 154 + 76.
        foreach (var (index, lamp) in lamps.Index()) Add(new Node { lamp.Fill() }.At(188 + 160 * index, 179, 84, 84));
        Add(new Label(Texts.Shine(46), "#microtrans_event_name_slots").Shrinking().At(350, 40, 400, 84), Tray.At(140, 574, 820, 128));
        Add(new Node { leftClaw.Fill(), rightClaw.Fill(), new Picture("slots-crab_body").Fill() }.At(-10, 624, 160, 160));
        capsule.Add(congratulationsLabel);
        Add(new Node { capsule.Padded(new(34, 10)).On(Shapes.Capsule).AtCenter() }.At(0, 104, 1100, 84));
    }

    public SlotsEventWindowReelsController Reels { get; }

    /// <summary>Lies over the one that is painted on the front.</summary>
    public UIButton Lever => lever;

    public SlotsTray Tray { get; } = new();

    /// <summary>With all five lit they show the fever.</summary>
    public void UpdateFeverState(bool[] feverState, bool instant)
    {
        var isFever = Array.TrueForAll(feverState, lit => lit);
        var hasLit = false;
        foreach (var (lamp, isLit) in lamps.Zip(feverState))
        {
            var look = isFever ? "slots-lamp-fever" : isLit ? "slots-lamp-on" : "slots-lamp-off";
            // A lamp that already has its look is skipped, so only changes pop. When the fifth
            // lamp completes the fever, all five change and pop; lamps that merely go out pop but
            // set no hasLit, so they make no sound.
            if (lamp.Address == look) continue;
            (lamp.Address, hasLit) = (look, hasLit || isLit);
            if (!instant) lamp.Pop(1.4f);
        }
        if (hasLit && !instant) this.PlaySound(isFever ? "slot_fever" : Sounds.Toggle);
    }

    /// <summary>The two cannons fire by turns.</summary>
    public void PlayHitAnimation()
    {
        var gun = rightFiresNext ? rightGun : leftGun;
        this.Play(new TweenSequence().Chain(gun.MoveXTo(-Kick, 0.06)).Chain(gun.MoveXTo(0, Motion.Progress.Seconds, Ease.OutBack)));
        // The wait of 0.08 seconds outlasts the kick of 0.06, so the target tilts just after the
        // shot.
        this.Play(new TweenSequence().Pause(0.08).Chain(target.RotateTo(rightFiresNext ? 14 : -14, 0.06)).Chain(target.RotateTo(0, 0.7, Ease.OutElastic)));
        rightFiresNext = !rightFiresNext;
    }

    /// <summary>
    /// Each claw gets a sequence of its own, so both turn at the same time, 14 degrees in opposite
    /// directions, and back again, three times.
    /// </summary>
    public void Snap()
    {
        foreach (var (claw, turn) in new[] { (leftClaw, -14), (rightClaw, 14) })
        {
            this.Play(new TweenSequence().Chain(claw.RotateTo(turn, Motion.Press.Seconds)).Chain(claw.RotateTo(0, Motion.Press.Seconds)).Repeat(3));
        }
    }

    /// <summary>Slides over the awning. While it does, further news is dropped.</summary>
    public void Congratulate(string text)
    {
        if (capsule.Active) return;
        (congratulationsLabel.Text, capsule.Active) = (text, true);
        (capsule.Position, capsule.Alpha) = (new(SlideReach, 0), 0);
        // The capsule comes in from X 400, stands for three seconds and leaves towards -400. The
        // last step clears Active, which is what lets the next text in.
        slide = this.Play(new TweenSequence()
            .Chain(capsule.MoveXTo(0, Motion.CountUp.Seconds, Ease.OutCubic)).Together(capsule.FadeTo(1, Motion.Progress.Seconds))
            .Pause(ReadingSeconds)
            .Chain(capsule.MoveXTo(-SlideReach, Motion.CountUp.Seconds, Ease.InCubic)).Together(capsule.FadeTo(0, Motion.CountUp.Seconds, Ease.InCubic))
            .Call(() => capsule.Active = false));
    }

    /// <summary>Clears away what the last spins have left.</summary>
    public void Tidy()
    {
        slide?.Stop();
        // Cleared here as well, because a slide stopped halfway may not reach its last step, and
        // Congratulate would then go on dropping texts.
        capsule.Active = false;
        Tray.ReleaseFallRewards();
    }
}
