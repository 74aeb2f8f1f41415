namespace Velmorin.Client.Features;

/// <summary>
/// What slots and pachinko share: one or eleven rolls for tickets, the day's rolls for gold, and the fragments of the two big
/// prizes. The layout of each places the controls.
/// </summary>
/// <param name="words">What the keys of its texts begin with: "#slots_event_window_".</param>
/// <param name="buttonSize">Of the two buttons for tickets.</param>
public abstract class RollEventWindow<TSet>(GameUi ui, SoundManager sound, BundleVisualUtils offers, string words, ButtonSize buttonSize)
    : ChanceEventWindow(ui, sound, offers) where TSet : RollRewardSet
{
    protected readonly UIButton x1Button = Buttons.Price(size: buttonSize);
    protected readonly UIButton x11Button = Buttons.Main(size: buttonSize);
    protected readonly GoldRollBox goldRolls = new(words);
    protected readonly UIButton chancesButton = ChancesButton();
    protected readonly ResourceCounter ticketResourceCounter = new(ui);
    protected readonly FragmentBars fragments = new(ui);

    protected TSet Set { get; private set; } = null!;

    protected abstract RewardSetsConfigProvider<TSet> Sheet { get; }

    protected abstract int GoldRollsLeft { get; }

    /// <summary>What tickets can bring; the fragments are found among it.</summary>
    protected abstract IEnumerable<RewardBase> Prizes { get; }

    /// <summary>How many rolls each one that is paid for brings just now.</summary>
    protected virtual int RollsForOne => 1;

    protected virtual bool GoldButtonHasDot => false;

    protected override IEnumerable<Node> RestingControls => [x1Button, x11Button, goldRolls.Button, chancesButton];

    int GoldRollCount => goldRolls.IsMultiple ? RollRewardSet.GetGoldRollsAtOnce(GoldRollsLeft) : 1;

    /// <summary>The player has asked for so many rolls, and can pay for them.</summary>
    protected abstract Task RollTask(int rollCount, bool goldRoll);

    protected abstract void OpenChancesWindow();

    protected override void OnCreated()
    {
        x1Button.SetOnClickAction(() => Roll(1, goldRoll: false));
        x11Button.SetOnClickAction(() => Roll(RollRewardSet.ManyRolls, goldRoll: false));
        goldRolls.Button.SetOnClickAction(() => Roll(GoldRollCount, goldRoll: true));
        goldRolls.Toggled += UpdateButtons;
        chancesButton.SetOnClickAction(() =>
        {
            if (CheckInteractionAllowed()) OpenChancesWindow();
        });
    }

    protected override bool LoadSheets()
    {
        if (!int.TryParse(Event.event_data, CultureInfo.InvariantCulture, out var id))
        {
            this.CloseEmpty("Failed to parse reward set id from event data " + Event.event_data);
            return false;
        }
        if (Sheet.Find(id) is not { } set)
        {
            this.CloseEmpty("Couldn't find a reward set with id " + id.Digits());
            return false;
        }
        Set = set;
        return true;
    }

    protected override void Prepare()
    {
        ticketResourceCounter.Resource = Set.TicketResource;
        fragments.Init(Prizes);
        // Gold comes in all the time, and every roll is a command.
        Ui.Player.OnChanged(Showing, UpdateButtons);
    }

    protected override void Refresh()
    {
        UpdateButtons();
        if (!IsBusy) fragments.Refresh();
    }

    protected void UpdateButtons()
    {
        var tickets = Ui.Player.Count(Set.TicketResource);
        ShowPrice(x1Button, "x1_button_label", 1, goldRoll: false);
        ShowPrice(x11Button, "x11_button_label", RollRewardSet.ManyRolls, goldRoll: false);
        ShowPrice(goldRolls.Button, "gold_button_label", GoldRollCount, goldRoll: true);
        x1Button.SetBadgeState(tickets is > 0 and < RollRewardSet.ManyRollsPrice);
        x11Button.SetBadgeState(tickets >= RollRewardSet.ManyRollsPrice);
        goldRolls.Button.SetBadgeState(GoldButtonHasDot);
        goldRolls.Show(GoldRollsLeft, Counted("gold_multiple_roll_label", RollRewardSet.GetGoldRollsAtOnce(GoldRollsLeft)));
    }

    void ShowPrice(UIButton button, string key, int rollCount, bool goldRoll)
    {
        var price = Set.GetPrice(goldRoll, rollCount)!;
        button.ShowCost(Ui, price.ResourceType, price.Price, Counted(key, rollCount * RollsForOne));
    }

    string Counted(string key, int count) => Localization.ApplyEndings(Localization.GetTranslation(words + key, count.Digits()));

    void Roll(int rollCount, bool goldRoll)
    {
        if (!CheckInteractionAllowed()) return;
        var price = Set.GetPrice(goldRoll, rollCount)!;
        if (goldRoll && GoldRollsLeft < rollCount) Ui.Refuse(words + "gold_rolls_spent");
        else if (Ui.Affords(price.ResourceType, price.Price)) Showing.Start(() => RollTask(rollCount, goldRoll));
    }
}
