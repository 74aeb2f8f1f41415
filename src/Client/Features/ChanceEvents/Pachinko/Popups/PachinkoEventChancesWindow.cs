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
    readonly RewardsContainer rareContainer = new(Lights.Lagoon), commonContainer = new(null);

    TabGroup Pages => field ??= new(ticketsTabButton, goldTabButton);

    protected override Node Layout()
    {
        var dialog = new Dialog("#label_chances", width: 1340, icon: "game-die", gap: 14)
        {
            Tabs.Trough(Pages).Centered(), ultrarareContainer, rareContainer, commonContainer,
        };
        // The gold page is shorter: the tabs must stay under the hand.
        dialog.Panel.AtTop(44);
        return dialog;
    }

    protected override void OnCreated() => Pages.Init(tab => InitChances(tab == TicketsTab ? Data.TicketChances : Data.GoldChances));

    protected override void PrepareForShow() => Pages.Select(TicketsTab, instant: true);

    void InitChances(PachinkoChances chances)
    {
        var ultra = (chances.Skin?.Chance ?? 0) + (chances.Character?.Chance ?? 0);
        ultrarareContainer.Show(Localization.GetTranslation("#reward_group_pachinko_ultrarare_rewards", ultra.Percent()),
            chances.Skin, chances.Character, Data.TicketsUsed, "#pachinko_event_window_chances_");
        ultrarareContainer.Active = ultra > 0;
        Show(rareContainer, "rare", [.. chances.OtherBigRewards, .. chances.RareRewards]);
        Show(commonContainer, "common", chances.CommonRewards);
    }

    void Show(RewardsContainer group, string name, List<RewardChance> rewards) =>
        group.ShowChances(ui, $"#reward_group_pachinko_{name}_rewards", rewards.ConvertAll(entry => new RewardWithChanceAndLimitData(entry.Reward, entry.Chance)));
}
