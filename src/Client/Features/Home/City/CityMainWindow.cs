namespace Velmorin.Client.Features;

/// <summary>The city's square. Each of four houses leads into a feature, once that is unlocked.</summary>
public sealed partial class CityMainWindow(GameUi ui, HubServices hub) : HubScreen(ui, hub)
{
    /// <summary>For each quest that leads to the city, the house that the pointer goes to.</summary>
    public static readonly GoToTargets<CityMainWindow> Targets = new()
    {
        {
            [
                "pvp_complete_fight_total", "pvp_upgrade_counter_total", "pvp_defeated_fellow_total", "pvp_loss_fellow_total",
                "pvp_max_defeated_fellows_total", "pvp_defeated_fellow_count", "negotiation_designated_completed",
            ],
            (city, quest) => city.PointAtHouse(city.pvpBtn, Entrance.PvP, quest)
        },
        { ["respect_ranking_daily_reward"], (city, quest) => city.PointAtHouse(city.rankingBtn, Entrance.Ranking, quest) },
        { ["roaming_sum_total", "roaming_daily_go", "roaming_sum"], (city, quest) => city.PointAtHouse(city.roamingBtn, Entrance.Roaming, quest) },
    };

    protected override string Music => "bgm_main";

    public override GoToPath GetGoToPath() => Targets.In(this, prepare: _ => GoToCity());

    protected override void OnCreated()
    {
        Connect(pvpBtn, Entrance.PvP);
        Connect(summonBtn, Entrance.Summon);
        Connect(roamingBtn, Entrance.Roaming);
        Connect(rankingBtn, Entrance.Ranking);
    }

    protected override void OnShowStart() => this.PlaySound("gulls");

    protected override void OnFocus()
    {
        base.OnFocus();
        var (player, constants) = (Ui.Player, Ui.Player.Constants);
        pvpBtn.Active = player.IsUnlocked(constants.city_main_pvp_unlock);
        summonBtn.Active = player.IsUnlocked(constants.city_main_summon_unlock);
        roamingBtn.Active = player.IsUnlocked(constants.city_main_roaming_unlock);
        rankingBtn.Active = player.IsUnlocked(constants.city_main_ranking_unlock);
    }

    void GoToCity()
    {
        if (Windows.LastOpenedWindow == this || !Ui.CheckUnlocked(Ui.Player.Constants.change_main_city_button_unlock)) return;
        Life.Start(() => Windows.Show<CityMainWindow>(hideOtherWindows: true));
    }

    Node? PointAtHouse(CityHouse house, Entrance entrance, QuestProgressConfigData quest) => Active ? PointAt(house, entrance, quest) : null;
}
