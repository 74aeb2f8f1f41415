using Rule = Velmorin.SharedRules.MicrotransactionEventBarrelCommandProcessor;

namespace Velmorin.Client.Features;

/// <summary>Nine barrels, a hammer for each. The grand prize brings all that is left, and nine new ones.</summary>
public sealed partial class BarrelEventWindow(GameUi ui, SoundManager sound, BundleVisualUtils offers, ActivitiesQuestsModule quests)
    : ChanceEventWindow(ui, sound, offers)
{
    const string Hammer = ResourcesUtils.MtEventResourceBarrel;
    const string TaskGroup = nameof(MicrotransactionEventConfigData.MicrotransactionEventType.barrel);

    MicrotransactionEventBarrelServerData Record => Profile.MicrotransactionEventData.Barrel!;

    RarityRewardSet Set => Rule.GetRewardSet(Profile, Event, Ui.Player.Rules);

    protected override IEnumerable<Node> RestingControls => [chancesButton, questsRewardButton, bundlesButton, extraExchangeButton];

    protected override void OnCreated()
    {
        barrelsController.BarrelClicked += index => Showing.Start(() => OnBarrelClick(index));
        chancesButton.SetOnClickAction(() => Ui.Show(Set.ChancesWindow(Record.Barrels, "#barrel_event_window_rewards_chances_tooltip")));
        bundlesButton.SetOnClickAction(ShowBundlesWindow);
        questsRewardButton.SetOnClickAction(() => Ui.Show(new EventsTasksWindow.ShowData(null, Event.activity_group, TaskGroup)));
        questsRewardButton.ShowsDot(() => EventsTasksWindow.CheckBadge(Ui.Player, quests, null, Event.activity_group, TaskGroup));
        extraExchangeButton.SetOnClickAction(() => Ui.GoToPerson(Event.big_reward));
    }

    protected override void Prepare()
    {
        resourceIcon.Address = Ui.IconOf(Hammer);
        bigRewardFace.Address = Ui.Player.Rules.RewardsApplier.GetRewardIcon(Profile, Event.big_reward) ?? "";
        summonResourceCounter.Resource = Event.main_resource;
        inputBlock.Active = false;
        LayOutLevel();
    }

    /// <summary>Its tasks lie over it.</summary>
    public override GoToPath GetGoToPath() => new GoToPath().For(QuestRouteRegistration.Spending, _ => barrelsController.FirstWhole);

    protected override void Tick() => remainingTimeLabel.Text = Run.RemainingText;

    protected override void Refresh()
    {
        ShowHammers(Ui.Player.Count(Hammer));
        (questsRewardButton.Active, bundlesButton.Active) = (Run.IsActive, HasBundles);
        extraExchangeButton.InitCenteredText(ExchangeKey);
        RefreshDots();
    }

    void ShowHammers(ulong count) => remainingResourceLabel.Text = count.Short().Colored(count > 0 ? Colors.Positive : Colors.Missing) + "/1";

    void LayOutLevel()
    {
        barrelsController.InitBarrels(Set, Record.Barrels);
        barrelsController.BringIn();
        if (Set.SuperReward is { } grand) superRewardPreview.Init(Ui.Player.AsReceived(grand.Reward));
    }

    async Task OnBarrelClick(int index)
    {
        if (IsBusy || !Record.IsWhole(index) || !Ui.Affords(Hammer, 1)) return;
        var command = new MicrotransactionEventBarrelBreakCommand { BarrelId = index, ActivityGuid = Run.Guid };
        await Draw(Predict, command, (result, _) => ShowBreak(index, result));
    }

    /// <summary>With the rewards as they will arrive.</summary>
    BarrelBreak Predict()
    {
        var result = Rule.PreviewBreak(Profile, Set);
        var gains = Ui.Player.AsReceived(result.Rewards);
        return result with { Drawn = result.Drawn with { Reward = gains[result.Rewards.IndexOf(result.Drawn.Reward)] }, Rewards = gains };
    }

    async Task ShowBreak(int index, BarrelBreak result)
    {
        var showing = Showing;
        ShowHammers(Ui.Player.Count(Hammer));
        _ = resourceIcon.Pop();
        inputBlock.Active = true;
        try
        {
            await barrelsController.ShowBreak(index, result, showing);
        }
        catch (OperationCanceledException) when (result.IsSuper)
        {
            // Whoever leaves early still learns what the level has brought.
            Ui.ShowGains(result.Rewards);
            throw;
        }
        inputBlock.Active = false;
        if (!result.IsSuper) return;
        await Ui.ShowRewards(result.Rewards).WaitAsync(showing);
        LayOutLevel();
        _ = superRewardPreview.Card.Appear();
    }
}
