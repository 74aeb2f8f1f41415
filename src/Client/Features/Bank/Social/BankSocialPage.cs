namespace Velmorin.Client.Features;

/// <summary>A page for bringing friends to the harbour. No window has it among its pages yet, and only its first tab has anything on it.</summary>
public sealed class BankSocialPage : BankPage
{
    public enum VisualTab { InviteFriends, EnterCode, EmailBound }

    readonly TabTrough changeTabButtons = new();
    readonly BankSocialPageInviteFriendsTab inviteFriendsTab;
    readonly Node enterCodeTab = new();
    readonly Label nothing = new(Texts.DialogText, "#label_empty");
    VisualTab activeTab;

    public BankSocialPage(BankFrame frame, PortalPages links) : base(frame)
    {
        inviteFriendsTab = new BankSocialPageInviteFriendsTab(links);
        Add(changeTabButtons.At(60, 144), new Shape(Wares.Card) { inviteFriendsTab, enterCodeTab, nothing }.At(60, 232, 1800, 680));
    }

    public IReadOnlyList<VisualTab> AllTabs { get; init; } = [VisualTab.InviteFriends, VisualTab.EmailBound];

    public BankPage Init()
    {
        ShowTitles("#bank_window_title1_gems_page", "#bank_window_title2_gems_page");
        ShowBackdrop(BankPicture);
        SelectTab(VisualTab.InviteFriends);
        return this;
    }

    public void SelectTab(VisualTab tab)
    {
        activeTab = tab;
        Refresh();
    }

    public override void Refresh()
    {
        changeTabButtons.Show(AllTabs, () => new BankChangeTabButton(), (button, tab) =>
            button.Init(tab.ToString(), tab == activeTab, "#bank_window_social_change_tab_button_" + tab, badgeIsActive: false, () => SelectTab(tab)));
        (inviteFriendsTab.Active, enterCodeTab.Active) = (activeTab == VisualTab.InviteFriends, activeTab == VisualTab.EnterCode);
        nothing.Active = !inviteFriendsTab.Active;
    }
}
