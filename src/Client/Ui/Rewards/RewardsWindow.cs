namespace Velmorin.Client.Ui;

/// <summary>Shows what the player has just got, and then introduces whoever is new. Open it with <see cref="GameUi.Claim"/> or <see cref="GameUi.ShowRewards"/>.</summary>
public sealed partial class RewardsWindow(GameUi ui) : UIWindowBase<List<RewardBase>>
{
    /// <summary>Cards beyond these lie outside the view, and come together with the last.</summary>
    const int CardsInTurn = 15;

    /// <summary>The rewards that get a card: equal ones added up, without the points of friendship with the bank.</summary>
    public static List<RewardBase> Listed(IEnumerable<RewardBase> rewards) => RewardBase.CombineRewards(rewards.Where(reward => reward.RewardId != ResourcesUtils.Vip));

    protected override PointerUse Uses => PointerUse.Click;

    /// <summary>Not while it comes: the second half of a double tap would close it unseen.</summary>
    protected override void PointerClicked(PointerEvent e)
    {
        if (IsAtRest) HideWindow();
    }

    protected override void OnShowStart()
    {
        var rewards = Listed(Data);
        var shown = new List<RewardVisual>();
        cards.Show(rewards, () => new RewardVisual(ui, RewardCard.Large), (card, reward) =>
        {
            card.Init(reward);
            card.Card.Appear(Math.Min(shown.Count, CardsInTurn));
            shown.Add(card);
        });
        viewport.Offset = Vector2.Zero;
        ribbon.Pop(1.06f);
        this.PlaySound(Sounds.Reward(shown.Select(card => card.Rarity).DefaultIfEmpty().Max()));
        // It outlasts this showing: a scene on the way may hide the window.
        Life.Start(() => ShowNewCharacterWindows(IdsOf(RewardType.Fellow, RewardType.Fellows), IdsOf(RewardType.Family)));

        List<string> IdsOf(params string[] types) => [.. rewards.Where(reward => types.Contains(reward.RewardType)).Select(reward => reward.RewardId)];
    }

    async Task ShowNewCharacterWindows(List<string> fellowIds, List<string> familyIds)
    {
        var (rules, profile) = (ui.Player.Rules, ui.Player.Profile);
        foreach (var id in fellowIds) await Introduce(rules.FellowModule.GetConfigData(profile, id)?.Assets, new Doors.NewFellow(id));
        foreach (var id in familyIds) await Introduce(rules.FamilyModule.GetConfigData(profile, id)?.Assets, new Doors.NewFamily(id));
    }

    async Task Introduce<TDoor>(CharacterAssetsData? assets, TDoor door) where TDoor : IDoorRequest
    {
        if (assets?.AcquireDialogue is { Length: > 0 } before) await ui.Open(new Doors.Dialogues(before));
        await ui.Open(door);
        if (assets?.AfterAcquireDialogue is { Length: > 0 } after) await ui.Open(new Doors.Dialogues(after));
    }
}
