namespace Velmorin.SharedRules.Tests;

/// <summary>What each column names. A new sheet that uses the usual column names needs nothing here.</summary>
public sealed partial class ContentCheck
{
    readonly Dictionary<string, Action<string>> cells;
    readonly Dictionary<string, Action<string>> members;

    /// <summary>By column, or "Sheet.column" where one sheet means something else; named values count as columns.</summary>
    Dictionary<string, Action<string>> CellRules()
    {
        var rules = new Dictionary<string, Action<string>>
        {
            ["MathFunctions.name"] = Formula,
            ["LoveDirectSteps.price"] = Before(',', Price),
            ["Gallery.content"] = After(':', Each(',', In("Dialogue"))),
            ["Gallery.characters"] = Each(',', Character),
            ["CharacterCustomPreview.preview"] = Each('/', Address),
            ["VillageQuestsRoadmap.activity_name"] = _ => { },
            ["VillageQuestsRoadmapCircle.activity_name"] = _ => { },
            ["BattlePassSteps.id"] = In("BattlePass"),
            ["BundleGroups.group"] = Each(',', In("Bundles", "group")),
            ["Bundles.group"] = In("BundleGroups", "group"),
            ["Bundles.purchase_condition"] = days => Need(uint.TryParse(days, out _), "it is no number of days"),
            ["Family.blessing_slots"] = Each('|', Locked(In("Fellows"))),
            ["FamilyCommonData.blessing_skills"] = Each('|', Locked(In("Skills"))),
            ["FamilySkins.character_id"] = In("Family"),
            ["FellowSkins.character_id"] = In("Fellows"),
            ["LoveDirect.character_id"] = In("Fellows"),
            ["InteractiveScene.dress_items"] = Each(',', In("CharacterCustomizationSlots", "item")),
            ["MicrotransactionEvents.event_data"] = Each(',', Any(In("MicrotransactionEventBarrel", "reward_set_id"),
                In("MicrotransactionEventSlots", "reward_set_id"), In("MicrotransactionEventPachinko", "reward_set_id"),
                In("MicrotransactionEventRecruit", "reward_set_id"))),
            ["Roaming.id"] = Any(In("Fellows"), In("Family")),

            ["activity_name_seven_days"] = In("Activities", "activity_name"),
            ["addressables_to_preload"] = Each(',', Address),
            ["battle_pass_bgs_override"] = Each(',', After(':', Address)),
            ["battle_pass_skins_override"] = Each(';', Before(':', In("BattlePass"))),
            ["default_player_profile_icons_names"] = Each(',', Address),
            ["first_dates"] = Each(',', In("Family")),
            ["first_roamings"] = Each(',', In("Roaming")),
            ["main_tutorial_final_id"] = In("Tutorial"),
            ["roaming_try_it_out_price"] = Before(':', Resource),
            ["roaming_try_it_out_rewards_v2"] = Before(':', Resource),
            ["stage_first_random_events"] = Each(',', After(':', In("StageRandomEvents"))),
            ["stage_negotiate_boss_reward_first_reward_values"] = Each(',', After(':', In("Artifacts"))),
            ["stage_rewards_for_boss"] = Each(',', Before(':', Resource)),
            ["blessing_power_gifts"] = Each(',', Before(':', Price)),
            ["intimacy_gifts"] = Each(',', Before(':', Price)),

            ["activity_name"] = Any(In("Activities", "activity_name"), In("ServerActivities", "activity_name")),
            ["activity_group"] = In("ServerActivities", "group"),
            ["big_quest_ids"] = Each(',', In("Quests")),
            ["chapter"] = In("Story", "chapter"),
            ["dialog"] = Each(',', After(':', In("Dialogue"))),
            ["direct_id"] = In("LoveDirect", "direct_id"),
            ["fellow_id"] = In("Fellows"),
            ["gacha_id"] = In("Gacha"),
            ["guaranteed_reward"] = Before(':', Resource),
            ["improvement_id_quest"] = Each(',', quest => Text("#improvements_name_go_to_" + quest)),
            ["price_value"] = price => Need(!price.StartsWith('-'), "it is no price"),
            ["random_rewards"] = Each(',', outcome => { if (!roamingOutcomes.Contains(outcome)) Resource(outcome); }),
            ["rating_type"] = rating => { if (!rating.StartsWith("custom:")) After(':', Resource)(rating); },
            ["stage_skeleton"] = Each(',', After(':', Address)),
            ["supplies_ids"] = Each(',', In("Gacha")),
            ["x1_dialog"] = In("Dialogue"),
        };

        void All(Action<string> rule, string names)
        {
            foreach (var name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                rules.Add(name, rule);
        }

        All(Address, "icon image icon_name icon_rating_name materia_icon preview preview_long preview_sprite skeleton_name skeleton " +
            "bg bg_name bg_name_game bg_push big_bg_name video_bg_name background small_icon_name small_icon_rating_type_name " +
            "stage_map stage_bg spine_name bundle_spine_name data_asset visual_name first_ambassador_portrait");
        All(Resource, "resource_id main_resource duplicate_resource_id win_reward_id lose_reward_id");
        All(Each(',', Resource), "recycle_resource_id resources_to_clear resources_go_to_storage");
        All(Each(',', Price), "price_id price_all_id price_resource price_resource_type cost_resource upgrade_id_cost stamina_id " +
            "single_date_price_resource double_date_price_resource lovedirect_energy_buy_resource");
        All(rating => In("RatingRewards", "rating_type")("custom:" + rating), "rating_type_id rating_type_high_id");
        All(Each(',', In("BundleGroups", "page_to_show")), "bundle_group_page bank_window_bundle_pages bank_recharge_bundles bank_gems_bundles");
        All(Each(',', In("Dialogue")), "dialogue_ids repeat_date_dialogue_ids");
        All(In("Gallery"), "gallery_id picture_id");
        All(In("Shops", "visual_group"), "shop_visual_group supplies_visual_group");
        All(In("Skills"), "skill_id");
        All(Each('|', Locked(In("Skills"))), "aptitude_skills awaken_skills operation_data");
        All(Each(',', After(';', Before(';', In("Skills")))), "effects skills");
        All(Packed, "binary_unlock show_binary_unlock");
        All(Prizes, "big_reward secondary_rewards super_rewards rare_rewards precious_rewards common_rewards rewards_gold " +
            "guaranteed_jackpot pity_rewards final_rewards_common final_rewards_rare final_rewards_ultrarare final_rewards_special " +
            "field_tiles permanent_field_tiles additional_field_tiles MicrotransactionEventSlots.rewards");
        All(Formula, "aptitude employee_cost level_value_function level_cost_function level_aptitude_power_function " +
            "level_experience_function single_date_price_function single_date_price_sale_percent_function " +
            "artifact_enhance_gold_price artifact_enhance_advanced_resource_price artifact_awaken_price lovedirect_energy_buy_price_function");
        All(Packed, string.Join(' ', typeof(Constants).GetProperties()
            .Where(constant => constant.PropertyType == typeof(BinaryQuest)).Select(constant => constant.Name)));
        return rules;
    }

    /// <summary>By the name of the property that holds it.</summary>
    Dictionary<string, Action<string>> MemberRules() => new()
    {
        ["AcquireDialogue"] = Each(',', In("Dialogue")),
        ["AnimationBig"] = Address,
        ["AttemptCostFunction"] = Formula,
        ["AttemptCostFunctionEasy"] = Formula,
        ["BackgroundAssetName"] = Address,
        ["CharAssetName"] = Address,
        ["DialogueIds"] = Each(',', In("Dialogue")),
        ["GalleryId"] = In("Gallery"),
        ["Ids"] = In("Dialogue"),
        ["LevelSuccessRateFunction"] = Formula,
        ["LevelSuccessRateFunctionEasy"] = Formula,
        ["PreviewBig"] = Address,
        ["PreviewSmall"] = Address,
        ["ResourceType"] = Price,
        ["ResourceTypeEasy"] = Price,
        ["SkillId"] = In("Skills"),
        ["SkillUpgrades"] = In("Skills"),
        ["SkinIcon"] = Address,
        ["SpriteName"] = Address,
        ["VisualName"] = Address,
    };

    /// <summary>Texts that the game finds by an id of the row.</summary>
    static readonly Dictionary<string, string[]> keys = new()
    {
        ["Artifacts"] = ["#artifact_name_{id}"],
        ["Bundles"] = ["#bundle_name_{id}"],
        ["Events1Button"] = ["#event_1button_name_{id}", "#event_1button_title1_{id}", "#event_1button_description_{id}"],
        ["Family"] = ["#family_id_{id}_name", "#family_id_{id}_title", "#family_id_{id}_race", "#family_id_{id}_occupation",
            "#family_id_{id}_bio", "#unlock_info_{id}", "#familyfragment_{id}", "#familyfragment_{id}_description",
            "#blessing_point_{id}", "#blessing_point_{id}_description"],
        ["FamilySkins"] = ["#skin_{character_id}_{skin_id}", "#skin_{character_id}_{skin_id}_description",
            "#familyskinfragment_{character_id}_{skin_id}", "#familyskinfragment_{character_id}_{skin_id}_description",
            "#skinfragment_{character_id}_{skin_id}", "#skinfragment_{character_id}_{skin_id}_description"],
        ["Fellows"] = ["#fellow_id_{id}_name", "#fellow_id_{id}_title", "#fellow_id_{id}_race", "#fellow_id_{id}_occupation",
            "#fellow_id_{id}_bio", "#unlock_info_{id}", "#fellowfragment_{id}", "#fellowfragment_{id}_description"],
        ["FellowSkins"] = ["#skin_{character_id}_{skin_id}", "#skin_{character_id}_{skin_id}_description",
            "#fellowskinfragment_{character_id}_{skin_id}", "#fellowskinfragment_{character_id}_{skin_id}_description",
            "#skinfragment_{character_id}_{skin_id}", "#skinfragment_{character_id}_{skin_id}_description"],
        ["GameEvents"] = ["#game_event_name_{id}", "#game_event_title1_{id}", "#game_event_description_{id}"],
        ["HomeMainButtons"] = ["#{name}"],
        ["Profile"] = ["#profile_rank_name_{level}"],
        ["RankingRushEvents"] = ["#name_{activity_name}", "#type_value_{activity_name}"],
        ["Resources"] = ["#{id}", "#{id}_description"],
        ["ResourcesGoTo"] = ["#resource_source_{go_to_quest}"],
        ["Roaming"] = ["#{id}_reward_description"],
        ["SevenDaysEvent"] = ["#event_seven_days_title_{id}"],
        ["StageRandomEvents"] = ["#stage_event_{id}_title", "#stage_event_{id}_descr"],
        ["VillageBuildings"] = ["#building_name_{building_type}"],
    };

    /// <summary>Conditions by what their modulation names. Those that never have one aren't here.</summary>
    static readonly Dictionary<string, string[]> conditions = new Dictionary<string, string>
    {
        ["Fellows.id"] = "has_fellow_total has_no_fellow_total fellow_level_total fellow_level_sum_total fellow_limit_break_total " +
            "fellow_awaken_level_total fellow_stella_level_total fellow_upgrade_operation_skill_total fellows_with_artifact_total",
        ["Family.id"] = "has_family_total family_stella_level_total family_intimacy_total family_blessing_power_total family_gift_total " +
            "family_blessing_skill_level_total family_improve_operation_skill_total family_go_on_random_dates_total",
        ["Artifacts.id"] = "has_artifact_total artifacts_level_up_total artifact_max_level_total artifacts_awaken_total " +
            "artifacts_enhance_total artifact_activate_skills_total",
        ["Tutorial.id"] = "tutorial_completed_total tutorial_not_completed_total",
        ["Gacha.id"] = "gacha_count_total",
        ["LoveDirect.direct_id"] = "lovedirect_step_completed",
        ["Activities.activity_name|ServerActivities.activity_name"] =
            "has_activity_total was_in_past_server_activity_name_total activity_lifetime",
        ["ServerActivities.group"] = "has_activity_group_total activity_group_lifetime",
        ["Activities.id|ServerActivities.id"] = "was_activity_total",
        ["rarity"] = "fellow_rarity_total family_rarity_total",
        ["bond"] = "family_bond_total",
        ["number"] = "fellow_count_on_awaken_level_total",
        ["version"] = "game_version_less_then_total game_version_more_then_total",
        ["resource"] = "has_resource_now_total receive_resource_total spend_resource_total",
        ["building"] = "build_building_total buildings_level_total buildings_level_sum_total buildings_level_no_farm_sum_total " +
            "buildings_level_lower_total upgrade_buildings_no_farm_total hire_employees_total",
        ["building|Fellows.id"] = "assign_fellow_to_building_total",
        ["shortage"] = "has_special_trigger_total",
    }.ToDictionary(group => group.Key, group => group.Value.Split(' '));

    /// <summary>What a roam can lead to beside resources.</summary>
    static readonly string[] roamingOutcomes = ["bound", "bar", "power", "next_date", "fortune_teller", "tryitout"];

    /// <summary>"give;gems:5,gold:100". Where the use is one of its own, the ids are words of the rules.</summary>
    void Exchange(string id, string cell)
    {
        var item = new ResourceConfigData(id, cell);
        Need(item.storageType is "all" or "give" or "choose" or "combine" or "gacha", $"there is no exchange {item.storageType}");
        if (item.Use is GachaBox box) In("Gacha")(box.GachaId);
        if (item.Use is PlainExchange or ChoiceBox or EmbassyRefill) item.exchange_resource_id.ForEach(Resource);
    }

    void Character(string cell)
    {
        var (kind, id) = CutAt(cell, ':');
        In(kind switch { "fellow" => "Fellows", "family" => "Family", _ => "CharacterCustomizationColors" })(id);
    }

    static Action<string> Any(params Action<string>[] rules) => id =>
        Need(Array.Exists(rules, rule => Passes(() => rule(id))), $"nothing is called {id}");
}
