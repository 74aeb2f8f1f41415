namespace Velmorin.Client.Features;

/// <summary>
/// Scenes that nothing would bring again, because their command has run: at sea, after an agreement, on a walk, on a first date. Each is
/// kept from then on until it has ended or was skipped. What the end of the game has cut short comes first in the next.
/// </summary>
public sealed class KeptScenes(DialogueModule dialogues, DialogueDataProvider table, GameProfileProvider account, PlayerPrefsWrapper prefs, ScopeNode scope)
{
    Task? rest;

    string Key => account.UserId + "KeptScenes";

    /// <summary>Without those that the sheets have lost since.</summary>
    List<string> Ids => [.. prefs.GetString(Key).Split(',').Distinct().Where(table.DialogueDatabase.ContainsKey)];

    /// <summary>Call it as soon as the command has run, however much later the scenes begin.</summary>
    /// <param name="ids">Each may be several, separated by commas.</param>
    public void Keep(params IEnumerable<string?> ids)
    {
        var added = string.Join(',', ids);
        if (added.Length == 0) return;
        Store([.. Ids, .. added.Split(',', StringSplitOptions.TrimEntries)]);
        // Or a scene could outlast the move that it tells of.
        account.SendNow();
    }

    /// <summary>It has ended, or was skipped.</summary>
    public void Forget(string id)
    {
        var ids = Ids;
        if (ids.RemoveAll(kept => kept == id) > 0) Store(ids);
    }

    public void Start() => scope.Life.Start(PlayRest);

    /// <summary>Plays what is left of the game before, once. Whoever has another scene to begin waits for it.</summary>
    public Task PlayRest() => rest ??= dialogues.ShowDialogueSequence(Ids);

    void Store(List<string> ids) => prefs.SetString(Key, string.Join(',', ids));
}
