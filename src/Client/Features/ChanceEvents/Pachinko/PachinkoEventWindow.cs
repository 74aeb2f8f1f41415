using BallPath = System.Collections.Generic.List<Velmorin.SharedRules.MicrotransactionEventPachinkoFieldTile>;
using Rule = Velmorin.SharedRules.MicrotransactionEventPachinkoCommandProcessor;

namespace Velmorin.Client.Features;

/// <summary>The pearl drop. The player picks where each pearl starts; it then rolls down the path that the rule has drawn for it.</summary>
public sealed partial class PachinkoEventWindow : RollEventWindow<MicrotransactionEventPachinkoConfigData>
{
    const string Words = "#pachinko_event_window_";
    const double EndDelay = 0.5;

    readonly Tooltips tooltips;
    Lifetime picking = Lifetime.Over;

    public PachinkoEventWindow(GameUi ui, SoundManager sound, BundleVisualUtils offers, Tooltips tooltips, Pools pools)
        : base(ui, sound, offers, Words, rollButton)
    {
        this.tooltips = tooltips;
        grid = new(ui, tooltips);
        flights = new(grid, pools);
    }

    MicrotransactionEventPachinkoServerData Record => Profile.MicrotransactionEventData.Pachinko!;

    protected override RewardSetsConfigProvider<MicrotransactionEventPachinkoConfigData> Sheet => Ui.Player.Table<MicrotransactionEventPachinkoConfigProvider>();

    protected override int GoldRollsLeft => Record.GoldRollsLeft;

    protected override IEnumerable<RewardBase> Prizes => Set.FinalRewards.Select(final => final.Reward);

    protected override bool GoldButtonHasDot => GoldRollsLeft > 0 && Ui.Player.Count(ResourcesUtils.Gold) >= Set.RollPriceGold;

    protected override IEnumerable<Node> RestingControls => [.. base.RestingControls, bundlesButton, refreshButton];

    public override void OnClosePress()
    {
        if (picking.IsOver) HideWindow();
        else picking.End();
    }

    /// <summary>At the run's end there is nothing left to pick for.</summary>
    protected internal override void CloseByItself() => HideWindow();

    /// <summary>Not while pearls roll or cells turn.</summary>
    public override void HideWindow()
    {
        picking.End();
        if (IsBusy) return;
        Life.Start(() => tooltips.HideAllTooltips());
        base.HideWindow();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeStartOverlayButton.SetOnClickAction(() => picking.End());
        bundlesButton.SetOnClickAction(() => CheckInteractionAllowed() ? ShowBundlesWindow() : Task.CompletedTask);
        refreshButton.SetOnClickAction(OpenRefreshWindow);
    }

    protected override void Prepare()
    {
        base.Prepare();
        Life.Start(() => tooltips.HideAllTooltips());
        startPointsOverlay.Hide(instant: true);
        grid.SetField(BuildField());
        grid.CommonFinalRewards = [.. Set.FinalRewards.Where(final => final.Tier == MicrotransactionEventPachinkoFinalRewardTier.Common).Select(final => final.Reward)];
    }

    protected override void Refresh()
    {
        base.Refresh();
        bundlesButton.Active = HasBundles;
    }

    protected override void OpenChancesWindow() =>
        Ui.Show(new PachinkoEventChancesWindow.ShowData(new(Set, goldRoll: false), new(Set, goldRoll: true), Record.RollCount));

    protected override async Task RollTask(int rollCount, bool goldRoll)
    {
        var starts = await PickStarts(rollCount);
        var command = new MicrotransactionEventPachinkoRollCommand { StartPoint = starts, RollCount = rollCount, GoldRoll = goldRoll, ActivityGuid = Run.Guid };
        await Draw(() => Predict(command), command, (drop, _) => ShowDrop(drop.Paths, drop.Rewards));
    }

    /// <summary>Nothing is spent before the last pick: until then the player can call it off.</summary>
    async Task<List<PachinkoCoord>> PickStarts(int count)
    {
        var starts = new List<PachinkoCoord>();
        var during = picking = Showing.Nested();
        during.OnEnd(() =>
        {
            IsBusy = false;
            startPointsOverlay.Hide();
        });
        IsBusy = true;
        startPointsOverlay.Show(grid.StartCells);
        while (true)
        {
            startOverlayInfoCounter.Text = Localization.GetTranslation(Words + "rolling_info_counter_text", starts.Count.Digits(), count.Digits());
            if (starts.Count == count) break;
            starts.Add(await grid.NextStart(during));
            _ = pickCounter.Pop(1.08f);
        }
        during.End();
        return starts;
    }

    /// <summary>The tiles hold what will arrive from each.</summary>
    (List<BallPath> Paths, List<RewardBase> Rewards) Predict(MicrotransactionEventPachinkoRollCommand command)
    {
        var paths = Rule.Roll(Record, Profile._id, Set, command.StartPoint, command.GoldRoll, command.RollCount);
        var rewards = Ui.Player.AsReceived(paths.SelectMany(Rule.GetRewards));
        var next = new Queue<RewardBase>(rewards);
        return (paths.ConvertAll(path => path.ConvertAll(tile => tile.GivesReward ? tile.With(next.Dequeue()) : tile)), rewards);
    }

    async Task ShowDrop(List<BallPath> paths, List<RewardBase> rewards)
    {
        await flights.Drop(paths, Showing);
        await Showing.Delay(EndDelay);
        await Windows.Show<RewardsWindow, List<RewardBase>>(rewards);
        // Somebody may have come, and would bring fragments the next time.
        grid.SetField(BuildField());
    }

    void OpenRefreshWindow()
    {
        if (!CheckInteractionAllowed()) return;
        Ui.Show(new PachinkoEventRefreshWindow.ShowData(Set.AdditionalFieldTiles.ConvertAll(tile => tile.Reward), () => Showing.Start(DealAnew)));
    }

    async Task DealAnew()
    {
        if (!Ui.Player.Execute(new MicrotransactionEventPachinkoRefreshCommand { ActivityGuid = Run.Guid })) return;
        IsBusy = true;
        await grid.TurnOver(BuildField(), Showing);
        IsBusy = false;
    }

    /// <summary>With the prizes as they would arrive now.</summary>
    MicrotransactionEventPachinkoField BuildField() => new(Rule.BuildField(Record, Profile._id, Set).Tiles.Values
        .Select(tile => tile.Data.Reward is { } reward ? tile.With(Ui.Player.AsReceived(reward)) : tile));
}
