namespace Velmorin.Client.Features;

partial class CityMainWindow
{
    readonly CityHouse pvpBtn = new("crossed-swords", "#label_negotiations", bobsAfter: 0);
    readonly CityHouse summonBtn = new("love-letter", "#city_recruiting", bobsAfter: 0.7);
    readonly CityHouse rankingBtn = new("trophy", "#label_rankings", bobsAfter: 0.3);
    readonly CityHouse roamingBtn = new("item-walking-boots", "#label_roam", bobsAfter: 1);
    readonly ProfileSmallInfo profileSmallInfo = new(ui);
    readonly EarningTooltipPanel earningTooltipPanel = new(ui);
    readonly ResourcesPanel resourcesPanel = new(ui);
    readonly VillageQuestInfoBadge questInfoBadge = new(ui, hub.Roadmap);
    readonly MainChangeController mainChangeController = new(ui, MainChangeController.MainType.city);

    protected override Node Layout() => new FullScreen("city-square", topFade: true)
    {
        pvpBtn.At(130, 330, 380, 524),
        summonBtn.At(524, 364, 304, 356),
        rankingBtn.At(836, 366, 296, 378),
        roamingBtn.At(1140, 320, 310, 400),
        profileSmallInfo,
        new TopBar { earningTooltipPanel, resourcesPanel },
        questInfoBadge,
        mainChangeController,
    };
}
