namespace Velmorin.Client.Features;

partial class AchievementsQuestsWindow
{
    readonly UIButton switchWindow = QuestBook.Switch("#label_daily_quests", "caret-left-bold");
    readonly ScrollList dailyQuestElements = new(QuestBook.Columns());
    readonly UIStateChanger places = new();
    readonly TabGroup pages = new(
        Tabs.InPanel((int)PagesType.Village, "#label_tab_village"),
        Tabs.InPanel((int)PagesType.Family, "#achievements_page_family"),
        Tabs.InPanel((int)PagesType.Progress, "#achievements_page_progress"));

    protected override Node Layout() => new Dialog("#label_achievements", width: QuestBook.Width, height: QuestBook.Height, icon: "trophy", gap: 10)
    {
        switchWindow,
        new PictureStrip(270, new Node
        {
            Place(PagesType.Village, "city-square", up: -150),
            Place(PagesType.Family, "home-day", up: -40),
            Place(PagesType.Progress, "stage-sea", up: -40),
        }.Fill(), Tone.Violet.Dark.WithAlpha(190))
        {
            new Glow(560),
            new TurningRays(760),
            new Confetti(6).At(300, 0, 300, 230),
            new Confetti(6).AtTopRight(300, 0, 300, 230),
            new Picture("harbour-cup").AtCenter(0, 0, 256, 256),
        },
        Tabs.Trough(pages).Centered(),
        dailyQuestElements.Growing(),
    };

    Node Place(PagesType page, string picture, float up) =>
        new Backdrop(picture, blur: 2).AtCenter(0, up, QuestBook.Inside, 848).When(page.ToString(), show: true, alpha: 1, of: places);
}
