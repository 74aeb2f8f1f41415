namespace Velmorin.Client.Ui;

/// <summary>Bits of paper that fall through its own rectangle, or hearts that rise. Keep it clear of faces and words.</summary>
public sealed class Confetti : Node, IUpdates
{
    const int Kinds = 8;
    const int Heart = 6;

    /// <summary>The share of its way over which a piece fades in, and out.</summary>
    const float Fade = 0.15f;

    readonly List<Piece> pieces = [];
    readonly bool rises;

    public Confetti(int count = 14, bool hearts = false)
    {
        (rises, Floats) = (hearts, true);
        var random = new Random();
        for (var i = 0; i < count; i++)
        {
            var size = random.Next(26, 51);
            var picture = new Picture($"confetti-{(hearts ? Heart : i % Kinds + 1)}").AtCenter(0, 0, size, size);
            Add(picture);
            pieces.Add(new(picture, (i + random.NextSingle()) / count, random.NextSingle(), random.Next(50, 100)));
        }
    }

    public void Update()
    {
        var time = Game.Clocks.Game;
        foreach (var (picture, across, start, speed) in pieces)
        {
            var way = (float)((start + time * speed / Math.Max(1, Size.Y)) % 1);
            var sway = (float)Math.Sin(time * speed / 40 + start * 40);
            picture.Position = new((across - 0.5f) * Size.X + sway * 14, (rises ? way - 0.5f : 0.5f - way) * Size.Y);
            picture.Rotation = rises ? sway * 14 : sway * 50 + start * 360;
            picture.Alpha = Math.Min(1, Math.Min(way, 1 - way) / Fade);
        }
    }

    sealed record Piece(Picture Picture, float Across, float Start, float Speed);
}
