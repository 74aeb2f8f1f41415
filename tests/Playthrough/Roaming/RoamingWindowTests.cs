namespace Velmorin.Playthrough;

public sealed class RoamingWindowTests : VoyageTest
{
    const string Roam = "RoamingWindow/roamingButton";

    static readonly string[] growByThemselves = ["gold", "roaming_energy", "date_energy", "pvp_fight_resource"];

    [Theory]
    [InlineData(false, 16)]
    [InlineData(true, 3)]
    public void What_walks_show_is_what_the_profile_gains(bool isQuick, int rounds)
    {
        Start(Sample.Veteran);
        Give("gems", 1000);
        Show<RoamingWindow>();
        if (isQuick) Tap("RoamingWindow/isSkipAnimCheckBox");

        for (var round = 0; round < rounds; round++)
        {
            SetCount("roaming_energy", 25);
            var (before, walks) = (new Dictionary<string, ulong>(Profile.Resources.Resources), Walks());
            var shown = Walk().Where(gift => gift.RewardId is not ("tryitout" or "roaming_dummy_resource"))
                .GroupBy(gift => gift.RewardId).Select(same => (same.Key, Count: same.Sum(gift => long.Parse(gift.RewardValue))));
            var gained = Profile.Resources.Resources.Select(now => (now.Key, Count: (long)now.Value - (long)before.GetValueOrDefault(now.Key)));

            Assert.Equal(Gifts(gained), Gifts(shown));
            Assert.Equal(isQuick ? 10 : 1, Walks() - walks);
            Assert.Empty(Profile.Roaming.PreparedRoamingType);
        }

        int Walks() => Profile.Roaming.RoamingProgress.Values.Sum(progress => progress.InteractionTimes);

        static List<(string, long)> Gifts(IEnumerable<(string Key, long Count)> all) =>
            [.. all.Where(one => one.Count != 0 && one.Key != "fame" && !growByThemselves.Contains(one.Key)).Order()];
    }

    [Fact]
    public void A_housemate_who_moved_in_before_a_restart_is_shown_after_it()
    {
        Start(profile => profile.Roaming.RoamingProgress["rafe"] = new() { BoundProgress = 2, InteractionTimes = 2 });
        SetCount("roaming_energy", 5);
        Show<RoamingWindow>();
        Host.Tap(Find(Roam));
        Host.Step();
        Tap(Roam);
        Until(IsShown<DialogueWindow>);
        Assert.Equal(4ul, Player.Count("roaming_energy"));
        Sync();

        Restart();
        Show<RoamingWindow>();

        Assert.Equal("rafe", Assert.IsType<FamilyNewWindow>(TopWindow).Data.Id);
        Wait(3);
        Press(Key.Escape);
        Assert.Equal(("3/3", Said("#bound_plus_text", 1)), (Text("RoamingRewardWindow/heart"), Text("RoamingRewardWindow/gainLabel")));
        Assert.True(Profile.HasFamily("rafe"));
        Assert.Empty(Profile.Roaming.NewFamilyIds.Concat(Profile.Roaming.PreparedRoamingType));
        Press(Key.Enter);
        Assert.IsType<RoamingWindow>(TopWindow);
    }

    [Fact]
    public void A_housemate_won_by_quick_walks_is_introduced()
    {
        Start(profile => profile.Roaming.RoamingProgress["rafe"] = new() { BoundProgress = 2, InteractionTimes = 2 });
        Get<PlayerPrefsWrapper>().SetFlag(Get<GameProfileProvider>().UserId + "RoamingWindowIsSkipAnimPrefsKey", true);
        SetCount("roaming_energy", 2);
        Show<RoamingWindow>();
        Tap(Roam);
        Until(IsShown<DialogueWindow>);
        SkipScenes();

        Assert.Equal("rafe", Assert.IsType<FamilyNewWindow>(TopWindow).Data.Id);
        Wait(3);
        Press(Key.Escape);
        Assert.IsType<RoamingQuickWindow>(TopWindow);
        Assert.Empty(Profile.Roaming.NewFamilyIds);
    }

    [Theory]
    [InlineData(2, "roam_rafe_3", "#bound_plus_text")]
    [InlineData(3, "roam_rafe_x1", "#family_intimacy")]
    public void A_housemate_has_each_scene_of_the_friendship_once_and_intimacy_after_them(int bond, string scene, string gain)
    {
        Start((profile, rules) =>
        {
            rules.RewardsApplier.ApplyRewards(profile, new RewardBase(RewardType.Family, "rafe", 1), new ProduceGoldCommand());
            profile.Roaming.RoamingProgress["rafe"] = new() { BoundProgress = bond, InteractionTimes = 2 };
        });
        SetCount("roaming_energy", 1);
        Show<RoamingWindow>();
        Tap(Roam);
        Until(IsShown<DialogueWindow>);
        Settle();
        Assert.Same(Player.Table<DialogueDataProvider>().DialogueDatabase[scene], ((DialogueWindow)TopWindow!).Data.DialogueList[0]);
        SkipScenes();
        Assert.StartsWith(Said(gain, 1), Text("RoamingRewardWindow/gainLabel"));
    }

