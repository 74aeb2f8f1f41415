namespace Velmorin.Client.Features;

/// <summary>The quests of the ranking rush that is played now, with a page for each kind of goal. It opens on the page that it was left on.</summary>
public sealed partial class EventTimedQuestsWindow(GameUi ui, ActivitiesQuestsModule questsModule) : UIWindowBase
{
    ILookup<string, QuestDataWrapper> pages = null!;
    List<string> pageNames = [];
    string namePage = "";

    protected override void OnCreated()
    {
        claimAllButton.SetOnClickAction(dailyQuestElements.ClaimAll);
        dailyQuestElements.Claimed += ShowWhatIsReady;
        buttonToLeftScroll.SetOnClickAction(() => strip.ScrollTo(Vector2.Zero));
        buttonToRightScroll.SetOnClickAction(() => strip.ScrollTo(strip.Range));
        switchButton.SetOnClickAction(() => Windows.SwitchTo<RankingRushAllButtonsWindow>(this));
    }

    protected override void PrepareForShow()
    {
        var quests = questsModule.GetQuests(visualGroup: EventServerQuestsUtils.RankingRush);
        pages = quests.ToLookup(quest => quest.ConfigData.questConfigData.quest_type);
        pageNames = [.. pages.Select(page => page.Key)];
        if (quests is not [var first, ..] || ui.FindRun(first.ServerDataData.ActivityName) is not { } run)
        {
            this.CloseEmpty("No ranking rush has quests now");
            return;
        }
        containerPages.Show(pageNames, NewTab, (tab, name) => tab.Text = "#limited_time_page_" + name);
        pageStrip.Active = containerPages.IsChoice;
        SwitchPage(pageNames.Contains(namePage) ? namePage : pageNames[0]);
        // The quests are gone when the claim phase begins.
        this.CountDown(ui, run.EndOfPlay, left => timerText.Text = ui.TimeText(left));
        Showing.Every(0.1, ShowArrows);
    }

    /// <summary>A goal may have been reached in a window above.</summary>
    protected override void OnFocus()
    {
        dailyQuestElements.Refresh();
        ShowWhatIsReady();
    }

    PillTab NewTab()
    {
        var tab = Tabs.InPanel(containerPages.ContentNode.OfType<PillTab>().Count(), "");
        tab.Init(number => SwitchPage(pageNames[number]));
        return tab;
    }

    IEnumerable<(PillTab Tab, string Name)> PageTabs => containerPages.ContentNode.OfType<PillTab>().Zip(pageNames);

    void SwitchPage(string name)
    {
        namePage = name;
        foreach (var page in PageTabs) page.Tab.ToggleActive(page.Name == name);
        dailyQuestElements.Show(pages[name]);
        ShowWhatIsReady();
    }

    void ShowWhatIsReady()
    {
        claimAllButton.Active = dailyQuestElements.HasReady;
        foreach (var (tab, name) in PageTabs) tab.ToggleBadge(ui.Player.HasReady(pages[name]));
    }

    void ShowArrows()
    {
        var scrolls = strip.Range.X > 0;
        buttonToLeftScroll.Active = scrolls && strip.HorizontalPosition > 0.2f;
        buttonToRightScroll.Active = scrolls && strip.HorizontalPosition < 0.8f;
    }
}
