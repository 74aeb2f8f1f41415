namespace Velmorin.Client.Features;

/// <summary>Walks through town, and the people whom one meets on them.</summary>
public sealed class RoamingFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddEntrance<RoamingWindow>(Entrance.Roaming);
        services.AddGoTo(Entrance.Roaming, ["roaming_sum_total", "roaming_daily_go", "roaming_sum"]);
        services.AddDot<Player>(Entrance.Roaming, player => player.Count(ResourcesUtils.RoamingEnergy) > 0);
        services.AddDoor<Doors.FellowForElixir, WindowManager>((windows, door) =>
            windows.Show(new RoamingGivePowerWindow.ShowData(fellow => door.Picked(fellow.Id))));
    }
}
