namespace Velmorin.Client.Features;

partial class ActivitySevenDaysWindow
{
    readonly Backdrop backdrop = new(blur: 6, wash: Colors.Wash(0.2f), vignette: true, topFade: true);
    readonly ScreenHead head = new();
    readonly TimerCapsule remaining = new();
    readonly SevenDaysPrizes prizes = new(ui, figureHeight: 860, apart: 390, plateBottom: 40);
    readonly BigRewardsBar bigRewards = new(ui, cardWidth: 112);
    readonly DayTabs containerPages = new(ui);
    readonly ActivitySevenDaysPage page = new(ui);

    protected override Node Layout() => new FullScreen
    {
        backdrop,
        new Node
        {
            new Node { new Glow(800) }.At(400, 480, 0, 0),
            prizes.AtBottomLeft(0, 0, 800, 1080),
            bigRewards.At(800, 24, 1080, 240),
            containerPages.At(826, 306, 1028, 78),
            new Panel(width: 1080, height: 660) { page.Growing() }.Padded(new(34, 22, 26, 20)).At(800, 384),
        }.AtBottom(0, 1920, 1080),
        head,
        remaining.At(146, 122),
    };
}
