/*
 * Sets out the slot window, from the scene at the back to the bars and buttons, and holds the
 * machine and the popup that the spin code drives. The button row repeats the machine's left edge,
 * 355, and its width, 1100, to stay in line with it.
 */
namespace Velmorin.Client.Features;

partial class SlotsEventWindow
{
    readonly SlotMachine machine = new(ui);
    readonly SlotsEventWindowStreakPopup streakPopup = new();
    readonly ResourcesPanel resourcesPanel = new(ui);

    protected override Node Layout() => new FullScreen
    {
        Fairground("scene-festival"),
        Spotlight(520).At(905, 100),
        machine.At(355, 148),
        streakPopup.At(1680, 630),
        new ScreenHead(explains: true),
        new TopBar { resourcesPanel },
        fragments,
        new Row(54) { ticketResourceCounter, chancesButton }.AtTopRight(64, 168),
        new Row(30) { x1Button, x11Button }.Spreading(Spread.Center).AtBottomLeft(355, 36, 1100),
        goldRolls.AtBottomRight(40, 34),
    };
}
