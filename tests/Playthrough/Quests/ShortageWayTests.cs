using Microsoft.Extensions.DependencyInjection.Extensions;

namespace Velmorin.Playthrough;

public sealed class ShortageWayTests : PlayedGame
{
    [Fact]
    public void In_an_event_a_shortage_leads_to_its_free_bundle_and_to_its_quests()
    {
        Services = services => services.RemoveAll<HomePopupStep>();
        Server.Feature<ActivitySchedule>().RunAllAtOnce();
        Start(Sample.Veteran);
        Change(profile => profile.Resources.Resources[ResourcesUtils.MtEventResourceSlots] = 0);
        Show<HomeMainWindow>(hideOtherWindows: true);
        Tap("HomeMainWindow/hideCircleButtonsBtn");

        foreach (var resource in new[] { "event_coin", "game_stamina_match3", "coin_7d", "fellowfragment_tamsin", ResourcesUtils.MtEventResourceSlots })
        {
            Show(new NotEnoughWindow.ShowData(resource, 1));
            Keep(resource);
            Assert.NotEmpty(Places);
        }

        Tap(Places[0]);
        Until(() => TopWindow is BankEventsWindow, 5);
        Keep("bundles");
        Press(Key.Escape);
        Tap(Places[1]);
        Until(() => Get<QuestGoToController>().PointsAt is not null, 5);
        Assert.Equal("home_main_microtrans_event_mt_slots_1", Get<QuestGoToController>().PointsAt!.Name);
        Tap(Get<QuestGoToController>().PointsAt!);
        Until(() => Get<QuestGoToController>().PointsAt?.Name == "achievementButton", 5);
    }

    [Fact]
    public void A_chest_that_was_emptied_today_is_no_place()
    {
        Start(Sample.Veteran, (profile, _) => profile.Resources.Resources.Remove("choice_box"));
        Sleep(TimeSpan.FromDays(1));
        var before = WaysTo("gems");
        Execute(new ProfileClaimDailyRewardCommand());
        Assert.Equal(["#resource_source_daily_rank_reward"], before.Except(WaysTo("gems")));
    }

    [Fact]
    public void A_shop_that_is_sold_out_is_no_place_nor_are_quests_that_are_paid()
    {
        Start(Sample.Veteran, (profile, _) =>
        {
            foreach (var item in new[] { "choice_box", "restore_roaming_energy" }) profile.Resources.Resources.Remove(item);
            profile.Resources.Resources["gems"] = 100_000;
        });
        const string shop = "#resource_source_main_window_shop_buy_item_only_go_to", quests = "#resource_source_complete_daily_tasks_only_go_to";
        Assert.Superset(new HashSet<string> { shop, quests }, WaysTo("building_plan").ToHashSet());
        Assert.Contains(shop, WaysTo("roaming_energy"));
        foreach (var offer in Get<ActivitiesShopsModule>().GetShops(visualGroup: HardShopEntrance.VisualGroup)) Execute(offer.Purchase((ulong)offer.UnitsLeft));
        var daily = Get<ActivitiesQuestsModule>().GetQuests("daily");
        this.Complete([.. daily.Select(quest => quest.ConfigData.id)]);
        Player.ClaimReady(daily);
        Player.ClaimReady(daily);
        Assert.Empty(WaysTo("building_plan").Intersect([shop, quests]));
        Change(profile => profile.Resources.Resources["restore_roaming_energy"] = 0);
        Assert.DoesNotContain(shop, WaysTo("roaming_energy"));
        Sleep(TimeSpan.FromDays(1));
        Assert.Superset(new HashSet<string> { shop, quests }, WaysTo("building_plan").ToHashSet());
    }

    [Fact]
    public void An_event_whose_quests_are_all_paid_is_no_place_for_its_tickets()
    {
        Start(Sample.Veteran);
        SetTickets(0);
        var quests = Get<ActivitiesQuestsModule>().GetQuests(null, "mt_slots");
        this.Complete([.. quests.Select(quest => quest.ConfigData.id)]);
        Player.ClaimReady(quests);
        SetTickets(0);

        Assert.Equal(["#resource_source_bundles_only_go_to_reels"], WaysTo("mt_event_resource_slots"));
    }

    [Fact]
    public void Once_an_event_is_played_no_more_only_what_the_last_tickets_can_win_has_a_place()
    {
        Start(Sample.Veteran);
        SetTickets(1);
        Sleep(Get<GameUi>().FindRun("mt_slots_1")!.EndOfPlay - Player.Now + TimeSpan.FromMinutes(1));

        Assert.Empty(WaysTo("mt_event_resource_slots"));
        Assert.Equal(["#home_main_microtrans_event_mt_slots_1"], WaysTo("event_coin"));
        SetTickets(0);
        Assert.Empty(WaysTo("event_coin"));
        Assert.Empty(WaysTo("game_stamina_match3"));
    }

    [Fact]
    public void Gold_is_earned_by_workers_first_and_before_the_first_house_by_fish()
    {
        Start();
        Assert.Equal(["#resource_source_collect_resource_from_farm"], WaysTo("gold"));
        Give("gold", 1000);
        Execute(new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.FishFarm });
        Change(profile => profile.Village.VillageQuestId["village"] = 3);
        Execute(new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.RentalStore });
        Assert.Equal(["#resource_source_hire_employees", "#resource_source_complete_main_quest_only_go_to", "#resource_source_collect_resource_from_farm"], WaysTo("gold"));
    }

    /// <summary>For the reels; the other events have none.</summary>
    void SetTickets(ulong count) => Change(profile =>
    {
        foreach (var type in Enum.GetValues<MicrotransactionEventConfigData.MicrotransactionEventType>()) profile.Resources.Resources[ChanceEventDoors.TicketOf(type)] = 0;
        profile.Resources.Resources[ResourcesUtils.MtEventResourceSlots] = count;
    });

    List<string> WaysTo(string resource)
    {
        Show(new NotEnoughWindow.ShowData(resource, 42_000));
        var titles = Places.ConvertAll(place => place.Find<Label>()!.Text);
        Press(Key.Escape);
        return titles;
    }

    List<SourcesResourcePageElement> Places => All<SourcesResourcePageElement>().FindAll(place => place.ActiveInTree);
}
