/*
 * Builds a DualRun around one well-filled player, for tests that evaluate conditions. Create hands
 * over three things: Prepare, which fills the profile, Schedule, which answers questions about
 * server events, and content that has extra activity sheets. The activity ids and names in the
 * sheets, in the profile and in Schedule are tied together only by their text, so a change to one
 * has to be made in the others too. Times are chosen relative to noon of the sample day.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>A player who has a little of everything, and the events of the day: 2026-03-04, 12:00.</summary>
static class ConditionSample
{
    /// <summary>
    /// Each call gives a new player and schedule, but the content is shared by all callers, so a
    /// test must not alter it.
    /// </summary>
    public static DualRun Create() => new(Prepare, new RulesStores { Activities = new Schedule() }, content.Value);

    /// <summary>
    /// Built on first use and then kept. The server events have ids like fair_1, the client ones
    /// plain numbers. Activity 8 is in the sheet but has no entry in the profile, so it serves as
    /// one the player hasn't started.
    /// </summary>
    static readonly Lazy<ConfigService> content = new(() => TestContent.With(
        ActivitySheets.Server("id=fair_1 activity_name=fair group=fairs sub_group=crowded",
            "id=regatta_1 activity_name=regatta group=races sub_group=wet"),
        ActivitySheets.Client("id=7 activity_name=seven_days sub_group=newcomers", "id=8 activity_name=eight_days sub_group=old_hands")));

    static void Prepare(VelmorinGameProfile player)
    {
        player.Profile.PlayerRank = 5;
        // One hour before noon, which makes this a new account.
        player.Profile.AccountCreatedTime = "2026-03-04 11:00:00";
        player.Profile.Version = "1.1.0";
        player.Fellows.Collection =
        [
            new()
            {
                // The two fellows differ in level, limit break and skill, so a sum (levels 30 + 12
                // = 42), a maximum and a count give different results.
                Id = "tamsin", Level = 30, LastLimitBreakLevel = 20, AwakenLevel = 2, StellaLevel = 4,
                Skills = [new() { Id = "op_tamsin", UpgradeLevel = 3 }],
            },
            new() { Id = "kofi", Level = 12, LastLimitBreakLevel = 10, Skills = [new() { Id = "op_kofi", UpgradeLevel = 1 }] },
        ];
        player.Fellows.OwnedSkins = new() { ["tamsin"] = new() { ["festive"] = new() { Level = 2 } } };
        player.Family.Collection =
        [
            new()
            {
                // The two skill initialisers add to dictionaries that the new object already has
                // instead of assigning new ones, so those must not start as null.
                Id = "amara", Bond = FamilyBond.Loving, StellaLevel = 4,
                BlessingSkills = { ["family_blessing_1"] = new() { Id = "family_blessing_1", UpgradeLevel = 7 } },
                BuildingSkills = { ["craft_diligent"] = new() { EasyUpgradeAttempts = 2, UpgradeAttempts = 3 } },
            },
        ];
        player.Family.OwnedSkins = new() { ["amara"] = new() { ["festive"] = new() { Level = 1 } } };
        // The compass is worn by tamsin and the lantern by nobody, so conditions on worn artifacts
        // find just one.
        player.Artifacts.OwnedArtifacts =
        [
            new() { UId = "1", Id = "compass", Level = 4, AwakenLevel = 1, OwnerFellowId = "tamsin" },
            new() { UId = "2", Id = "lantern", Level = 6 },
        ];
        // Employees are 1 and 20, and the embassy sets none, for a total of 21 over three
        // buildings.
        player.Village.Buildings =
        [
            new() { VillageBuildingType = VillageBuildingType.FishFarm, level = 4, employeeCount = 1 },
            new() { VillageBuildingType = VillageBuildingType.RentalStore, level = 3, employeeCount = 20, fellows = ["tamsin", "kofi"] },
            new() { VillageBuildingType = VillageBuildingType.Embassy, level = 1 },
        ];
        // One ambassador with a pair and one without; together they earn 150.
        player.Village.Ambassadors =
        [
            new() { Id = 1, Earnings = 100, PairInfo = "NoPair" },
            new() { Id = 2, Earnings = 50, PairInfo = "Pair" },
        ];
        player.Village.VillageQuestId["village"] = 13;
        (player.Stage.stage_num, player.Stage.inner_id, player.Stage.step) = (3, 2, 1);
        // The times add up to 5, with 2 for amara and 3 for tamsin.
        player.Roaming.RoamingProgress = new() { ["amara"] = new() { InteractionTimes = 2 }, ["tamsin"] = new() { InteractionTimes = 3 } };
        (player.PvPData.TotalFightsCount, player.PvPData.CounterLevel) = (6, 2);
        player.Purchases.ThreeDaysBundleData.ThreeDaysBundleClaimedDay = 3;
        player.Purchases.SpecialTriggers = ["no_gems"];
        player.Tutorial.MainTutorialCompleted = true;
        // One tutorial is finished and the other only begun, so a condition has to look at
        // IsCompleted and not just at the presence of an entry.
        player.Tutorial.TutorialProgress["hire"] = new(IsCompleted: true, NodeId: 4);
        player.Tutorial.TutorialProgress["stage"] = new(IsCompleted: false, NodeId: 1);
        player.LoveDirect.Directs = new() { ["chat_tamsin"] = new() { CurrentStep = 2 } };
        player.GameEventsData.BlockSlide.MaxScore = 900;
        player.GameEventsData.BlockSlide.MaxScoreTasks = 300;
        // The ids 104 and 105 are the keys of LastDayDailyQuest further down, so they have to stay
        // in step.
        player.QuestsData.Quests =
        [
            new() { ActivityName = "daily", Id = 104, Type = "last_day_quest_total", Modulation = "" },
            new() { ActivityName = "daily", Id = 105, Type = "last_day_quest_total", Modulation = "" },
        ];

        var activities = player.ActivitiesData;
        // Started one minute before noon and still running, while the fair began two minutes
        // before and the regatta ended on March 2.
        activities.Activities["7"] = new() { Id = "7", StartedTime = "2026-03-04 11:59:00", EndTime = "2026-03-14 00:00:00" };
        activities.ServerActivities["fair_1"] = new() { Id = "fair_1", StartedTime = "2026-03-04 11:58:00", EndTime = "2026-03-05 00:00:00" };
        activities.ServerActivities["regatta_1"] = new() { Id = "regatta_1", StartedTime = "2026-03-01 00:00:00", EndTime = "2026-03-02 00:00:00" };
        activities.ActivityHistory["7"] = new() { Id = "7", RepeatedCount = 1 };

        var statistic = player.Statistic;
        // 104 was done 13 hours ago, which is yesterday, and 105 was done 11 hours ago, which is
        // today. That shows whether days are told apart by date or by hours passed.
        statistic.LastDayDailyQuest = new() { ["104"] = "2026-03-03 23:00:00", ["105"] = "2026-03-04 01:00:00" };
        // Received less spent matches the balances set at the end: 70 - 20 = 50 gold, and 30 gems
        // with none spent.
        statistic.ResourceReceive = new() { ["gold"] = 70, ["gems"] = 30 };
        statistic.ResourceSpent = new() { ["gold"] = 20 };
        statistic.GachaStatistic = new() { ["wish"] = 8, ["summer"] = 2 };
        statistic.FamilyGiftTotal = new() { ["amara"] = 4, ["elian"] = 1 };
        // amara has 4 dates of two kinds and elian has 1. elian isn't in the family collection, so
        // totals from the statistics can include someone the player doesn't have.
        statistic.FamilyDatesTotal = new() { ["amara"] = new() { ["date_1"] = 2, ["date_2"] = 2 }, ["elian"] = new() { ["date_1"] = 1 } };
        statistic.ArtifactsEnhanceTotal = new() { ["compass"] = 5, ["lantern"] = 2 };
        statistic.ArtifactActivateSkillsTotal = new() { ["compass"] = 3, ["lantern"] = 1 };
        // Names three artifacts although the player owns two, so the statistic and the collection
        // give different counts.
        statistic.ArtifactUniqueTotal = ["compass", "lantern", "parasol"];
        statistic.SeenSkins = ["fellowskin_kofi_festive"];
        (statistic.ArtifactMaximumTotal, statistic.ArtifactsRecycleTotal) = (9, 4);
        (statistic.MaxFellowPower, statistic.MaxIntimacyFamily, statistic.MaxBlessingFamily, statistic.MaxIncome) = (5000, 120, 80, 2500);
        (statistic.CollectResourceFromFarmTotal, statistic.EducateAmbassador, statistic.GraduateAmbassador) = (15, 11, 3);
        (statistic.PvpDefeatedFellowTotal, statistic.PvpLossFellowTotal, statistic.PvpMaxDefeatedFellowsTotal) = (21, 17, 8);
        player.Resources.Resources = new() { ["gold"] = 50, ["gems"] = 30 };
    }

    /// <summary>The fair runs and is past its last hour, a regatta took place.</summary>
    sealed class Schedule : IServerActivitiesProvider
    {
        public IServerActivitiesRankingRepositoriesCollection ServerActivitiesRankingRepositoriesCollection => new NoServerActivities();

        public bool HasActiveActivityViaNameOrGroup(string serverName, out Guid activityGuid, string? activityName,
            string? activityGroup, Guid? activityToCheck = null)
        {
            activityGuid = Guid.Empty;
            // A given name decides alone and the group is ignored: "regatta" with the group
            // "fairs" is false. The group counts only if the name is null or empty, and no other
            // server has an active event.
            return serverName == "EUR-1" && (string.IsNullOrEmpty(activityName) ? activityGroup == "fairs" : activityName == "fair");
        }

        public bool WasInPastServerActivityName(string serverName, string activityName) => activityName == "regatta";

        /// <summary>
        /// The crowded fair counts as active only if activities on cooldown are let in; with
        /// skipActivitiesOnCooldown set, the answer is false for any sub group.
        /// </summary>
        public bool HasActiveActivitySubGroup(string serverName, string subGroup, bool skipActivitiesOnCooldown) =>
            subGroup == "crowded" && !skipActivitiesOnCooldown;

        public Task<ServerActivitiesResponseDTO?> GetServerActivities(string serverName) =>
            Task.FromResult<ServerActivitiesResponseDTO?>(new ServerActivitiesResponseDTO());
    }
}
