/*
 * Runs the panel in which a player hires workers for a building, opens its upgrade and income
 * windows, and gives places to fellows. OnCreated wires the controls, PrepareForShow resets the
 * panel for the building in Data, and Refresh redraws the numbers at once and after changes of the
 * player. Hire doesn't touch the counts itself but sends a command through ui.Buy. The main page
 * and the fellows page take turns, and GetGoToPath tells quests which control to point at on
 * either.
 */
namespace Velmorin.Client.Features;

/// <summary>The panel of a building that earns by its workers: hiring, upgrading, and the fellows who work there.</summary>
public sealed partial class VillageBuildingInfo(GameUi ui, PlayerPrefsWrapper prefs, GameProfileProvider provider, QuestGoToController goTo)
    : UIWindowBase<VillageBuildingInfo.ShowData>
{
    public sealed record ShowData(VillageBuilding Building) : IShows<VillageBuildingInfo>;

    const int HireAtOnce = 10;

    /// <summary>Has led the player to the places for fellows, and goes on to those who could take one.</summary>
    QuestProgressConfigData? assignment;

    VillageBuilding Building => Data.Building;

    /// <summary>What brings more workers. In a full house that is the next level, while there is one.</summary>
    UIButton? WayToWorkers => !Building.IsFull ? hireButton : Building.HasNextLevel ? upgradeBuildingButton : null;

    /// <summary>The choice is on while the key exists.</summary>
    string X10PrefsKey => "x10HireCheckBox" + provider.UserId;

    int Wanted => x10HireCheckBox.State ? HireAtOnce : 1;

    protected override void OnCreated()
    {
        // These handlers read Building when they are pressed, so wiring them once serves whichever
        // building is shown later.
        hireButton.SetOnClickAction(Hire);
        upgradeBuildingButton.SetOnClickAction(() => ui.Show(new VillageBuildingUpgradePopup.ShowData(Building)));
        buildingInfoButton.SetOnClickAction(() => ui.Show(new VillageBuildingIncomeInfo.ShowData(Building)));
        addFellowButtons.Chosen += () => ShowFellowsPage(true);
        fellowsPage.Done += () => ShowFellowsPage(false);
    }

    protected override void PrepareForShow()
    {
        // One constant decides both whether the check box is open and what a press on the locked
        // box checks.
        var tenUnlock = ui.Player.Constants.village_hire_x10_unlock;
        x10HireCheckBox.Init(prefs.HasKey(X10PrefsKey), ui.Player.IsUnlocked(tenUnlock), "#x10_times",
            onClick: RememberX10, onLocked: _ => ui.CheckUnlocked(tenUnlock));
        (title.Text, coreType.Type) = (Building.NameKey, Building.Config.buildingCoreType);
        buildingImage.Show(Building);
        // Forgets the quest of an earlier showing, which would otherwise be handed on as soon as
        // the fellows page opens.
        assignment = null;
        ShowFellowsPage(false);

        Refresh();
        ui.Player.OnChanged(Showing, Refresh);
    }

    /// <summary>
    /// Closing on the fellows page only leads back to the main page; the window itself is hidden
    /// from there.
    /// </summary>
    public override void OnClosePress()
    {
        if (fellowsPage.Active) ShowFellowsPage(false);
        else HideWindow();
    }

    /// <summary>
    /// The way to more workers can change under a quest. When hiring fills the house, WayToWorkers
    /// moves from the hire button to the upgrade button, and isPast then reports the hire button as
    /// done with.
    /// </summary>
    public override GoToPath GetGoToPath() => new GoToPath()
        .For(VillageQuestTypes.Hire, point: _ => WayToWorkers, isPast: control => control != WayToWorkers)
        .For(VillageQuestTypes.Upgrade, point: _ => upgradeBuildingButton)
        .For(VillageQuestTypes.Assign, point: PointAtFellows);

    /// <summary>
    /// Keeps the quest as well as finding its target, because ShowFellowsPage needs it when the
    /// player presses the free place.
    /// </summary>
    Node? PointAtFellows(QuestProgressConfigData quest)
    {
        assignment = quest;
        return fellowsPage.Active ? fellowsPage.Candidate : addFellowButtons.Free;
    }

    void Refresh()
    {
        var (config, level, workers) = (Building.Config, Building.Level, Building.Record.employeeCount);
        lvlText.Text = ui.Text("#village_building_building_level_number", level.Digits());
        lvlMaxText.Text = ui.Text("#village_building_building_level_max", Building.MaxLevel.Digits());
        earningText.Text = ui.Text("#income_description_sec", Building.Income.Short());

        // The bar takes unsigned numbers, so neither count may be negative.
        employeeBar.Init((ulong)workers, (ulong)Building.MaxEmployees);
        employeeEarningsText.Text = ui.Text("#village_building_earnings_per_employee", config.GetEmployeeIncome(level).Digits());
        hireButton.ShowCost(ui, ResourcesUtils.Gold, Building.PriceToHire(Wanted));
        // A full house only changes the button's look here; Hire checks the room itself and tells
        // the player about the limit.
        hireButton.LooksReady = !Building.IsFull;

        incomeMultiplierText.Text = ui.Text("#village_building_income_multiplier", Percent(level));
        incomeMultiplierTextNext.ShowText(NextMultiplierText());
        upgradeBuildingButton.ShowUpgradeCost(ui, Building);
        upgradeBuildingButton.SetBadgeState(Building.CanUpgrade);
        // Reads Active after ShowUpgradeCost has dealt with the button, so it has to stay below
        // that call.
        maxLevelText.Active = !upgradeBuildingButton.Active;

        addFellowButtons.Show(Building);
    }

    /// <summary>Most levels leave the multiplier as it is: then it names the level that raises it.</summary>
    string NextMultiplierText() => Building.LevelOfNextMultiplier switch
    {
        null => "",
        int next when next == Building.Level + 1 => ui.Text("#village_building_earnings_mult_next", Percent(next)),
        int later => Localization.GetTranslation("#village_building_earnings_mult_later", later.Digits(), Percent(later)),
    };

    /// <summary>
    /// Gives the whole multiplier, not the gain over the level before: a multiplier of 2 becomes
    /// 200.
    /// </summary>
    string Percent(int level) => (Building.Config.GetIncomeMultiplier(level) * 100L).Digits();

    /// <summary>As many of those wanted as there is room and gold for.</summary>
    void Hire()
    {
        // Room limits the count first: with ten wanted and 47 of 50 places taken, 3 are left. The
        // loop below then drops one at a time while the price is above the player's gold. It stops
        // at 1 even if that is too dear, and leaves the refusal to ui.Buy.
        var count = Math.Min(Wanted, Building.MaxEmployees - Building.Record.employeeCount);
        if (count < 1)
        {
            ui.Inform("#info_window_limit_employees_reached");
            return;
        }
        while (count > 1 && Building.PriceToHire(count) > ui.Player.Count(ResourcesUtils.Gold)) count--;

        var command = new HireVillageBuildingCommand { VillageBuildingType = Building.Type, Count = count };
        // The price is asked for again because the count may have dropped. Sound and movement
        // follow only a purchase that went through.
        if (!ui.Buy(ResourcesUtils.Gold, Building.PriceToHire(count), command)) return;
        this.PlaySound("worker_hired");
        buildingImage.Hop();
        earningText.Pop();
    }

    void RememberX10(bool isOn)
    {
        prefs.SetFlag(X10PrefsKey, isOn);
        // The price on the hire button depends on Wanted, which has just changed.
        Refresh();
    }

    void ShowFellowsPage(bool isShown)
    {
        (mainPage.Active, fellowsPage.Active) = (!isShown, isShown);
        if (isShown) fellowsPage.Show(Building);
        // Opening the page is only half of an assignment quest, so the quest goes on from here.
        // The window is already open and is therefore passed as a finished task.
        if (isShown && assignment is { } quest) goTo.HandOn(quest, () => Task.FromResult<UIWindowBase>(this));
    }
}
