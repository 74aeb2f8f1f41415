namespace Velmorin.Playthrough;

public class ProfileWindowTests : PlayedGame
{
    [Fact]
    public void Rank_name_and_portrait_are_there_after_a_restart()
    {
        Start(Sample.FirstHour);
        Change(profile => profile.Profile.PlayerRank = 2);
        Give("fame", 25);
        Show<ProfileWindow>();
        Keep("profile", after: 2.5);
        Tap("ProfileWindow/rankUpButton");
        Keep("new-rank");
        Press(Key.Enter);
        Assert.Equal(Player.Table<ProfileConfigsProvider>().profileLevels[3].instant_rank_up_rewards, Assert.IsType<RewardsWindow>(TopWindow).Data);
        Press(Key.Escape);

        Tap("ProfileWindow/nicknameButton");
        Find("ChangeNameWindow").Find<TextField>()!.Text = "";
        Host.Type("Wren <b>Ash ");
        Keep("name");
        Tap("ChangeNameWindow/saveButton");

        Tap("ProfileWindow/portraitButton");
        var before = Profile.Profile.ProfileImage;
        All<ProfileChangePortraitWindowElement>()[^1].Click();
        Assert.Equal(before, Profile.Profile.ProfileImage);
        Tap(All<ProfileChangePortraitWindowElement>().First(face => face.Find<TickDisc>() is null));
        Keep("portrait");
        var chosen = Profile.Profile.ProfileImage;

        Restart();
        Assert.NotEqual(before, chosen);
        Assert.Equal((3, "Wren bAsh", chosen), (Profile.Profile.PlayerRank, Profile.Profile.PlayerName, Profile.Profile.ProfileImage));
    }

    [Fact]
    public void A_rank_asks_for_fame_and_then_for_income()
    {
        Start();
        Show<ProfileWindow>();
        Tap("ProfileWindow/rankUpButton");
        Assert.IsType<NotEnoughWindow>(TopWindow);
        Press(Key.Escape);
        Give("fame", 10);
        Tap("ProfileWindow/rankUpButton");
        Assert.IsType<InfoWindow>(TopWindow);
        Assert.Equal((1, false), (Profile.Profile.PlayerRank, Find<UIButton>("ProfileWindow/rankUpButton").LooksReady));
    }

    [Fact]
    public void The_highest_rank_has_its_gift_and_no_way_further()
    {
        Start((profile, rules) => profile.Profile.PlayerRank = rules.Config<ProfileConfigsProvider>(profile).profileLevels.Count);
        Show<ProfileWindow>();
        Assert.False(Sees("ProfileWindow/rankUpButton"));
        Tap("ProfileWindow/dailyRewardButton");
        Assert.IsType<RewardsWindow>(TopWindow);
        Press(Key.Escape);
        Keep("highest");
        Tap("ProfileWindow/dailyRewardButton");
        Keep("gift-taken");
        Press(Key.Escape);

        Tap("ProfileWindow/infoButton");
        Assert.False(Sees("RankOverviewWindow/rightButton"));
        Tap("RankOverviewWindow/leftButton");
        Keep("ranks");
    }

    [Fact]
    public void Her_story_her_visits_and_the_fellow_of_a_rank()
    {
        Start(profile => profile.Profile.PlayerRank = 2);
        Show<ProfileWindow>();
        Tap("ProfileWindow/bioButton");
        Keep("bio");
        Tap("ProfileWindow/bioPage/hideButton");
        Tap("ProfileWindow/scenesButton");
        Assert.Equal([false, true], All<ProfileSceneWindowElement>().Select(pose => pose.Find<LockDisc>() is not null));
        Keep("visits");
        Press(Key.Escape);

        Change(profile => profile.Profile.PlayerRank = 3);
        Tap("ProfileWindow/fellowsButton");
        Keep("fellows");
        Tap(All<ProfileNewFellowsWindowElement>()[0].Find("getButton")!);
        Assert.True(Profile.HasFellow("joren"));
        Assert.False(IsShown<ProfileNewFellowsWindow>());
    }

    [Fact]
    public void Only_a_saved_name_closes_its_window()
    {
        Start();
        Show<ChangeNameWindow>();
        Assert.Equal("#change_name_window_ask", Find<Label>("ChangeNameWindow/title").Text);
        Keep("first-name");
        var field = TopWindow!.Find<TextField>()!;
        var pressSave = Get<LocalizationManager>().GetTranslation("#change_name_window_press_save_button");
        (string, string, string)[] attempts = [("Al", "saveButton", "14"), ("Alma", "closeButton", pressSave)];
        foreach (var (name, button, told) in attempts)
        {
            field.Text = name;
            Tap("ChangeNameWindow/" + button);
            Assert.Contains(told, Assert.IsType<InfoWindow>(TopWindow).Data.Text);
            Press(Key.Escape);
            Assert.IsType<ChangeNameWindow>(TopWindow);
        }
    }

    [Fact]
    public void What_a_name_takes()
    {
        Start();
        var banned = Player.Table<ChatFilterConfigDataProvider>();
        var filter = new NicknameFilter(12, banned);
        (string Text, int At, char Typed, bool Fits)[] cases =
        [
            ("Abcdefghijk", 11, 'l', true), ("Abcdefghijkl", 12, 'm', false), ("", 0, 'Ж', true), ("Ab", 2, '7', true), ("Ab", 2, '<', false),
            ("Ab", 2, ' ', true), ("A", 1, ' ', false), ("Ab", 0, ' ', false), ("Ab ", 3, ' ', false), ("Ab c", 2, ' ', false), ("Ab c", 4, ' ', false),
            ("", 0, '-', true), ("-a", 0, '-', false), ("a-", 2, '-', false), ("a_", 2, '-', true), ("a-b_c", 5, '-', true), ("a-b_c-d", 7, '_', false),
            (banned.Filters[0][..^1].ToUpperInvariant(), 0, banned.Filters[0][^1], false),
        ];
        Assert.All(cases, one => Assert.Equal(one.Fits, filter.OnValidateInput(one.Text, one.At, one.Typed) == one.Typed));
    }
}
