/*
 * Offers written answers and holds the scene until one is taken. PlayChoice puts a Signal into
 * pendingChoice and waits for it; SelectChoice, called by a view or by the replay, takes the
 * option, hides the column and sets the signal through EndChoice. Visual choices use the same
 * pendingChoice.
 */
namespace Velmorin.Client.Features;

partial class DSECharacterDirector
{
    /// <summary>The tap that brought the answers must not pick one.</summary>
    const int FramesBeforeAnswersCount = 4;

    readonly Column choices = new(16);
    readonly DSEChoiceView[] choiceViews = [.. Enumerable.Range(0, DSEChoiceData.MostChoices).Select(i => new DSEChoiceView().Named($"Choice_{i}"))];

    /// <summary>Answers wait for the player.</summary>
    public bool IsAsking => pendingChoice is not null;

    Node ChoicesLayout()
    {
        choices.Add(choiceViews);
        return choices.AtBottom(324);
    }

    /// <summary>Ends when an answer has been taken. A replay takes its own.</summary>
    public async Task PlayChoice(DSEChoiceData data, SkipEffectData skip)
    {
        var token = SceneEndCt;
        ResetChoices();
        if (data.Choices.Count == 0) return;
        ArgumentOutOfRangeException.ThrowIfGreaterThan(data.Choices.Count, choiceViews.Length);
        // The dimming starts here and runs while the answers appear; it is only awaited at the
        // end.
        Task[] dimming = data.DeselectOthers == false
            ? []
            : [.. CurrentCharacters.Values.Select(character => character.TrySetHighlightState(Settings.InactiveCharacterState, Settings, skip.NeedFastForward))];
        CancelChoice();
        // The local keeps hold of the signal, because EndChoice empties the field, in a replay
        // even before the wait below begins.
        var taken = pendingChoice = new Signal();

        choices.Active = true;
        foreach (var (i, option) in data.Choices.Index())
        {
            choiceViews[i].SetChoice(option, Controller.GetLocalization(option.MessageKey), SelectChoice);
            choiceViews[i].Appear(i);
        }
        if (skip.NeedFastForward) await SkipSelectChoice(data.Choices, skip.ChoiceAnswer);
        await Game.Frame.Next(FramesBeforeAnswersCount, token);
        choices.Interactable = true;
        await taken.Wait(token);
        await Task.WhenAll(dimming);
    }

    public void SelectChoice(DSEChoice? option)
    {
        if (option is not null) Take(option);
        choices.Active = false;
        EndChoice();
    }

    async Task SkipSelectChoice(List<DSEChoice> options, int answer)
    {
        await Game.Frame.Next(SceneEndCt);
        // An answer outside the list, such as 5 among three options, falls back to the first.
        SelectChoice(options.ElementAtOrDefault(answer) ?? options[0]);
    }

    void EndChoice()
    {
        // The field is emptied before the signal is set, so whoever wakes up sees no open question
        // and can ask the next one.
        var taken = pendingChoice;
        pendingChoice = null;
        taken?.Set();
    }

    void ResetChoices()
    {
        choices.Active = choices.Interactable = false;
        foreach (var view in choiceViews) view.Reset();
    }
}
