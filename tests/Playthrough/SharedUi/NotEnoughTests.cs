namespace Velmorin.Playthrough;

public sealed class NotEnoughTests : SharedUiTest
{
    const string UsePage = "NotEnoughWindow/useResourcePage";

    [Fact]
    public void Open_sources_are_listed_and_lead_to_their_quest_and_the_shortage_is_noted_once()
    {
        Start();
        Show(new NotEnoughWindow.ShowData("limit_break_stone", 1));
        Assert.Single(All<SourcesResourcePageElement>());
        Press(Key.Escape);
        FinishVillageQuests(6);
        Show(new NotEnoughWindow.ShowData("limit_break_stone", 1));
        Tap(All<SourcesResourcePageElement>()[0]);
        Assert.Equal("complete_stage", Opened.OfType<Doors.QuestGoal>().Single().Quest.quest_type);
        Assert.Equal(["no_limit_break_stone", "no_limit_break_crystal"], Profile.Purchases.SpecialTriggers);
        // One for each time it opens, and one for the note.
        Assert.Equal(3, Opened.OfType<Doors.ActivityCheck>().Count());
        Assert.Equal(["limit_break_stone", "limit_break_crystal"], Opened.OfType<Doors.ShortageOffer>().Last().ResourceIds);
    }

    [Fact]
    public void What_an_offer_over_it_has_brought_is_no_longer_missing()
    {
        Start();
        Own("gems", 3);
        Ui.Affords("gems", 10);
        Until(IsShown<NotEnoughWindow>);
        foreach (var (owned, isStillMissing) in ((ulong, bool)[])[(9, true), (10, false)])
        {
            Show(new InfoWindow.ShowData("A basket"));
            Own("gems", owned);
            Press(Key.Escape);
            Settle();
            Assert.Equal(isStillMissing, IsShown<NotEnoughWindow>());
        }
    }

    [Fact]
    public void What_only_an_item_brings_shows_where_that_item_is_found()
    {
        Start();
        FinishVillageQuests(8);
        Show(new NotEnoughWindow.ShowData("embassy_energy", 3));
        // Walks bring it too, and are still locked.
        Assert.Equal(2, All<SourcesResourcePageElement>().Count);
    }

    [Fact]
    public void An_item_is_used_as_often_as_needed_and_only_once_for_two_presses()
    {
        Start();
        Own("restore_date_energy", 12);
        Show(new NotEnoughWindow.ShowData("date_energy", 5));
        Assert.Equal("5/12", Text(UsePage + "/amount/count"));
        Host.Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal((7UL, false), (Player.Count("restore_date_energy"), IsShown<NotEnoughWindow>()));
        Assert.Empty(Profile.Purchases.SpecialTriggers!);
    }

    [Fact]
    public void As_many_earning_cards_are_chosen_as_the_gold_needs_and_none_without_an_income()
    {
        Start();
        Own("earning_card", 9);
        Show(new NotEnoughWindow.ShowData("gold", 5));
        Assert.Equal("0/9", Text(UsePage + "/amount/count"));
        Press(Key.Escape);
        FinishVillageQuests(10);
        Own("gold", 100);
        Execute(new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.RentalStore });
        var card = Player.Table<ResourcesConfigProvider>().resources["earning_card"];
        var perCard = VillageUseItemsHelper.UseEarningCardResult(Profile, card, 1);
        Show(new NotEnoughWindow.ShowData("gold", 2 * perCard + 1));
        Assert.Equal("3/9", Text(UsePage + "/amount/count"));
    }

    [Fact]
    public void Without_any_way_to_get_more_the_window_says_so_once()
    {
        Start();
        Show(new NotEnoughWindow.ShowData("wish_box", 5));
        AssertReads("NotEnoughWindow/sourcesPage/nothing", Said("#not_go_to_exchange_not_enough"));
        Assert.Null(Get<FlyText>().Find<Label>());
    }

    [Fact]
    public void A_box_with_a_choice_gives_what_is_missing()
    {
        Start();
        Own("gift_box", 3);
        Show(new NotEnoughWindow.ShowData("gift_fan", 2));
        Tap(UsePage + "/useItemButton");
        Until(IsShown<RewardsWindow>);
        Assert.Equal((1UL, 2UL), (Player.Count("gift_box"), Player.Count("gift_fan")));
    }

    [Theory]
    [InlineData("card_set", 27, "earning_card", 7)]
    [InlineData("limit_break_crystal", 17, "limit_break_stone", 12)]
    public void Parts_are_combined_all_at_once_but_crystals_only_as_needed(string part, ulong owned, string missing, ulong left)
    {
        Start();
        Own(part, owned);
        Show(new NotEnoughWindow.ShowData(missing, 1));
        Tap("NotEnoughWindow/combineResourcePage/combineButton");
        Assert.Equal(left, Player.Count(part));
    }

    [Theory]
    [InlineData("useAllRestoreButton", "7", 7)]
    [InlineData("useAllRestoreAllSlotsButton", "7", 3)]
    [InlineData("useAllRestoreAllSlotsButton", "many", 10)]
    public void The_embassy_restores_one_slot_or_all(string button, string allSlots, ulong left)
    {
        Start();
        Own("restore_embassy_energy", 10);
        Show(new NotEnoughWindow.ShowData("embassy_energy", 3, CountResource: allSlots));
        Tap("NotEnoughWindow/useResourceSpyPage/" + button);
        Assert.Equal((left, false), (Player.Count("restore_embassy_energy"), IsShown<NotEnoughWindow>()));
    }

    [Fact]
    public void An_amount_stays_within_its_range_and_is_exact_in_the_billions()
    {
        Start();
        var chosen = new List<ulong>();
        Show(new SelectResourcesSliderWindow.ShowData("gems", 5_000_000_001, chosen.Add, "gold", ulong.MaxValue));
        foreach (var button in new[] { "maxButton", "plusButton", "minusButton" }) Tap("SelectResourcesSliderWindow/amount/" + button);
        Tap("SelectResourcesSliderWindow/useItemButton");
        Assert.Equal([5_000_000_000], chosen);
    }
}
