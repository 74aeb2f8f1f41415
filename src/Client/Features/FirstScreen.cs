namespace Velmorin.Client.Features;

/// <summary>Stands where the town will: the harbour, and whose it is.</summary>
public sealed class FirstScreen(Player player) : UIWindowBase
{
    readonly Label redeem = new Label(Texts.BigNumber.OverPicture()).AtCenter();

    protected override Node Layout() => new FullScreen("city-square") { redeem };

    protected override void PrepareForShow() => redeem.Text = player.Profile.PlayerRedeem;
}
