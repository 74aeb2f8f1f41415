namespace Velmorin.SharedRules;

/// <summary>What a command led to, told with every resource that it changed: the new level, the building, the event.</summary>
public static class ResourceCommandAnalytics
{
    const string None = "none";

    public static readonly IReadOnlyDictionary<string, string> Empty = new Dictionary<string, string>();

    /// <summary>Looks at the profile as it is after the command. What can't be found is "none".</summary>
    public static IReadOnlyDictionary<string, string> BuildExtraProperties(VelmorinGameProfile profile, RulesHost rules,
        CommandDataBase? command)
    {
        if (new Facts(profile, rules).Of(command) is not { } facts) return Empty;
        // A later fact replaces an earlier one of the same name.
        var properties = new Dictionary<string, string>();
        foreach (var (name, value) in facts)
        {
            properties[name] = Convert.ToString(value, CultureInfo.InvariantCulture) is { Length: > 0 } text ? text : None;
        }
        return properties;
    }

    sealed class Facts(VelmorinGameProfile profile, RulesHost rules)
    {
        public (string Name, object? Value)[]? Of(CommandDataBase? command) => command switch
        {
            FellowLevelUpCommand c => [("fellow_level", Fellow(c.Id)?.Level)],
            FellowLimitBreakCommand c => [("limit_break_level", Fellow(c.Id)?.LastLimitBreakLevel), ("fellow_level", Fellow(c.Id)?.Level)],
            FellowUpgradeAwakenLevelCommand c => [("awaken_level", Fellow(c.Id)?.AwakenLevel)],
            FellowUpgradeStellaLevelCommand c => [("stella_level", Fellow(c.Id)?.StellaLevel)],
            FellowUpgradeSkillCommand c =>
            [
                ("skill_level", (FellowSkill(c.Id, c.SkillId)?.UpgradeLevel ?? 0) + SkillInitialLevel(c.SkillId)),
                ("skill_category", c.SkillCategory),
            ],
            FellowExchangeSkinCommand c => [("skin_level", FellowSkinLevel(c.FellowId, c.SkinId))],
            FellowUpgradeSkinCommand c => [("skin_level", FellowSkinLevel(c.FellowId, c.SkinId))],
            FellowUpgradeSkinSkillCommand c =>
            [
                ("skin_skill_upgrade_level", FellowSkill(c.Id, c.SkillId)?.UpgradeLevel),
                ("skin_level", FellowSkinLevel(c.Id, c.SkinId)),
            ],

            AddVillageBuildingCommand c => OfBuilding(c.VillageBuildingType),
            LevelUpVillageBuildingCommand c => OfBuilding(c.VillageBuildingType),
            HireVillageBuildingCommand c =>
                [.. OfBuilding(c.VillageBuildingType), ("employee_count", Building(c.VillageBuildingType)?.employeeCount)],
            CollectResourceFromFarmCommand => [("farm_level", Building(VillageBuildingType.FishFarm)?.level)],
            EducateAmbassadorsCommand c => OfEmbassySlot(profile.Village.VillageEmbassySlots.Find(slot => slot.SlotId == c.SlotId)),
            SelectNextVillageQuestCommand c => OfVillageQuest(c.Type),

            GoToNextStageCommand or StageNegotiateCommand => OfStage(),
            StageGoldBoostCommand => [("gold_boost_count_on_stage", profile.Stage.goldBoostCount), .. OfStage()],
            StageResourceBoostCommand => [("resource_boost_count_on_stage", profile.Stage.specialResourceBoostCount), .. OfStage()],

            PvPUpgradeCounterCommand or PvPClaimCounterResourcesCommand => [("counter_level", profile.PvPData.CounterLevel)],
            PvPMotivateCommand => [("motivated_count", profile.PvPData.MotivatedCount)],
            PvPFightCommand => [("total_fights_count", profile.PvPData.TotalFightsCount), ("win_streak", profile.PvPData.WinStreak)],

            RoamingBuyDrinkCommand c => OfRoaming(profile.Roaming.RoamingProgress.GetValueOrDefault(c.FellowId)),

            TileMergeClearCommand or TileMergeMakeMoveCommand or TileMergeRearrangeCommand =>
                [("total_score", profile.GameEventsData.TileMerge.Score)],
            Match3MakeMoveCommand => [("total_score", profile.GameEventsData.Match3.Score)],
            BlockSlideMoveBlockCommand or BlockSlideUseDeluxeShellCommand or BlockSlideUseLittleShellCommand =>
            [
                ("total_score", profile.GameEventsData.BlockSlide.Score),
                ("total_score_activity", profile.GameEventsData.BlockSlide.MaxScore),
            ],
            BlockSlideStartGameCommand => [("total_score_activity", profile.GameEventsData.BlockSlide.MaxScore)],

            MicrotransactionEventBarrelBreakCommand c =>
                [("layer", profile.MicrotransactionEventData.Barrel?.Level), .. OfActivity(c.ActivityGuid, "barrel")],
            MicrotransactionEventBarrelStartCommand c => OfActivity(c.ActivityGuid, "barrel"),
            MicrotransactionEventPachinkoRefreshCommand c => OfActivity(c.ActivityGuid, "pachinko"),
            MicrotransactionEventPachinkoRollCommand c => OfActivity(c.ActivityGuid, "pachinko"),
            MicrotransactionEventSlotsRollCommand c => OfActivity(c.ActivityGuid, "slots"),

            ActivitiesShopsApplyCommand c => OfShop(
                rules.Config<ActivitiesShopsConfigProvider>(profile).activitiesShops.GetValueOrDefault(c.Ids.FirstOrDefault("")!)),
            BundlesApplyCommand c =>
                [("bundle_group", rules.Config<BundlesConfigsProvider>(profile).Bundles.GetValueOrDefault(c.Ids.FirstOrDefault())?.group)],
            BuyPremiumBattlePassCommand c => [("final_reward", BattlePass(c.Id)?.OverrideRewardId)],
            ClaimBattlePassRewardsCommand c =>
            [
                ("final_reward", BattlePass(c.Id)?.OverrideRewardId),
                ("step", BattlePass(c.Id)?.LastClaimedStep),
                ("is_premium", BattlePass(c.Id)?.IsPremium),
            ],
            ClaimLoginBonusRewardsCommand c =>
                [("day", profile.ActivitiesData.LoginBonuses.GetValueOrDefault(c.Id)?.LastClaimedDay)],
            ClaimRatingRewardsCommand c => OfRating(
                rules.Config<RatingRewardsConfigProvider>(profile).RatingRewards.GetValueOrDefault(c.RatingId)),

            ClaimThreeDaysBundleCommand => OfThreeDaysBundle(
                Math.Max(profile.Purchases.ThreeDaysBundleData.ThreeDaysBundleClaimedDay, 1) - 1),
            PurchaseThreeDaysBundleCommand => OfThreeDaysBundle(0),
            GachaCommand c =>
            [
                ("price_resource", Gacha(c.Id)?.price_resource_type),
                ("gacha_total", profile.Statistic.GachaStatistic.TryGetValue(c.Id, out var draws) ? draws : null),
            ],
            GachaApplyGuaranteedRewardCommand c => [("guaranteed_reward", Gacha(c.Id)?.guaranteed_reward)],
            SummonCommand c => OfSummon(rules.Config<SummonConfigProvider>(profile).summons.GetValueOrDefault(c.Id)),

            RecycleCommand c => [("uids_count", c.uids.Count), ("recycle_total", profile.Statistic.ArtifactsRecycleTotal)],
            ArtifactAwakenCommand c => [("artifact_id", Artifact(c.Uid)?.Id), ("awaken_level", Artifact(c.Uid)?.AwakenLevel)],
            ArtifactUpgradeCommand c => [("artifact_id", Artifact(c.Uid)?.Id), ("artifact_level", Artifact(c.Uid)?.Level)],
            ArtifactMateriaUpgradeCommand c =>
            [
                ("artifact_id", Artifact(c.Uid)?.Id),
                ("materia_level", Artifact(c.Uid)?.Materias.ElementAtOrDefault(c.MateriaId)?.Level),
            ],
            ArtifactEnhanceCommand c =>
            [
                ("artifact_id", Artifact(c.Uid)?.Id),
                ("enhance_count", EnhanceCount(Artifact(c.Uid)?.Skills.ElementAtOrDefault(c.Index), c.IsAdvanced)),
            ],

            FamilyDateCommand c => [("family_id", c.Id), ("date_type", c.Type)],
            FamilyUpgradeStellaLevelCommand c => [("stella_level", Family(c.Id)?.StellaLevel)],
            FamilyUpgradeBlessingSkillCommand c =>
            [
                ("skill_level", SkillInitialLevel(c.SkillId) +
                    (Family(c.Id)?.BlessingSkills.GetValueOrDefault(c.SkillId)?.UpgradeLevel ?? 0)),
            ],
            FamilyUpgradeBuildingSkillCommand c =>
                OfBuildingSkill(c, Family(c.Id)?.BuildingSkills.GetValueOrDefault(c.SkillId)),
            _ => null,
        };

