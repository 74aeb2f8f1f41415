namespace Velmorin.Client.Ui;

/// <param name="At">How much must be gathered for it.</param>
public readonly record struct Milestone(ulong At, RewardBase Reward, bool IsClaimed);

/// <summary>What has been gathered in an event, and the rewards along the way. Give it a width.</summary>
public sealed class MilestoneBar : Row
{
    /// <summary>How far the last card's middle stands from the end of the bar.</summary>
    const float Inset = 40;
    const ulong Fine = 1000;

    readonly GameUi ui;
    readonly Picture icon = new() { Width = 84, Height = 84 };
    readonly Label total = new Label(Texts.Title(44, Colors.White).InMiddle()).Shrinking();
    readonly UISlider progress = new(Colors.Stamina, 22, Colors.Wash(0.7f));
    [Unnamed] readonly Node stops = new();
    readonly float cardWidth;
    ulong? shown;

    public MilestoneBar(GameUi ui, float cardWidth = RewardCard.InRow) : base(20)
    {
        (this.ui, this.cardWidth, MinHeight, Padding) = (ui, cardWidth, 190, new(20, 0, 44, 0));
        this.On(new ShapeStyle(24, Tone.Violet.Showcase) { Outline = new(Colors.White, 4) });
        Add(new Column(6) { new Stack { new Glow(150), icon }.Centered(), total }.Spreading(Spread.Center).Sized(150, 170));
        Add(new Node { progress.FillBottom(22, 7), stops.Fill(new Padding(0, 0, Inset, 0)) }.Sized(0, MathF.Round(cardWidth * 1.18f) + 53).Growing());
    }

    /// <summary>Where gains fly to.</summary>
    public Node Icon => icon;

    /// <param name="milestones">In their order. They stand evenly apart, however near their goals are.</param>
    /// <param name="claim">Hears of a tap on one that is ready, with its place in the row; the others tell what they are.</param>
    public void Show(string iconAddress, ulong gathered, IEnumerable<Milestone> milestones, Action<int> claim)
    {
        var all = milestones.ToList();
        icon.Address = iconAddress;
        ShowTotal(gathered, (ulong)(Way(gathered, all) * Fine));
        stops.Show(all.Index(), () => new Stop(ui, cardWidth), (stop, step) =>
        {
            stop.Init(step.Item, gathered, () => claim(step.Index));
            stop.AnchorMin = stop.AnchorMax = new((step.Index + 1f) / all.Count, 0);
        });
    }

    protected override void OnDisabled() => shown = null;

    /// <summary>What was gained while it showed is counted up.</summary>
    void ShowTotal(ulong gathered, ulong way)
    {
        if (shown is { } before && gathered > before)
        {
            total.Play(total.CountTo(before, gathered));
            progress.SlideTo(way, Fine, "");
            icon.Pop();
        }
        else if (gathered != shown)
        {
            total.Text = gathered.Short();
            progress.Init(way, Fine, "");
        }
        shown = gathered;
    }

    /// <summary>The share of the bar that is filled.</summary>
    static double Way(ulong gathered, List<Milestone> all)
    {
        var next = all.FindIndex(milestone => gathered < milestone.At);
        if (next < 0) return all.Count > 0 ? 1 : 0;
        var from = next > 0 ? all[next - 1].At : 0;
        // A little short, since the cards end before the bar does.
        return 0.94 * (next + (double)(gathered - from) / (all[next].At - from)) / all.Count;
    }

    sealed class Stop : Column
    {
        readonly RewardVisual card;
        readonly CountPill goal = new();
        bool isReady;

        public Stop(GameUi ui, float cardWidth) : base(14, Align.Center)
        {
            Pivot = new(0.5f, 0);
            Add(card = new RewardVisual(ui, cardWidth), goal);
            card.Moved(time => card.Rotation = isReady ? 4 * (float)Math.Sin(time * Math.Tau) : 0);
        }

        public void Init(Milestone milestone, ulong gathered, Action claim)
        {
            var isReached = gathered >= milestone.At;
            isReady = isReached && !milestone.IsClaimed;
            card.Init(milestone.Reward, milestone.IsClaimed ? RewardVisual.VisualState.Claimed : RewardVisual.VisualState.Normal, isReady ? _ => claim() : null);
            card.SetBadgeState(isReady);
            card.Alpha = milestone.IsClaimed ? 0.7f : 1;
            (goal.Text, goal.Color) = (milestone.At.Short(), isReached ? Colors.Teal : Tone.Violet.Box.To);
        }
    }
}
