namespace Velmorin.Playthrough;

static class FairgroundHands
{
    /// <summary>Shows the hub of the event that this activity runs. The game must have been started with every event running.</summary>
    public static MicrotransactionEventsWindow.ShowData OpenHub(this PlayedGame game, string activityName)
    {
        var row = game.Player.Table<MicrotransactionEventsConfigProvider>().transEvents.Values.First(row => row.activity_name == activityName);
        var data = new MicrotransactionEventsWindow.ShowData(row, game.Get<GameUi>().FindRun(activityName)!.Data);
        game.Show(data);
        return data;
    }
}
