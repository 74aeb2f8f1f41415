namespace Velmorin.Client.Features;

/// <summary>One letter with its gifts.</summary>
public sealed partial class InboxRewardInfoWindow(GameUi ui, InboxClaims inbox, ApplicationUtils application) : UIWindowBase<InboxRewardInfoWindow.ShowData>
{
    public sealed record ShowData(PlayerInboxRewardDto RewardData, Action<PlayerInboxRewardDto> DeleteOneRead) : IShows<InboxRewardInfoWindow>;

    PlayerInboxRewardDto Entry => Data.RewardData;

    protected override void OnCreated()
    {
        claimButton.SetOnClickAction(Claim);
        deleteButton.SetOnClickAction(Delete);
    }

    protected override void PrepareForShow()
    {
        (title.Text, description.Text, date.Text) = (Entry.Title, Entry.Description, DateTimeUtils.GetDateTimeForUI_MMdd_HHmm(Entry.CreatedAt));
        claimButton.InitCenteredText(Entry.NewsNeedsUpdate ? "#inbox_update_game" : "#button_claim");
        Refresh();
    }

    protected override void OnShowStart()
    {
        paper.Arrive(from: new(0, -60));
        this.PlaySound("page_turn");
    }

    void Refresh()
    {
        claimButton.Active = !Entry.IsCollected;
        deleteButton.Active = postmark.Active = Entry.IsCollected;
        rewards.Show(Entry.Rewards, Entry.IsCollected ? RewardVisual.VisualState.Claimed : RewardVisual.VisualState.Normal);
        tray.Active = Entry.Rewards.Count > 0;
        words.MaxHeight = tray.Active ? 164 : 400;
        paper.Fit(letter);
    }

    void Claim()
    {
        if (Entry.NewsNeedsUpdate)
        {
            application.UpdateGame();
            return;
        }
        inbox.Claim([Entry]);
        Refresh();
    }

    void Delete()
    {
        Data.DeleteOneRead(Entry);
        HideWindow();
    }
}