    [Fact]
    public void A_housemate_won_at_the_bar_is_introduced_and_then_the_full_house_is_shown()
    {
        Start(Sample.FirstHour, (profile, _) =>
        {
            profile.Roaming.PreparedRoamingType = ["bar"];
            profile.Roaming.RoamingProgress["yuna"] = new() { BoundProgress = 29 };
        });
        Show<RoamingWindow>();
        Tap(All<BondCard>().First(card => card.Id == "yuna"));
        Tap("RoamingBarWindow/chooseDrinkContainer/freeDrink/buyButton");
        Until(() => TopWindow is DialogueWindow);
        SkipScenes();

        Assert.Equal("yuna", Assert.IsType<FamilyNewWindow>(TopWindow).Data.Id);
        Keep("new-housemate", after: 3);
        Press(Key.Escape);
        Assert.Equal("30/30", Text("RoamingRewardWindow/heart"));
        Press(Key.Enter);
        Assert.IsType<FamilyCollectionWindow>(TopWindow);
        Keep("full-house");
        Press(Key.Escape);
        Assert.IsType<RoamingWindow>(TopWindow);
        Assert.Empty(Profile.Roaming.NewFamilyIds.Concat(Profile.Roaming.PreparedRoamingType));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_encounter_opens_the_page_of_that_person(bool livesHere)
    {
        Start(Sample.FirstHour);
        Show<RoamingWindow>();
        Tap("RoamingWindow/roamingEncountersButton");
        var card = All<BondCard>().First(card => Profile.HasFamily(card.Id) == livesHere);
        Tap(card);
        Assert.Equal(card.Id, Assert.IsType<FamilyInfoWindow>(TopWindow).Data.Id);
        Keep(livesHere ? "housemate" : "stranger");
        Press(Key.Escape);
        Assert.IsType<RoamingEncountersWindow>(TopWindow);
    }

    [Fact]
    public void Follow_ups_come_one_by_one_and_must_be_answered()
    {
        Start(Sample.FirstHour, (profile, _) =>
        {
            profile.Roaming.PreparedRoamingType = ["bar", "next_date", "power"];
            profile.Roaming.RoamingProgress["yuna"] = new() { BoundProgress = 8 };
            profile.Resources.Resources["gems"] = 30;
        });
        Show<RoamingWindow>();
        Press(Key.Escape);
        TapFirst("selectButton");
        Assert.Equal(Said("#power_plus_text", 100), Text("RoamingRewardWindow/gainLabel"));
        Press(Key.Enter);

        Press(Key.Escape);
        TapFirst("selectButton");
        Assert.Equal(Profile.Family.Collection![0].Id, Profile.Family.NextDateFamilyId);

        Press(Key.Escape);
        Tap(All<BondCard>().First(card => card.Id == "yuna"));
        Tap("RoamingBarWindow/chooseDrinkContainer/luxDrink/buyButton");
        Assert.Equal(20ul, ((NotEnoughWindow)TopWindow!).Data.NeedCount);
        Press(Key.Escape);
        Tap("RoamingBarWindow/chooseDrinkContainer/midDrink/buyButton");
        Until(() => TopWindow is DialogueWindow);
        SkipScenes();
        Assert.Equal(("10/30", 10ul), (Text("RoamingRewardWindow/heart"), Player.Count("gems")));
    }

    [Fact]
    public void Without_energy_the_street_tells_when_more_comes()
    {
        Start();
        SetCount("roaming_energy", 0);
        Show<RoamingWindow>();
        Assert.DoesNotContain("/", Text("RoamingWindow/roamingResource"));
        Tap("RoamingWindow/isSkipAnimCheckBox");
        Assert.False(Find<UICheckBox>("RoamingWindow/isSkipAnimCheckBox").State);
        Tap(Roam);
        Assert.IsType<NotEnoughWindow>(TopWindow);
    }

    /// <summary>Takes a walk and answers all that follows, at no cost. Gives the rewards that were shown.</summary>
    List<RewardBase> Walk()
    {
        var shown = new List<RewardBase>();
        Tap(Roam);
        Until(() => TopWindow is not RoamingWindow);
        for (Settle(); TopWindow is not RoamingWindow; Settle())
        {
            if (TopWindow is RoamingRewardWindow or RoamingQuickWindow) shown.AddRange(All<RewardVisual>().Select(card => card.Reward!));
            if (TopWindow is DialogueWindow) SkipScenes();
            else if (TopWindow is RoamingGivePowerWindow or RoamingNextDateWindow) TapFirst("selectButton");
            else if (TopWindow is RoamingTryItOutWindow) Tap("RoamingTryItOutWindow/noThanksButton");
            else if (TopWindow is not RoamingBarWindow) Press(Key.Escape);
            else
            {
                TapFirst("cardButton");
                Tap("RoamingBarWindow/chooseDrinkContainer/freeDrink/buyButton");
                Until(() => !IsShown<RoamingBarWindow>());
            }
        }
        return shown;
    }
}
