namespace Velmorin.Client.Features;

public sealed class PvPFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<PvPRepositoriesCollection>().AlsoAs<IPvPRepositoriesCollection, PvPRepositoriesCollection>();
        services.AddEntrance<PvPWindow>(Entrance.PvP);
        services.AddGoTo(Entrance.PvP,
        [
            "pvp_complete_fight_total", "pvp_upgrade_counter_total", "pvp_defeated_fellow_total", "pvp_loss_fellow_total",
            "pvp_max_defeated_fellows_total", "pvp_defeated_fellow_count", "negotiation_designated_completed",
        ]);
        services.AddPlace<Player>("pvp_upgrade_counter_total", (player, _) => PvPUtils.GetGoldCountToClaim(player.Profile, player.Rules, player.Now) > 0);
        services.AddDot<Player>(Entrance.PvP, player => PvPCommandProcessor.GetStoreProgress(player.Profile, player.Rules, player.Now) >= 1
            || PvPUtils.CanUpgradeCounter(player.Profile, player.Rules)
            || PvPUtils.HasEnoughFellowsReadyForNegotiation(player.Profile, player.Constants, player.Now));
    }
}
