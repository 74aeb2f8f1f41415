namespace Velmorin.Client.Features;

public sealed class RankingFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddEntrance<RankingCityMainWindow>(Entrance.Ranking);
        services.AddGoTo(Entrance.Ranking, ["respect_ranking_daily_reward"]);
        services.AddDot<Player>(Entrance.Ranking, player => RankingCommandProcessor.HasAnyRatingToRespect(player.Profile, player.Constants, player.Now));
        services.AddSingleton<RankingRushAtHome>().AddHomeButton<RankingRushAtHome>("ranking_rush", home => home.RushButton());
        services.AddHomeButton<RankingRushAtHome>("event_timed_quest", home => home.QuestsButton());
    }
}
