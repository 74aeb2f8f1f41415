namespace Velmorin.Client.Features;

/// <summary>The city's square. Each of four houses leads into a feature, once that is unlocked.</summary>
public sealed partial class CityMainWindow(GameUi ui, HubServices hub) : HubScreen(ui, hub)
{
    protected override string Music => "bgm_main";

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

    protected override void Come()
    {
        if (Ui.CheckUnlocked(Ui.Player.Constants.change_main_city_button_unlock)) Life.Start(() => Windows.Show<CityMainWindow>(hideOtherWindows: true));
    }
}
