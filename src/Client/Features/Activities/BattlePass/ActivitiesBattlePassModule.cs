namespace Velmorin.Client.Features;

public sealed class ActivitiesBattlePassModule(Player player, ClientActivities client) : ActivityBoundModule<BattlePassServerData>(player, client)
{
    /// <summary>The passes that run now.</summary>
    public IReadOnlyList<ActivityBattlePassWrapper> BattlePasses => Running(Rows.Values, (row, record, end) =>
        new ActivityBattlePassWrapper(row, Player.Table<BattlePassStepsConfigProvider>().battlePassSteps[row.id].Steps, record, end));

    protected override SortedTextMap<BattlePassServerData> Records => Player.Profile.ActivitiesData.BattlePasses;

    OrderedDictionary<string, BattlePassConfigData> Rows => Player.Table<BattlePassConfigProvider>().battlePasses;

    protected override bool HasRow(string id) => Rows.ContainsKey(id);

    protected override void StartDue() =>
        Start(Rows.Values, row => row.UnlockData, (ids, runs) => new StartActivitiesBattlePassesCommand { Ids = ids, ParentActivityGuid = runs });

    protected override CommandDataBase FinishCommand(List<string> ids) => new FinishActivitiesBattlePassesCommand { Ids = ids };
}
