namespace Velmorin.Client.Features;

/// <summary>One line about an ambassador: a picture, what it is about, and the answer.</summary>
public sealed class AmbassadorFact : Row
{
    readonly Picture icon = new();
    readonly Label title = new Label(Texts.Muted).Shrinking();
    readonly Label answer;

    /// <param name="isGain">The answer is green.</param>
    public AmbassadorFact(string icon = "", string title = "", bool isGain = false, float height = 80) : base(14)
    {
        (Height, Padding) = (height, new(20, 0));
        answer = new Label(Texts.Strong(30, isGain ? Colors.PositiveOnCream : Colors.Ink) with { Align = TextAlign.Right }).Shrinking();
        this.On(Shapes.Card);
        Add(this.icon.Sized(46, 46), this.title, answer.Growing());
        About(icon, title);
    }

    public string Text
    {
        get => answer.Text;
        set => answer.Text = value;
    }

    public void About(string picture, string key) => (icon.Address, title.Text) = (picture, key);
}
