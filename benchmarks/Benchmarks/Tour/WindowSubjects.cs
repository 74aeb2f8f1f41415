using System.Collections;
using System.Linq.Expressions;
using System.Reflection;
using Velmorin.Client.Start;

namespace Velmorin.Benchmarks;

/// <summary>
/// Makes up what any window is shown with, from the veteran's things: records are built from their parameters, lists from their
/// elements, callbacks do nothing. A new window needs a line here only for a kind of thing that no other window takes.
/// </summary>
sealed class WindowSubjects(GameLifetimeScope scope)
{
    const int ListLength = 4;

    readonly GameUi ui = scope.Get<GameUi>();
    string window = "";

    Player Player => ui.Player;

    VillageServerData Village => Player.Profile.Village;

    /// <summary>What the doors of some windows do before they open them.</summary>
    public async Task Prepare()
    {
        if (Player.Profile.PvPData.Deck.Fellows.Count == 0) Player.Execute(new PvPChangeDeckCommand
        {
            DeckId = PvPUtils.MainDeckId,
            Fellows = [.. Player.Profile.Fellows.Collection!.Take(PvPUtils.DeckSize).Select(fellow => fellow.Id)],
        });
        if (Player.TakenSeats().All(slot => slot.NameHasBeenChanged)) Player.Execute(new AddAmbassadorsCommand
        {
            PlayerLanguage = "English",
            Data = [new() { Rarity = Village.Ambassadors[0].Rarity, FamilyId = Player.Profile.Family.Collection![0].Id }],
        });
        await scope.Get<PvPRepositoriesCollection>().LoadOpponent(Guid.Empty);
    }

    /// <summary>All is made beforehand, so that none of it counts as the window's time.</summary>
    public Func<Task> Opener(Type type)
    {
        window = type.Name;
        if (type.IsSubclassOf(typeof(ChanceEventWindow)) && type != typeof(MicrotransactionEventsWindow))
        {
            var hub = Make<MicrotransactionEventsWindow.ShowData>();
            // The barrels' door gives a present first.
            if (type == typeof(BarrelEventWindow) && Player.Profile.MicrotransactionEventData.Barrel?.ActivityGuid != hub.ServerData.Guid)
                Player.Execute(new MicrotransactionEventBarrelStartCommand { ActivityGuid = hub.ServerData.Guid });
            return () => scope.Get<ChanceEventDoors>().OpenEventWindow(hub);
        }
        var data = type.GetProperty(nameof(UIWindowBase<>.Data))?.PropertyType;
        var opener = GetType().GetMethod(data is null ? nameof(Plain) : nameof(WithData), BindingFlags.NonPublic | BindingFlags.Instance)!;
        return (Func<Task>)opener.MakeGenericMethod(data is null ? [type] : [type, data]).Invoke(this, null)!;
    }

    Func<Task> Plain<TWindow>() where TWindow : UIWindowBase => () => ui.Windows.Show<TWindow>();

    Func<Task> WithData<TWindow, TData>() where TWindow : UIWindowBase<TData>
    {
        var data = Make<TData>();
        return () => ui.Windows.Show<TWindow, TData>(data);
    }

    T Make<T>() => (T)Make(typeof(T), "")!;

