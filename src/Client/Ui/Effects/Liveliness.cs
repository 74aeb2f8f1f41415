namespace Velmorin.Client.Ui;

/// <summary>Small movements that keep a window alive.</summary>
public static class Liveliness
{
    /// <summary>Seconds between two rows that come one after the other.</summary>
    const double RowInterval = 0.04;

    /// <summary>Later rows are out of sight.</summary>
    const int RowsThatFade = 10;

    /// <summary>A new list: from its top, one row after the other.</summary>
    public static void Unfold(this ScrollList list)
    {
        list.View.Offset = Vector2.Zero;
        foreach (var (order, row) in list.Rows.Children.Take(RowsThatFade).Index())
        {
            if (row is ListRow { Active: true } shown) shown.FadeIn(order * RowInterval);
        }
    }

    /// <summary>Fades in on its way to its place. For a node that fills its parent, or stands in its middle.</summary>
    /// <param name="from">Seen from its place, upwards.</param>
    public static void Arrive(this Node node, Vector2 from, double delay = 0)
    {
        (node.Position, node.Alpha) = (from, 0);
        node.Play(new TweenSequence().Pause(delay)
            .Chain(node.MoveTo(Vector2.Zero, Motion.Progress.Seconds, Ease.OutBack))
            .Together(node.FadeTo(1, Motion.Change.Seconds)));
    }

    /// <summary>For the title of a window that has just come.</summary>
    public static void PopIn(this Node title) =>
        title.Play(Tween.Between(0.8f, 1, size => title.Scale = new(size), Motion.BestRewardCard.Seconds, Ease.OutBack));

    /// <summary>To and fro around its pivot, for as long as it shows.</summary>
    /// <param name="phase">As a share of the period, so that neighbours are not in step.</param>
    public static T Swaying<T>(this T node, float degrees, double seconds, double phase = 0) where T : Node =>
        node.Moved(time => node.Rotation = degrees * (float)Math.Sin((time / seconds + phase) * Math.Tau));

    /// <summary>Round and round: something is being waited for.</summary>
    public static T Turning<T>(this T node) where T : Node => node.Moved(time => node.Rotation = -(float)(time * 70 % 360));

    /// <summary>Calls the movement with the time, beat by beat.</summary>
    public static T Moved<T>(this T node, Action<double> move) where T : Node
    {
        new Mover(move).Floating().SetParent(node);
        return node;
    }

    sealed class Mover(Action<double> move) : Node, IUpdates
    {
        public void Update() => move(Game.Clocks.Beat);
    }
}
