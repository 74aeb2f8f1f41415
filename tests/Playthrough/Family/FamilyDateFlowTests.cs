namespace Velmorin.Playthrough;

public sealed class FamilyDateFlowTests : FamilyTest
{
    const string Energy = ResourcesUtils.DateEnergy;

    IReadOnlyList<FamilyDateResultWindow.DateResultData> Results => Assert.IsType<FamilyDateResultWindow>(TopWindow).Data.Dates;

    [Fact]
    public void A_date_plays_its_scene_and_the_same_one_again_a_short_one()
    {
        StartWith(Housemate());
        Own(Energy, 2);
        Show<FamilyCollectionWindow>();
        Tap(House + "multiDateCheckBox");
        Assert.False(Find<UICheckBox>(House + "multiDateCheckBox").State);

        var button = Find<UIButton>(House + "dateButton");
        button.Click();
        button.Click();
        Assert.Equal(1ul, Player.Count(Energy));
        Assert.Equal(1, SitThroughScenes());
        Assert.Equal(("amarad1", "i_amara_big", Player.Count("blessing_point_amara")), (Results[0].DateId, Results[0].Portrait, Results[0].BlessingPoints));
        Press(Key.Enter);

        Tap(button);
        for (var taps = 0; taps < 8 && !Reads("DialogueWindow", Said("#date_again_amara_1")); taps++) Tap("DialogueWindow/NextButton");
        AssertReads("DialogueWindow", Said("#date_again_amara_1"));
        Assert.Equal(0, SitThroughScenes());
        Press(Key.Escape);
        Assert.DoesNotContain("/", Text(House + "dateEnergy"));
        Tap(button);
        AssertAsksFor(Energy, 1);
    }

    [Theory]
    [InlineData(7, 10)]
    [InlineData(8, 37)]
    public void Several_at_once_give_exactly_what_their_window_shows(int rank, int count)
    {
        Start(Sample.Veteran, (profile, _) =>
        {
            profile.Profile.PlayerRank = rank;
            profile.Village.Ambassadors.Clear();
            profile.Village.VillageEmbassySlots.Clear();
        });
        Own(Energy, 37);
        Show<FamilyCollectionWindow>();
        Tap(House + "multiDateCheckBox");
        var points = Profile.Family.Collection!.ToDictionary(member => member.Id, member => Player.Count("blessing_point_" + member.Id));
        var known = DatesKnown();

        var letterComes = new TaskCompletionSource();
        OwnAssets().Obstacle = address => address == "date-letter" ? letterComes.Task : Task.CompletedTask;
        Tap(House + "dateButton");
        Wait(0.2);
        letterComes.SetResult();
        Wait(0.5);
        Assert.Equal((nameof(FamilyDateNewWindow), null), (TopWindow!.Name, Game.Root.Find<IncomePowerIncreasePopup>()));
        Assert.Equal(DatesKnown() - known, SitThroughScenes());
        Keep($"results_{count}", after: 1);
        Assert.Equal((count, (ulong)(37 - count)), (Results.Count, Player.Count(Energy)));
        foreach (var date in Results) points[date.FamilyId] += date.BlessingPoints;
        Assert.All(points, entry => Assert.Equal(entry.Value, Player.Count("blessing_point_" + entry.Key)));
        Assert.Equal(Get<LocalizationManager>().GetTranslation("#first_ambassador_name"), Profile.Village.Ambassadors[0].Name);
        Assert.Single(Profile.Village.Ambassadors, ambassador => ambassador.Name == Profile.Village.Ambassadors[0].Name);

        Tap("FamilyDateResultWindow/closeButton");
        Assert.IsType<ReceivingAmbassadorWindow>(TopWindow);
        Restart();
        Show<FamilyCollectionWindow>();
        Assert.True(Find<UICheckBox>(House + "multiDateCheckBox").State);

        int DatesKnown() => Profile.Statistic.FamilyDatesTotal.Values.Sum(dates => dates.Count);
    }

    [Fact]
    public void A_trip_that_is_refused_plays_no_scene_and_brings_nobody()
    {
        Sheets = With(Changed<FamilyCommonDataProvider>("resource,family_trip_ticket_resource", "resource,gems"));
        Start(Sample.Veteran);
        Own("gems", 12);
        Own(ResourcesUtils.FamilyTripTicketResource, 0);
        var guests = Profile.Village.Ambassadors.Count;
        ExpectError("Not enough resource " + ResourcesUtils.FamilyTripTicketResource);
        Open(FamilyInfoPageType.Date, "rafe");

        Tap(Info + "datePage/doubleDateButton");

        Assert.Equal((nameof(FamilyInfoWindow), guests), (TopWindow!.Name, Profile.Village.Ambassadors.Count));
    }

    [Fact]
    public void A_paid_date_asks_first_when_the_embassy_is_full()
    {
        Start(Sample.Veteran);
        while (Get<FamilyModule>().HasAvailableAmbassadorSlot(Profile))
        {
            Execute(new AddAmbassadorsCommand { PlayerLanguage = "English", Data = [new() { FamilyId = "amara" }] });
        }
        Own("gems", 12);
        Open(FamilyInfoPageType.Date, "rafe");
        Tap(Info + "datePage/singleDateButton");
        Tap("ConfirmWindow/cancelButton");
        Assert.Equal(12ul, Player.Count("gems"));

        Tap(Info + "datePage/singleDateButton");
        Tap("ConfirmWindow/confirmButton");
        SitThroughScenes();
        Assert.Equal(("rafe", 2ul), (Results[0].FamilyId, Player.Count("gems")));
        Press(Key.Enter);
        Tap(Info + "datePage/singleDateButton");
        AssertAsksFor("gems", 13);
        Tap(Info + "datePage/singleDateInfoButton");
        AssertReads("BigInfoWindow", Said("#family_info_single_date_info_description", 1, 3));
    }
}
