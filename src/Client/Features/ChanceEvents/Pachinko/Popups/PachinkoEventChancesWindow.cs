namespace Velmorin.Client.Features;

/// <summary>Where a pearl ends, and how likely that is: one page for the event's pearls, one for those bought with gold.</summary>
public sealed class PachinkoEventChancesWindow(GameUi ui) : UIWindowBase<PachinkoEventChancesWindow.ShowData>
{
    /// <param name="TicketsUsed">They count towards the guarantees.</param>
    public sealed record ShowData(PachinkoChances TicketChances, PachinkoChances GoldChances, int TicketsUsed) : IShows<PachinkoEventChancesWindow>;

    const int TicketsTab = 0, GoldTab = 1;

    readonly PillTab ticketsTabButton = Tabs.InPanel(TicketsTab, "#pachinko_event_window_chances_tickets_tab");
    readonly PillTab goldTabButton = Tabs.InPanel(GoldTab, "#gold");
    readonly BigPrizesBand ultrarareContainer = new(ui);
    readonly RewardsContainer rareContainer = new();
    readonly RewardsContainer commonContainer = new();
    readonly ScrollList page = new(new Column(20));

    TabGroup Pages => field ??= new(ticketsTabButton, goldTabButton);

    protected override Node Layout()
    {
        page.Add(ultrarareContainer, rareContainer, commonContainer);
        return new Dialog("#label_chances", width: 1240, height: 980, icon: "game-die") { Tabs.Trough(Pages).Centered(), page.Growing() };
    }

    protected override void OnCreated() => Pages.Init(tab => InitChances(tab == TicketsTab ? Data.TicketChances : Data.GoldChances));

    protected override void PrepareForShow() => Pages.Select(TicketsTab, instant: true);

    void InitChances(PachinkoChances chances)
    {
        var ultra = (chances.Skin?.Chance ?? 0) + (chances.Character?.Chance ?? 0);
        ultrarareContainer.Show(Localization.GetTranslation("#reward_group_pachinko_ultrarare_rewards", ultra.Percent()),
            chances.Skin, chances.Character, Data.TicketsUsed, "#pachinko_event_window_chances_");
        ultrarareContainer.Active = ultra > 0;
        Fill(rareContainer, "#reward_group_pachinko_rare_rewards", [.. chances.OtherBigRewards, .. chances.RareRewards]);
        Fill(commonContainer, "#reward_group_pachinko_common_rewards", chances.CommonRewards);
        page.View.Offset = Vector2.Zero;
    }

    void Fill(RewardsContainer group, string title, List<RewardChance> rewards)
    {
        group.Active = rewards.Count > 0;
        group.Init(Localization.GetTranslation(title, rewards.Sum(entry => entry.Chance).Percent().Colored(Colors.PositiveOnCream)));
        group.Container.Show(rewards, () => new RewardVisualWithChance(ui), (card, entry) => card.Init(entry.Reward, entry.Chance));
    }
}
