using EventType = Velmorin.SharedRules.MicrotransactionEventConfigData.MicrotransactionEventType;

namespace Velmorin.Client.Features;

/// <summary>The door of a chance event: what there is to win and until when, and the ways to its game, quests, bundles and shop.</summary>
public sealed partial class MicrotransactionEventsWindow(GameUi ui, SoundManager sound, BundleVisualUtils offers, ChanceEventDoors doors,
    BundlesActivitiesModule bundles) : ChanceEventWindow(ui, sound, offers, FestivalMusic)
{
    /// <summary>The four games are shown with it too.</summary>
    public sealed record ShowData(MicrotransactionEventConfigData ConfigData, ServerActivityResponseDTO ServerData) : IShows<MicrotransactionEventsWindow>;

    /// <summary>Its main resource buys the big reward.</summary>
    bool HasExchange => Event.type is EventType.barrel or EventType.recruit;

    protected override void OnCreated()
    {
        enterButton.SetOnClickAction(() => doors.OpenEventWindow(Data));
        achievementButton.SetOnClickAction(() => Windows.Show(new SevenDaysQuestsWindow.ShowData(Event)));
        bundlesButton.SetOnClickAction(ShowBundlesWindow);
        shopButton.SetOnClickAction(() => Windows.Show(new ShopWindow.ShowData(Event.shop_visual_group)));
        extraExchangeButton.SetOnClickAction(() => Ui.GoToPerson(Event.big_reward, atStars: true));
    }

    /// <summary>Quests pay what a draw costs; the rest is won by drawing.</summary>
    public override GoToPath GetGoToPath() => new GoToPath().For([ResourcesGoToData.Event], quest =>
        quest.modulation == ChanceEventDoors.TicketOf(Event.type) ? achievementButton : enterButton);

    protected override void Prepare()
    {
        doors.Register(Run);
        customBG.Address = Event.bg_name;
        Showing.Start(() => customBGVideo.LoadCustomBgVideo(Event.video_bg_name, Showing));
        figure.Show(Event.spine_name, Showing, "wave", Event.spine_view);
        bigReward.Init(Event.big_reward);
        var prizes = SecondRewards.PrizesOf(Ui, Event);
        ShowPrizes(HasExchange ? [.. prizes.Take(1)] : prizes);

        var name = Localization.GetTranslation($"#microtrans_event_name_{Event.type}");
        var slogan = Localization.GetTranslation($"#microtrans_event_title1_{Event.type}");
        // The same words never stand twice side by side.
        (head.Title, title.Text, duration.Text) = (name == slogan ? "" : name, slogan, Run.DurationText);
        headline.Text = SecondRewards.HeadlineOf(Ui, Event);
        banner.Address = Event.type == EventType.barrel ? "banner-barrels" : $"banner-{Event.type}";
        servers.Active = Event.type == EventType.pachinko && Run.IsCrossServer;
        servers.ShowBriefly(Run);

        exchange.Active = HasExchange && Event.main_resource.Length > 0;
        mainResource.Resource = HasExchange ? TicketBeside() : Event.main_resource;
        mainResource.Active = mainResource.Resource.Length > 0;

        // The plate counts the main resource already.
        string TicketBeside() => Event.type == EventType.barrel ? ChanceEventDoors.TicketOf(Event.type) : "";
    }

    protected override void OnShowStart() => title.PopIn();

    /// <summary>One alone has its name and the event's line beside it; several fill the row, and the line stands on the banner.</summary>
    void ShowPrizes(List<RewardBase> prizes)
    {
        var line = SecondRewards.LineOf(Ui, Event);
        secondRewards.Show(prizes);
        prizeWords.Active = prizes.Count == 1;
        // A thing has its name below it already.
        var thing = prizes is [{ Kind: RewardType.Resource } only] ? only : null;
        prizeName.ShowText(prizeWords.Active && thing is null ? SecondRewardPreviewEvent.NameOf(Ui, prizes[0]) : "");
        description.ShowText(thing is null ? line : Ui.WordsOf(thing).Description);
        tagline.ShowText(prizeWords.Active ? "" : line);
    }

    protected override void Refresh()
    {
        bundles.EnsureActiveBundleGroupsStarted();
        (bundlesButton.Active, achievementButton.Active) = (HasBundles, Run.IsActive);
        achievementButton.SetBadgeState(doors.HasQuestReward(Event));
        if (exchange.Active) RefreshExchange();
        Tick();
    }

    protected override void Tick()
    {
        var isOpen = doors.CheckActivePhase(Event, Run);
        remaining.Text = Run.RemainingText;
        enterButton.InitCenteredTextWithIcon(isOpen ? "#event_1button_enter_button" : "#event_1button_enter_button_finished", Event.icon_name);
        enterButton.LooksReady = isOpen;
        enterButton.SetBadgeState(doors.BadgeEnterButton(Event, Run));
    }

    void RefreshExchange()
    {
        var resources = Ui.Player.Rules.ResourcesProvider;
        resourceCount.Show(Ui, Event.main_resource, doors.PriceOfBigReward(Event));
        extraExchangeButton.InitCenteredText(ExchangeKey);
        extraExchangeButton.SetBadgeState(doors.CanExchange(Event));

        var fragment = Event.type == EventType.recruit && resources.GetResource(Profile, Event.main_resource) is { } main
            ? resources.GetFirstResourceToExchange(Profile, main.id)
            : null;
        fragmentCount.Active = fragment is not null;
        if (fragment is not null) fragmentCount.Show(Ui, fragment.id, fragment.exchange_resource_price);
    }
}
