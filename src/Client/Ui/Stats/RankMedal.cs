namespace Velmorin.Client.Ui;

/// <summary>A rank's number on the ship's wheel.</summary>
public sealed class RankMedal : Picture
{
    readonly Label number;

    public RankMedal(float height) : base("rank-medal")
    {
        (Width, Height) = (height / 1.1f, height);
        DrawnWidth = Width;
        number = new Label(Texts.Shine(height * 0.32f) with { Strokes = [], Edge = new(Colors.Ink.WithAlpha(110), height / 70) });
        Add(number.AtCenter(0, height * 0.075f));
    }

    public int Rank
    {
        set => number.Text = value.Digits();
    }

    /// <summary>The key of what stands beside it.</summary>
    public static string NameOf(int rank) => $"#profile_rank_name_{rank.Digits()}";
}
