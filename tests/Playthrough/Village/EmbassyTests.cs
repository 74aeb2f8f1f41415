namespace Velmorin.Playthrough;

public sealed class EmbassyTests : EmbassyTest
{
    const string Teach = "EmbassyWindow/trainButton", Auto = "EmbassyWindow/autoTrainButton";

    List<VillageAmbassadorSlotButton> Seats => All<VillageAmbassadorSlotButton>("EmbassyWindow");

    [Fact]
    public void Two_arrive_get_names_learn_and_graduate()
    {
        StartEmpty();
        Receive(Rarity.B, named: false);
        var slot = Receive(Rarity.D, count: 2, named: false);
        var group = Player.GroupOf(slot);
        Show<ReceivingAmbassadorWindow>();
        Assert.Contains(group[1].Name, Text("ReceivingAmbassadorWindow/cards"));
        Keep("receiving");
        Tap("ReceivingAmbassadorWindow/goToEducate");

        // The older group waits for its names too; a tap beside the dialog keeps them.
        Until(() => TopWindow is EmbassyChangeAmbassadorNameWindow { IsAtRest: true });
        Host.Tap(Seats[4]);
        Tap(Seats[1]);
        Keep("names");
        var name = All<TextField>()[0];
        name.Text = "";
        Host.Type("A <l");
        Press(Key.Enter);
        Assert.IsType<InfoWindow>(TopWindow);
        Press(Key.Escape);
        name.Text = "";
        Host.Type("Al  Bo");
        Press(Key.Enter);
        Assert.Equal("Al Bo", group[0].Name);

        Tap(Teach);
        Assert.IsType<UpgradeAmbassadorWindow>(TopWindow);
        Keep("grade", after: 1.5);
        Press(Key.Enter);
        Tap(Teach);
        Assert.Equal("2/5", Text("EmbassyWindow/trainSlider"));
        Keep("lessons", after: 0.1);
        Tap(Teach);
        Press(Key.Escape);
        Tap(Teach);
        Tap(Teach);

        Assert.False(IsShown<UpgradeAmbassadorWindow>());
        Assert.False(Sees("EmbassyGraduateWindow/goToUnion"));
        Keep("graduate");
        var earning = All<UIButton>().Single(button => button.Name == "showEarningContainer");
        Tap(earning);
        Press(Key.Escape);
        Assert.Contains(group[1].Name, Text("EmbassyGraduateWindow/card"));
        Assert.Null(Get<Tooltips>().Find<TextTooltipView>());
        Tap(earning);
        Keep("breakdown");
        Tap("EmbassyGraduateWindow/goToUnion");
        Assert.IsType<UnionWindow>(TopWindow);
        Assert.False(IsShown<EmbassyWindow>());
    }

    [Fact]
    public void Every_drawn_name_can_be_kept()
    {
        Start();
        var lists = Player.Table<LanguageDataProvider>().translations.Values
            .SelectMany(texts => new[] { true, false }.Select(isFemale => texts.Value[VillageCommandProcessor.GetNamesKey(isFemale)]));
        Assert.All(lists.SelectMany(names => names.Split(',', StringSplitOptions.TrimEntries)),
            name => Assert.True(VillageCommandProcessor.AmbassadorNameIsValid(Player.Constants, name)));
    }

    [Fact]
    public void Auto_teaches_all_seats_until_their_energy_is_gone()
    {
        StartEmpty();
        var (pair, single) = (Receive(Rarity.B, count: 2), Receive(Rarity.B));
        Change(_ => (pair.Energy, single.Energy) = (3, 4));
        Show<EmbassyWindow>();
        Tap(Auto);
        Assert.True(Sees("EmbassyWindow/offTrainButton"));
        Assert.False(Sees(Teach));

        Until(IsShown<NotEnoughWindow>);
        Assert.Equal((1, 4), (pair.Progress, single.Progress));
        Assert.Equal(new NotEnoughWindow.ShowData("embassy_energy", 6, 1, "23"), ((NotEnoughWindow)TopWindow!).Data);
        Wait(1.5);
        Assert.False(IsShown<UpgradeAmbassadorWindow>());
        Press(Key.Escape);
        Assert.True(Sees(Teach));
        Keep("tired");
    }

