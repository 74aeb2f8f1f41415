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

    public MilestoneBar(GameUi ui) : base(20)
    {
        (this.ui, MinHeight, Padding) = (ui, 190, new(20, 0, 44, 0));
        this.On(new ShapeStyle(24, Tone.Violet.Showcase) { Outline = new(Colors.White, 4) });
        Add(new Column(6) { new Stack { new Glow(150), icon }.Centered(), total }.Spreading(Spread.Center).Sized(150, 170));
        Add(new Node { progress.FillBottom(22, 7), stops.Fill(new Padding(0, 0, Inset, 0)) }.Sized(0, 152).Growing());
    }

    /// <param name="milestones">In their order. They stand evenly apart, however near their goals are.</param>
    /// <param name="claim">Hears of a tap on one that is ready, with its place in the row; the others tell what they are.</param>
    public void Show(string iconAddress, ulong gathered, IEnumerable<Milestone> milestones, Action<int> claim)
    {
        var all = milestones.ToList();
        (icon.Address, total.Text) = (iconAddress, gathered.Short());
        progress.Init((ulong)(Way(gathered, all) * Fine), Fine, "");
        stops.Show(all.Index(), () => new Stop(ui), (stop, step) =>
        {
            stop.Init(step.Item, gathered, () => claim(step.Index));
            stop.AnchorMin = stop.AnchorMax = new((step.Index + 1f) / all.Count, 0);
        });
    }

    /// <summary>The share of the bar that is filled.</summary>
    static double Way(ulong gathered, List<Milestone> all)
    {
        var next = all.FindIndex(milestone => gathered < milestone.At);
        if (next < 0) return 1;
        var from = next > 0 ? all[next - 1].At : 0;
        // A little short, since the cards end before the bar does.
        return 0.94 * (next + (double)(gathered - from) / (all[next].At - from)) / all.Count;
    }

    sealed class Stop : Column
    {
        readonly RewardVisual card;
        readonly CountPill goal = new();

        public Stop(GameUi ui) : base(14, Align.Center)
        {
            Pivot = new(0.5f, 0);
            Add(card = new RewardVisual(ui, RewardCard.InRow), goal);
        }

        public void Init(Milestone milestone, ulong gathered, Action claim)
        {
            var isReached = gathered >= milestone.At;
            var isReady = isReached && !milestone.IsClaimed;
            card.Init(milestone.Reward, milestone.IsClaimed ? RewardVisual.VisualState.Claimed : RewardVisual.VisualState.Normal, isReady ? _ => claim() : null);
            card.SetBadgeState(isReady);
            (goal.Text, goal.Color) = (milestone.At.Short(), isReached ? Colors.Teal : Tone.Violet.Box.To);
        }
    }
}
