namespace Velmorin.Client.Ui;

/// <summary>
/// Opens when something costs more than the player has. It offers an item from the storage that turns into what is missing,
/// or else the places where that can be earned.
/// </summary>
public sealed class NotEnoughWindow(GameUi ui, ResourcesGoToController goTo, FlyText flyText) : UIWindowBase<NotEnoughWindow.ShowData>
{
    /// <param name="Params1">Goes into the command that uses an item, such as the embassy's slot.</param>
    /// <param name="CountResource">The resource whose count is told instead; for the embassy, the amount that fills all slots.</param>
    public sealed record ShowData(string ResourceId, ulong NeedCount, int Params1 = 0, string? CountResource = null) : IShows<NotEnoughWindow>;

    const string StorageSource = "use_resource_in_storage_only_go_to";
    const float SourcesWidth = 1180, ItemWidth = 900;

    readonly SourcesResourcePage sourcesPage = new(ui, goTo);
    readonly UseResourcePage useResourcePage = new(ui, flyText);
    readonly UseResourceSpyPage useResourceSpyPage = new(ui);
    readonly CombineResourcePage combineResourcePage = new(ui);
    [Unnamed] readonly Dialog dialog = new("#info_window_not_enough_resources");
    string missingId = "";
    UInt128 wanted;
    ResourceConfigData? resourceToExchange;
    bool hasEnoughToExchange;

    Player Player => ui.Player;

    /// <summary>For the embassy the field holds a number.</summary>
    string? CountedId => ulong.TryParse(Data.CountResource, CultureInfo.InvariantCulture, out _) || Data.CountResource == "" ? null : Data.CountResource;

    string PricedId => CountedId ?? Data.ResourceId;

    List<string> Triggers => Player.Profile.Purchases.SpecialTriggers ?? [];

    /// <summary>What one of these gives depends on the town, and one is always enough.</summary>
    public static bool IsCustomUseResource(ResourceConfigData item) => item.Use is EarningCard;

    protected override Node Layout()
    {
        dialog.Add(sourcesPage, useResourcePage, useResourceSpyPage, combineResourcePage);
        return dialog;
    }

    protected override void OnCreated()
    {
        foreach (var page in dialog.Panel.OfType<ExchangePage>()) page.Done += CloseAfterAction;
    }

    /// <summary>It is on top already when it is asked for another resource, and then gets no focus anew.</summary>
    protected override void PrepareForShow()
    {
        // Midnight may have passed, and the day's quests and offers are new ones then.
        ui.Go(new Doors.ActivityCheck());
        wanted = (UInt128)Player.Count(PricedId) + Data.NeedCount;
        if (Active && Windows.LastOpenedWindow == this) InitUI();
    }

    /// <summary>An offer over it may have brought what was missing.</summary>
    protected override void OnFocus()
    {
        if (Data.NeedCount > 0 && Player.Count(PricedId) >= wanted) CloseAfterAction();
        else InitUI();
    }

    protected override void OnShowFinish() => Showing.Start(CheckSpecialTriggers);

    void InitUI()
    {
        var resources = Player.Rules.ResourcesProvider;
        missingId = resources.GetResource(Player.Profile, Data.ResourceId)?.id ?? Data.ResourceId;
        var item = resourceToExchange = resources.GetFirstResourceToExchange(Player.Profile, missingId);
        var price = item?.Use.Price ?? 0;
        hasEnoughToExchange = item is not null && Player.Count(item.id) >= price;
        if (item is not null && hasEnoughToExchange && price > 0)
        {
            ExchangePage page = price > 1 ? combineResourcePage : item.Use is EmbassyRefill ? useResourceSpyPage : useResourcePage;
            SwitchTo(page);
            page.Init(Data with { ResourceId = missingId }, item);
            return;
        }

        var canBeEarned = !hasEnoughToExchange && CanBeEarned(missingId);
        if (!canBeEarned && !hasEnoughToExchange && item is not null && CanBeEarned(item.id))
        {
            ShowSources(item.id, null);
            return;
        }
        ShowSources(missingId, CountedId);
    }

    void ShowSources(string id, string? countedId)
    {
        sourcesPage.Init(id, countedId, SourcesOf(id).FindAll(FilterGoTos));
        SwitchTo(sourcesPage);
    }

    List<ResourcesGoToData> SourcesOf(string id) => goTo.GoToSources.GetValueOrDefault(id) ?? [];

    /// <summary>The storage is no source while it holds nothing: its row isn't listed, and the page would be empty.</summary>
    bool CanBeEarned(string id) => SourcesOf(id).Exists(FilterGoTos);

    bool FilterGoTos(ResourcesGoToData source) =>
        goTo.IsOpen(source) && (source.SourceName != StorageSource || (source.Value.Length > 0 && Player.Count(source.Value) > 0));

    void SwitchTo(Node page)
    {
        foreach (var other in new Node[] { sourcesPage, useResourcePage, useResourceSpyPage, combineResourcePage }) other.Active = other == page;
        dialog.Panel.Width = page == sourcesPage && sourcesPage.IsWide ? SourcesWidth : ItemWidth;
    }

    /// <summary>The shortage is noted in the profile, where it may start an offer.</summary>
    async Task CheckSpecialTriggers()
    {
        string[] ids = resourceToExchange is { } item ? [missingId, item.id] : [missingId];
        var fresh = ids.Select(id => PurchasesCommandProcessor.SpecialTriggerNoResourcePrefix + id).Except(Triggers).ToList();
        foreach (var trigger in fresh) Player.Execute(new AddSpecialTriggerCommand { SpecialTrigger = trigger });
        if (fresh.Count > 0) await ui.Open(new Doors.ActivityCheck());
        ui.Go(new Doors.ShortageOffer(hasEnoughToExchange ? [missingId] : ids));
    }

    /// <summary>Unlike the cross, this also ends the shortage.</summary>
    void CloseAfterAction()
    {
        HideWindow();
        if (Triggers.Count > 0) Player.Execute(new ClearSpecialTriggersCommand());
    }
}
