namespace Velmorin.Client.Features;

/// <summary>Two arguments in their bubbles, which meet in the middle. The stronger one is larger, and throws the other back.</summary>
sealed class DuelClash : Node
{
    /// <summary>When they meet, as a share of the step.</summary>
    public const double HitAt = 0.5;

    const float Strong = 1.1f, Weak = 0.72f, MouthAt = 330, BubbleWidth = 250;

    static readonly string[] arguments = ["light-bulb", "balance-scale", "scroll", "money-bag", "bullseye", "open-book", "world-map"];
    static readonly string[] excuses = ["thought-balloon", "teacup-without-handle", "tropical-fish", "cookie", "kite"];

    readonly Picture impact = new("fight-impact");
    readonly Picture agreement = new("handshake");
    readonly Word left = new(-1), right = new(1);

    public DuelClash() => Add(impact.AtCenter(0, 0, 480, 480), left.AtCenter(), right.AtCenter(), agreement.AtCenter(0, -230, 150, 150));

    public void Clear() => impact.Alpha = agreement.Alpha = left.Alpha = right.Alpha = 0;

    /// <param name="turn">Each step has other things to say.</param>
    public Tween Exchange(PvPDuelStep pair, int turn, double seconds)
    {
        var hit = seconds * HitAt;
        var exchange = new TweenSequence()
            .Insert(0, left.Fly(pair.AttackerFalls, 2 * turn, seconds))
            .Insert(0, right.Fly(pair.DefenderFalls, 2 * turn + 1, seconds))
            .Insert(hit, Flash(impact, seconds * 0.3));
        return pair.DefenderFalls ? exchange.Insert(hit + seconds * 0.1, Flash(agreement, seconds * 0.4)) : exchange;
    }

    static TweenSequence Flash(Node sign, double seconds) => new TweenSequence()
        .Call(() => sign.Alpha = 1)
        .Insert(0, Tween.Between(0.3f, 1, size => sign.Scale = new(size), seconds * 0.4, Ease.OutBack))
        .Insert(seconds * 0.6, sign.FadeTo(0, seconds * 0.4));

    sealed class Word : Shape
    {
        readonly Picture sign = new();
        readonly float side;

        /// <param name="side">-1 for the left speaker's.</param>
        public Word(float side) : base(new(new Bubble(36, BubbleWidth * (0.5f + side * 0.22f), 52, 34), Colors.Panel) { Outline = new(Colors.White, 4) })
        {
            (this.side, Width, Height) = (side, BubbleWidth, 224);
            Add(sign.AtTop(28, 134, 134));
        }

        /// <summary>It swells at the speaker's mouth, draws back, and rushes to the middle.</summary>
        public Tween Fly(bool loses, int thought, double seconds)
        {
            var (size, signs) = loses ? (Weak, excuses) : (Strong, arguments);
            (sign.Address, Position, Scale, Rotation, Alpha) = (signs[thought % signs.Length], new(side * (MouthAt + 40), -20), new(0.2f), 0, 0);
            var (hit, touching) = (seconds * HitAt, new Vector2(side * BubbleWidth * size / 2, 0));
            var flight = new TweenSequence()
                .Insert(seconds * 0.14, this.FadeTo(1, seconds * 0.05))
                .Insert(seconds * 0.14, this.ScaleTo(size, seconds * 0.14, Ease.OutBack))
                .Insert(seconds * 0.14, this.MoveTo(new(side * (MouthAt - 100), 90), seconds * 0.14, Ease.OutQuad))
                .Insert(seconds * 0.34, this.MoveTo(touching, hit - seconds * 0.34, Ease.InBack))
                .Insert(seconds * 0.78, this.FadeTo(0, seconds * 0.12));
            return loses
                ? flight.Insert(hit, this.MoveTo(new(side * 300, -170), seconds * 0.4, Ease.OutQuad))
                    .Insert(hit, this.RotateTo(-side * 50, seconds * 0.4, Ease.OutQuad))
                    .Insert(hit, this.ScaleTo(0.35f, seconds * 0.4))
                : flight.Insert(hit, this.MoveTo(new(-side * 30, 30), seconds * 0.3, Ease.OutCubic));
        }
    }
}
