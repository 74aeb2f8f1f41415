namespace Velmorin.Client.Features;

partial class LoginBonus7DaysWindow
{
    const float LineTop = 240, CardGap = 32;

    readonly Node dayElements = new();
    readonly Node rays = new() { new Picture("reward-rays") { Alpha = 0.6f }.AtCenter(0, 0, 960, 960) };
    readonly UIButton closeButton = Buttons.CloseScreen();

    protected override Node Layout() => new FullScreen("stage-harbour-sunset", blur: 2)
    {
        new Node
        {
            rays.AtTop(0, 0, 0),
            new TitleRibbon("#label_login_bonus", TitleRibbon.Teal).AtTop(66),
            new Picture("player-ship-side").AtCenter(690, -400, 280, 280).Swaying(2, 2.4),
            new Picture("postcard-line").AtTop(LineTop, 1920, 300),
            dayElements.Fill(),
        }.AtCenter(0, 0, 1920, 1080),
        closeButton,
    };

    /// <summary>Where a peg hangs, seen from the middle of the upper edge. The others make room for the card that is due.</summary>
    /// <param name="due">-1 for none.</param>
    static Vector2 PlaceOnLine(int index, int count, int due)
    {
        const float Room = LoginBonusDayElement.CardWidth * (LoginBonusDayElement.DueScale - 1) / 2;
        var x = (index - (count - 1) / 2f) * (LoginBonusDayElement.CardWidth + CardGap) + (due < 0 ? 0 : Math.Sign(index - due) * Room);
        return new(x, -(LineTop + 40 + 110 * (1 - x * x / (960 * 960))));
    }
}
