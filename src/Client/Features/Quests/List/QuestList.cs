namespace Velmorin.Client.Features;

/// <summary>The list of quests of every window: ready ones first, claimed ones last. Give it a size, or let it grow.</summary>
public sealed class QuestList : Node
{
    readonly GameUi ui;
    [Unnamed] readonly ScrollList rows;
    readonly EmptyNote emptyText = new();
    List<QuestDataWrapper> quests = [];

    /// <param name="grid">For more than one column.</param>
    public QuestList(GameUi ui, Grid? grid = null)
    {
        (this.ui, rows) = (ui, new ScrollList(grid));
        Add(rows.Fill(), emptyText.AtCenter());
    }

    /// <summary>Something was paid, and the rows show that already.</summary>
    public event Action? Claimed;

    /// <summary>The player has set out for a goal.</summary>
    public event Action? Left;

    /// <summary>A row's button claims its own quest. Otherwise it claims all that are ready.</summary>
    public bool ClaimsOneByOne { get; init; }

    public bool HasReady => ui.Player.HasReady(quests);

    /// <summary>A new list: from its top, the rows fading in.</summary>
    public void Show(IEnumerable<QuestDataWrapper> shown)
    {
        quests = [.. shown];
        Refresh();
        rows.Unfold();
    }

    /// <summary>The same quests as they are now.</summary>
    public void Refresh()
    {
        emptyText.Active = quests.Count == 0;
        rows.Show(quests.OrderBy(Order), () => new DailyQuestElement(ui) { OnGo = () => Left?.Invoke() },
            (row, quest) => row.InitQuest(quest, () => Claim(ClaimsOneByOne ? [quest] : quests)));
    }

    public void ClaimAll() => Claim(quests);

    void Claim(List<QuestDataWrapper> wanted)
    {
        if (!ui.ClaimQuests(wanted)) return;
        this.PlaySound(DailyQuestElement.ClaimSound);
        Refresh();
        Claimed?.Invoke();
    }

    RowState Order(QuestDataWrapper quest) =>
        quest.ServerDataData.IsClaimed ? RowState.Claimed : ui.Player.IsReady(quest) ? RowState.Claimable : RowState.Open;
}
