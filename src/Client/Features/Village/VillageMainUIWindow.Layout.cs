namespace Velmorin.Client.Features;

partial class VillageMainUIWindow
{
    static readonly Vector2 fountain = new(1420, 790);

    readonly VillageMap map = new(town.Layout);
    readonly UIButton familyBtn = Buttons.Round("sparkling-heart", "#village_housemates", colored: true);
    readonly ProfileSmallInfo profileSmallInfo = new(ui) { TellsOfScenes = false };
    readonly EarningTooltipPanel earningTooltipPanel = new(ui);
    readonly ResourcesPanel resourcesPanel = new(ui);
    readonly VillageQuestInfoBadge questInfoBadge = new(ui, roadmap) { PressedScale = 0.97f };
    readonly VillageQuestInfoBadge questEpicInfoBadge = new(ui, roadmap, VillageQuestsRoadmapService.EpicLine) { PressedScale = 0.97f };
    readonly MainChangeController mainChangeController = new(ui, MainChangeController.MainType.village);
    [Unnamed] readonly Node bars = new();

    /// <summary>In the order of the sheet. Wherever several buildings would do, the first is taken.</summary>
    readonly List<BuildingUI> buildingsUI = [];

    protected override Node Layout()
    {
        buildingsUI.AddRange(ui.Player.Table<VillageConfigDataProvider>().buildings.Keys.Select(type => type switch
        {
            VillageBuildingType.FishFarm => new FarmBuildingUI(ui, map, town.Layout),
            VillageBuildingType.Embassy => new EmbassyBuildingUI(ui, map, town.Layout),
            _ => new BuildingUI(ui, type, map, town.Layout),
        }));
        map.Add(buildingsUI.Select(view => view.Marks));
        map.Add(map.Pin(familyBtn, fountain));
        bars.Add(questEpicInfoBadge, questInfoBadge, mainChangeController);

        return new FullScreen
        {
            map,
            new Shape(Shapes.TopFade).FillTop(170),
            profileSmallInfo,
            new TopBar { earningTooltipPanel, resourcesPanel },
            bars.Fill(),
        };
    }
}
