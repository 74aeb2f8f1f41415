namespace Velmorin.Playthrough;

public sealed class ChanceHubTests : PlayedGame
{
    const string Hub = "MicrotransactionEventsWindow/";

    [Fact]
    public void Every_type_has_its_hub_its_quests_and_its_announcement()
    {
        Start(Sample.Veteran);
        foreach (var name in new[] { "mt_barrel_1", "mt_slots_1", "mt_pachinko_1", "mt_recruit_1" })
        {
            var data = this.OpenHub(name);
            Assert.Equal(data.ServerData.Guid, Profile.MicrotransactionEventData.MtEvents!.ActivityGuid);
            Keep(name);
            Tap(Hub + "achievementButton");
            Keep(name + "-quests");
            Press(Key.Escape);
            Press(Key.Escape);

            var push = new MtBarrelPushWindow.ShowData(data.ConfigData, data.ServerData);
            Show(push);
            Keep(name + "-push");
            Assert.False(push.EnteredFeature);
            Tap("MtBarrelPushWindow/enterButton");
            Assert.True(push.EnteredFeature);
            Assert.IsType<MicrotransactionEventsWindow>(TopWindow);
            Press(Key.Escape);
        }
    }
}
