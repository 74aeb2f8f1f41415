namespace Velmorin.Client.Features;

public sealed class FamilyFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        // WAITS(FamilyCollectionWindow): AddEntrance(Entrance.Family)
        services.AddDot<IServiceProvider>(Entrance.Family, provider =>
            provider.GetRequiredService<FellowBadgeManager>().HasAnyFamilyBadge(provider.GetRequiredService<Player>().Profile));
    }
}
