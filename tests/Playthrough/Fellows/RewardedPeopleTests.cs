namespace Velmorin.Playthrough;

public sealed class RewardedPeopleTests : PlayedGame
{
    [Fact]
    public void A_reward_leads_to_the_person_it_brings_and_things_lead_nowhere()
    {
        Start();
        var ui = Get<GameUi>();
        foreach (var (reward, window) in new (RewardBase, Type?)[]
        {
            (new("fellow", "dario", 1), typeof(FellowInfoWindow)),
            (new("Fellows", "dario", 1), typeof(FellowInfoWindow)),
            (new("family", "amara", 1), typeof(FamilyInfoWindow)),
            (new("resource", "gems", 1), null),
        })
        {
            var before = TopWindow;
            Assert.Equal(window is null ? null : reward.RewardId, ui.PersonOf(reward)?.Id);
            ui.GoToPerson(reward, atStars: true);
            Settle();
            Assert.Equal(window ?? before?.GetType(), TopWindow?.GetType());
            if (window is not null) Press(Key.Escape);
        }
        Assert.Null(ui.PersonOf(new RewardBase("fellow", "nobody", 1)));
        Assert.Equal(("family", "fellow", null), (ui.PersonOf("amara")?.Kind, ui.PersonOf("dario")?.Kind, ui.PersonOf("nobody")?.Kind));
    }
}