    object? Make(Type type, string name)
    {
        if (type == typeof(string)) return Word(name);
        if (Thing(type) is { } thing) return thing;
        if (type.IsPrimitive) return Convert.ChangeType(name == "DeckId" ? PvPUtils.MainDeckId : 1, type, null);
        if (type.IsValueType && !type.IsGenericType) return Activator.CreateInstance(type);
        if (type.IsSubclassOf(typeof(Delegate))) return DoNothing(type);
        if (type.IsAssignableTo(typeof(IEnumerable)))
        {
            var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(type.GenericTypeArguments))!;
            while (list.Count < ListLength) list.Add(Make(type.GenericTypeArguments[0], name));
            return list;
        }
        var constructor = type.GetConstructors()[0];
        return constructor.Invoke([.. constructor.GetParameters().Select(p => p.HasDefaultValue ? p.DefaultValue : Make(p.ParameterType, p.Name!))]);
    }

    static Delegate DoNothing(Type type)
    {
        var call = type.GetMethod(nameof(Action.Invoke))!;
        return Expression.Lambda(type, Expression.Default(call.ReturnType), call.GetParameters().Select(p => Expression.Parameter(p.ParameterType))).Compile();
    }

    /// <summary>By the name of the parameter.</summary>
    string Word(string name) => name switch
    {
        "Id" or "id" or "FamilyId" => window.StartsWith("Family") ? Player.Profile.Family.Collection![0].Id : Player.Profile.Fellows.Collection![0].Id,
        "ResourceId" when window is nameof(PvPFightWindow) => "",
        "ResourceId" when window is nameof(PvPPowerUpWindow) => ResourcesUtils.PvPAdvancedFightResource,
        "ResourceId" or "BaseResourceId" or "AdvancedResourceId" or "ResourceIdToSelect" => ResourcesUtils.Gold,
        "ShopToShow" => HardShopEntrance.VisualGroup,
        "ShopVisualGroup" => "1button_supplies",
        "FirstPage" => "barrels",
        "SpineName" => "zahira_SkeletonData",
        "Image" or "Portrait" or "OpponentAvatar" => "i_noemi_big",
        "QuestType" => VillageQuestsRoadmapService.VillageLine,
        "CharacterId" => Heroine.CharacterName,
        "CharacterAssetName" => Heroine.Skeleton,
        "SceneId" => "garden",
        "DirectId" => "chat_linh",
        "key" => "rare",
        _ => "#artifacts_window_info",
    };

    /// <summary>Null for what can be built from its parameters.</summary>
    object? Thing(Type type) => Things().FirstOrDefault(make => make.Method.ReturnType == type)?.DynamicInvoke();

    Delegate[] Things() =>
    [
        () => Player,
        () => new RewardBase(RewardType.Resource, ResourcesUtils.Gold, 1000),
        () => TimeSpan.FromHours(3),
        () => new VillageBuilding(Player, VillageBuildingType.Market),
        () => Village.Ambassadors.Find(ambassador => !ambassador.IsSettled)!,
        () => Village.Ambassadors.Select(ambassador => Village.FindSlotOf(ambassador.Id)).First(slot => slot is not null)!,
        () => new AmbassadorsUnionOfferDTO { AmbassadorName = "Corin", Portrait = Village.Ambassadors[0].Portrait, Earnings = 1000 },
        () => new PlayerInboxRewardDto { Title = Word(""), Description = Word(""), Rewards = Make<List<RewardBase>>() },
        () => new FamilyDateResultWindow.ShowData([new(FellowRarity.SR, "noemi", "noemid2", "i_noemi_big", 63, 50)]),
        () => Player.Table<SkillsDataProvider>().Skills.Values.First(),
        () => Player.Table<DialogueDataProvider>().FindAll(["meet_kofi"], this),
        () => Player.Table<RoamingConfig>().Find(window == nameof(RoamingBarWindow) ? "joren" : "dario")!,
        () => new RoamingEncounter(Player.Table<RoamingConfig>().Find("bram")!, 0, 0),
        () => Player.Table<StageRandomEventsConfigProvider>().stageEventsEvents.Values
            .First(row => row.Type == (window == nameof(StageEventFellowsWindow) ? StageRandomEventType.fellow : StageRandomEventType.question)),
        () => Player.Profile.PvPData.Deck,
        () => scope.Get<PvPRepositoriesCollection>().GetCachedOpponent(Guid.Empty)!,
        () => new LeaderboardWindow.ShowData("pvp", PvPPaths.Top, "#pvp_leaderboard_type", "megaphone"),
        () => new BankWindow.PageVisualData(BankWindow.VisualType.GemsPage),
        () => new BankEventsWindow.ShowData("barrels", null, "zahira_SkeletonData"),
        () => new[] { window, nameof(BundleValueWindow) }.SelectMany(name => scope.Get<BundleVisualUtils>().Module.GetActiveBundleGroups(new(name))).First(),
        () => scope.Get<ActivitiesBattlePassModule>().BattlePasses[0],
        () => Player.SummonsOf(window == nameof(SummonArchdemonsWindow) ? "archdemons" : "felbar"),
        IReadOnlyList<QuestDataWrapper> () => scope.Get<ActivitiesQuestsModule>().GetQuests("weekly_battle_pass_quests"),
        () => Player.Table<EventsRankingRushConfigProvider>().events.Values.First().improvement_id_quest.FindAll(way => way.quest_type.Length > 0),
        () => new EventsTasksWindow.ShowData(null, ui.FindRun("mt_barrel_1")!.Row.group, "barrel"),
        () => Player.Table<EventsSevenDaysConfigProvider>().events[1],
        () => Player.Table<Events1ButtonConfigProvider>().events[1],
        () => Player.Table<GameEventConfigProvider>().events.Values.OrderBy(row => !IsAbout(row.gameType)).First(),
        () => Player.Table<MicrotransactionEventsConfigProvider>().transEvents.Values.OrderBy(row => !IsAbout(row.type)).First(),
        () => Player.Table<MicrotransactionEventPachinkoConfigProvider>().RewardSets[0],
        () => Player.Table<MicrotransactionEventSlotsConfigProvider>().RewardSets[0],
        () => ui.FindRun(ActivityName)!.Data,
    ];

    string ActivityName =>
        window.StartsWith("Ranking") ? "ranking_rush_village_earning"
        : window.StartsWith("Events1Button") ? Make<Events1ButtonConfigData>().activity_name
        : window.StartsWith("Game") || window.StartsWith("TileMerge") ? Make<GameEventConfigData>().activity_name
        : Make<MicrotransactionEventConfigData>().activity_name;

    bool IsAbout(Enum kind) => window.Contains(kind.ToString(), StringComparison.OrdinalIgnoreCase);
}
