/*
 * Lays out the score on a picture of fixed size, where the constructor's flag makes the score
 * smaller and moves it to leave room for a trophy row. Callers run the number through Score.
 */
namespace Velmorin.Client.Features;

/// <summary>The score on its wooden plaque, and a second number below it where the game has one.</summary>
public sealed class ScorePlaque : Picture
{
    readonly CountingLabel score;
    readonly Label highScore = new Label(Texts.Muted).Shrinking();

    public ScorePlaque(bool withHighScore) : base("score-plaque")
    {
        this.Sized(440, 320);
        var top = withHighScore ? 88 : 104;
        score = new CountingLabel(Texts.Title(withHighScore ? 72 : 84, Colors.Ink).InMiddle());
        Add(new Label(Texts.RowTitle.InMiddle() with { Color = Colors.Teal }, "#puzzle_score").AtTop(top, 340));
        Add(score.AtCenter(0, withHighScore ? -4 : -30, 350));
        // Without the flag the label is not added here, so setting HighScore changes nothing on
        // the plaque.
        if (withHighScore) Add(new Row(10) { new Picture("trophy").Sized(36, 36), highScore }.Spreading(Spread.Center).AtTop(214, 340));
    }

    public CountingLabel Score => score;

    public string HighScore
    {
        set => highScore.Text = value;
    }
}
