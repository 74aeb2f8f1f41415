namespace Velmorin.Client.Features;

/// <summary>The circle buttons and the announcements of the chance events that run.</summary>
public sealed class ChanceEventsAtHome(GameUi ui, ChanceEventDoors doors, Events1ButtonUtils oneButton)
{
    /// <summary>Before the name of the event's activity.</summary>
    public const string MicrotransactionPrefix = "home_main_microtrans_event_";

    /// <summary>Before the event's id.</summary>
    public const string OneButtonPrefix = "home_main_event_1button_";

    IEnumerable<MicrotransactionEventConfigData> Microtransactions => ui.Player.Table<MicrotransactionEventsConfigProvider>().transEvents.Values;

    OrderedDictionary<int, Events1ButtonConfigData> OneButtonEvents => ui.Player.Table<Events1ButtonConfigProvider>().events;

    public HomeButton? MicrotransactionButton(string activityName)
    {
        var row = Microtransactions.FirstOrDefault(row => row.activity_name == activityName);
        if (row is null || ui.FindRun(row.activity_name, row.activity_group) is not { } run) return null;
        return new(doors.MicrotransactionBadges(row, run), () => Open(row.activity_name, row.activity_group, now => new MicrotransactionEventsWindow.ShowData(row, now)))
        {
            Gives = resource => doors.Gives(row, run, resource),
        };
    }

    public Task<int> AnnounceMicrotransaction(PushRun queue) => queue.AnnounceEvent(Microtransactions,
        row => new AnnouncedEvent(MicrotransactionPrefix + row.activity_name, row.activity_name, row.activity_group), async (row, run) =>
        {
            var data = new MtBarrelPushWindow.ShowData(row, run);
            await ui.Windows.ShowAndWait(data);
            return data.EnteredFeature;
        }, oncePerEvent: false);

    public HomeButton? OneButtonButton(string id)
    {
        var row = OneButtonEvents.GetValueOrDefault(int.Parse(id, CultureInfo.InvariantCulture));
        if (row is null || ui.FindRun(row.activity_name, row.activity_group) is not { } run) return null;
        return new(HasDot: false, () => Open(row.activity_name, row.activity_group, now => new Events1ButtonWindow.ShowData(row, now)))
        {
            LateDot = _ => oneButton.ShouldShowMainWindowBadge(row, run),
            Gives = _ => run.IsActive,
            Prepare = () => Task.WhenAll(ui.Windows.GetWindow<Events1ButtonWindow>(), ui.Windows.GetWindow<Events1ButtonGameWindow>()),
        };
    }

    public Task<int> AnnounceOneButton(PushRun queue) => queue.AnnounceEvent(OneButtonEvents.Values,
        row => new AnnouncedEvent(OneButtonPrefix + row.Id.Digits(), row.activity_name, row.activity_group), async (row, run) =>
        {
            var data = new Events1ButtonPushWindow.ShowData(row, run);
            await ui.Windows.ShowAndWait(data);
            return data.EnteredFeature;
        }, oncePerEvent: true);

    /// <summary>The run may have ended since its button was made.</summary>
    Task Open<THub>(string name, string group, Func<ServerActivityResponseDTO, IShows<THub>> data) where THub : UIWindowBase =>
        ui.FindRun(name, group) is { } run ? ui.Windows.Show(data(run.Data)) : Task.CompletedTask;
}
