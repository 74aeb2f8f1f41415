namespace Velmorin.Client.Ui;

/// <summary>A bubble that pops up, types its line, holds it for a moment and closes by itself.</summary>
public sealed class CharacterPhraseBubble : SpeechBubble
{
    readonly UIStateChanger stateChanger = new();
    [Unnamed] readonly AddressableSkeletonDataLoader? speaker;
    Tween? typingTween;
    int lines;

    /// <param name="speaker">Moves with each line.</param>
    /// <inheritdoc cref="SpeechBubble(string, Side, float)"/>
    public CharacterPhraseBubble(AddressableSkeletonDataLoader? speaker = null, Side side = Side.Top, float tailAt = 0.2f) : base("", side, tailAt)
    {
        (this.speaker, Width, BlocksPointer) = (speaker, 420, false);
        this.When(UIStateChanger.OnState, alpha: 1, of: stateChanger);
    }

    public float SymbolsPerSecond { get; init; } = 40;

    public float ShownFullMessageSeconds { get; init; } = 2;

    /// <summary>Takes the place of the line before. Ends when the line has been typed and held, or is cut short.</summary>
    public async Task ShowText(string message)
    {
        InstantHide();
        var line = lines;
        await Game.Frame.Next(Life);
        if (line != lines || !ActiveInTree) return;
        Toggle(true);
        Text = message;
        LayoutNow();
        _ = this.Pop(1.05f);
        typingTween = this.Play(new TweenSequence()
            .Chain(Words.TypeTo(Words.CharacterCount, message.Length / SymbolsPerSecond))
            .Pause(ShownFullMessageSeconds)
            .Call(() => Toggle(false)));
        if (speaker?.Target is { } somebody && somebody.HasAnimation("break"))
        {
            somebody.Play("break");
            somebody.Queue("idle", loop: true);
        }
        await typingTween.Ended(Life);
    }

    public void InstantHide()
    {
        lines++;
        typingTween?.Stop();
        (Words.VisibleCharacters, Text) = (0, "");
        stateChanger.Go(UIStateChanger.OffState, instant: true);
    }

    public void Toggle(bool on, float? overrideTime = null, bool stopPrevious = false) =>
        Life.Start(() => stateChanger.SetState(UIStateChanger.StateFor(on), overrideTime, cancelPrevious: stopPrevious));

    protected override void OnDisabled() => InstantHide();
}
