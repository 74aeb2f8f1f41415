namespace Velmorin.Client.Features;

public sealed class ChanceEventsFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<ChanceEventsAtHome>().AddSingleton<ChanceEventDoors>().AddSingleton<Events1ButtonUtils>();
        services.AddHomeButtons<ChanceEventsAtHome>(ChanceEventsAtHome.MicrotransactionPrefix, (home, name) => home.MicrotransactionButton(name));
        services.AddHomeButtons<ChanceEventsAtHome>(ChanceEventsAtHome.OneButtonPrefix, (home, id) => home.OneButtonButton(id));
        services.AddSpending<BarrelEventWindow>(ResourcesUtils.MtEventResourceBarrel);
        services.AddHomePopup<ChanceEventsAtHome>(HomePopup.MtEvents, (home, queue) => home.AnnounceMicrotransaction(queue));
        services.AddHomePopup<ChanceEventsAtHome>(HomePopup.OneButtonEvents, (home, queue) => home.AnnounceOneButton(queue));
    }
}
