namespace Velmorin.Client.Features;

public sealed class RoamingFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        // WAITS(RoamingWindow): AddEntrance(Entrance.Roaming)
        services.AddDot<Player>(Entrance.Roaming, player => player.Count(ResourcesUtils.RoamingEnergy) > 0);
    }
}
