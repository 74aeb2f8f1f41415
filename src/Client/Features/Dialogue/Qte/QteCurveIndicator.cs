namespace Velmorin.Client.Features;

/// <summary>A ring that closes in on a target along a curve. A tap anywhere stops it, and its size at that moment is the grade.</summary>
public sealed class QteCurveIndicator : Node
{
    public enum QteCircleResult { Perfect, Good, Miss }

    // The bands of the target's picture are drawn at these shares of the ring's largest size.
    const float GoodMin = 0.25f, PerfectMin = 0.3f, PerfectMax = 0.45f, GoodMax = 0.5f;
    const float LargestRing = 640;
    const float MissDelay = 0.5f, RingFade = 0.05f;

    /// <summary>Word and glow come, stay and go, each for this long.</summary>
    const float Beat = 1 / 3f;

    static readonly TextStyle wordStyle = Texts.Floating(Colors.Cream) with { Size = 66, LineHeight = 76, Strokes = [new(Colors.DeepSea, 9, 1)] };

    readonly UIStateChanger stateChanger = new();
    readonly UIButton button = new() { PressedScale = 1 };
    readonly Node target = new();
    readonly Node ring = new();
    readonly Ring rim = new(Colors.White, 20);
    readonly Ring line = new(Colors.Coral, 11);
    readonly Glow glow = new(760);
    readonly Label word = new(wordStyle);
    Lifetime run = Lifetime.Over;
    QteCircleResult? result = QteCircleResult.Miss;
    Tween? ringFade;
    Tween? resultAnimation;

    public QteCurveIndicator() => this.Fill().When(UIStateChanger.OnState, show: true, alpha: 1, of: stateChanger);

    /// <summary>The ring's size as it was last shown; 1 is the largest.</summary>
    public float Value { get; private set; }

    protected override Node Layout()
    {
        ring.Add(rim, line);
        target.Add(
            new Glow(860, Colors.Shade(0.6f)),
            glow,
            new Picture("ring-target").Sized(380, 380),
            new Picture("hand-tap-fill") { Tint = Colors.Cream }.Sized(92, 92),
            ring,
            word);
        return new Node { button.Fill(), target }.Fill();
    }

    protected override void OnCreated() => button.SetOnClickAction(OnClick);

    /// <param name="share">Of the screen, from its lower left.</param>
    public void Place(Vector2 share) => target.AnchorMin = target.AnchorMax = share;

    public static QteCircleResult EvaluateResult(float value) => value switch
    {
        >= PerfectMin and <= PerfectMax => QteCircleResult.Perfect,
        >= GoodMin and <= GoodMax => QteCircleResult.Good,
        _ => QteCircleResult.Miss,
    };

    /// <summary>The first tap of a run decides.</summary>
    public void OnClick() => result ??= EvaluateResult(Value);

    /// <summary>One run. Without a tap it is a miss when the curve has run out.</summary>
    public async Task<QteCircleResult> Init(Curve? curve, CancellationToken token, bool waitForResultAnimation)
    {
        run.End();
        var mine = run = Life.Nested();
        using var withCaller = token.Register(mine.End);
        result = null;
        SetIndicatorValue(1);
        ring.Alpha = word.Alpha = glow.Alpha = 0;
        FadeRing(1);
        button.Active = true;
        stateChanger.Go(UIStateChanger.OnState);

        await MoveIndicatorOverCurve(curve, mine);
        var grade = result ??= QteCircleResult.Miss;
        // From here on taps belong to the dialogue again.
        button.Active = false;

        if (waitForResultAnimation) await ShowResult(grade, mine);
        else mine.Start(() => ShowResult(grade, mine));
        if (!waitForResultAnimation && grade == QteCircleResult.Miss) await mine.Delay(MissDelay);
        return grade;
    }

    public void Hide(bool instant)
    {
        run.End();
        resultAnimation?.Stop();
        ringFade?.Stop();
        stateChanger.Go(UIStateChanger.OffState, instant);
    }

    public void SetIndicatorValue(float value)
    {
        Value = value;
        foreach (var circle in (ReadOnlySpan<Ring>)[rim, line]) circle.SizeOffset = new(LargestRing * value + circle.Thickness);
    }

    async Task MoveIndicatorOverCurve(Curve? curve, CancellationToken token)
    {
        var time = 0f;
        do
        {
            time += (float)Game.Clocks.GameStep;
            if (curve is { Keys.Count: > 0 }) SetIndicatorValue(Math.Clamp(curve.At(time), 0, 1));
            await Game.Frame.Next(token);
        }
        while (result is null && time < curve?.Length);
    }

    /// <summary>The result of an earlier run never hides a new one.</summary>
    async Task ShowResult(QteCircleResult grade, CancellationToken token)
    {
        await PlayResultAnimation(grade);
        if (!token.IsCancellationRequested) Hide(instant: false);
    }

    async Task PlayResultAnimation(QteCircleResult grade)
    {
        var (name, color) = grade switch
        {
            QteCircleResult.Perfect => ("qte_perfect", Colors.Gold),
            QteCircleResult.Good => ("qte_good", Colors.Progress.From),
            _ => ("qte_miss", Colors.Cream),
        };
        FadeRing(0);
        resultAnimation?.Stop();
        (word.Text, word.Style, word.Alpha) = ("#" + name, wordStyle with { Color = color }, 0);
        (glow.Color, glow.Alpha) = (color, 0);
        Life.Start(new SfxPlayer(this, name).Play);
        await (resultAnimation = this.Play(new TweenSequence()
            .Insert(0, Tween.Between(200, 290, up => word.Position = new(0, up), 3 * Beat, Ease.OutCubic))
            .Insert(0, word.FadeTo(1, Beat)).Insert(2 * Beat, word.FadeTo(0, Beat))
            .Insert(0, glow.FadeTo(1, Beat)).Insert(2 * Beat, glow.FadeTo(0, Beat))));
    }

    void FadeRing(float alpha)
    {
        ringFade?.Stop();
        ringFade = this.Play(ring.FadeTo(alpha, RingFade));
    }
}
