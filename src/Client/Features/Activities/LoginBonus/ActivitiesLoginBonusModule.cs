namespace Velmorin.Client.Features;

public sealed class ActivitiesLoginBonusModule(Player player, ClientActivities client) : ActivityBoundModule<LoginBonusServerData>(player, client)
{
    /// <summary>The calendars that run now, completed ones too.</summary>
    public IReadOnlyList<ActivityLoginBonusWrapper> LoginBonuses =>
        Running(Rows.Values, (row, record, end) => new ActivityLoginBonusWrapper(row, record, end));

    protected override SortedTextMap<LoginBonusServerData> Records => Player.Profile.ActivitiesData.LoginBonuses;

    OrderedDictionary<string, LoginBonusConfigData> Rows => Player.Table<LoginBonusConfigProvider>().LoginBonuses;

    protected override bool HasRow(string id) => Rows.ContainsKey(id);

    protected override void StartDue() =>
        Start(Rows.Values, row => row.UnlockData, (ids, runs) => new StartActivitiesLoginBonusesCommand { Ids = ids, ParentActivityGuid = runs });

    protected override CommandDataBase FinishCommand(List<string> ids) => new FinishActivitiesLoginBonusesCommand { Ids = ids };
}
