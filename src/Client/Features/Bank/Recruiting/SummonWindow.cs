using static Velmorin.SharedRules.SummonCommandProcessor;

namespace Velmorin.Client.Features;

/// <summary>The recruiting office: a door for each kind of people who can be invited.</summary>
public sealed partial class SummonWindow(GameUi ui) : UIWindowBase
{
    Player Player => ui.Player;

    protected override void OnShowStart()
    {
        this.PlaySound("door_bell");
        foreach (var (order, button) in Tree().OfType<RecruitFellowTypeButton>().Index()) button.Rise(order * Wares.Interval);
    }

    protected override void OnFocus()
    {
        InitShop(fellowsButton, FellowType, "#summon_window_recruit_fellows", counts: true);
        InitShop(familyButton, FamilyType, "#summon_window_recruit_family", counts: true);
        InitShop(heroButton, HeroType, "#summon_window_recruit_hero", counts: false);
        var legends = Player.SummonsOf(ArchdemonsType);
        archdemonsButton.Init("#summon_window_recruit_archdemons", "", HasDot(ArchdemonsType), () => ui.Show(new SummonArchdemonsWindow.ShowData(legends)));
        archdemonsButton.ShowPeople(ui, legends);
        InitEvent(mtFellowButton, MtBarrelFellowType, "#summon_window_recruit_barrel_fellow");
        InitEvent(mtFamilyButton, MtBarrelFamilyType, "#summon_window_recruit_barrel_family");
        InitEvent(recruit1Button, MtRecruitSet1Type, "#summon_window_recruit_event_recruit_set1");
        InitEvent(recruit2Button, MtRecruitSet2Type, "#summon_window_recruit_event_recruit_set2");
    }

    bool HasDot(string type) => CanSummonAnyCharacter(Player.Profile, Player.Rules, type);

    /// <param name="counts">Says how many of them are with the player.</param>
    void InitShop(RecruitArch button, string type, string title, bool counts)
    {
        var rows = Player.SummonsOf(type);
        var owned = ui.Text("#summon_window_recruit_obtained", rows.Count(row => IsOwned(Player.Profile, row, Player.Rules)).Digits()).Replace("%max%", rows.Count.Digits());
        button.Init(title, counts ? owned : "", HasDot(type),
            () => ui.Show(new SummonFellowShopWindow.ShowData($"#summon_result_{type}_window_title", $"#summon_result_{type}_window_descr", rows)));
        button.ShowPeople(ui, Player.Shown(rows));
    }

    void InitEvent(RecruitBanner button, string type, string title)
    {
        var rows = Player.Shown(Player.SummonsOf(type));
        button.Init(title, "", HasDot(type), () => ui.Show(new SummonMicrotransactionWindow.ShowData(rows)), isLocked: rows.Count == 0);
    }
}
