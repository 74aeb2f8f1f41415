namespace Velmorin.Client.Features;

/// <summary>The panel beside the button: who has pressed most, on the player's server or on all.</summary>
public sealed class Events1ButtonRanking(GameUi ui, ServerActivitiesRankingRepositoriesCollection rankings) : Stack
{
    readonly UITab serverRankingButton = Tabs.InPanel((int)RatingServerType.server, "#rating_tab_name_server");
    readonly UITab crossServerRankingButton = Tabs.InPanel((int)RatingServerType.crossserver, "#rating_tab_name_crossserver");
    readonly ScrollList elements = new(new Column(12));
    readonly Picture loading = new Picture("slots-symbol-wheel").Turning();
    readonly Label myRank = new Label(Texts.Strong(28, Colors.White)).Shrinking();
    readonly Label myPoints = new Label(Texts.Strong(28, Colors.LightGold) with { Align = TextAlign.Right }).Shrinking();
    EventRun run = null!;
    Lifetime showing = Lifetime.Over, asking = Lifetime.Over;
    Func<Task> lastPlay = null!;

    TabGroup Reaches => field ??= new(serverRankingButton, crossServerRankingButton);

    protected override Node Layout() => new Panel("#label_rankings", width: 660, height: 960, icon: "trophy", gap: 16)
    {
        Tabs.Trough(Reaches).Centered(),
        new Node { elements.Fill(), loading.AtCenter(0, 0, 110, 110) }.Growing(),
        new Row(14) { myRank.Growing(), myPoints.Growing() }.Padded(new(26, 0)).On(new ShapeStyle(22, Colors.Head)).Sized(584, 80),
    };

    /// <param name="pointsSent">Ends when the server has the points of the last play.</param>
    public void Init(EventRun shownRun, Lifetime whileShown, Func<Task> pointsSent)
    {
        (run, showing, lastPlay) = (shownRun, whileShown, pointsSent);
        (serverRankingButton.Active, crossServerRankingButton.Active) = (run.HasServerRating, run.IsCrossServer);
        Reaches.Init(_ =>
        {
            (elements.Active, loading.Active, myRank.Text, myPoints.Text) = (false, true, "", "");
            Refresh();
        });
        Reaches.Select((int)(run.HasServerRating ? RatingServerType.server : RatingServerType.crossserver), instant: true);
    }

    /// <summary>The latest question wins. Without an answer it stays as it is.</summary>
    public void Refresh()
    {
        asking.End();
        (asking = showing.Nested()).Start(async token =>
        {
            // The window asks once more as it gets the focus.
            await Game.Frame.Next(token);
            await lastPlay();
            if (token.IsCancellationRequested || run.RatingOf((RatingServerType)Reaches.Selected) is not { } rating) return;
            if (await rankings.GetTop(run.Guid, rating.Id, token) is { } top) Show(top);
        });
    }

    void Show(RankingDTO top)
    {
        var isNew = loading.Active;
        (elements.Active, loading.Active) = (true, false);
        elements.Show(ui.RowsOf(top, run.Row.activity_name, icon: "", withServers: true), () => new Events1ButtonGameWindowElement(), (row, player) => row.Init(player));
        if (isNew) elements.Unfold();
        myRank.Text = ui.Localization.GetTranslation("#ranking_my_rank", ui.PlaceText(top));
        myPoints.Text = ui.Localization.GetTranslation("#ranking_my_points", top.MyData.RankingValue.Short());
    }
}
