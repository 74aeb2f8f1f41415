namespace Velmorin.Client.Features;

/// <summary>
/// The door to the story: <c>await dialogues.ShowDialogueSequence("meet_kofi")</c> goes on when the scenes are over, one frame
/// before their window begins to hide. One sequence plays at a time; a new one ends the one that runs.
/// </summary>
public sealed class DialogueModule(Game game, WindowManager windows, DialogueDataProvider dialogues, Attention attention)
{
    /// <inheritdoc cref="ShowDialogueSequence(IEnumerable{string}, bool, IReadOnlyDictionary{string, string}?)"/>
    public Task ShowDialogueSequence(string? commaSeparatedIds, bool showBackButton = false, IReadOnlyDictionary<string, string>? variables = null) =>
        ShowDialogueSequence(string.IsNullOrEmpty(commaSeparatedIds) ? [] : commaSeparatedIds.Split(','), showBackButton, variables);

    /// <summary>Plays the dialogues in their order. An unknown id is logged and left out; without any, nothing is shown.</summary>
    /// <param name="variables">Each stands for its "%key%" in texts and addresses.</param>
    public Task ShowDialogueSequence(IEnumerable<string> ids, bool showBackButton = false, IReadOnlyDictionary<string, string>? variables = null) =>
        ShowDialogueSequence(dialogues.FindAll(ids, this), showBackButton, null, variables);

    /// <param name="dialogueStaticDataList">Dialogues that a scene adds are inserted into this very list.</param>
    /// <param name="skipDialogueData">For a replay that begins further on.</param>
    public Task ShowDialogueSequence(List<DialogueConfigData>? dialogueStaticDataList, bool showBackButton = false,
        SkipDialogueData? skipDialogueData = null, IReadOnlyDictionary<string, string>? variables = null)
    {
        var data = new DialogueWindow.ShowData(dialogueStaticDataList ?? [], skipDialogueData, variables, showBackButton);
        if (SynchronizationContext.Current == game.MainQueue) return Play(data);
        var started = new TaskCompletionSource<Task>();
        game.MainQueue.Post(() => started.SetResult(Play(data)));
        return started.Task.Unwrap();
    }

    async Task Play(DialogueWindow.ShowData data)
    {
        if (windows.IsWindowShown<DialogueWindow>()) await (await windows.GetWindow<DialogueWindow>()).PrepareForNextSequence();
        if (data.DialogueList.Count == 0) return;
        var window = await windows.Show(data);
        await window.WaitUntilSequenceFinished();
        attention.EndScene();
    }
}
