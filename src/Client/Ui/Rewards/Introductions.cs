namespace Velmorin.Client.Ui;

/// <summary>
/// Whoever joins or moves in is introduced with a card of their own, and with the scenes that belong to it. A reward, a scene that is
/// due and a walk may bring the same person, also in different starts of the game: the first of them introduces, the others don't.
/// </summary>
public sealed class Introductions(GameUi ui, GameProfileProvider account, PlayerPrefsWrapper prefs, ScopeNode scope)
{
    string Key => account.UserId + "Introduced";

    IEnumerable<string> Known
    {
        get => prefs.GetString(Key).Split(',');
        set => prefs.SetString(Key, string.Join(',', value));
    }

    /// <summary>Whoever isn't here, such as after a move that never reached the server, will be new again. Call it before anybody comes.</summary>
    public void Start() => Known = [.. Known.Where(id => ui.Player.Profile.HasFellow(id) || ui.Player.Profile.HasFamily(id))];

    /// <param name="seen">Scenes that the player comes from; they don't play again.</param>
    public async Task Introduce(IReadOnlyCollection<RewardBase> rewards, IReadOnlyCollection<string>? seen = null)
    {
        var (rules, profile) = (ui.Player.Rules, ui.Player.Profile);
        var (fellows, family) = (IdsOf(RewardType.Fellow, RewardType.Fellows), IdsOf(RewardType.Family));
        foreach (var id in fellows) await Show(id, rules.FellowModule.GetConfigData(profile, id)?.Assets, new Doors.NewFellow(id));
        foreach (var id in family) await Show(id, rules.FamilyModule.GetConfigData(profile, id)?.Assets, new Doors.NewFamily(id));

        List<string> IdsOf(params string[] types) => [.. rewards.Where(reward => types.Contains(reward.RewardType)).Select(reward => reward.RewardId)];

        async Task Show<TDoor>(string id, CharacterAssetsData? assets, TDoor card) where TDoor : IDoorRequest
        {
            if (Known.Contains(id)) return;
            if (assets?.AcquireDialogue is { Length: > 0 } before && seen?.Contains(before) != true)
            {
                await ui.Open(new Doors.Dialogues(before));
                ui.Attention.EndStory();
            }
            await ShowCard(id, card);
            if (assets?.AfterAcquireDialogue is { Length: > 0 } after) await ui.Open(new Doors.Dialogues(after));
        }
    }

    /// <summary>
    /// The cards that belong to these scenes, which have just been played. Whoever is met in them may have joined in an earlier
    /// start, which ended before their scene did.
    /// </summary>
    public Task IntroduceAfter(IReadOnlyCollection<string> scenes)
    {
        var fellows = (ui.Player.Profile.Fellows.Collection ?? []).Select(one => new RewardBase(RewardType.Fellow, one.Id, 1));
        var family = (ui.Player.Profile.Family.Collection ?? []).Select(one => new RewardBase(RewardType.Family, one.Id, 1));
        return Introduce([.. fellows.Concat(family).Where(one => scenes.Contains("meet_" + one.RewardId))], seen: scenes);
    }

    /// <summary>The card alone, for whoever has told the rest.</summary>
    public Task ShowCard<TDoor>(string id, TDoor card) where TDoor : IDoorRequest
    {
        // The end of the game also ends a scene, which then comes again, and its card with it.
        if (!scope.ActiveInTree || Known.Contains(id)) return Task.CompletedTask;
        Known = Known.Append(id);
        // Or the scene could come once more, without its card.
        account.SendNow();
        return ui.Open(card);
    }
}
