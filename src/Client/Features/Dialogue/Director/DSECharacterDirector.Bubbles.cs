/*
 * Plays one spoken line: PlayBubble finds the speaker, lights that character, dims the others, and
 * places and types the bubble, all at once. It leaves the speaker in a field, from which
 * LateUpdate works out each frame whose lips move while the typing lasts.
 */
namespace Velmorin.Client.Features;

partial class DSECharacterDirector : ILateUpdates
{
    readonly DSETextBubbleView bubble = new();
    DSECharacter? speaker;

    /// <summary>While this is true, a tap completes the line instead of going on.</summary>
    public bool IsTyping => bubble.IsTyping;

    public void FinishLine() => bubble.ForceFinishTyping();

    /// <summary>The speaker steps into the light and the line is typed.</summary>
    public Task PlayBubble(DSETextBubbleData data, SkipEffectData skip)
    {
        var instant = skip.NeedFastForward || data.InstantSelect == true;
        // An empty name or one that isn't on stage gives null. No character equals that, so
        // everybody is dimmed unless DeselectOthers is false.
        speaker = string.IsNullOrEmpty(data.SelectedCharacter) ? null : CurrentCharacters.GetValueOrDefault(Controller.ReplaceVariables(data.SelectedCharacter));
        speaker?.MoveToFront();
        List<Task> changes = [];
        foreach (var character in CurrentCharacters.Values.ToArray())
        {
            if (character == speaker) changes.Add(character.TrySetHighlightState(Settings.ActiveCharacterState, Settings, instant));
            else if (data.DeselectOthers != false) changes.Add(character.TrySetHighlightState(Settings.InactiveCharacterState, Settings, instant));
        }

        // The line's own preset wins over the speaker's. If both are None, the bubble stays where
        // it last stood.
        var placement = data.BubblePreset != DSETextBubblePreset.None ? data.BubblePreset : speaker?.BubblePreset ?? DSETextBubblePreset.None;
        if (placement != DSETextBubblePreset.None) bubble.Place(placement);
        var message = Controller.ReplaceVariables(data.Message);
        bubble.Toggle(message.Length > 0);
        if (message.Length > 0)
        {
            var name = Controller.GetLocalization(Controller.ReplaceVariables(data.Name));
            changes.Add(bubble.SetMessage(name, Controller.GetLocalization(message), Settings.DefaultTypingSettings, skip.NeedFastForward));
        }
        return Task.WhenAll(changes);
    }

    void ILateUpdates.LateUpdate()
    {
        bubble.ShowsNextMark = !IsTyping && Controller.WaitsForTap;
        // Written for all characters, so a former speaker's lips stop as soon as another one
        // talks.
        foreach (var character in CurrentCharacters.Values) character.IsSpeaking = IsTyping && character == speaker;
    }

    /// <summary>The words are hidden, the stage is not.</summary>
    protected override void OnDisabled()
    {
        // Closes the mouth here instead of leaving it to a later LateUpdate.
        if (speaker is not null) speaker.IsSpeaking = false;
    }

    void ResetBubble()
    {
        speaker = null;
        bubble.Toggle(false, instant: true);
        bubble.Place(DSETextBubblePreset.Default);
    }
}
