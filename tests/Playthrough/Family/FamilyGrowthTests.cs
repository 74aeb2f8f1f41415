namespace Velmorin.Playthrough;

public sealed class FamilyGrowthTests : FamilyTest
{
    [Fact]
    public void Gifts_lead_to_the_next_bond()
    {
        StartWith(Housemate());
        Own("gift_orchid", 3);
        Open(FamilyInfoPageType.Bond);
        Tap(Info + "bondPage/upgradeButton");
        Tap("FamilyInfoBondUpgradeModal/upgradeButton");
        Assert.Equal(FamilyBond.Acquainted, Amara.Bond);
        Press(Key.Escape);

        Tap(Info + "sideBar/Gift");
        Tap(Info + "giftPage/giftButton");
        AssertAsksFor("gift_honeyjar", 1);
        Tap(Info + "giftPage/intimacyGifts/gift_orchid");
        Tap(Info + "giftPage/giftButton");
        Tap(Info + "giftPage/batchGiftButton");
        Assert.Equal(2ul, Assert.IsType<SelectResourcesSliderWindow>(TopWindow).Data.CanSelectMax);
        Tap("SelectResourcesSliderWindow/amount/maxButton");
        Press(Key.Enter);
        Wait(1);
        Assert.Equal("23 " + Said("#character_intimacy"), Text(Info + "commonDataView/characteristicContainer/intimacy"));
        Assert.Equal(Said("#gift_orchid"), Text(Info + "giftPage/giftName"));

        Tap(Info + "sideBar/Bond");
        Tap(Info + "bondPage/upgradeButton");
        Tap("FamilyInfoBondUpgradeModal/upgradeButton");
        Assert.Equal(FamilyBond.Friendly, Amara.Bond);
        Assert.Equal(Said("#family_bond_friendly"), Text(Info + "commonDataView/bondLabel"));
        Assert.Contains("23/45", Text(Info + "bondPage/details"));
    }

    [Fact]
    public void A_blessing_shows_the_power_that_it_really_adds()
    {
        Start(profile => (profile.Family.Collection, profile.Fellows.Collection) = ([Housemate()], [new() { Id = "kofi", Level = 9 }]));
        Own("blessing_point_amara", 20);
        Open(FamilyInfoPageType.Blessing);
        var before = Power();
        const string Button = Info + "blessingPage/family_blessing_2/button";

        Tap(Button);
        Assert.Equal(1, Amara.BlessingSkills["family_blessing_2"].UpgradeLevel);
        Assert.True(Power() > before);
        Assert.StartsWith((Power() - before).Short(), Text(Info + "blessingPage/fixedBlessingIconContainer"));
        var condition = Said("#quest_descr_family_bond_total_mod")
            .Replace("%bond%", Said("#family_bond_friendly")).Replace("%family%", Said("#family_id_amara_name"));
        AssertReads(Info + "blessingPage/family_blessing_3", condition);
        Assert.Distinct(FamilyBlessingSkill.AllOf(Get<GameUi>(), Amara).Select(blessing => Get<GameUi>().NameOf(blessing.Skill)));
        Keep("locked_blessings");

        Tap(Button);
        Assert.Equal(new("blessing_point", 25, CountResource: "blessing_point_amara"), Assert.IsType<NotEnoughWindow>(TopWindow).Data);

        ulong Power() => Get<FellowModule>().GetPower(Profile, Profile.Fellows.Collection![0]);
    }

    [Fact]
    public void An_attempt_at_a_craft_is_announced_as_it_turns_out()
    {
        StartWith(Housemate(intimacy: 10));
        Own("handcraft_kit", 500);
        Own("gems", 12);
        Open(FamilyInfoPageType.Skills);
        Tap(Info + "skillsPage/selection/attempts/easyUpgradeButton");
        Assert.Equal(0ul, Player.Count("gems"));
        var craft = Amara.BuildingSkills["craft_diligent"];
        for (var attempt = 0; attempt < 4 && Sees(Info + "skillsPage/selection/attempts"); attempt++)
        {
            Wait(1);
            var before = craft.LevelUpgradeCount;
            Tap(Info + "skillsPage/selection/attempts/upgradeButton");
            Assert.Contains(Get<FlyText>().Tree().OfType<Label>(), label => label.ActiveInTree && label.Text.EndsWith(craft.LevelUpgradeCount > before ? "success" : "fail"));
        }
        Assert.Equal($"+{craft.LevelUpgradeCount}%", Text(Info + "skillsPage/steps/craft_diligent/value"));

        Tap(Info + "skillsPage/steps/craft_inspiring");
        AssertReads(Info + "skillsPage/selection/locked", Said("#family_info_skills_lock_description", 7));
        Keep("locked_craft");
        Tap(Info + "skillsPage/selection/locked/lockedButton");
        Until(() => Get<QuestGoToController>().PointsAt?.Name == "showGiftsButton", 2);
    }

    [Theory]
    [InlineData(new[] { 0, 100, 300, 600 }, 200, 0.5f)]
    [InlineData(new[] { 100, 200 }, 40, 0.1f)]
    [InlineData(new[] { 10, 25 }, 900, 0.75f)]
    public void The_ladder_fills_with_intimacy(int[] required, ulong intimacy, float share) =>
        Assert.Equal(share, FamilyCraft.LadderShare(required, intimacy), 0.001f);

    [Fact]
    public void A_star_and_a_look_are_bought_on_the_shared_pages()
    {
        StartWith(Housemate());
        Own("familyfragment_amara", 500);
        Own("familyskin_amara_festive", 1);
        Open(FamilyInfoPageType.Stella);
        Tap(Info + "stellaPage/upgradeButton");
        Tap(Info + "sideBar/Skins");
        Tap(Info + "skinsPage/cards/SkinPreview_festive");
        Tap(Info + "skinsPage/unlockButton");
        Tap(Info + "skinsPage/equipButton");
        Assert.Equal((1, "festive"), (Amara.StellaLevel, Amara.Skin));
    }
}
