/*
 * Plays the character's side of the chat: a floating row of dots for a fixed time, then the
 * bubble's own reveal. The text is set before the wait, so the bubble already takes its final room
 * while the dots lie over it.
 */
namespace Velmorin.Client.Features;

/// <summary>What the character writes: three hopping dots first, then the message.</summary>
public sealed class LoveDirectNpcMessageView : Column
{
    const double WritingAnimationDuration = 2.93;

    readonly ChatBubble message = new(isOwn: false);
    readonly Row writing = new(10) { Active = false };

    public LoveDirectNpcMessageView() : base(0, Align.Start)
    {
        writing.Add(Enumerable.Range(0, 3).Select(HoppingDot));
        Add(message, writing.Spreading(Spread.Center).On(ChatBubble.Theirs).At(0, 0, 124, 66).Floating());
    }

    /// <summary>Ends when all of the message is there.</summary>
    public async Task Init(string localizedMessage, bool instant, CancellationToken token)
    {
        message.Text = localizedMessage;
        if (!instant)
        {
            writing.Active = true;
            await Game.Frame.Delay(WritingAnimationDuration, token);
            writing.Active = false;
        }
        await message.Reveal(instant, token);
    }

    static Node HoppingDot(int place)
    {
        var dot = new Shape(new(Form.Pill, Colors.Teal)).AtCenter(0, 0, 14, 14);
        // Max cuts off the lower half of the sine, so a dot hops for half of each cycle and rests
        // for the other. Each dot runs 0.14 behind the one before.
        return new Node { dot }.Sized(14, 14).Moved(time => dot.Position = new(0, 9 * (float)Math.Max(0, Math.Sin((time - place * 0.14) * Math.Tau))));
    }
}
