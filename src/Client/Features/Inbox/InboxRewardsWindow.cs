namespace Velmorin.Client.Features;

/// <summary>The player's letters and the news of updates, on two tabs.</summary>
public sealed partial class InboxRewardsWindow(GameUi ui, InboxClaims inbox, FlyText flyText) : UIWindowBase
{
    public enum VisualType { Daily, System }

    /// <summary>Null until they are loaded; meanwhile tabs and buttons do nothing.</summary>
    List<PlayerInboxRewardDto>? entries;

    protected override void OnCreated()
    {
        foreach (var tab in tabs.Tabs) tab.Init(ChangeTab);
        claimAllButton.SetOnClickAction(ClaimAll);
        deleteReadButton.SetOnClickAction(DeleteRead);
    }

    protected override void PrepareForShow()
    {
        entries = null;
        dailyButton.ToggleBadge(false);
        systemButton.ToggleBadge(false);
        tabs.Select((int)VisualType.Daily, instant: true);
        (loadingText.Text, loadingText.Active, letters.Active) = ("#loading", true, false);
        claimAllButton.LooksReady = deleteReadButton.LooksReady = false;
        Showing.Start(Load);
    }

    protected override void OnFocus() => Rebuild();

    protected override void OnHide() => entries = null;

    async Task Load(CancellationToken token)
    {
        var loaded = await inbox.Load(token);
        token.ThrowIfCancellationRequested();
        if (loaded is null)
        {
            await Windows.ShowAndWait(new InfoWindow.ShowData(Localization.GetTranslation("#inbox_load_error")));
            return;
        }
        (entries, loadingText.Text, letters.Active) = (loaded, "#inbox_rewards_window_empty", true);
        if (loaded.Count > 0) this.PlaySound("message_received");
        var unread = loaded.FindAll(entry => !entry.IsCollected);
        if (unread.Count > 0 && unread.TrueForAll(IsFromTown)) tabs.Select((int)VisualType.System, instant: true);
        Rebuild();
    }

    void ChangeTab(int type)
    {
        if (entries is null) return;
        tabs.Select(type);
        Rebuild();
        letters.Unfold();
    }

    void Rebuild()
    {
        if (entries is null) return;
        var listed = entries.FindAll(IsOnTab);
        loadingText.Active = listed.Count == 0;
        letters.Show(listed, () => new InboxRewardsWindowElement(ui), (row, entry) => row.Init(entry, DeleteOneRead));
        dailyButton.ToggleBadge(entries.Exists(entry => entry.Type == PlayerInboxRewardDto.DailyType));
        systemButton.ToggleBadge(entries.Exists(IsFromTown));
        claimAllButton.LooksReady = listed.Exists(InboxClaims.CanBeClaimed);
        deleteReadButton.LooksReady = listed.Exists(entry => entry.IsCollected);
    }

    static bool IsFromTown(PlayerInboxRewardDto entry) => entry.Type == PlayerInboxRewardDto.SystemType;

    bool IsOnTab(PlayerInboxRewardDto entry) => IsFromTown(entry) == (tabs.Selected == (int)VisualType.System);

    void ClaimAll()
    {
        if (entries is null) return;
        var open = entries.FindAll(entry => IsOnTab(entry) && InboxClaims.CanBeClaimed(entry));
        if (open.Count == 0)
        {
            var over = flyText.FromCanvas(claimAllButton.ToCanvas(claimAllButton.Size / 2)) - flyText.Size / 2;
            flyText.Show("#have_no_rewards_fly_text", startOffset: over);
            return;
        }
        inbox.Claim(open);
        Rebuild();
    }

    void DeleteRead()
    {
        entries?.RemoveAll(entry => entry.IsCollected && IsOnTab(entry));
        Rebuild();
    }

    void DeleteOneRead(PlayerInboxRewardDto entry) => entries?.Remove(entry);
}
