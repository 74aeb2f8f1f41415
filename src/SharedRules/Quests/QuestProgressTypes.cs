namespace Velmorin.SharedRules;

/// <summary>What quests can count. The features report it as it happens.</summary>
public static class QuestProgressTypes
{
    public const string SpendResource = "spend_resource";
    public const string ReceiveResource = "receive_resource";
    public const string DailyRankReward = "daily_rank_reward";
    public const string RespectRankingDailyReward = "respect_ranking_daily_reward";
    public const string CollectResourceFromFarm = "collect_resource_from_farm";
    public const string BuildingsLevel = "buildings_level";
    public const string HireEmployees = "hire_employees";
    public const string EarningCardMinutes = "earning_card_minutes";
    public const string EducateAmbassadors = "educate_ambassador";
    public const string EmbassyTrainAmbassadors = "embassy_train_ambassadors";
    public const string UnionAmbassador = "union_ambassadors";
    public const string ReceiveAmbassador = "receive_ambassador";
    public const string GraduateAmbassador = "graduate_ambassador";
    public const string GraduateAmbassadorIntelligenceD = "graduate_ambassador_intelligence_d";
    public const string GraduateAmbassadorIntelligenceC = "graduate_ambassador_intelligence_c";
    public const string GraduateAmbassadorIntelligenceBm = "graduate_ambassador_intelligence_bm";
    public const string GraduateAmbassadorIntelligenceB = "graduate_ambassador_intelligence_b";
    public const string GraduateAmbassadorIntelligenceBp = "graduate_ambassador_intelligence_bp";
    public const string GraduateAmbassadorIntelligenceAm = "graduate_ambassador_intelligence_am";
    public const string GraduateAmbassadorIntelligenceA = "graduate_ambassador_intelligence_a";
    public const string GraduateAmbassadorIntelligenceAp = "graduate_ambassador_intelligence_ap";
    public const string GraduateAmbassadorIntelligenceSm = "graduate_ambassador_intelligence_sm";
    public const string GraduateAmbassadorIntelligenceS = "graduate_ambassador_intelligence_s";
    public const string GraduateAmbassadorIntelligenceSp = "graduate_ambassador_intelligence_sp";
    public const string FellowLevel = "fellow_level";
    public const string FellowLevelUp = "fellow_level_up";
    public const string FamilyDate = "family_date";
    public const string FamilyReceiveGift = "family_receive_gift";
    public const string FamilyGoOnRandomDates = "family_go_on_random_dates";
    public const string FamilyIncreaseIntimacy = "family_increase_intimacy";
    public const string FamilyIncreaseBlessing = "family_increase_blessing";
    public const string ArtifactsLevelUp = "artifacts_level_up";
    public const string ArtifactsEnhance = "artifacts_enhance";
    public const string ArtifactEnhance = "artifact_enhance";
    public const string Roaming = "roaming_sum";
    public const string RoamingDailyGo = "roaming_daily_go";
    public const string CompleteStage = "complete_stage";
    public const string PvPDefeatedFellowCount = "pvp_defeated_fellow_count";
    public const string PvPNegotiationDesignatedCompleted = "negotiation_designated_completed";
    public const string ActiveDaysWithoutPass = "active_days_without_pass";
    public const string ReachRank = "reach_rank";
    public const string BuildBuilding = "build_building";
}
