namespace Velmorin.Client.Features;

/// <summary>The way to the game's page on the portal, to pass on. A link that isn't set is not shown.</summary>
public sealed class BankSocialPageInviteFriendsTab : Column
{
    readonly UIButton gamePageButton = Buttons.Main("#bank_window_social_change_tab_button_invitefriends", ButtonSize.Wide);

    public BankSocialPageInviteFriendsTab(PortalPages links) : base(34, Align.Center)
    {
        Add(new Picture("item-invitation").Sized(280, 280), gamePageButton);
        gamePageButton.Active = links.Game.Length > 0;
        gamePageButton.SetOnClickAction(() => Game.Host.Browser.Open(links.Game));
    }
}