    [Fact]
    public void The_arrow_leads_past_a_tired_seat_and_goes_with_the_lesson()
    {
        StartEmpty();
        var (tired, _) = (Receive(Rarity.B), Receive(Rarity.B));
        Change(_ => tired.Energy = 0);
        var goTo = Get<QuestGoToController>();
        goTo.Lead(new("embassy_train_ambassadors_total", "9", ""), isDone: () => false);
        Until(() => goTo.PointsAt == Seats[1], 2.5);
        Tap(Seats[1]);
        Tap(Teach);
        Until(() => goTo.PointsAt is null, 1);
    }

    [Fact]
    public void A_seat_with_enough_energy_offers_to_fill_the_others()
    {
        StartEmpty();
        var (rested, tired) = (Receive(Rarity.D), Receive(Rarity.B));
        Give("restore_embassy_energy", 100);
        Change(_ => (rested.Energy, tired.Energy) = (100, 0));
        Show<EmbassyWindow>();
        Plus();
        Assert.False(Sees("NotEnoughWindow/useResourceSpyPage/useAllRestoreButton"));
        Keep();
        Tap("NotEnoughWindow/useResourceSpyPage/useAllRestoreAllSlotsButton");
        Assert.Equal((100, Player.NextLesson(tired).EnergyToGraduate), (rested.Energy, tired.Energy));

        Plus();
        Assert.IsType<EmbassyWindow>(TopWindow);

        void Plus() => Tap(Seats[0].Tree().OfType<UIButton>().Single(button => button.Name == "buttonNotEnough"));
    }

    [Fact]
    public void Auto_ends_with_another_seat_and_with_the_window()
    {
        StartEmpty();
        var slot = Receive(Rarity.Sp);
        Show<EmbassyWindow>();
        foreach (var leave in new Action[] { () => Tap(Seats[1]), () => Press(Key.Escape) })
        {
            Tap(Seats[0]);
            Tap(Auto);
            leave();
            var progress = slot.Progress;
            Wait(1);
            Assert.Equal(progress, slot.Progress);
        }
    }

    [Fact]
    public void What_is_locked_or_too_dear_says_so()
    {
        StartEmpty(profile => (profile.Statistic.GraduateAmbassador, profile.Profile.PlayerRank) = (0, 6));
        Show<EmbassyWindow>();
        Keep("empty");
        Tap("EmbassyWindow/startButton");
        Until(() => TopWindow is FamilyCollectionWindow);
        Show<VillageMainUIWindow>(hideOtherWindows: true);

        var slot = Receive(Rarity.Sp);
        Show<EmbassyWindow>();
        Tap(Seats[^1]);
        Tap(Auto);
        Assert.Equal(0, slot.Progress);
        Change((profile, rules) => profile.SpendResource("gold", Player.Count("gold"), rules, new ProduceGoldCommand()));
        Find<UIButton>(Teach).Click();
        Settle();
        Assert.Equal("gold", Assert.IsType<NotEnoughWindow>(TopWindow).Data.ResourceId);
        Assert.Equal(0, slot.Progress);
    }

    [Fact]
    public void Energy_comes_back_by_itself_up_to_what_a_seat_holds()
    {
        StartEmpty();
        var slot = Receive(Rarity.Sp);
        var full = slot.Energy;
        for (var i = 0; i < 3; i++) Execute(new EducateAmbassadorsCommand { SlotId = 0 });

        Sleep(TimeSpan.FromSeconds(595));
        Assert.Equal(full - 3, slot.Energy);
        Wait(6);
        Assert.Equal(full - 2, slot.Energy);
        Restart(away: TimeSpan.FromHours(5));
        Assert.Equal(full, Village.FindSlot(0)!.Energy);
    }
}
