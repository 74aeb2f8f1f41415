namespace Velmorin.Client.Features;

partial class HomeMainWindow
{
    /// <summary>More columns of circle buttons than these would cover the heroine.</summary>
    const int FreeColumns = 4;

    readonly CustomizationSpineLoader customizationSpineLoader = new();
    readonly ProfileSmallInfo profileSmallInfo = new(ui);
    readonly EarningTooltipPanel earningTooltipPanel = new(ui);
    readonly ResourcesPanel resourcesPanel = new(ui);
    readonly CircleButtons circleButtons = new();
    readonly UIButton hideCircleButtonsBtn = Buttons.Round("caret-left-bold", size: 64);
    readonly UIButton unhideCircleButtonsBtn = Buttons.Round("caret-right-bold", size: 64);
    readonly HomeTile dailyQuestsBtn = new("quest-clipboard", "#label_daily_quests", HomeTile.Green);
    readonly HomeTile inboxBtn = new("letter-sealed", "#label_letters", HomeTile.Red);
    readonly HomeTile familyBtn = new("gift-teapot", "#home_housemates", HomeTile.Pink);
    readonly HomeTile storyBtn = new("artifact-log-book", "#label_page_bio", HomeTile.Blue);
    readonly HomeTile artifactsBtn = new("artifact-compass", "#home_artifacts", HomeTile.Violet);
    readonly HomeTile hardShopBtn = new("bundle-basket", "#label_shop", HomeTile.Yellow);
    readonly VillageQuestInfoBadge questInfoBadge = new(ui, hub.Roadmap);
    readonly MainChangeController mainChangeController = new(ui, MainChangeController.MainType.home);

    protected override Node Layout() => new FullScreen("home-evening", blur: 2.5f, vignette: true, topFade: true)
    {
        customizationSpineLoader.AtTop(-70, 820, 1230),
        circleButtons.At(34, 184),
        hideCircleButtonsBtn,
        unhideCircleButtonsBtn,
        new Grid(HomeTile.TileWidth, HomeTile.TileHeight, 30, columns: 2)
        {
            dailyQuestsBtn, inboxBtn,
            familyBtn, storyBtn,
            artifactsBtn, hardShopBtn,
        }.AtTopRight(40, 156, 382, 576),
        profileSmallInfo,
        new TopBar { earningTooltipPanel, resourcesPanel },
        questInfoBadge,
        mainChangeController,
    };

    /// <summary>The arrow follows the last button, and the heroine steps aside for very many.</summary>
    void MakeRoomFor(int count, bool hasArrow)
    {
        var arrow = CircleButtons.PlaceOf(count) + new Vector2(34 + 16, 184 + 16);
        hideCircleButtonsBtn.At(arrow.X, arrow.Y);
        unhideCircleButtonsBtn.At(arrow.X, arrow.Y);
        var columns = CircleButtons.ColumnsFor(hasArrow ? count + 1 : count);
        var aside = Math.Clamp(columns - FreeColumns, 0, 2) * 130;
        this.Play(customizationSpineLoader.MoveXTo(aside, Motion.Progress.Seconds, Motion.Progress.Ease));
    }
}
