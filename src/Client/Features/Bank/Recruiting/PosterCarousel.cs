namespace Velmorin.Client.Features;

/// <summary>Posters in a ring: one upright in the middle, its neighbours leaning away, the others out of sight.</summary>
public sealed class PosterCarousel(GameUi ui) : Node, IUpdates
{
    const float OffsetX = 440, OffsetY = -30, Angle = 6.7f, NeighbourScale = 0.85f;

    /// <summary>How quickly the ring turns, and how quickly the posters follow it.</summary>
    const float TurnSpeed = 10, FollowSpeed = 6;

    /// <summary>Posters further from the middle are not shown.</summary>
    const float Horizon = 1.5f;

    readonly List<SummonPosterElement> posters = [];
    int count;
    int targetIndex;
    float position;
    bool rests;

    public int CurrentIndex { get; private set; }

    /// <summary>Another poster has come to stand in the middle.</summary>
    public event Action? Selected;

    public void Init(List<SummonConfigData> rows)
    {
        (count, targetIndex, position) = (rows.Count, 0, 0);
        while (posters.Count < count)
        {
            posters.Add(new SummonPosterElement(ui).AtCenter());
            Add(posters[^1]);
        }
        foreach (var (index, poster) in posters.Index())
        {
            poster.Active = index < count;
            if (poster.Active) poster.InitPoster(rows[index]);
        }
        Select(0);
        Place(share: 1);
    }

    /// <param name="by">1 for the next.</param>
    public void Turn(int by)
    {
        (targetIndex, rests) = (targetIndex + by, false);
        this.PlaySound("page_turn");
    }

    void IUpdates.Update()
    {
        if (rests || count == 0) return;
        var step = (float)Game.Clocks.RealStep;
        position = float.Lerp(position, targetIndex, Math.Min(1, step * TurnSpeed));
        if (Math.Abs(position - targetIndex) < 0.001f)
        {
            position = targetIndex;
            if (ActivityUtils.Mod(targetIndex, count) is var index && index != CurrentIndex) Select(index);
        }
        Place(Math.Min(1, step * FollowSpeed));
    }

    void Select(int index)
    {
        CurrentIndex = index;
        for (var i = 0; i < count; i++) posters[i].SelectPoster(i == index);
        Selected?.Invoke();
    }

    /// <summary>From the middle, the shorter way round; negative on the left.</summary>
    float DistanceOf(int index)
    {
        var around = count / 2f + (index - position);
        return around - MathF.Floor(around / count) * count - count / 2f;
    }

    /// <summary>Moves each poster by a share of the way to where it belongs.</summary>
    void Place(float share)
    {
        rests = position == targetIndex;
        for (var i = 0; i < count; i++)
        {
            var (poster, distance) = (posters[i], DistanceOf(i));
            var (place, turn, scale) = PoseAt(distance);
            poster.Active = Math.Abs(distance) <= Horizon;
            var part = Vector2.Distance(poster.Position, place) < 0.5f ? 1 : share;
            poster.Position = Vector2.Lerp(poster.Position, place, part);
            poster.Rotation = float.Lerp(poster.Rotation, turn, part);
            poster.Scale = new(float.Lerp(poster.Scale.X, scale, part));
            rests &= part == 1;
        }
        // The right side lies lowest, then the left, and the middle on top.
        var order = Enumerable.Range(0, count).OrderBy(i => DistanceOf(i) switch { > -0.5f and < 0.5f => 2, < 0 => 1, _ => 0 });
        foreach (var (layer, index) in order.Index()) posters[index].SiblingIndex = layer;
    }

    static (Vector2 Place, float Turn, float Scale) PoseAt(float distance)
    {
        var (side, far) = (MathF.Sign(distance), Math.Abs(distance));
        if (far > Horizon) return default;
        if (far <= 1) return (new(distance * OffsetX, far * OffsetY), -distance * Angle, float.Lerp(1, NeighbourScale, far));
        var gone = 2 * (far - 1);
        return (new(side * OffsetX * (1 + 0.3f * gone), OffsetY), -side * Angle * (1 + 0.1f * gone), NeighbourScale * (1 - gone));
    }
}
