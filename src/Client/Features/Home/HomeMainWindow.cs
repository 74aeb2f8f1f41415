namespace Velmorin.Client.Features;

/// <summary>Home: the heroine between the circle buttons of whatever is going on and the tiles of the features that are always there.</summary>
public sealed partial class HomeMainWindow(GameUi ui, HubServices hub, HomeMainButtonsHelper buttons, WindowsPushService popups,
    IEnumerable<Homecoming> homecomings) : HubScreen(ui, hub)
{
    /// <summary>So many circle buttons stay when they are folded away.</summary>
    public const int CircleButtonsMinCount = 10;

    bool shouldShowAllCircleButtons = true;
    bool hasShownTiles;

    protected override string Music => "bgm_home";

    Player Player => Ui.Player;

    protected override void OnCreated()
    {
        Connect(dailyQuestsBtn, Entrance.DailyQuests);
        Connect(inboxBtn, Entrance.Inbox);
        Connect(familyBtn, Entrance.Family);
        Connect(artifactsBtn, Entrance.Artifacts);
        Connect(storyBtn, Entrance.Story, () => Ui.CheckUnlocked(Player.Constants.gallery_unlock), () => Player.IsUnlocked(Player.Constants.gallery_unlock));
        Connect(hardShopBtn, Entrance.Shop);
        storyBtn.ShowsLock(() => Player.IsUnlocked(Player.Constants.gallery_unlock));
        hideCircleButtonsBtn.SetOnClickAction(HideOrUnhideCircleButtons);
        unhideCircleButtonsBtn.SetOnClickAction(HideOrUnhideCircleButtons);
    }

    protected override void PrepareForShow()
    {
        // All of them pop in anew.
        circleButtons.Clear();
        Ui.Attention.BeginVisit();
    }

    protected override void OnFocus()
    {
        base.OnFocus();
        Showing.Start(() => customizationSpineLoader.ShowHeroine(Player));
        Life.Start(ComeHome);
        ShowTiles();
        UpdateCircleButtons();
    }

    protected override void OnHide() => customizationSpineLoader.Release();

    /// <summary>A tile comes when there is something behind it, so that a newcomer doesn't meet all of them at once.</summary>
    void ShowTiles()
    {
        Open(familyBtn, Player.Constants.village_main_family_unlock);
        Open(hardShopBtn, Player.Constants.home_main_shop_unlock);
        hasShownTiles = true;

        void Open(HomeTile tile, BinaryQuest condition)
        {
            var isNew = hasShownTiles && !tile.Active;
            tile.Active = Player.IsUnlocked(condition);
            if (!isNew || !tile.Active) return;
            tile.Greet();
            Ui.Attention.Celebrate(Opening.Seconds);
        }
    }

    void UpdateCircleButtons()
    {
        var active = buttons.GetActiveButtons(shouldShowAllCircleButtons ? int.MaxValue : CircleButtonsMinCount, out var isMoreThanLimit);
        var folds = isMoreThanLimit || active.Count > CircleButtonsMinCount;
        hideCircleButtonsBtn.Active = folds && shouldShowAllCircleButtons;
        unhideCircleButtonsBtn.Active = folds && !shouldShowAllCircleButtons;
        circleButtons.Show(active, Enter);
        MakeRoomFor(active.Count, folds);
    }

    void HideOrUnhideCircleButtons()
    {
        shouldShowAllCircleButtons = !shouldShowAllCircleButtons;
        this.PlaySound(Sounds.Toggle);
        UpdateCircleButtons();
    }

    void CheckChangedDay()
    {
        if (ActivitiesQuestsCommandProcessor.IsNewActiveDay(Player.Profile, Player.Now)) Player.Execute(new CheckChangedQuestCommand());
    }

    /// <summary>
    /// One after the other: together with the screen's first frame they would hold it up. Pop-ups come after what this has brought, and
    /// after a tutorial that begins with this very focus.
    /// </summary>
    async Task ComeHome(CancellationToken token)
    {
        await Game.Frame.Next(2, token);
        CheckChangedDay();
        foreach (var homecoming in homecomings)
        {
            await Game.Frame.Next(token);
            Life.Start(token => Do(homecoming, token));
        }
        if (Windows.LastOpenedWindow == this) popups.ShowPopups(this);
    }

    async Task Do(Homecoming homecoming, CancellationToken token)
    {
        var work = homecoming.Work(token);
        var waits = !work.IsCompleted;
        await work;
        token.ThrowIfCancellationRequested();
        if (waits) RefreshDots();
    }
}
