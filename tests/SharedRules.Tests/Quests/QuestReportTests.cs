/*
 * Runs one command on a prepared player who holds a quest for nearly every progress type, then
 * compares the quests that moved with an expected text. The quest list is built by reflection from
 * the constants of QuestProgressTypes, so a new constant is watched without a change here. A
 * command that reports too much fails just like one that reports too little. Quests are sorted by
 * type before the run, which fixes the order of the names in the expected texts.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>Which quests each command moves on, and by how much.</summary>
public sealed class QuestReportTests
{
    /// <summary>
    /// The player gets 1000 of each before the command runs, and gold separately. A new deed that
    /// is paid with another resource needs it added here.
    /// </summary>
    static readonly string[] wallet = ["earning_card", "basic_hire_card", "fellow_xp", "fame", "date_energy", "gift_orchid", "building_plan",
        "artifact_upgrade_resource", "blessing_box", "roaming_energy", "pvp_fight_resource"];

    /// <summary>
    /// The text lists "type:progress" in ordinal order with one space between, and leaves out
    /// quests that stayed at 0. Two earning cards give earning_card_minutes:120, so the report
    /// counts 60 for a card and not the number of cards; two orchids give family_receive_gift:2 but
    /// family_increase_intimacy:10.
    /// </summary>
    public static TheoryData<ICommandData, string> Deeds => new()
    {
        { new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.Market }, "build_building:1 buildings_level:1 hire_employees:1" },
        { new LevelUpVillageBuildingCommand { VillageBuildingType = VillageBuildingType.RentalStore }, "buildings_level:1" },
        { new HireVillageBuildingCommand { VillageBuildingType = VillageBuildingType.RentalStore, Count = 3 }, "hire_employees:3" },
        { new CollectResourceFromFarmCommand(), "collect_resource_from_farm:1" },
        { new UseResourceCommand { ResourceId = "earning_card", CountUse = 2 }, "earning_card_minutes:120" },
        { new UseResourceCommand { ResourceId = "basic_hire_card", CountUse = 2 }, "hire_employees:2" },
        { new FellowLevelUpCommand { Id = "tamsin", Levels = 2 }, "fellow_level:2 fellow_level_up:2" },
        { new FamilyDateCommand(), "family_date:1 family_go_on_random_dates:1" },
        { new FamilyMultiDateCommand { Count = 3 }, "family_date:3 family_go_on_random_dates:3" },
        { new FamilyGiftCommand { Id = "amara", GiftId = "gift_orchid", Count = 2 }, "family_increase_intimacy:10 family_receive_gift:2" },
        { new ArtifactUpgradeCommand { Uid = "1" }, "artifacts_level_up:1" },
        { new ArtifactEnhanceCommand { Uid = "1" }, "artifact_enhance:1 artifacts_enhance:1" },
        { new UpgradeProfileCommand(), "reach_rank:1" },
        { new ProfileClaimDailyRewardCommand(), "daily_rank_reward:1" },
        { new AddAmbassadorsCommand { PlayerLanguage = "English", Data = [new() { FamilyId = "amara" }, new() { FamilyId = "amara" }] }, "receive_ambassador:2" },
        {
            new EducateAmbassadorsCommand { SlotId = 4 },
            "educate_ambassador:2 embassy_train_ambassadors:2 graduate_ambassador:2 graduate_ambassador_intelligence_d:2"
        },
        { new MakeAmbassadorsPairCommand { MyAmbassadorId = 1 }, "union_ambassadors:1" },
        { new GoToNextStageCommand(), "complete_stage:1" },
        { new RoamingCommand(), "roaming_daily_go:1 roaming_sum:1" },
        { new PvPFightCommand { DeckID = -2, Count = 1, ResourceId = "pvp_fight_resource" }, "negotiation_designated_completed:1 pvp_defeated_fellow_count:2" },
        { new RankingClaimRewardDailyCommandV2 { Id = RankingTypes.MaxIncome }, "respect_ranking_daily_reward:1" },
    };

    /// <summary>
    /// The rows hold command objects, which are built when the test runs instead of being listed at
    /// discovery, where xunit would want to serialize them.
    /// </summary>
    [Theory]
    [MemberData(nameof(Deeds), DisableDiscoveryEnumeration = true)]
    public void Quests_hear_of(ICommandData command, string reports)
    {
        // The callback sets up what the deeds act on: a fellow, a family member, two buildings, an
        // artifact and a deck. Village Market is left out, because AddVillageBuildingCommand has
        // to build it.
        var run = new DualRun(player =>
        {
            player.AddFellow(new() { Id = "tamsin", Level = 1 });
            player.AddFamily(new() { Id = "amara" });
            player.Village.Buildings.Add(new() { VillageBuildingType = VillageBuildingType.FishFarm, level = 1, employeeCount = 1 });
            player.Village.Buildings.Add(new() { VillageBuildingType = VillageBuildingType.RentalStore, level = 1, employeeCount = 1 });
            player.Artifacts.OwnedArtifacts.Add(new() { UId = "1", Id = "compass", Level = 1, Skills = [new()] });
            player.Village.Ambassadors = [new() { Id = 1, CoreType = CoreType.Brave }, new() { Id = 2, CoreType = CoreType.Brave }];
            // Both ambassadors share slot 4 and are one lesson away from the end, so a single
            // EducateAmbassadorsCommand reports 2 trained and 2 graduated.
            player.Village.VillageEmbassySlots.Add(new() { SlotId = 4, Progress = 4, Energy = 2, Ids = [1, 2] });
            player.PvPData.SpecialDeck.Fellows.Add("tamsin");
            player.Statistic.IncomeBuildings = 1000;
            // What is spent and received is counted with the balances.
            player.QuestsData.Quests = typeof(QuestProgressTypes).GetFields().Select(type => (string)type.GetRawConstantValue()!)
                .Where(type => type is not (QuestProgressTypes.SpendResource or QuestProgressTypes.ReceiveResource))
                .Order(StringComparer.Ordinal).Select(type => new QuestServerData { Type = type }).ToList();
        }, new() { PvP = new FixedOpponent(1, 1) }).Give("gold", 1_000_000);
        // The resources come after the quests are in place. That leaves the counts clean, since
        // the quests for spending and receiving were filtered out above.
        foreach (var id in wallet)
        {
            run.Give(id, 1000);
        }

        run.Run(command).AssertEqual();

        // Filtering on progress above 0 keeps the text short, while an unexpected report still
        // shows up as an extra entry.
        Assert.Equal(reports, string.Join(' ', run.Profile.QuestsData.Quests.Where(quest => quest.Progress > 0).Select(quest => $"{quest.Type}:{quest.Progress}")));
    }
}
