using EventType = Velmorin.SharedRules.MicrotransactionEventConfigData.MicrotransactionEventType;

namespace Velmorin.Client.Features;

/// <summary>The smaller prizes of an event side by side, and the words that go with them.</summary>
public sealed class SecondRewards(GameUi ui, float cardWidth, float cardHeight) : Row(26)
{
    /// <summary>What there is to win, in a few words.</summary>
    public static string HeadlineOf(GameUi ui, MicrotransactionEventConfigData row) =>
        "#microtrans_event_small_reward_description_" + (InBarrels(ui, row) is { IsOwned: true } ? "barrel_known" : row.type + "_1");

    /// <summary>How it is played, or who waits in the barrels. Can be empty.</summary>
    public static string LineOf(GameUi ui, MicrotransactionEventConfigData row) => InBarrels(ui, row) switch
    {
        { IsOwned: false } person => ui.Localization.GetTranslation("#microtrans_event_small_reward_description_barrel_3")
            .Replace("%name%", ui.Localization.GetTranslation(person.TextKey(FellowLocalization.Name))),
        _ => row.type == EventType.barrel ? "" : $"#microtrans_event_small_reward_description_{row.type}_2",
    };

    /// <summary>As they would arrive now. The reels pay fragments alone: who is here already brings those of a jackpot.</summary>
    public static List<RewardBase> PrizesOf(GameUi ui, MicrotransactionEventConfigData row)
    {
        var prizes = ui.Player.AsReceived(row.secondary_rewards);
        if (row.type != EventType.slots || ui.Player.Table<MicrotransactionEventSlotsConfigProvider>().FindFor(row) is not { } reels) return prizes;
        var jackpot = new SlotsChances(reels, goldRoll: false).CharacterJackpot?.Reward;
        return prizes.ConvertAll(prize => prize.RewardId == jackpot?.RewardId ? jackpot : prize);
    }

    public void Show(IEnumerable<RewardBase> rewards) =>
        this.Show(rewards, () => new SecondRewardPreviewEvent(ui, cardWidth, cardHeight), (view, reward) => view.InitRewardPreview(reward));

    static Character? InBarrels(GameUi ui, MicrotransactionEventConfigData row) =>
        row.type == EventType.barrel && row.secondary_rewards is [var first, ..] ? ui.PersonOf(first) : null;
}
