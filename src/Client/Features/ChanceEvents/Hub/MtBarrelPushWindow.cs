using EventType = Velmorin.SharedRules.MicrotransactionEventConfigData.MicrotransactionEventType;

namespace Velmorin.Client.Features;

/// <summary>Tells at home that a chance event of any type is on, and leads to its hub.</summary>
public sealed partial class MtBarrelPushWindow(GameUi ui) : UIWindowBase<MtBarrelPushWindow.ShowData>
{
    public sealed record ShowData(MicrotransactionEventConfigData ConfigData, ServerActivityResponseDTO ServerData) : IShows<MtBarrelPushWindow>
    {
        /// <summary>The player went on into the event.</summary>
        public bool EnteredFeature { get; set; }
    }

    protected override void OnCreated() => enterButton.SetOnClickAction(GoButton);

    protected override void PrepareForShow()
    {
        var (row, run) = (Data.ConfigData, ui.RunOf(Data.ServerData));
        (bg.Address, title.Text, duration.Text) = (row.bg_name, $"#microtrans_event_push_title_{row.type}_1", run.DurationText);
        figure.Show(row.spine_name, Showing, "wave", row.spine_view);
        bigReward.Init(row.big_reward);
        secondRewards.Show(SecondRewards.PrizesOf(ui, row));
        (servers.Active, lines.Active) = (row.type == EventType.pachinko, row.type != EventType.pachinko);
        servers.ShowBriefly(run);
        headline.Text = SecondRewards.HeadlineOf(ui, row);
        description.ShowText(SecondRewards.LineOf(ui, row));
        this.CountDown(ui, run, () => remaining.Text = run.RemainingText);
    }

    protected override void OnShowStart()
    {
        title.PopIn();
        this.PlaySound("barrel_hit");
    }

    async Task GoButton()
    {
        Data.EnteredFeature = true;
        await Windows.Show(new MicrotransactionEventsWindow.ShowData(Data.ConfigData, Data.ServerData));
        HideWindow();
    }
}
