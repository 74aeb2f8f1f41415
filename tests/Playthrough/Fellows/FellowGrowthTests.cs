namespace Velmorin.Playthrough;

public sealed class FellowGrowthTests : FellowsTest
{
    const string LevelUp = Info + "levelUpPage/upgradeButton", TenAtOnce = Info + "levelUpPage/multiUpgradeToggleButton";
    const string Skins = Info + "skinsPage/", Stella = Info + "stellaPage/";

    [Fact]
    public void Levels_up_to_the_limit_breaks_it_and_goes_on()
    {
        StartWith(At(8));
        Own("fellow_xp", 100_000);
        Own("limit_break_stone", 0);
        Open();
        Tap(TenAtOnce);
        Assert.False(Find<UICheckBox>(TenAtOnce).State);
        Tap(LevelUp);
        Tap(LevelUp);
        Assert.Equal((10, Said("#limit_break"), false), (Tamsin.Level, Text(LevelUp).TrimEnd(' ', '!'), Sees(TenAtOnce)));

        Tap(LevelUp);
        Assert.Equal(Said("#fellow_level_limit") + " 10 20", Text("FellowInfoLimitBreakConfirmView/maxLevel"));
        Press(Key.Enter);
        AssertAsksFor("limit_break_stone", 1);
        Own("limit_break_stone", 1);
        Tap("FellowInfoLimitBreakConfirmView/limitBreakButton");
        Tap(TenAtOnce);
        Tap(LevelUp);

        Wait(1);
        Assert.Equal((20, 10), (Tamsin.Level, Tamsin.LastLimitBreakLevel));
        Assert.Equal(Player.Rules.FellowModule.GetPower(Profile, Tamsin).Digits(), Text(Info + "levelUpPage/power"));
    }

    [Fact]
    public void Ten_at_once_buys_what_can_be_paid_and_is_remembered()
    {
        StartWith(At(35));
        var rules = Player.Rules.FellowModule;
        Own("fellow_xp", rules.GetLevelUpCost(Profile, Tamsin, 38) + 5);
        Open();
        Tap(TenAtOnce);
        Restart();
        Open();

        Tap(LevelUp);
        Assert.Equal((38, 5UL), (Tamsin.Level, Player.Count("fellow_xp")));
        Tap(LevelUp);
        AssertAsksFor("fellow_xp", rules.GetLevelUpCost(Profile, 39) - 5);
    }

    [Fact]
    public void Raises_the_skill_at_work_and_the_chosen_aptitude_skill()
    {
        StartWith(At(45));
        Own("skill_scroll", 100);
        Open();
        Tap(Info + "sideBar/Operation");
        Tap(Info + "operationPage/upgradeButton");
        Assert.EndsWith(Said("#fellow_info_operation_skill_label", "", 2, 50), Text(Info + "operationPage/skillCard/skillTitleLabel"));

        Tap(Info + "sideBar/Aptitude");
        Tap(All<FellowSkillIconView>()[1]);
        Tap(Info + "aptitudePage/upgradeButton");
        Assert.Equal([("op_tamsin", 1), ("neg_self", 1)], Tamsin.Skills.Select(skill => (skill.Id, skill.UpgradeLevel)));
        Assert.Equal("neg_self", InfoWindow.Data.AptitudePageShowData.SkillId);

        Tap(All<FellowSkillIconView>()[^1]);
        Assert.False(Sees(Info + "aptitudePage/upgradeButton"));
        Assert.NotEmpty(Text(Info + "aptitudePage/lockRow"));
    }

    [Fact]
    public void Awakens_once_for_a_double_tap_and_not_before_the_level()
    {
        StartWith(At(35));
        Own("awaken_pearl", 100);
        Open(FellowInfoPageType.Awaken);
        for (var rank = 1; rank <= 2; rank++)
        {
            Tap(Info + "awakenPage/openPanelButton");
            var confirm = Find<UIButton>("FellowInfoAwakenConfirmView/upgradeButton");
            Host.Tap(confirm);
            Host.Tap(confirm);
            Settle();
            Assert.Equal(rank, Tamsin.AwakenLevel);
        }

        Tap(Info + "awakenPage/openPanelButton");
        Assert.Contains("40", Text(Info + "awakenPage/unlockLabel"));
        Assert.IsType<FellowInfoWindow>(TopWindow);
    }

