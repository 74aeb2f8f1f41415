namespace Velmorin.Client.Ui;

/// <param name="At">How much must be gathered for it.</param>
public readonly record struct ChestStep(ulong At, bool IsClaimed);

/// <summary>
/// Chests along a bar. Each can be opened when the bar has come so far:
/// <c>chests.Show(coins, quests.Select(q => new ChestStep(q.Goal, q.IsClaimed)), OpenChest)</c>.
/// </summary>
public sealed class ChestBar : Node
{
    /// <summary>How far the last chest stands from the end of the bar.</summary>
    const float Inset = 40;

    readonly UISlider progress = new(height: 26, track: Colors.White);
    readonly float chestSize;

    public ChestBar(float chestSize = 112)
    {
        (this.chestSize, Height) = (chestSize, chestSize + 40);
        Add(progress.FillBottom(26, 6));
    }

    /// <param name="steps">In their order along the bar; it is full at the last one.</param>
    /// <param name="onTap">Hears of a tap on any chest, with its place in the row.</param>
    public void Show(ulong gathered, IEnumerable<ChestStep> steps, Action<int> onTap)
    {
        var all = steps.ToList();
        var full = all.Count > 0 ? all[^1].At : 0;
        progress.SlideTo(gathered, full, "");
        this.Show(all.Index(), () => new Chest(chestSize), (chest, step) =>
        {
            chest.Init(step.Index + 1, step.Item, gathered);
            chest.SetOnClickAction(() => onTap(step.Index));
            var share = full > 0 ? (float)step.Item.At / full : 1;
            chest.AnchorMin = chest.AnchorMax = new(share, 0);
            chest.Position = new(-Inset * share, 0);
        });
    }

    sealed class Chest : UIButton
    {
        /// <summary>So many chests are drawn, each more precious than the one before.</summary>
        const int Looks = 5;

        static readonly ShapeStyle reached = new(Form.Pill, Colors.Teal) { Outline = new(Colors.White, 3) };
        static readonly ShapeStyle ahead = reached with { Fill = Colors.Hex(0xCDB48E) };

        readonly Picture picture = new();
        readonly Shape plate = new(ahead) { Floats = true };
        readonly Label goal = new(Texts.OnCapsule with { Size = 24, LineHeight = 32 }) { MinWidth = 48 };
        readonly Node claimedMark = new TickDisc();
        readonly Node light;

        public Chest(float size)
        {
            (Width, Height, Pivot) = (size, size + 40, new(0.5f, 0));
            Add(light = new Node { new Glow(size * 1.4f), new TurningRays(size * 1.6f) }.AtTop(0, size, size));
            Add(picture.AtTop(0, size, size).Moved(time => picture.Position = new(0, light.Active ? Hop(time) : 0)));
            Add(claimedMark.AtTopRight(size * 0.04f, size * 0.08f, 40, 40));
            Add(new Stack { plate.Fill(), goal }.Padded(new(16, 3)).AtBottom(0));
        }

        public void Init(int number, ChestStep step, ulong gathered)
        {
            var isReached = gathered >= step.At;
            var state = step.IsClaimed ? "open" : isReached ? "ready" : "closed";
            picture.Address = $"quest-chest-{Math.Min(number, Looks)}-{state}";
            plate.Style = isReached ? reached : ahead;
            goal.Text = step.At.ToString(CultureInfo.InvariantCulture);
            goal.Color = isReached ? Colors.White : Colors.Hex(0x5E4A48);
            claimedMark.Active = step.IsClaimed;
            SetBadgeState(light.Active = isReached && !step.IsClaimed);
        }

        protected override NotificationDot NewDot() => new NotificationDot().AtTopRight(12, 14);

        /// <summary>Up and down again at the start of every second second.</summary>
        static float Hop(double time) => 14 * (float)Math.Sin(Math.Min(1, time % 2 / 0.35) * Math.PI);
    }
}
