using EventType = Velmorin.SharedRules.MicrotransactionEventConfigData.MicrotransactionEventType;
using HubData = Velmorin.Client.Features.MicrotransactionEventsWindow.ShowData;

namespace Velmorin.Client.Features;

/// <summary>The way from the hub into each type of event, and the dots that invite the player in.</summary>
public sealed class ChanceEventDoors(GameUi ui, ActivitiesQuestsModule quests)
{
    /// <summary>So shortly before the end nobody is let in any more.</summary>
    static readonly TimeSpan lastCall = TimeSpan.FromSeconds(60);

    Player Player => ui.Player;

    MicrotransactionEventServerData Records => Player.Profile.MicrotransactionEventData;

    /// <summary>What a draw costs. The row's main resource can be another one, which buys the big reward.</summary>
    public static string TicketOf(EventType type) => type switch
    {
        EventType.barrel => ResourcesUtils.MtEventResourceBarrel,
        EventType.slots => ResourcesUtils.MtEventResourceSlots,
        EventType.pachinko => ResourcesUtils.MtEventResourcePachinko,
        EventType.recruit => ResourcesUtils.MtEventResourceRecruit,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    /// <summary>In the claim phase only whoever has tickets left is let in.</summary>
    public bool CheckActivePhase(MicrotransactionEventConfigData row, EventRun run) => run.IsActive || BadgeEnterButton(row, run);

    /// <summary>Whether that resource can still be earned: what a draw costs by quests, all else by drawing.</summary>
    public bool Gives(MicrotransactionEventConfigData row, EventRun run, string resource) => resource == TicketOf(row.type)
        ? run.IsActive && quests.GetQuests(null, row.activity_group).Any(quest => SevenDaysQuestsWindow.Lists(quest) && quest.StillPays(resource))
        : CheckActivePhase(row, run);

    public bool BadgeEnterButton(MicrotransactionEventConfigData row, EventRun run) =>
        (run.IsActive || run.TimeLeft > lastCall) && Player.Count(TicketOf(row.type)) > 0;

    /// <summary>The dot of the event's button at home.</summary>
    public bool MicrotransactionBadges(MicrotransactionEventConfigData row, EventRun run) =>
        HasQuestReward(row) || CanExchange(row) || BadgeEnterButton(row, run) ||
        (row.type == EventType.barrel && EventsTasksWindow.CheckBadge(Player, quests, null, row.activity_group, nameof(EventType.barrel)));

    public bool HasQuestReward(MicrotransactionEventConfigData row) =>
        SevenDaysQuestsWindow.BadgesOnlySevenDaysQuests(Player, quests.GetQuests(null, row.activity_group));

    /// <summary>How much of the main resource the big reward costs during the event; null when it isn't sold, and for whoever is here already.</summary>
    public ulong? PriceOfBigReward(MicrotransactionEventConfigData row) => ui.PersonOf(row.big_reward) is { IsOwned: true }
        ? null
        : Player.Table<SummonConfigProvider>().summons.Values.FirstOrDefault(offer => offer.Reward.RewardId == row.big_reward.RewardId)?.PriceValueEvent;

    public bool CanExchange(MicrotransactionEventConfigData row) =>
        row.type is EventType.barrel or EventType.recruit && row.main_resource.Length > 0 && Player.Count(row.main_resource) >= PriceOfBigReward(row);

    /// <summary>The profile learns of a run when its hub first shows it.</summary>
    public void Register(EventRun run)
    {
        if (Records.MtEvents?.ActivityGuid != run.Guid) Player.Execute(new MicrotransactionEventsStartCommand { ActivityGuid = run.Guid });
    }

    public Task OpenEventWindow(HubData data)
    {
        var run = ui.RunOf(data.ServerData);
        if (!CheckActivePhase(data.ConfigData, run))
        {
            run.ShowFinished();
            return Task.CompletedTask;
        }
        return data.ConfigData.type switch
        {
            EventType.barrel => LaunchEventBarrel(data, run.Guid),
            EventType.slots => LaunchEventSlots(data, run.Guid),
            EventType.pachinko => LaunchEventPachinko(data, run.Guid),
            _ => ui.Windows.Show<RecruitEventWindow, HubData>(data),
        };
    }

    async Task LaunchEventBarrel(HubData data, Guid guid)
    {
        if (Records.Barrel?.ActivityGuid != guid)
        {
            if (!Player.Execute(new MicrotransactionEventBarrelStartCommand { ActivityGuid = guid })) return;
            await ui.ShowRewards([new(RewardType.Resource, ResourcesUtils.MtEventResourceBarrel, 1)]);
        }
        await ui.Windows.Show<BarrelEventWindow, HubData>(data);
    }

    async Task LaunchEventSlots(HubData data, Guid guid)
    {
        if (Records.Slots?.ActivityGuid != guid && !Player.Execute(new MicrotransactionEventSlotsStartCommand { ActivityGuid = guid })) return;
        var lastClaim = Records.Slots!.LastFreeGoldSpinsClaimTimestamp.ToDateTimeISOFormat();
        if (MicrotransactionEventSlotsCommandProcessor.CanClaimFreeGoldSpins(Player.Now, data.ServerData.StartedAtDateTime, lastClaim))
        {
            Player.Execute(new MicrotransactionEventSlotsClaimFreeGoldSpinsCommand { ActivityGuid = guid });
        }
        await ui.Windows.Show<SlotsEventWindow, HubData>(data);
    }

    async Task LaunchEventPachinko(HubData data, Guid guid)
    {
        if (Records.Pachinko?.ActivityGuid != guid && !Player.Execute(new MicrotransactionEventPachinkoStartCommand { ActivityGuid = guid })) return;
        var lastClaim = Records.Pachinko!.LastFreeGoldRollsClaimTimestamp.ToDateTimeISOFormat();
        if (MicrotransactionEventPachinkoCommandProcessor.CanClaimFreeGoldRolls(Player.Now, data.ServerData.StartedAtDateTime, lastClaim))
        {
            Player.Execute(new MicrotransactionEventPachinkoClaimFreeGoldRollsCommand { ActivityGuid = guid });
        }
        await ui.Windows.Show<PachinkoEventWindow, HubData>(data);
    }
}
