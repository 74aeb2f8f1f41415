namespace Velmorin.Client.Ui;

/// <summary>Whoever joins or moves in is introduced with a card of their own, and with the scenes that belong to it.</summary>
public static class Introductions
{
    /// <param name="seen">Scenes that the player comes from; they don't play again.</param>
    public static async Task Introduce(this GameUi ui, IReadOnlyCollection<RewardBase> rewards, IReadOnlyCollection<string>? seen = null)
    {
        var (rules, profile) = (ui.Player.Rules, ui.Player.Profile);
        var (fellows, family) = (IdsOf(RewardType.Fellow, RewardType.Fellows), IdsOf(RewardType.Family));
        foreach (var id in fellows) await Show(rules.FellowModule.GetConfigData(profile, id)?.Assets, new Doors.NewFellow(id));
        foreach (var id in family) await Show(rules.FamilyModule.GetConfigData(profile, id)?.Assets, new Doors.NewFamily(id));

        List<string> IdsOf(params string[] types) => [.. rewards.Where(reward => types.Contains(reward.RewardType)).Select(reward => reward.RewardId)];

        async Task Show<TDoor>(CharacterAssetsData? assets, TDoor door) where TDoor : IDoorRequest
        {
            if (assets?.AcquireDialogue is { Length: > 0 } before && seen?.Contains(before) != true)
            {
                await ui.Open(new Doors.Dialogues(before));
                ui.Attention.EndStory();
            }
            await ui.Open(door);
            if (assets?.AfterAcquireDialogue is { Length: > 0 } after) await ui.Open(new Doors.Dialogues(after));
        }
    }

    /// <summary>
    /// The cards that belong to these scenes, which have just been played. Whoever is met in them may have joined in an earlier
    /// start, which ended before their scene did.
    /// </summary>
    public static Task IntroduceAfter(this GameUi ui, IReadOnlyCollection<string> scenes)
    {
        var fellows = (ui.Player.Profile.Fellows.Collection ?? []).Select(one => new RewardBase(RewardType.Fellow, one.Id, 1));
        var family = (ui.Player.Profile.Family.Collection ?? []).Select(one => new RewardBase(RewardType.Family, one.Id, 1));
        return ui.Introduce([.. fellows.Concat(family).Where(one => scenes.Contains("meet_" + one.RewardId))], seen: scenes);
    }
}
