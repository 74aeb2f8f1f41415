namespace Velmorin.Client.Ui;

/// <summary>A bar that shows how much of something there is: "15/30".</summary>
public sealed class UISlider : Node
{
    /// <summary>How far the white tip reaches beyond the bar.</summary>
    const float Tip = 0.01f;

    [Unnamed] readonly Shape bar;
    [Unnamed] readonly Shape tip = new(new ShapeStyle(Form.Pill, Colors.White));
    readonly Label text = new(Texts.OnProgress);
    Tween? sliding;
    float shown;

    /// <param name="fill">By default the colours of progress.</param>
    /// <param name="track">What isn't filled yet; sand by default.</param>
    public UISlider(Fill? fill = null, float height = 30, SKColor? track = null)
    {
        (Width, Height) = (360, height);
        bar = new Shape(new ShapeStyle(Form.Pill, fill ?? Colors.Progress) { TopLine = new(Colors.White.WithAlpha(102), 4) });
        Add(new Shape(new ShapeStyle(Form.Pill, track ?? Colors.Track) { TopLine = new(Colors.Ink.WithAlpha(40), 3) })
        {
            new Node { tip.Fill() }.Fill().Clipped(height / 2),
        }.Fill());
        Add(new Node { bar.Fill() }.Fill().Clipped(height / 2));
        Add(text.AtCenter());
    }

    public Fill Color
    {
        set => bar.Style = bar.Style with { Fill = value };
    }

    /// <summary>The filled share, 0 to 1.</summary>
    public float GetRatio { get; private set; }

    public void Init(ulong current, ulong max) => Init(current, max, string.Create(CultureInfo.InvariantCulture, $"{current}/{max}"));

    public void Init(int current, int max, string customText) => Init((ulong)Math.Max(0, current), (ulong)Math.Max(0, max), customText);

    public void Init(ulong current, ulong max, string customText)
    {
        sliding?.Stop();
        GetRatio = GoldCalculator.GetRatioForUI(current, max);
        text.Text = customText;
        Show(GetRatio);
    }

    /// <summary>The same before the eyes of the player: the bar grows or shrinks to its new length.</summary>
    public Tween SlideTo(ulong current, ulong max, string customText, Motion? motion = null)
    {
        var (from, time) = (shown, motion ?? Motion.Progress);
        Init(current, max, customText);
        return sliding = this.Play(Tween.Between(from, GetRatio, Show, time.Seconds, time.Ease, time.Delay));
    }

    protected override bool ArrangesChildren => true;

    /// <summary>A full bar that is pushed out to the left keeps its round end and is painted once.</summary>
    protected override void ArrangeChildren() =>
        (bar.Position, tip.Position) = (new((shown - 1) * Size.X, 0), new((shown + Tip - 1) * Size.X, 0));

    void Show(float share)
    {
        shown = share;
        tip.Active = share < 1;
        MarkLayout();
    }
}
