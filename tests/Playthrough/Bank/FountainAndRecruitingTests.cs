namespace Velmorin.Playthrough;

public class FountainAndRecruitingTests : BankTest
{
    const string Fountain = "SummonFountainOfWishesWindow/", Basin = "fountain_of_wishes_guaranteed_resource";

    [Fact]
    public void Ten_wishes_show_exactly_what_the_profile_gains()
    {
        Start();
        Give("wish_coin", 27);
        Show<SummonFountainOfWishesWindow>();

        ShowsWhatItGains(Fountain + "summonX10");
        ShowsWhatItGains("FountainOfWishesRewardsWindow/summonButton");

        // Somebody who is there already brings fragments.
        Execute(new AddRewardCommand_FORTESTS { Rewards = [new("fellow", "dario", 1)] });
        Change(profile =>
        {
            while (GachaCommandProcessor.GetGachaRewards(profile, Player.FountainGacha(), 10).TrueForAll(reward => reward.RewardId != "dario")) profile.RandomSeed++;
        });
        ShowsWhatItGains("FountainOfWishesRewardsWindow/summonButton");
    }

    [Fact]
    public void Without_coins_nothing_is_drawn_and_a_full_basin_gives_one_gift_at_a_time()
    {
        Start();
        Give(Basin, 120);
        Show<SummonFountainOfWishesWindow>();
        Tap(Fountain + "summonX10");
        Assert.IsType<NotEnoughWindow>(TopWindow);
        Press(Key.Escape);

        Tap(Fountain + "guaranteedRewardButton");
        Assert.Equal("Gifts waiting: 2", Text("SummonFountainOfWishesRewardsPopup/rewardsText"));
        Press(Key.Enter);

        Assert.Equal([("guild_ticket", "10")], TakeRewards());
        Assert.Equal("70/50 !", Text(Fountain + "guaranteedRewardButton"));
    }

    [Fact]
    public void Skipping_is_remembered()
    {
        Start();
        Give("wish_coin", 1);
        Show<SummonFountainOfWishesWindow>();
        Tap(Fountain + "isSkipAnimCheckBox");
        Restart();
        Show<SummonFountainOfWishesWindow>();

        Tap(Fountain + "summonX1");

        Assert.IsType<FountainOfWishesRewardsWindow>(TopWindow);
    }

    [Fact]
    public void Somebody_is_invited_once_and_only_for_their_price()
    {
        Start();
        Give("guild_ticket", 19);
        Show<SummonWindow>();
        Assert.Equal("Invite fellows With you: 0/5 !", Text("SummonWindow/fellowsButton"));
        Tap("SummonWindow/fellowsButton");
        Wait(0.5);
        var buttons = ButtonsNamed("buyButton");

        Tap(buttons[0]);
        Assert.IsType<NotEnoughWindow>(TopWindow);
        Press(Key.Escape);
        Tap(buttons[1]);
        Assert.True(Profile.HasFellow("linh") && IsShown<RewardsWindow>());
        buttons[1].Click();

        Assert.Equal(("Yours already", 9UL), (WordsOn(buttons[1]), Player.Count("guild_ticket")));
    }

    [Theory]
    [InlineData("archdemonsButton", "guild_ticket", 60, "zahira")]
    [InlineData("recruit2Button", "mt_event_resource_recruit", 25, "noemi")]
    public void Somebody_behind_several_doors_costs_what_the_chosen_door_asks(string door, string resource, ulong price, string id)
    {
        Start(profile => profile.Profile.PlayerRank = 17);
        Give(resource, price);
        Show<SummonWindow>();
        Tap("SummonWindow/" + door);
        if (TopWindow is SummonMicrotransactionWindow) Tap("SummonMicrotransactionWindow/rightButton");
        Wait(1.5);

        Tap(All<OfferedPersonCard>().Single(card => card.Interactable));
        Tap(Assert.Single(All<CharacterBuyButton>()));

        Assert.True(Profile.HasFellow(id) || Profile.HasFamily(id));
        Assert.Equal(0UL, Player.Count(resource));
    }

    [Fact]
    public void The_carousel_turns_round_in_both_directions()
    {
        Start();
        Show(new SummonMicrotransactionWindow.ShowData(Player.SummonsOf("felbar")));

        foreach (var (button, name) in new[] { ("leftButton", "Ilvar"), ("rightButton", "Zahira"), ("rightButton", "Dario") })
        {
            Tap("SummonMicrotransactionWindow/" + button);
            Wait(1.5);
            var posters = All<SummonPosterElement>();
            var middle = Assert.Single(posters, poster => poster.Interactable);
            Assert.Contains(name, WordsOn(middle));
            Assert.Same(posters[^1], middle);
            Assert.Equal([440f, -440f, 0f], posters.Select(poster => poster.Position.X));
        }
    }

    void ShowsWhatItGains(string button)
    {
        var before = Profile.Resources.Resources.ToDictionary();
        Tap(button);
        Until(() => TopWindow is FountainOfWishesRewardsWindow { IsAtRest: true }, 3);

        var cards = All<RewardVisual>().ConvertAll(card => card.Reward!);
        Assert.Equal(10, cards.Count);
        var gained = Profile.Resources.Resources.Where(now => now.Key is not ("gold" or Basin) && now.Value > before.GetValueOrDefault(now.Key))
            .Select(now => $"resource,{now.Key},{now.Value - before.GetValueOrDefault(now.Key)}");
        Assert.Equal(gained.Order(), RewardBase.CombineRewards(cards).Select(reward => reward.ToString()).Order());
    }
}
