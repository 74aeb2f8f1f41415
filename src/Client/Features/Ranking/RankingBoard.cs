namespace Velmorin.Client.Features;

/// <summary>A ranking over the whole screen: the first three on the podium, and beside it a panel with all rows and the player's own.</summary>
[Unnamed]
sealed class RankingBoard : Node
{
    readonly GameUi ui;
    readonly Podium podium = new();
    readonly Label heading = new(Texts.WindowTitle);
    readonly Label scoreCaption = new(Texts.Small);
    readonly ScrollList elements = new(new Column(12));
    readonly EmptyNote emptyText = new();
    readonly Picture loadingContainer = new Picture("ships-wheel").Turning();
    readonly LeaderboardFoot myPosition = new();

    /// <param name="left">Of the panel, which reaches down to the margin.</param>
    /// <param name="above">Stands in the panel before the list.</param>
    public RankingBoard(GameUi ui, float left, float top, TabGroup? pages = null, Node? above = null)
    {
        this.ui = ui;
        this.Fill();
        var panel = new Panel(heading: heading, width: 780, height: 1030 - top, gap: 6, pages: pages);
        if (above is not null) panel.Add(above.Centered());
        var place = new Label(Texts.Small, "#leaderboard_my_rang") { MinWidth = 170 };
        panel.Add(new Row { place, new Label(Texts.Small, "#union_leaderboard_playerinfo").Growing(), scoreCaption }.Padded(new(20, 0, 60, 0)));
        panel.Add(new Node { elements.Fill(), emptyText.AtCenter(), loadingContainer.AtCenter(0, 0, 160, 160) }.Growing(), myPosition);
        var middle = left / 2;
        Add(new Node { new Burst(800, standsStill: true) }.At(middle, 420, 0, 0));
        Add(new Confetti(6).At(20, 210, 230, 160), new Confetti(6).At(left - 280, 100, 250, 260));
        Add(podium.At(middle - 480, 140), panel.At(left, top));
    }

    public void ShowCaptions(string title, string score) => (heading.Text, scoreCaption.Text) = (title, score);

    public void ShowLoading()
    {
        Show(null, "", "");
        (loadingContainer.Active, emptyText.Active) = (true, false);
    }

    /// <param name="ranking">Null when the server has not answered.</param>
    public void Show(RankingDTO? ranking, string rankingType, string icon, bool withServers = false)
    {
        var players = ranking is null ? [] : ui.RowsOf(ranking, rankingType, icon, withServers);
        (loadingContainer.Active, emptyText.Active) = (false, players.Count == 0);
        emptyText.Text = ranking is null ? "#ranking_not_loaded" : "#label_empty";
        elements.Show(players, () => new LeaderboardElement(), (row, player) => row.Init(player));
        elements.Unfold();
        podium.Show(players);
        myPosition.Active = ranking is not null;
        if (ranking is null) return;
        podium.Rise();
        myPosition.Init(ui.Localization.GetTranslation("#ranking_my_rank", ui.PlaceText(ranking)), icon, ui.RankingValueText(rankingType, ranking.MyData.RankingValue));
    }
}
