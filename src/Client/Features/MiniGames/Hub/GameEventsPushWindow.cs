/*
 * Shows an event's announcement and reports back whether the player entered. The caller keeps the
 * ShowData it passed in, waits for the window to close and reads EnteredFeature from that same
 * object.
 */
namespace Velmorin.Client.Features;

/// <summary>Tells at home, once for each run, that a puzzle's event is on.</summary>
public sealed partial class GameEventsPushWindow : UIWindowBase<GameEventsPushWindow.ShowData>
{
    public sealed record ShowData(GameEventConfigData ConfigData, ServerActivityResponseDTO ServerData) : IShows<GameEventsPushWindow>
    {
        /// <summary>The player went on into the event.</summary>
        public bool EnteredFeature { get; set; }
    }

    protected override void OnCreated() => enterButton.SetOnClickAction(Enter);

    protected override void PrepareForShow()
    {
        var row = Data.ConfigData;
        (bg.Address, icon.Address, description.Text) = (row.bg_push, row.icon_name, $"#game_event_description_{row.Id}");
        (title1.Text, title2.Text) = ($"#game_event_title1_{row.Id}", $"#game_event_title2_{row.Id}");
    }

    protected override void OnShowStart() => title1.PopIn();

    async Task Enter()
    {
        // Set before hiding, because the caller reads it as soon as its wait is over. Closing the
        // window any other way leaves it false.
        Data.EnteredFeature = true;
        await Windows.Show(new GameEventWindow.ShowData(Data.ConfigData, Data.ServerData));
        HideWindow();
    }
}