        FellowOwnedData? Fellow(string id) => profile.TryGetFellow(id, out var fellow) ? fellow : null;

        OwnedFellowSkillData? FellowSkill(string id, string skillId) => Fellow(id)?.Skills.Find(skill => skill.Id == skillId);

        int FellowSkinLevel(string id, string skinId) =>
            profile.Fellows.OwnedSkins?.GetValueOrDefault(id)?.GetValueOrDefault(skinId)?.Level ?? 0;

        FamilyOwnedData? Family(string id) => profile.TryGetFamily(id, out var member) ? member : null;

        int SkillInitialLevel(string? skillId) =>
            rules.Config<SkillsDataProvider>(profile).Skills.GetValueOrDefault(skillId ?? "")?.LevelInitial ?? 0;

        VillageBuildingServerData? Building(VillageBuildingType type) =>
            profile.Village.Buildings.Find(building => building.VillageBuildingType == type);

        OwnedArtifactData? Artifact(string uid) => profile.Artifacts.OwnedArtifacts.Find(artifact => artifact.UId == uid);

        static int EnhanceCount(ArtifactEnhanceServerData? skill, bool isAdvanced) =>
            (isAdvanced ? skill?.EnhanceCountAdvanced : skill?.EnhanceCountGold) ?? 0;