    [Fact]
    public void The_next_awakening_is_locked_while_the_question_still_fades()
    {
        StartWith(At(25));
        Own("awaken_pearl", 100);
        Open(FellowInfoPageType.Awaken);
        Tap(Info + "awakenPage/openPanelButton");
        Host.Tap(Find("FellowInfoAwakenConfirmView/upgradeButton"));
        Host.Step();

        Assert.Equal(1, Tamsin.AwakenLevel);
        Assert.False(Find<UIButton>(Info + "awakenPage/openPanelButton").LooksReady);
    }

    [Fact]
    public void Only_the_next_star_can_be_bought()
    {
        var tamsin = At(5);
        tamsin.StellaLevel = 3;
        StartWith(tamsin);
        Own("fellowfragment_tamsin", 21);
        Open(FellowInfoPageType.Stella);
        foreach (var arrow in new[] { "nextLevelButton", "previousLevelButton", "previousLevelButton" })
        {
            Tap(Stella + arrow);
            if (!Find<UIButton>(Stella + "upgradeButton").LooksReady) Tap(Stella + "upgradeButton");
        }
        Assert.Equal(3, Tamsin.StellaLevel);

        Tap(Stella + "nextLevelButton");
        Tap(Stella + "upgradeButton");
        Assert.Equal((4, "SR"), (Tamsin.StellaLevel, Text(Info + "commonDataView/rarity")));
        Tap(Stella + "upgradeButton");
        AssertAsksFor("fellowfragment_tamsin", 14);
    }

    [Fact]
    public void A_look_is_unlocked_worn_and_raised_and_wastes_nothing_at_its_end()
    {
        StartWith(At(5));
        Own("fellowskin_tamsin_festive", 6);
        Own("skill_scroll", 50);
        Open(FellowInfoPageType.Skins);
        Assert.Equal(["", "work", "festive"], All<CharacterSkinPreview>().Select(card => card.Id));
        Tap(Skins + "cards/SkinPreview_work");
        Assert.True(Sees(Skins + "effects"));
        Tap(Skins + "unlockButton");
        Assert.IsType<FellowInfoWindow>(TopWindow);

        Tap(Skins + "cards/SkinPreview_festive");
        Tap(Skins + "unlockButton");
        Tap(Skins + "equipButton");
        for (var i = 0; i < 5; i++) Tap(Skins + "upgradeButton");
        Tap(Skins + "skillsTab");
        Tap(Skins + "skills/button");

        var skin = Profile.Fellows.OwnedSkins!["tamsin"]["festive"];
        Assert.Equal(("festive", 5, true, 1UL), (Tamsin.Skin, skin.Level, skin.Seen, Player.Count("fellowskin_tamsin_festive")));
        Assert.Equal(1, FellowModule.GetBoughtLevels(Tamsin, "s1"));
        Assert.Equal(["", "festive", "work"], All<CharacterSkinPreview>().Select(card => card.Id));
        Tap(Skins + "effectsTab");
        Assert.DoesNotContain("From", Text(Skins + "effects"));
    }

    [Fact]
    public void A_level_that_opens_an_effect_at_work_says_so()
    {
        var tables = Sheets.Tables.Where(table => table is not FellowDataProvider).ToList();
        var sheet = File.ReadAllText(SharedContent.Folder.PathOf("sheets/Fellows.csv"))
            .Replace("op_plus_r:fellow_awaken_level_total;2;tamsin", "op_plus_r:fellow_level_total;6;tamsin");
        Sheets = new ConfigService([.. tables, new FellowDataProvider().Fill(Sheet.Parse("Fellows", sheet))]);
        StartWith(At(5));
        Own("fellow_xp", 1000);
        Open();

        Tap(LevelUp);
        Keep("effect_opened");
        Assert.Equal(Said("#fellow_info_operation_skill_unlocked_condition", Said("#fellow_id_tamsin_name"), 6),
            Text("FellowInfoOperationSkillUnlockPopup/unlockText"));
        Press(Key.Enter);
        Assert.Equal(FellowInfoPageType.Operation, InfoWindow.Data.Page);
    }
}
