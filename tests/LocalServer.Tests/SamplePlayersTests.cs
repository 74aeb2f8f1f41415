namespace Velmorin.LocalServer.Tests;

/// <summary>A part gives up quietly where the rules refuse: these notice when a change of the sheets leaves the players poor.</summary>
public sealed class SamplePlayersTests
{
    [Theory]
    [InlineData(Sample.Newcomer, 1, 1, 1, 0, 0)]
    [InlineData(Sample.FirstHour, 6, 5, 47, 4, 2)]
    [InlineData(Sample.Veteran, 16, 14, 58, 11, 5)]
    public void Each_has_come_as_far_as_meant_and_goes_on_from_now(Sample sample, int rank, ulong stage, int task, int fellows, int family)
    {
        using var test = new TestServer(options => options with { IsQA = false }, sample);
        var player = test.SamplePlayer();
        var profile = player.Profile;

        Assert.Equal((SamplePlayers.PlayerId, true, rank, stage), (profile._id, profile.Profile.IsQA, profile.Profile.PlayerRank, profile.Stage.stage_num));
        Assert.InRange(profile.Village.VillageQuestId["village"], task, 59);
        Assert.InRange(profile.Fellows.Collection!.Count, fellows, 2 * fellows);
        Assert.InRange(profile.Family.Collection!.Count, family, 2 * family);
        Assert.Equal((ulong)player.Rules.FellowModule.GetTotalFellowPower(profile), profile.Statistic.FellowPower);
        Assert.Equal(test.Now.ToISOFormat(), profile.Profile.LastCommandTime);
        test.Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Empty(player.Run(new RestoreResourceCommand()).Drift());
    }

    [Fact]
    public void The_veteran_has_every_building_artifact_item_and_event()
    {
        using var test = new TestServer(sample: Sample.Veteran);
        var player = test.SamplePlayer();
        var profile = player.Profile;
        var running = player.Get<ServerActivitiesResponseDTO>(ActivitiesPaths.Activities).Activities.Where(run => run.StartedAtDateTime < test.Now);

        Assert.Empty(player.Config<VillageConfigDataProvider>().buildings.Keys.Except(profile.Village.Buildings.Select(built => built.VillageBuildingType)));
        Assert.Empty(player.Config<ArtifactsConfigProvider>().artifacts.Keys.Except(profile.Artifacts.OwnedArtifacts.Select(owned => owned.Id)));
        Assert.All(player.Config<ResourcesConfigProvider>().resources.Values.Where(item => item.showInStorage),
            item => Assert.True(profile.GetResourceCount(item.id, player.Rules) > 0, item.id));
        Assert.Empty(player.Config<ServerActivitiesConfigProvider>().activities.Keys.Except(running.Select(run => run.Id)));
        Assert.NotEmpty(player.Get<List<PlayerInboxRewardDto>>(PlayerInboxRewardDto.UnclaimedPath));
    }

    [Fact]
    public void A_sample_never_takes_the_place_of_a_saved_game()
    {
        using var test = new TestServer();

        Assert.Throws<ServerStartException>(() => SamplePlayers.Install(Sample.Newcomer, test.Options));
    }
}
