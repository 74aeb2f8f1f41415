namespace Velmorin.Client.Features;

public sealed class PvPFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        // WAITS(PvPWindow): AddEntrance(Entrance.PvP)
        services.AddDot<Player>(Entrance.PvP, player => PvPCommandProcessor.GetStoreProgress(player.Profile, player.Rules, player.Now) >= 1
            || PvPUtils.CanUpgradeCounter(player.Profile, player.Rules)
            || PvPUtils.HasEnoughFellowsReadyForNegotiation(player.Profile, player.Constants, player.Now));

        // WAITS(RankingCityMainWindow): AddEntrance(Entrance.Ranking)
        services.AddDot<Player>(Entrance.Ranking, player => RankingCommandProcessor.HasAnyRatingToRespect(player.Profile, player.Constants, player.Now));

        services.AddSingleton<RankingRushAtHome>().AddHomeButton<RankingRushAtHome>("ranking_rush", home => home.Button());
    }
}
