namespace Velmorin.Client.Features;

partial class CityMainWindow
{
    readonly CityHouse pvpBtn = new("crossed-swords", "#label_negotiations", phase: 0);
    readonly CityHouse summonBtn = new("love-letter", "#city_recruiting", phase: 0.55);
    readonly CityHouse rankingBtn = new("trophy", "#label_rankings", phase: 0.3);
    readonly CityHouse roamingBtn = new("item-walking-boots", "#label_roam", phase: 0.8);
    readonly ProfileSmallInfo profileSmallInfo = new(ui);
    readonly EarningTooltipPanel earningTooltipPanel = new(ui);
    readonly ResourcesPanel resourcesPanel = new(ui);
    readonly VillageQuestInfoBadge questInfoBadge = new(ui, hub.Roadmap);
    readonly MainChangeController mainChangeController = new(ui, MainChangeController.MainType.city);

    protected override Node Layout() => new FullScreen("city-square", topFade: true)
    {
        pvpBtn.At(120, 330, 366, 524),
        summonBtn.At(490, 364, 304, 356),
        rankingBtn.At(832, 366, 304, 398),
        roamingBtn.At(1174, 320, 320, 400),
        profileSmallInfo,
        new TopBar { earningTooltipPanel, resourcesPanel },
        questInfoBadge,
        mainChangeController,
    };
}
