namespace Velmorin.Client.Features;

partial class HomeMainDailyQuestsWindow
{
    readonly Label timerTMP = new(Texts.Timer) { MinWidth = 108 };
    readonly UIButton switchWindow = QuestBook.Switch("#label_achievements", "trophy-fill");
    readonly Picture coinIcon = new();
    readonly Label countResourceCoin = new Label(Texts.BigNumber.OverPicture().InMiddle()).Shrinking();
    readonly ChestBar chestDaily = new(chestSize: 176);
    readonly QuestList dailyQuestElements = new(ui, QuestBook.Columns());

    protected override Node Layout() =>
        new Dialog("#label_daily_quests", timer: timerTMP, width: QuestBook.Width, height: QuestBook.Height, icon: "clipboard", gap: 10)
        {
            switchWindow,
            new PictureStrip(290, new Backdrop("stage-harbour-day", blur: 5).AtCenter(0, 0, QuestBook.Inside, 848), Colors.DeepSea)
            {
                new Node { new Glow(300), new TurningRays(380), coinIcon.AtCenter(0, 0, 150, 150) }.At(55, 30, 150, 150),
                countResourceCoin.At(20, 194, 220, 72),
                chestDaily.AtBottomRight(56, 24, 1180),
            },
            dailyQuestElements.Growing(),
        };
}
