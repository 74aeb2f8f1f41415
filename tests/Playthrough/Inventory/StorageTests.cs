namespace Velmorin.Playthrough;

public class StorageTests : PlayedGame
{
    const string Use = "StorageMainWindow/useStorageResource/", Choose = "StorageMainWindow/selectStorageItem/";
    const string Combine = "StorageMainWindow/combineStorageResource/combineButton";

    List<RewardBase> Shown => RewardsWindow.Listed(Assert.IsType<RewardsWindow>(TopWindow).Data);

    [Theory]
    [InlineData("restore_date_energy")]
    [InlineData("wish_box")]
    public void Using_all_of_an_item_shows_what_the_profile_gained(string item)
    {
        Open(item, 7);
        Tap(Use + "amount/maxButton");
        Keep("use-" + item);
        ShowsWhatIsGained(Use + "useItemButton");
        Assert.Equal(0UL, Player.Count(item));
    }

    [Fact]
    public void A_box_becomes_what_is_chosen_and_no_more_than_is_owned()
    {
        Open("choice_box", 3);
        foreach (var choice in (string[])["gems", "gems", "building_plan", "earning_card"]) Tap($"{Choose}rewardsContainer/{choice}/stepper/plusButton");
        Keep();
        ShowsWhatIsGained(Choose + "useButton");
        Assert.Equal(["resource,building_plan,2", "resource,gems,60"], Shown.Select(reward => reward.ToString()).Order());
    }

    [Fact]
    public void Parts_are_combined_all_at_once()
    {
        Open("limit_break_crystal", 17, "combineTab", tap: "limit_break_stone");
        Keep();
        ShowsWhatIsGained(Combine);
        Assert.Equal(2UL, Player.Count("limit_break_crystal"));
    }

    [Fact]
    public void Fragments_bring_a_fellow_once()
    {
        Open("fellowfragment_dario", 250, "fragmentsTab");
        Assert.NotNull(Find("StorageMainWindow/fragmentsTab").Find<NotificationDot>());
        Keep();
        Tap(Combine);
        Until(() => IsShown<RewardsWindow>(), 2);
        Assert.True(Profile.HasFellow("dario"));
        Assert.Equal(150UL, Player.Count("fellowfragment_dario"));

        Show<StorageMainWindow>(hideOtherWindows: true);
        Assert.True(Sees("StorageMainWindow/infoStorageItem"));
    }

    [Theory]
    [InlineData("advanced_elixir")]
    [InlineData("intimacy_box")]
    public void A_gift_raises_by_as_much_as_is_shown(string item)
    {
        Start(Sample.Veteran);
        Give(item, 40);
        OpenItem(item);
        Tap(Use + "amount/maxButton");
        Tap(Use + "useItemButton");
        Keep("give-" + item);
        var before = Bonuses();
        Tap(All<StorageFellowFamilyElement>()[0].Find("selectButton")!);
        Assert.Equal((Bonuses() - before).Digits(), Assert.Single(Shown).RewardValue);

        int Bonuses() => Profile.Fellows.Collection!.Sum(fellow => fellow.FixedPowerBonus.Values.Sum())
            + Profile.Family.Collection!.Sum(member => member.FixedIntimacyBonus.Values.Sum());
    }

    [Fact]
    public void A_box_for_a_temperament_that_nobody_has_is_kept()
    {
        Open("inspiring_box", 1);
        Tap(Use + "useItemButton");
        Assert.IsType<InfoWindow>(TopWindow);
        Assert.Equal(1UL, Player.Count("inspiring_box"));
    }

    [Fact]
    public void A_quest_points_at_the_use_of_a_till_which_needs_no_rewards_window()
    {
        Start(Sample.Veteran);
        Give("basic_earning_card", 1);
        var tills = Player.Count("basic_earning_card");
        Host.Run(() => Get<QuestGoToController>().GoTo(new QuestProgressConfigData("earning_card_minutes", "1", "")));
        Settle();
        Tap(Get<QuestGoToController>().PointsAt!);
        Assert.IsType<StorageMainWindow>(TopWindow);
        Assert.Equal(tills - 1, Player.Count("basic_earning_card"));
    }

    [Fact]
    public void Tapping_use_again_and_again_spends_no_other_item()
    {
        Start();
        Give("advanced_hire_card", 1);
        Give("earning_card", 2);
        OpenItem("earning_card");
        Tap(Use + "useItemButton");
        Tap(Use + "useItemButton");
        Assert.False(Sees(Use + "useItemButton"));
        Assert.Equal((1UL, 0UL), (Player.Count("advanced_hire_card"), Player.Count("earning_card")));
    }

    [Fact]
    public void Missing_gold_leads_to_a_strongbox_in_the_storage()
    {
        Start(Sample.Veteran);
        Change(profile => profile.Resources.Resources["earning_card"] = profile.Resources.Resources["basic_earning_card"] = 0);
        Show(new NotEnoughWindow.ShowData("gold", ulong.MaxValue));
        Keep("source");
        Tap(All<SourcesResourcePageElement>().Single(row => row.Find<Label>()!.Text.EndsWith("grand_earning_card")));
        Until(() => Get<QuestGoToController>().PointsAt?.Name == "useItemButton", 3);
    }

    [Fact]
    public void Every_item_has_a_page_that_holds()
    {
        Start();
        Show<StorageMainWindow>(hideOtherWindows: true);
        Tap("StorageMainWindow/eventsTab");
        Assert.Empty(All<StorageBasePage>());
        Keep("empty");

        Change((profile, _) =>
        {
            foreach (var row in Player.Table<ResourcesConfigProvider>().resources.Values.Where(row => row.showInStorage)) profile.Resources.Resources[row.id] = 1_234_567;
        });
        foreach (var tab in (string[])["eventsTab", "combineTab", "itemsTab"])
        {
            Tap("StorageMainWindow/" + tab);
            foreach (var element in All<ResourceElement>())
            {
                element.Find<RewardVisual>()!.Click();
                Host.Step();
                Assert.Empty(WindowChecks.Faults(Assert.Single(All<StorageBasePage>())));
            }
        }
        Keep("full");
    }

    void Open(string item, ulong count, string tab = "itemsTab", string? tap = null)
    {
        Start();
        Give(item, count);
        OpenItem(tap ?? item, tab);
    }

    void OpenItem(string item, string tab = "itemsTab")
    {
        Show<StorageMainWindow>(hideOtherWindows: true);
        Tap("StorageMainWindow/" + tab);
        var element = All<ResourceElement>().Single(element => element.ResourceId == item);
        Find<ScrollList>("StorageMainWindow/resourcesContainer").View.Reveal(element);
        Settle();
        Tap(element);
    }

    /// <summary>Gold comes by itself, and a gacha counts its draws in a resource of its own.</summary>
    void ShowsWhatIsGained(string button)
    {
        var before = Profile.Resources.Resources.ToDictionary();
        Tap(button);
        Until(() => TopWindow is RewardsWindow, 2);
        var counters = Player.Table<GachaConfigProvider>().gachas.Values.Select(gacha => gacha.PriceGuaranteedResourceId).Append(ResourcesUtils.Gold).ToList();
        var gained = Profile.Resources.Resources.Where(now => now.Value > before.GetValueOrDefault(now.Key) && !counters.Contains(now.Key))
            .Select(now => (now.Key, (now.Value - before.GetValueOrDefault(now.Key)).Digits()));
        Assert.Equal(gained.Order(), Shown.Where(reward => reward.RewardId != ResourcesUtils.Gold).Select(reward => (reward.RewardId, reward.RewardValue)).Order());
    }
}
