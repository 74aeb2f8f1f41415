namespace Velmorin.Client.Features;

public sealed class ChanceEventsFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<ChanceEventsAtHome>().AddSingleton<ChanceEventDoors>();
        services.AddHomeButtons<ChanceEventsAtHome>(ChanceEventsAtHome.MicrotransactionPrefix, (home, name) => home.MicrotransactionButton(name));
        services.AddHomeButtons<ChanceEventsAtHome>(ChanceEventsAtHome.OneButtonPrefix, (home, id) => home.OneButtonButton(id));
        services.AddHomePopup<ChanceEventsAtHome>(HomePopup.MtEvents, (home, queue) => home.AnnounceMicrotransaction(queue));
        // WAITS(Events1ButtonPushWindow): AddHomePopup(HomePopup.OneButtonEvents) with run.AnnounceEvent(rows, ..., oncePerEvent: true)
    }
}
