namespace Velmorin.Client.Ui;

/// <summary>A capsule that follows what the player has of one resource: <c>new ResourceCounter(ui, "gems")</c>.</summary>
public sealed class ResourceCounter : ResourceCapsule
{
    /// <summary>For what changes without a command, such as the resource behind an event's alias.</summary>
    const double UpdatePeriod = 1;

    readonly GameUi ui;
    string resource;
    ulong? shown;
    bool waits;

    /// <param name="plus">Gems have one that leads to the bank; with this others have one that tells where to get more.</param>
    public ResourceCounter(GameUi ui, string resource = "", bool plus = false)
    {
        (this.ui, this.resource) = (ui, resource);
        if (resource == ResourcesUtils.Gems) OnPlus = () => ui.Go(new Doors.Bank());
        else if (plus) OnPlus = () => ui.Show(new NotEnoughWindow.ShowData(Resource, 1));
    }

    /// <summary>Empty: it follows nothing, and shows what it is told.</summary>
    public string Resource
    {
        get => resource;
        set
        {
            resource = value;
            if (ActiveInTree) StartUpdating();
        }
    }

    /// <summary>"14/19", for what grows back up to a limit.</summary>
    public bool ShowsLimit { get; init; }

    /// <summary>With the income beside the amount.</summary>
    public bool ShowsIncome { get; init; }

    public void Set(ulong value) =>
        (Amount, shown) = (ShowsLimit && ui.Player.RestoreLimit(resource) is > 0 and var limit ? value.OutOf(limit) : value.Short(), value);

    public void UpdateResourceCounters()
    {
        if (resource.Length == 0) return;
        if (ShowsIncome) Income = ui.IncomeText(GoldCalculator.GetTotalGoldIncomeValue(ui.Player.Profile));
        var (before, now) = (shown, ui.Player.Count(resource));
        // Gold rises every second: it would never stand still.
        var isGain = now > before && resource != ResourcesUtils.Gold;
        if (isGain && ui.KeepsGainsSecret)
        {
            if (!waits) WhileActive.Start(UpdateWhenTold);
        }
        else if (isGain && !ShowsLimit) CountTo(before!.Value, (shown = now).Value);
        else if (now != before || ShowsLimit) Set(now);
    }

    protected override void OnEnabled()
    {
        StartUpdating();
        ui.Player.OnChanged(WhileActive, UpdateResourceCounters);
        WhileActive.Every(UpdatePeriod, UpdateResourceCounters);
    }

    void StartUpdating()
    {
        (shown, waits) = (null, false);
        if (resource.Length > 0) Icon = ui.IconOf(resource);
        UpdateResourceCounters();
    }

    async Task UpdateWhenTold(CancellationToken token)
    {
        waits = true;
        await Game.Frame.Until(() => !ui.KeepsGainsSecret, token);
        waits = false;
        UpdateResourceCounters();
    }
}
