namespace Velmorin.Playthrough;

/// <summary>
/// Somebody who comes once a day, stays for three quarters of an hour, and never pays. She does whatever she can afford, by the commands
/// that the windows would send, and only what they would offer: a refused command fails the test.
/// Beside this file: her town, her people, her journeys, and the events.
/// </summary>
sealed partial class Regular(PlayedGame game)
{
    const int Rounds = 3, FirstDayRounds = 20;

    static readonly TimeSpan stay = TimeSpan.FromMinutes(45);

    static readonly string[] plainItems =
    [
        "grand_earning_card", "earning_card", "basic_earning_card", "basic_hire_card", "advanced_hire_card", "restore_date_energy",
        "restore_roaming_energy",
    ];

    readonly DateTimeOffset began = game.Time.GetUtcNow();
    int visits;

    public Diary Diary { get; } = new();

    /// <summary>The diary counts whole days, from 1.</summary>
    TimeSpan Today => TimeSpan.FromDays(visits);

    Player Player => game.Player;

    VelmorinGameProfile Profile => game.Profile;

    RulesHost Rules => Player.Rules;

    Constants Constants => Player.Constants;

    ulong Gold => Player.Count(ResourcesUtils.Gold);

    public void Visit()
    {
        ComeBack();
        // On the first day there is something new every other minute.
        var rounds = visits == 1 ? FirstDayRounds : Rounds;
        for (var round = 0; round < rounds; round++)
        {
            TakeWhatIsReady();
            UseItems();
            GrowPeople();
            do Teach();
            while (GoOut());
            Walk();
            Fight();
            GrowTown();
            Sail();
            if (round == rounds - 1) PlayEvents();
            Diary.Note(Profile, Today);
            Pass(stay / rounds);
        }
        TakeWhatIsReady();
        Diary.Note(Profile, Today);
        var income = GoldCalculator.GetTotalGoldIncomeValue(Profile).Short();
        Diary.Note($"by evening stage {Profile.Stage.stage_num}, {Profile.Statistic.GraduateAmbassador} graduates, {income} gold a second", Today);
    }

    /// <summary>At the same hour each day. Once a week the program was closed meanwhile; else the machine has slept.</summary>
    void ComeBack()
    {
        var away = began.AddDays(visits++) - game.Time.GetUtcNow();
        if (visits % 7 == 0) game.Restart(away);
        else if (away > TimeSpan.Zero) Pass(away);
        game.Get<ClientActivities>().CheckActivities();
        if (ActivitiesQuestsCommandProcessor.IsNewActiveDay(Profile, Player.Now)) Do(new CheckChangedQuestCommand());
    }

    /// <summary>The town earns, and energy comes back.</summary>
    void Pass(TimeSpan time)
    {
        game.Sync();
        game.Sleep(time);
    }

    /// <summary>Quests of the town, ranks, and all that the calendar has for her.</summary>
    void TakeWhatIsReady()
    {
        var roadmap = game.Get<VillageQuestsRoadmapService>();
        foreach (var line in (string[])[VillageQuestsRoadmapService.VillageLine, VillageQuestsRoadmapService.EpicLine])
        {
            while (roadmap.GetQuestState(line) is { IsCompleted: true } && roadmap.HasNextQuest(line)) Do(new SelectNextVillageQuestCommand { Type = line });
        }

        while (ProfileCommandProcessor.CanUpgradeProfile(Profile, Rules)) Do(new UpgradeProfileCommand());
        if (ProfileCommandProcessor.CanClaimDailyReward(Profile, Rules)) Do(new ProfileClaimDailyRewardCommand());
        foreach (var rank in Player.Table<ProfileConfigsProvider>().LevelsWithFellows.Where(rank => rank.level <= Profile.Profile.PlayerRank))
        {
            if (!Profile.HasFellow(rank.fellow_id)) Do(new ProfileAddFellowForRankCommand { FellowId = rank.fellow_id });
        }

        if (Player.IsUnlocked(Constants.change_main_home_button_unlock)) ClaimFromCalendar();
    }

    /// <summary>She hoards nothing.</summary>
    void UseItems()
    {
        if (!Player.IsUnlocked(Constants.change_main_storage_unlock)) return;
        foreach (var id in plainItems) Use(id);
        foreach (var id in (string[])[ResourcesUtils.BasicElixir, ResourcesUtils.AdvancedElixir]) Use(id, Profile.Fellows.Collection![0].Id);
        if (Profile.Family.Collection is not [_, ..] family) return;
        foreach (var id in (string[])["intimacy_box", "blessing_box"]) Use(id, family[visits % family.Count].Id);
        Choose("gift_box", "gift_orchid", Player.Count("gift_box"));

        void Use(string id, string whom = "")
        {
            if (Player.Count(id) is > 0 and var count) Do(new UseResourceCommand { ResourceId = id, CountUse = count, StringParams1 = whom });
        }
    }

    void Choose(string box, string what, ulong count)
    {
        if (count > 0) Do(new UseSelectCommand { ResourceId = box, ExchangeResources = { [what] = (int)count } });
    }

    void Do(CommandDataBase command) => game.Execute(command);
}
