namespace Velmorin.Client.Features;

/// <summary>The goals that come back, each time on a higher level. It opens on the page that it was left on.</summary>
public sealed partial class AchievementsQuestsWindow(GameUi ui) : UIWindowBase
{
    public enum PagesType { Village, Family, Progress }

    /// <summary>Their medals pop when the rewards close.</summary>
    List<AchievementsConfigData> raised = [];

    PagesType Page => (PagesType)Math.Max(0, pages.Selected);

    protected override void OnCreated()
    {
        pages.Init(_ => ShowPage());
        foreach (var tab in pages.Tabs) tab.ShowsDot(() => Of((PagesType)tab.TabType).Any(ui.Player.IsReady));
        switchWindow.ShowsDot(() => ui.Player.HasReadyQuest(HomeMainDailyQuestsWindow.ActivityName))
            .SetOnClickAction(() => Windows.SwitchTo<HomeMainDailyQuestsWindow>(this));
    }

    protected override void PrepareForShow() => pages.Select((int)Page, instant: true);

    protected override void OnFocus()
    {
        ShowRows();
        raised = [];
    }

    IEnumerable<AchievementsConfigData> Of(PagesType page) =>
        ui.Player.Table<AchievementsConfigProvider>().achievements.Values.Where(one => one.visual_group == page.ToString().ToLowerInvariant());

    void ShowPage()
    {
        places.Go(Page.ToString(), instant: !Active);
        ShowRows();
        dailyQuestElements.Unfold();
    }

    void ShowRows() => dailyQuestElements.Show(Of(Page).OrderBy(ui.Player.StateOf), () => new DailyQuestElement(ui) { OnGo = HideWindow },
        (row, one) =>
        {
            row.InitLevel(one, UseAllQuests);
            if (raised.Contains(one)) row.PopMedal();
        });

    void UseAllQuests()
    {
        var ready = Of(Page).Where(ui.Player.IsReady).ToList();
        if (!ui.ClaimAchievements(ready)) return;
        this.PlaySound(DailyQuestElement.ClaimSound);
        ShowRows();
        RefreshDots();
        raised = ready;
    }
}
