namespace Velmorin.Client.Features;

public sealed class InboxFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<InboxRewardController>().AddSingleton<NewsController>().AddSingleton<InboxClaims>();
        services.AddSingleton<IInboxRewardsRepositoriesCollection, InboxRewardsRepositoryDummy>();
        services.AddEntrance<InboxRewardsWindow>(Entrance.Inbox).AddDot<InboxClaims>(Entrance.Inbox, claims => claims.IsAnythingWaiting);
        services.AddHomecoming<InboxClaims>((claims, token) => claims.Look(token));
    }
}
