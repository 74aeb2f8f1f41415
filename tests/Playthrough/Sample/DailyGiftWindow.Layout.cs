/*
 * Lays out the daily gift dialog, keeping the labels and the claim button in fields that the
 * window's logic fills and switches.
 */
namespace Velmorin.Playthrough;

partial class DailyGiftWindow
{
    readonly Label greeting = new(Texts.DialogText);
    readonly Label timeLeft = new(Texts.DialogText);
    readonly UIButton claimButton = Buttons.Main("Claim");

    protected override Node Layout() => new Dialog("The daily gift", width: 900)
    {
        greeting,
        timeLeft,
        new ButtonRow { Buttons.Quiet("Later").HidesWindow(), claimButton },
    };
}