        BattlePassServerData? BattlePass(string id) => profile.ActivitiesData.BattlePasses.GetValueOrDefault(id);

        GachaConfigData? Gacha(string id) => rules.Config<GachaConfigProvider>(profile).gachas.GetValueOrDefault(id);

        (string, object?)[] OfBuilding(VillageBuildingType type) =>
            [("building_id", type), ("building_level", Building(type)?.level)];

        static (string, object?)[] OfEmbassySlot(VillageEmbassySlotServerData? slot) =>
            [("education_grade", slot?.EducationGrade), ("education_progress", slot?.Progress), ("slot_rarity", slot?.Rarity)];

        (string, object?)[] OfVillageQuest(string type)
        {
            var circle = profile.Village.VillageQuestCircleIsActive.GetValueOrDefault(type);
            var quests = circle ? profile.Village.VillageQuestIdInCircle : profile.Village.VillageQuestId;
            return [("next_quest_id", quests.TryGetValue(type, out var id) ? id : null), ("is_circle_quest", circle)];
        }

        (string, object?)[] OfStage() =>
            [("stage_num", profile.Stage.stage_num), ("stage_inner_id", profile.Stage.inner_id), ("stage_step", profile.Stage.step)];

        static (string, object?)[] OfRoaming(RoamingProgressServerData? progress) =>
            [("bound_progress", progress?.BoundProgress), ("interaction_times", progress?.InteractionTimes)];

        (string, object?)[] OfActivity(Guid guid, string kind)
        {
            profile.ActivitiesData.GetActiveActivityByGuid(guid, out var activity);
            var config = rules.Config<ServerActivitiesConfigProvider>(profile).activities.GetValueOrDefault(activity?.Id ?? "");
            (string, object?)[] facts =
                [("event_type", kind), ("activity_group", config?.group), ("activity_name", config?.activity_name)];
            return activity is null ? facts : [.. facts, ("activity_id", activity.Id)];
        }

        static (string, object?)[] OfShop(ActivitiesShopConfigData? offer) =>
        [
            ("visual_group", offer?.visual_group),
            ("activity_group", offer?.activity_group),
            ("activity_name", offer?.activity_name),
        ];

        static (string, object?)[] OfRating(RatingRewardsConfigData? rating) =>
        [
            ("rating_type", rating?.rating_type.rating_type),
            ("rating_value_id", rating?.rating_type.rating_id),
            ("activity_group", rating?.activity_group),
            ("activity_name", rating?.activity_name),
        ];

        static (string, object?)[] OfThreeDaysBundle(ulong day) =>
            [("day", day), ("visual_group", PurchasesCommandProcessor.ThreeFaysBundleVisualGroups.GetValueOrDefault((int)day))];

        static (string, object?)[] OfSummon(SummonConfigData? summon) =>
        [
            ("summon_type", summon?.Type),
            ("reward_id", summon?.Reward.RewardId),
            ("price_resource", summon?.PriceResourceType),
        ];

        (string, object?)[] OfBuildingSkill(FamilyUpgradeBuildingSkillCommand command, FamilyOwnedBuildingSkillData? owned)
        {
            var skill = rules.Config<FamilyCommonDataProvider>(profile).BuildingSkills.Find(skill => skill.Id == command.SkillId);
            return
            [
                ("skill_level", SkillInitialLevel(skill?.SkillId) + (owned?.LevelUpgradeCount ?? 0)),
                ("upgrade_attempts", command.EasyUpgrade ? owned?.EasyUpgradeAttempts : owned?.UpgradeAttempts),
            ];
        }
    }
}
