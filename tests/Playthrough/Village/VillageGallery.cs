using static Velmorin.SharedRules.VillageBuildingType;

namespace Velmorin.Playthrough;

public sealed class VillageGallery : TownTest
{
    [Fact]
    public void First_screen()
    {
        Start();
        Keep();
        TapBuilding(RentalStore);
        Keep("preview-locked");
        Press(Key.Escape);
        Tap("VillageMainUIWindow/questInfoBadge");
        Keep("quest");
    }

    [Fact]
    public void Building_panel()
    {
        StartInTown(Sample.Veteran);
        TapBuilding(AdministrationHall);
        Keep();
        Tap("VillageBuildingInfo/buildingInfoButton");
        Keep("breakdown");
        Press(Key.Escape);
        Tap(All<AddFellowButton>()[0]);
        Keep("fellows");
        Press(Key.Escape);
        Give("building_plan", 1000);
        Tap("VillageBuildingInfo/upgradeBuildingButton");
        Keep("upgrade");
        Press(Key.Enter);
        Keep("upgraded", after: 0.9);
    }

    [Fact]
    public void Whole_town()
    {
        StartInTown(Sample.Veteran);
        Town.Map.LookAt(new(1100, 500), 1);
        Keep("hill");
        Town.Map.LookAt(new(0, 1620), 1.2f);
        TapBuilding(FishFarm);
        Keep("shore", after: 0.1);
        Tap("VillageMainUIWindow/FishFarmMarks/farmBuildingInfoButton");
        Keep("farm");
        Press(Key.Escape);
        Town.Map.LookAt(new(2400, 1400), VillageMap.MaxZoom);
        Keep("port");
        Town.Map.LookAt(new(1440, 900), VillageMap.MinZoom);
        Keep();
        Tap("VillageMainUIWindow/earningTooltipPanel/incomeInfoButton");
        Keep("earnings");
        Restart(away: TimeSpan.FromMinutes(405));
        Keep("offline", after: 1.2);
    }

    [Fact]
    public void Preview()
    {
        StartWithStore();
        TapBuilding(Market);
        Keep();
    }
}
