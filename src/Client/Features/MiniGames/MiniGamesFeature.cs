/*
 * Registers the services of the game events and hooks them into the rest of the client: a go-to
 * for the block slide quests, and home buttons and a home popup answered by GameEvents.
 */
namespace Velmorin.Client.Features;

public sealed class MiniGamesFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<GameEventOffers>();
        services.AddSingleton<GameEvents>();
        services.AddGoTo<GameBlockSlideWindow>(GameBlockSlideWindow.QuestTypes);
        services.AddHomeButtons<GameEvents>(GameEvents.HomeButtonPrefix, (events, game) => events.HomeButtonOf(game));
        services.AddHomePopup<GameEvents>(HomePopup.GameEvents, (events, queue) => events.Announce(queue));
    }
}
