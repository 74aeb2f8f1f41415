namespace Velmorin.Client.Features;

public sealed class PvPFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<PvPRepositoriesCollection>().AlsoAs<IPvPRepositoriesCollection, PvPRepositoriesCollection>();
        services.AddEntrance<PvPWindow>(Entrance.PvP);
        services.AddDot<Player>(Entrance.PvP, player => PvPCommandProcessor.GetStoreProgress(player.Profile, player.Rules, player.Now) >= 1
            || PvPUtils.CanUpgradeCounter(player.Profile, player.Rules)
            || PvPUtils.HasEnoughFellowsReadyForNegotiation(player.Profile, player.Constants, player.Now));
    }
}
