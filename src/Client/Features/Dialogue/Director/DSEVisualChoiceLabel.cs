namespace Velmorin.Client.Features;

/// <summary>The caption under somebody who can be picked.</summary>
public sealed class DSEVisualChoiceLabel : Node
{
    const float MostWidth = 580, Margin = 30;

    readonly Label text = new(Texts.DialogText with { Font = Texts.ExtraBold, Size = 30 });
    Tween? fade;

    protected override Node Layout() => new Stack { text }.Padded(new(Margin, 22)).On(DSEChoiceView.Paper with { Form = new Rounded(24) });

    /// <param name="column">Its middle, as a share of the screen's width.</param>
    /// <param name="room">The width of the column.</param>
    public void Init(string words, float column, float room)
    {
        AnchorMin = AnchorMax = new(column, 0.5f);
        text.Text = words;
        text.Width = Math.Min(MathF.Ceiling(text.PreferredWidth), Math.Min(MostWidth, room - Margin) - 2 * Margin);
    }

    public void Fade(int alpha, float seconds)
    {
        fade?.Stop();
        fade = this.Play(this.FadeTo(alpha, seconds, Ease.Linear));
    }
}
