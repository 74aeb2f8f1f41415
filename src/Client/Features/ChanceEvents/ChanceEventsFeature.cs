namespace Velmorin.Client.Features;

public sealed class ChanceEventsFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<ChanceEventsAtHome>();
        services.AddHomeButtons<ChanceEventsAtHome>(ChanceEventsAtHome.MicrotransactionPrefix, (home, name) => home.MicrotransactionButton(name));
        services.AddHomeButtons<ChanceEventsAtHome>(ChanceEventsAtHome.OneButtonPrefix, (home, id) => home.OneButtonButton(id));
        // WAITS(MtBarrelPushWindow): AddHomePopup(HomePopup.MtEvents) with run.AnnounceEvent(rows, ..., oncePerEvent: false)
        // WAITS(Events1ButtonPushWindow): AddHomePopup(HomePopup.OneButtonEvents) with run.AnnounceEvent(rows, ..., oncePerEvent: true)
    }
}
