/*
 * Shows one chat message as a padded label that holds its room at zero alpha until it is revealed.
 * The owner sets Text first and then awaits Reveal, which reads the label's length to time the
 * typing. The side given to the constructor picks the colours, the sound and the corner from which
 * the bubble grows.
 */
namespace Velmorin.Client.Features;

/// <summary>A message of either side. It grows from its pointed corner, then its letters come.</summary>
public sealed class ChatBubble : Stack
{
    const string Prefix = "–  ";
    const float SymbolsPerSecond = 60;
    const float MostWidth = 680;

    public static readonly ShapeStyle Theirs = Shapes.Card with { Form = new Rounded(8, 28, 28, 28), Fill = Colors.White };
    static readonly ShapeStyle own = new(new Rounded(28, 8, 28, 28), Shapes.Second.Fill) { Edge = new(Colors.DeepSea, 4) };

    readonly Label label;
    readonly string sound;

    public ChatBubble(bool isOwn)
    {
        label = new Label(Texts.DialogText with { Align = TextAlign.Left, LineHeight = 38, Color = isOwn ? Colors.White : Colors.Ink });
        sound = isOwn ? "message_typed" : "message_received";
        (Padding, Pivot, Alpha) = (new(26, 14), new(isOwn ? 1 : 0, 1), 0);
        Add(label);
        this.On(isOwn ? own : Theirs);
    }

    /// <summary>The bubble takes its room at once, and is seen from <see cref="Reveal"/> on.</summary>
    public string Text
    {
        set => label.Text = Prefix + value;
    }

    public async Task Reveal(bool instant, CancellationToken token)
    {
        Alpha = 1;
        if (instant) return;
        (Scale, label.VisibleCharacters) = (new(0.5f), 0);
        this.PlaySound(sound);
        _ = this.Play(this.ScaleTo(1, Motion.WindowIn.Seconds, Motion.WindowIn.Ease));
        // Only the typing is awaited; the growing runs beside it. The time follows the length,
        // prefix included: 120 symbols at 60 a second take 2 seconds.
        await this.Play(label.TypeTo(label.Text.Length, label.Text.Length / SymbolsPerSecond)).Ended(token);
    }

    protected override Vector2 MeasureContent(float maxWidth) => base.MeasureContent(Math.Min(maxWidth, MostWidth));
}
