namespace Velmorin.Client.Features;

/// <summary>The sea chart: the 21 points of a stage with the ship on one of them, and what waits at their end.</summary>
public sealed class StageChart : Picture
{
    const int LastPoint = StageCommandProcessor.StepsPerStage;
    const double GlideSeconds = 0.4;

    static readonly SKColor ahead = Colors.Hex(0x5AA5AC), behind = Colors.Hex(0xF7A52C);

    readonly List<Point> points = [.. Enumerable.Range(0, LastPoint + 1).Select(index => new Point(index))];
    readonly List<Shape> trail = [];
    readonly Picture destination = new() { DrawnWidth = 320 };
    readonly RewardVisual bossReward;
    readonly Node ship = new() { new Picture("player-ship-side").AtCenter(0, 52, 150, 150) };
    Tween? gliding;

    public StageChart(GameUi ui)
    {
        (Width, Height, bossReward) = (1180, 340, new(ui, RewardCard.InRow, square: true));
        var view = new Node { destination.AtCenter(0, 0, 320, 180) }.Fill(5).Clipped(70);
        Add(new Shape(Disc(Colors.White)) { view }.At(960, 46, 150, 150), bossReward.At(1018, 188));
        for (var i = 0; i < LastPoint; i++) trail.Add(Put(new Shape(new(Form.Pill, Colors.White)).Sized(8, 8), i + 0.5f));
        Add(trail);
        Add(points.Select((point, index) => Put(point, index)));
        Add(Put(ship, 0));
    }

    public void Show(StageBossesConfigData row, int movesMade, bool moving)
    {
        (Address, destination.Address) = (row.stage_map, row.stage_bg);
        foreach (var (index, point) in points.Index()) point.IsPassed = index < movesMade;
        foreach (var (index, dot) in trail.Index()) dot.Style = new(Form.Pill, index < movesMade ? behind : Colors.White);
        gliding?.Stop();
        if (moving) gliding = this.Play(ship.MoveTo(PlaceOf(movesMade), GlideSeconds));
        else ship.Position = PlaceOf(movesMade);
    }

    /// <summary>The best of them stands for all.</summary>
    public void ShowBossReward(List<RewardBase> rewards) => bossReward.Init(
        rewards.Find(reward => reward.Kind == RewardType.Artifact)
        ?? rewards.Find(reward => reward.RewardId == GachaUtils.FountainOfWishes)
        ?? rewards.First(reward => reward.Kind == RewardType.Resource));

    static Vector2 PlaceOf(float point) => new(MathF.Round(112 + 42.5f * point), MathF.Round(-197 + 36 * MathF.Sin(point / 9.2f * MathF.Tau - 0.1f)));

    static T Put<T>(T node, float point) where T : Node
    {
        (node.At(0, 0).Pivot, node.Position) = (new(0.5f), PlaceOf(point));
        return node;
    }

    static ShapeStyle Disc(SKColor color) => new(Form.Pill, color) { Outline = new(Colors.White, 3) };

    /// <summary>Every fourth begins a section and bears its number; the last one is the negotiation.</summary>
    sealed class Point : Shape
    {
        readonly Node? tick, number;
        readonly bool isLast;

        public Point(int index) : base(Disc(index == LastPoint ? Colors.CoralOnCream : ahead))
        {
            var (section, move) = Math.DivRem(index, StageCommandProcessor.StepsPerInnerId);
            isLast = index == LastPoint;
            Width = Height = isLast ? 54 : move == 0 ? 40 : 26;
            if (isLast) Add(new Picture("handshake-fill").AtCenter(0, 0, 32, 32));
            else if (move == 0) Add(tick = new Picture("check-bold").AtCenter(0, 0, 22, 22), number = new Label(Texts.Badge, (section + 1).Digits()));
        }

        public bool IsPassed
        {
            set
            {
                if (!isLast) Style = Disc(value ? behind : ahead);
                tick?.Active = value;
                number?.Active = !value;
            }
        }
    }
}
