namespace Velmorin.SharedRules.Tests;

/// <summary>
/// Plays the first day on the game's own rules and sheets, as a simple player who follows the current quest and else
/// buys what pays back soonest. Whether something can be done is left to the rules: the player tries, and sees whether
/// it has worked. Beside this file: the town and its people; what lies outside of it.
/// </summary>
sealed partial class FirstDayPlayer
{
    const string QuestLine = "village";

    /// <summary>How long people need for what they do, in times of somebody who never pauses.</summary>
    const double Pace = 1.3;

    readonly DualRun run = new(stores: new() { PvP = new FixedOpponent(100, 100, 1_000_000_000) });
    double now, away;
    ulong paidSeconds;

    /// <summary>What was reached, such as "building 2", "amara" or "rank 3", by minutes of play.</summary>
    public Dictionary<string, double> Reached { get; } = [];

    /// <summary>The longest time, in seconds, without anything to do but tap the farm.</summary>
    public double LongestPause { get; private set; }

    public VelmorinGameProfile Profile => run.Profile;

    public ulong Income => GoldCalculator.GetTotalGoldIncomeValue(Profile);

    /// <summary>The number of the current quest.</summary>
    public int Quest => Profile.Village.VillageQuestId[QuestLine];

    Constants Constants => run.Rules.Config<Constants>(Profile);

    QuestProgressConfigData Goal => CurrentQuest.questConfigData.QuestProgressConfigData;

    FeatureQuestConfigData CurrentQuest =>
        run.Rules.Config<VillageQuestsRoadmapConfigProvider>(Profile).GetQuests(QuestLine).First(quest => quest.id == Quest);

    public void Play(TimeSpan time)
    {
        var end = now + time.TotalSeconds;
        var pause = 0.0;
        while (now < end && pause < 180)
        {
            if (Act())
            {
                pause = 0;
                continue;
            }

            Tap();
            pause++;
            LongestPause = Math.Max(LongestPause, pause);
        }
    }

    public void GoAway(TimeSpan time)
    {
        now += time.TotalSeconds;
        away += time.TotalSeconds;
        run.Wait(time).Run(new ApplyOfflineRewardsCommand());
        paidSeconds += (ulong)time.TotalSeconds;
    }

    public void AssertBothSidesEqual() => run.AssertEqual();

    /// <summary>True when something was done.</summary>
    bool Act() => ClaimQuest() || Rise() || FollowQuest() || UseItems() || Train() || (Quest > 6 && UpgradeWithPlans()) ||
        (Quest > 26 && ImproveFellows()) || (Owned(ResourcesUtils.Gold) > 1000 * Income && SpendGold(0.1)) ||
        GoOut() || Teach() || Walk() || StayHome() || SpendGold(1);

    bool ClaimQuest()
    {
        if (!run.Rules.QuestProgressController.GetQuestState(Profile, CurrentQuest.questConfigData).IsCompleted) return false;
        run.Run(new SelectNextVillageQuestCommand { Type = QuestLine });
        // At first every task is new and wants to be read.
        Take(Quest < 45 ? 13 : 3);
        return true;
    }

    bool Rise()
    {
        if (!Try(new UpgradeProfileCommand(), () => Profile.Profile.PlayerRank, 8)) return false;
        var rank = run.Rules.Config<ProfileConfigsProvider>(Profile).profileLevels[Profile.Profile.PlayerRank];
        if (rank.fellow_id.Length > 0) run.Run(new ProfileAddFellowForRankCommand { FellowId = rank.fellow_id });
        return true;
    }

    bool FollowQuest() => Goal.quest_type switch
    {
        "build_building_total" when Named is { } type => Build(type),
        "hire_employees_total" when Named is { } type => Hire(type),
        "buildings_level_total" when Named is { } type => Upgrade(type),
        "collect_resource_from_farm_total" => Tap(),
        "complete_stage_total" => Sail(),
        "roaming_sum_total" => Walk(1),
        "family_go_on_random_dates_total" => GoOut(1),
        "embassy_train_ambassadors_total" or "embassy_graduate_ambassadors_total" => Teach() || GoOut(1),
        "pvp_complete_fight_total" or "pvp_defeated_fellow_total" => Fight(),
        "fellow_upgrade_operation_skill_total" or "fellows_with_artifact_total" or "artifact_max_level_total" => ImproveFellows(),
        "family_gift_total" or "union_ambassadors_total" or "family_blessing_skill_level_total" => StayHome(),
        _ => false,
    };

    /// <summary>The building that the quest is about.</summary>
    VillageBuildingType? Named => EnumParser<VillageBuildingType>.TryConvert(Goal.modulation, out var type) ? type : null;

    bool Tap()
    {
        run.Run(new CollectResourceFromFarmCommand());
        Pass(1);
        return true;
    }

    /// <param name="measure">Rises when it has worked.</param>
    bool Try(ICommandData command, Func<double> measure, double seconds)
    {
        var before = measure();
        run.Try(command);
        var hasWorked = measure() > before;
        if (hasWorked) Take(seconds);
        return hasWorked;
    }

    /// <summary>Something takes its time, and whoever is new is welcomed.</summary>
    void Take(double seconds)
    {
        var people = Profile.Fellows.Collection!.Count + Profile.Family.Collection!.Count;
        var unknown = people - Reached.Keys.Count(Profile.HasFellow) - Reached.Keys.Count(Profile.HasFamily);
        Pass((seconds + 30 * unknown) * Pace);
        Remember();
        if (unknown > 0) AssignFellows();
    }

    void Pass(double seconds)
    {
        now += seconds;
        var due = (ulong)now - paidSeconds;
        if (due > 0)
        {
            run.Wait(TimeSpan.FromSeconds(due)).Run(new ProduceGoldCommand { Count = due });
            paidSeconds += due;
        }
    }

    void Remember()
    {
        string[] reached =
        [
            $"quest {Quest}", $"building {Profile.Village.Buildings.Count}", $"rank {Profile.Profile.PlayerRank}", $"stage {Profile.Stage.stage_num}",
            .. Profile.Fellows.Collection!.Select(fellow => fellow.Id), .. Profile.Family.Collection!.Select(member => member.Id),
            .. Profile.Fellows.Collection!.Where(fellow => fellow.LastLimitBreakLevel > 0).Select(fellow => $"limit break {fellow.LastLimitBreakLevel}"),
        ];
        foreach (var what in reached) Reached.TryAdd(what, (now - away) / 60);
    }

    ulong Owned(string resourceId) => Profile.GetResourceCount(resourceId, run.Rules);
}
