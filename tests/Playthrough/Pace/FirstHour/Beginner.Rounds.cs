using static Velmorin.Client.Ui.MainChangeController;

namespace Velmorin.Playthrough;

// While the quest must wait, she goes where the red dots are, and spends gold on what earns more.
partial class Beginner
{
    /// <summary>She hires while a worker costs no more than so many seconds of the town's income.</summary>
    const ulong CheapSeconds = 4;

    const int FishTaps = 15, WalksAtOnce = 5;

    ulong Income => GoldCalculator.GetTotalGoldIncomeValue(game.Profile);

    ulong Gold => game.Player.Count(ResourcesUtils.Gold);

    void DoRounds()
    {
        foreach (var round in (Action[])[Rise, TrainFellows, LookAfterTown, Walk, Fish])
        {
            if (Quest.IsCompleted) return;
            round();
        }
    }

    /// <summary>The next rank, the fellows who come with it, and the day's gift.</summary>
    void Rise()
    {
        var (profile, rules) = (game.Profile, game.Player.Rules);
        if (!ProfileCommandProcessor.CanUpgradeProfile(profile, rules) && !ProfileCommandProcessor.CanClaimNewFellow(profile, rules)) return;
        Open(MainType.village);
        TapDot(Control("profileSmallInfo"));
        while (TapDot(Control("rankUpButton")) || TapDot(Control("dailyRewardButton")) || (TapDot(Control("fellowsButton")) && TapDot(Control("getButton"))))
        {
        }
    }

    /// <summary>The lowest first.</summary>
    void TrainFellows()
    {
        var badges = game.Get<FellowBadgeManager>();
        var fellows = game.Profile.Fellows.Collection!.OrderBy(fellow => fellow.Level);
        foreach (var fellow in fellows.Where(fellow => badges.LevelUpFellowBadge(game.Profile, fellow)))
        {
            Open(MainType.fellow);
            Tap("FellowPreview_" + fellow.Id);
            Tick("multiUpgradeToggleButton");
            while (TapDot(Control("levelUpPage/upgradeButton")))
            {
                if (Top is FellowInfoLimitBreakConfirmView) Tap("limitBreakButton");
            }
        }
    }

    void LookAfterTown()
    {
        Open(MainType.village);
        foreach (var view in game.All<BuildingUI>().Where(view => view.Building.Type.HasEmployeeIncome()))
        {
            var building = view.Building;
            if (building.CanBuild && Gold >= 2 * building.Config.build_price && Visit(view)) Tap("buildButton");
            if (building.IsBuilt && (building.CanAssignAnyFellow || IsUpgradeCheap(building) || IsWorkerCheap(building)) && Visit(view)) LookAfter(building);
        }
        BackToMainScreen();
        if (TapDot(Control("farmBuildingInfoButton"))) Tap("upgradeBuildingButton");
    }

    bool Visit(BuildingUI view)
    {
        Open(MainType.village);
        return Tap(view.Marks.Find("plateButton")) && Top is VillageBuildingInfo or VillageBuildPreviewPopup;
    }

    void LookAfter(VillageBuilding building)
    {
        if (IsUpgradeCheap(building) && Tap("upgradeBuildingButton")) Tap("upgradeBuildingButton");
        Attend();
        while (IsWorkerCheap(building) && Tap("hireButton", thenWatch: 0))
        {
        }
        if (building.CanAssignAnyFellow && Tap(game.All<AddFellowButton>()[0])) Tap(IdleWorker());
    }

    bool IsUpgradeCheap(VillageBuilding building) =>
        building.CanUpgrade && (building.UpgradeCost.Resource != ResourcesUtils.Gold || building.UpgradeCost.Amount <= Gold / 2);

    bool IsWorkerCheap(VillageBuilding building) =>
        building.Record.employeeCount < building.MaxEmployees && building.PriceToHire(1) <= Math.Min(Gold, CheapSeconds * Income);

    void Walk()
    {
        if (!game.Player.IsUnlocked(game.Player.Constants.city_main_roaming_unlock) || game.Player.Count(ResourcesUtils.RoamingEnergy) < WalksAtOnce) return;
        Open(MainType.city);
        TapDot(Control("roamingBtn"));
        Tick("isSkipAnimCheckBox");
        for (var walks = 0; walks < WalksAtOnce; walks++) TapDot(Control("roamingButton"));
    }

    /// <summary>There is always that.</summary>
    void Fish()
    {
        Open(MainType.village);
        for (var taps = 0; taps < FishTaps; taps++) Tap("FishFarm");
    }

    /// <summary>Who works elsewhere, or isn't met yet, is veiled.</summary>
    Node? IdleWorker() =>
        game.All<WorkerCard>().Select(worker => worker.Find<CharacterCard>()!).FirstOrDefault(card => !card.IsChosen && card.Find("veil") is null);

    Node? SeatWithStudent() => game.All<VillageAmbassadorSlotButton>().Find(seat => seat.Find("buttonNotEnough") is not null)?.Find("button");

    Node? ReadyReward() => Control("readyToClaim") ?? game.All<ChestBar>()[0].Children.FirstOrDefault(chest => chest.Find("light") is not null);
}
