namespace Velmorin.Playthrough;

public sealed class FamilyWindowTests : FamilyTest
{
    [Fact]
    public void The_closest_stand_first_and_quick_steps_end_with_the_right_one()
    {
        StartWith(Housemate("rafe"), Housemate(), Housemate("bram", intimacy: 30));
        Show<FamilyCollectionWindow>();
        Assert.Equal(["bram", "amara", "rafe", "yuna", "elian", "noemi"], All<FamilyPreview>().Select(card => card.Id));

        Tap(All<FamilyPreview>()[1]);
        for (var step = 0; step < 5; step++)
        {
            Find<UIButton>(Info + "nextButton").Click();
            Host.Step();
        }
        Wait(1);
        Assert.Equal("Bram", Text(Info + "commonDataView/name"));
        Assert.Equal("38 Intimacy", Text(Info + "commonDataView/characteristicContainer/intimacy"));
        Assert.Equal("scene-kitchen", All<Backdrop>().Single().Address);
    }

    [Theory]
    [InlineData(FamilyQuestTypes.Craft, "Skills")]
    [InlineData(FamilyQuestTypes.BlessingSkill, "Blessing")]
    [InlineData(QuestProgressTypes.FamilyIncreaseIntimacy, "showGiftsButton")]
    public void A_quest_leads_over_a_card_to_its_control(string type, string control)
    {
        StartWith(Housemate());
        var goTo = Get<QuestGoToController>();
        goTo.Lead(new(type, "1", ""));
        Until(() => goTo.PointsAt is FamilyPreview, 3);
        Tap(goTo.PointsAt!);
        Until(() => goTo.PointsAt?.Name == control, 3);
    }

    [Fact]
    public void A_housemate_in_a_look_that_is_locked_still_answers_and_so_does_the_way_to_a_locked_page()
    {
        Sheets = With(Changed<FamilyCommonDataProvider>("family_info_page_unlocks,[]",
            "family_info_page_unlocks,\"[{'PageType':'Gift','Unlock':{'Type':'reach_rank_total','Value':'9','Modulation':''}}]\"".Replace("'", "\"\"")));
        StartWith(Housemate());
        Open(FamilyInfoPageType.Skins);
        Tap(Info + "skinsPage/cards/SkinPreview_festive");
        Assert.True(Sees(Info + "commonDataView/lockDisc"));
        Tap(Info + "commonDataView/characterButton");
        Assert.NotEmpty(Find<SpeechBubble>(Info + "commonDataView/characterPhraseBubble").Text);

        Open(FamilyInfoPageType.Main);
        Tap(Info + "mainPage/showGiftsButton");
        Assert.NotEmpty(Get<FlyText>().Find<Label>()!.Text);
        Assert.Equal(FamilyInfoPageType.Main, Find<FamilyInfoWindow>(nameof(FamilyInfoWindow)).Data.Page);
    }

    [Fact]
    public void A_monkey_breaks_nothing()
    {
        Start(Sample.Veteran);
        Show<FamilyCollectionWindow>();
        Tap(All<FamilyPreview>()[0]);
        new Monkey(this, seed: 2).Play(int.Parse(Environment.GetEnvironmentVariable("VELMORIN_MONKEY_STEPS") ?? "30"));
    }
}
