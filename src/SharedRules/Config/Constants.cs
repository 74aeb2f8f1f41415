/*
 * Fills the properties below from the rows of the Constants sheet by reflection. FillFromSheetData
 * indexes the rows by name and asks ReadConstant for the value of each settable property, which
 * picks a parser from readers by the property's type. The attributes IfMissing, MustExist and
 * ZeroIfUnreadable decide what happens without a row. A property's name, type and attribute are
 * therefore part of the sheet's format: renaming one changes the row it looks for. Price formulas
 * stay text during the fill and become MathExpression objects when first asked for.
 */
using System.Reflection;

namespace Velmorin.SharedRules;

#pragma warning disable CS8618 // The sheet fills every property.

/// <summary>
/// The game's named numbers, switches, lists, conditions and formulas: one row each, read by key.
/// A new one needs a property here and a row in the sheet of its feature, both under the same name.
/// </summary>
public sealed class Constants : IConfigDataProvider
{
    /// <summary>A condition that is never met.</summary>
    const string ComingSoon = "coming_soon;1;";

    // Shell and player
    [IfMissing("3")] public int wait_time_to_batch_commands { get; private set; }
    [IfMissing("0")] public ulong snapshot_stage_diff { get; private set; }
    [IfMissing("0")] public int snapshot_fellow_family_count_diff { get; private set; }
    [MustExist] public List<string> addressables_to_preload { get; private set; }
    public int player_name_length_limit_min { get; private set; }
    public int player_name_length_limit { get; private set; }
    /// <summary>
    /// The cell is a comma-separated list of names; each becomes an image made with true as its
    /// second argument.
    /// </summary>
    [MustExist] public List<PlayerProfileImageData> default_player_profile_icons_names { get; private set; }
    /// <summary>
    /// Kept as text, so the fill accepts whatever the cell holds. A time that can't be parsed shows
    /// up when RefreshDailyProfile_reward is read.
    /// </summary>
    public string refresh_daily_profile_reward { get; private set; }
    [MustExist] public List<int> ranking_respect_reward_count { get; private set; }
    [MustExist] public BinaryQuest profile_speech_bubble_unlock { get; private set; }
    [IfMissing(ComingSoon)] public BinaryQuest profile_small_info_can_show_badge { get; private set; }
    public List<string> resources_go_to_storage { get; private set; }
    public string video_cdn_host_url { get; private set; }

    // Main screens and pop-ups
    [IfMissing(ComingSoon)] public BinaryQuest open_main_home_after_load_unlock { get; private set; }
    /// <summary>
    /// Without IfMissing, a missing row isn't replaced by ComingSoon as it is for the marked
    /// conditions. Adding or removing that attribute changes what sheets without the row mean.
    /// </summary>
    public BinaryQuest change_main_home_button_unlock { get; private set; }
    public BinaryQuest change_main_fellow_button_unlock { get; private set; }
    public BinaryQuest change_main_stage_button_unlock { get; private set; }
    public BinaryQuest change_main_city_button_unlock { get; private set; }
    public BinaryQuest change_main_storage_unlock { get; private set; }
    public BinaryQuest city_main_pvp_unlock { get; private set; }
    public BinaryQuest city_main_summon_unlock { get; private set; }
    public BinaryQuest city_main_roaming_unlock { get; private set; }
    public BinaryQuest city_main_ranking_unlock { get; private set; }
    public BinaryQuest gallery_unlock { get; private set; }
    public BinaryQuest home_main_shop_unlock { get; private set; }
    [MustExist] public BinaryQuest windows_push_unlock { get; private set; }
    public int windows_push_limit { get; private set; }
    public int windows_push_delay { get; private set; }
    public int bundles_push_limit { get; private set; }
    /// <summary>
    /// Without a row this is 2, because the attribute's text goes through the same int parser as a
    /// cell.
    /// </summary>
    [IfMissing("2")] public int each_bundle_push_limit { get; private set; }

    // Village and embassy
    public int offline_reward_seconds { get; private set; }
    public int energy_restore_in_seconds { get; private set; }
    public int ambassador_nopair_chance { get; private set; }
    public List<int> ambassador_no_pair_increased_income { get; private set; }
    public List<int> ambassador_education_steps_percent { get; private set; }
    public List<float> ambassador_occupation_bonus { get; private set; }
    public int embassy_union_offer_lifetime { get; private set; }
    public int union_offer_ambassadors_limit { get; private set; }
    public int union_reward_quantity { get; private set; }
    public BinaryQuest village_main_family_unlock { get; private set; }
    public BinaryQuest village_hire_x10_unlock { get; private set; }
    [IfMissing(ComingSoon)] public BinaryQuest village_quests_custom_ping_unlock { get; private set; }
    [IfMissing(ComingSoon)] public BinaryQuest embass_train_button_hold_unlock { get; private set; }
    [IfMissing(ComingSoon)] public BinaryQuest embassy_auto_train_unlock { get; private set; }

    // Fellows, artifacts, family
    public BinaryQuest fellow_levelup_x10_unlock { get; private set; }
    public BinaryQuest family_levelup_x10_unlock { get; private set; }
    public BinaryQuest artifact_auto_upgrade_skills_unlock { get; private set; }
    public List<int> artifact_chances_enhance_gold { get; private set; }
    public int artifact_chances_enhance_gold_start_value { get; private set; }
    public List<int> artifact_chances_enhance_advanced_resource { get; private set; }
    public int artifact_chances_enhance_advanced_resource_start_value { get; private set; }
    public int artifact_chances_enhance_end_value { get; private set; }
    /// <summary>
    /// A formula, not a number: ArtifactEnhanceGoldPrice builds the expression from this text.
    /// </summary>
    public string artifact_enhance_gold_price { get; private set; }
    public string artifact_enhance_advanced_resource_price { get; private set; }
    public string artifact_awaken_price { get; private set; }
    public int artifact_materia_skill_value_dispersion { get; private set; }
    /// <summary>
    /// The cell "10:2,20:3" gives two pairs, with the keys 10 and 20 and the values 2 and 3.
    /// </summary>
    public List<ConfigPairNumberAndNumber> artifact_materia_limit_breaks { get; private set; }
    public List<string> first_dates { get; private set; }
    [IfMissing(ComingSoon)] public BinaryQuest multi_date_unlock { get; private set; }
    [IfMissing(ComingSoon)] public BinaryQuest multi_date_100_unlock { get; private set; }

    // Stage
    public List<ulong> stage_gold_price_const_values { get; private set; }
    public List<float> stage_gold_formula_coeff_1 { get; private set; }
    public List<float> stage_gold_formula_coeff_2 { get; private set; }
    public List<float> stage_gold_formula_relACEGI_coeffs { get; private set; }
    public List<float> stage_gold_formula_peak148121620_coeffs { get; private set; }
    public List<float> stage_fellow_xp_formula_coeff_1 { get; private set; }
    public List<float> stage_fellow_xp_formula_coeff_2 { get; private set; }
    public List<float> stage_fellow_xp_formula_relACEGI_coeffs { get; private set; }
    public List<float> stage_fellow_xp_formula_peak48121620_coeffs { get; private set; }
    public ulong stage_fame_for_movement { get; private set; }
    public ulong stage_movement_bonus { get; private set; }
    public int stage_movement_bonus_count { get; private set; }
    public List<StageRandomEventConstantConfig> stage_first_random_events { get; private set; }
    public List<int> stage_random_event_steps { get; private set; }
    public int stage_max_unhandled_events { get; private set; }
    public List<ulong> stage_negotiate_power_constant_values { get; private set; }
    public float stage_negotiate_power_formula_a { get; private set; }
    public float stage_negotiate_power_formula_b { get; private set; }
    public int stage_boost_for_gold { get; private set; }
    public int stage_boost_for_resource { get; private set; }
    public int stage_full_auto_boost_for_gold_max { get; private set; }
    public int stage_full_auto_boost_for_special_resource_max { get; private set; }
    /// <summary>
    /// Written as resource:count, for example "gold:500,wood:20". The type is always
    /// RewardType.Resource, so the cell can't name another kind of reward, and the count is handed
    /// to RewardBase as text.
    /// </summary>
    public List<RewardBase> stage_rewards_for_boss { get; private set; }
    /// <summary>
    /// Here the number stands first: "3:gold" gives NumberValue 3 and StringValue "gold". The
    /// single pair in roaming_try_it_out_price has the opposite order, though the element type is
    /// the same.
    /// </summary>
    public List<ConfigPairNumberAndString> stage_negotiate_boss_reward_first_reward_values { get; private set; }
    public BinaryQuest stage_simple_auto_unlock { get; private set; }
    public BinaryQuest stage_full_auto_unlock { get; private set; }
    public BinaryQuest stage_select_fellows_quick_assign { get; private set; }

    // Roaming
    public ulong fame_for_roaming { get; private set; }
    public int roaming_quick_max { get; private set; }
    public List<ulong> roaming_bar_prices { get; private set; }
    /// <summary>
    /// The resource stands first: "gold:500" gives StringValue "gold" and NumberValue 500. The row
    /// is required even without MustExist, since empty text has no ':' to split at.
    /// </summary>
    public ConfigPairNumberAndString roaming_try_it_out_price { get; private set; }
    public string roaming_try_it_out_rewards { get; private set; }
    /// <summary>
    /// The parser may answer null and the fill stores that as it is, so readers of this property
    /// must check for it.
    /// </summary>
    public RoamingTryItOutRewardsConfig? roaming_try_it_out_rewards_v2 { get; private set; }
    public List<string> first_roamings { get; private set; }
    [IfMissing(ComingSoon)] public BinaryQuest roaming_auto_unlock { get; private set; }

    // Quests and activities
    [MustExist] public List<int> daily_chests_locks_ids { get; private set; }
    [MustExist] public List<int> seven_days_big_rewards_locks_ids { get; private set; }
    [MustExist] public string activity_name_seven_days { get; private set; }
    public int show_select_slider_window_resource_count { get; private set; }

    // Bank and cards
    [MustExist] public List<string> bank_window_bundle_pages { get; private set; }
    [MustExist] public List<string> bank_recharge_bundles { get; private set; }
    [MustExist] public List<string> bank_gems_bundles { get; private set; }
    /// <summary>
    /// Items are separated by ';' instead of the usual ',', so a comma stays inside its item and
    /// reaches the constructor of BattlePassSkinsOverrideConfigData.
    /// </summary>
    public List<BattlePassSkinsOverrideConfigData> battle_pass_skins_override { get; private set; }
    /// <summary>
    /// The cell "a:b, c:d" pairs a with b and c with d; ConfigPairStringAndString trims the spaces
    /// around both parts.
    /// </summary>
    public List<ConfigPairStringAndString> battle_pass_bgs_override { get; private set; }
    [MustExist] public BinaryQuest monthly_card_page_unlock { get; private set; }
    public ulong monthly_card_price { get; private set; }
    public ulong annual_card_price { get; private set; }
    public ulong monthly_card_purchase_reward { get; private set; }
    public ulong annual_card_purchase_reward { get; private set; }
    [IfMissing("0")] public ulong monthly_card_vip_reward { get; private set; }
    [IfMissing("0")] public ulong annual_card_vip_reward { get; private set; }
    public ulong monthly_card_daily_reward { get; private set; }
    public ulong annual_card_daily_reward { get; private set; }
    public ulong monthly_card_village_bonus { get; private set; }
    public ulong annual_card_village_bonus { get; private set; }
    public ulong monthly_card_gold_reward_bonus { get; private set; }
    public ulong annual_card_gold_reward_bonus { get; private set; }
    public int monthly_card_offline_reward_bonus { get; private set; }
    public int annual_card_offline_reward_bonus { get; private set; }
    public ulong monthly_card_tp_bonus { get; private set; }
    /// <summary>
    /// Takes "true" or "false" in any letter case; a cell with 1 or 0 makes the fill fail.
    /// </summary>
    public bool monthly_card_auto_handle_stage_events { get; private set; }
    public bool annual_card_auto_train_ambassadors { get; private set; }

    // Mini-games
    [MustExist] public List<ulong> game_tile_merge_cells_points { get; private set; }
    [MustExist] public List<ulong> game_tile_merge_cells_resource { get; private set; }
    public ulong game_tile_merge_points_for_x4 { get; private set; }
    public ulong game_tile_merge_points_for_x8 { get; private set; }
    public int game_tile_merge_x4_default_cell { get; private set; }
    public int game_tile_merge_x8_default_cell { get; private set; }
    public int game_tile_merge_chance_better_cell { get; private set; }
    public int game_match3_default_score { get; private set; }
    public int game_match3_default_x8_score { get; private set; }
    public int game_match3_default_x16_score { get; private set; }
    public int game_match3_points_for_series_3 { get; private set; }
    public int game_match3_points_for_series_4 { get; private set; }
    public int game_match3_safe_chance_percent { get; private set; }
    public ulong game_match3_points_for_x8_score { get; private set; }
    public ulong game_match3_points_for_x16_score { get; private set; }
    /// <summary>
    /// The decimal sign is a point whatever the machine's culture: "1.5" is read, while "1,5"
    /// throws.
    /// </summary>
    public float game_block_slide_points_combo_2 { get; private set; }
    public float game_block_slide_points_combo_3 { get; private set; }
    [IfMissing("12")] public string game_block_slide_string_recharge_energy { get; private set; }

    // PvP
    [MustExist] public BinaryQuest pvp_quick_unlock { get; private set; }
    public int pvp_quick_decks_count { get; private set; }
    public int pvp_fellow_limit_fight_times { get; private set; }
    public int pvp_fellow_limit_special_fight_times { get; private set; }
    public int pvp_fellow_fight_delay { get; private set; }
    public int pvp_motivate_max_count { get; private set; }
    public int pvp_motivate_boost { get; private set; }
    public int pvp_min_seconds_to_claim_gold { get; private set; }
    public int pvp_shop_resource_for_one_defeated_fellow { get; private set; }
    public float pvp_pvp_counter_upgrade_resource_for_one_defeated_fellow { get; private set; }
    public int pvp_influence_for_one_defeated_fellow { get; private set; }
    public int pvp_influence_lost_for_one_defeated_fellow { get; private set; }

    // Romance, dialogues, tutorial
    [IfMissing("0")] public ulong lovedirect_energy_buy_amount { get; private set; }
    public string lovedirect_energy_buy_resource { get; private set; }
    public string lovedirect_energy_buy_price_function { get; private set; }
    [IfMissing(ComingSoon)] public BinaryQuest show_custom_fellow_first_chats_unlock { get; private set; }
    public string show_custom_fellow_first_chats_id { get; private set; }
    /// <summary>
    /// A missing row or a text that isn't a number gives 0 here and doesn't stop the fill, unlike
    /// the other floats.
    /// </summary>
    [ZeroIfUnreadable] public float dialogue_preload_delay_seconds { get; private set; }
    [ZeroIfUnreadable] public float dialogue_preload_max_wait { get; private set; }
    [MustExist] public string main_tutorial_final_id { get; private set; }

    /// <summary>
    /// Expressions built so far, null until first asked for. As fields they are passed over by the
    /// fill, which goes through properties.
    /// </summary>
    MathExpression? loveDirectEnergyBuyPrice;
    MathExpression? artifactEnhanceGoldPrice;
    MathExpression? artifactEnhanceAdvancedPrice;
    MathExpression? artifactAwakenPrice;

    public override string SheetName => "Constants";

    /// <summary>The hour and minute (UTC) at which a new day of rewards begins.</summary>
    public DateTime RefreshDailyProfile_reward =>
        DateTime.Parse(refresh_daily_profile_reward, CultureInfo.InvariantCulture, DateTimeStyles.NoCurrentDateDefault);

    /// <summary>
    /// Has no setter, which is how the fill tells it from a constant. With a setter, even a private
    /// one, it would be looked up in the sheet under its own name.
    /// </summary>
    public string LoveDirectEnergyBuyResource => lovedirect_energy_buy_resource;

    public ulong LoveDirectEnergyBuyAmount => lovedirect_energy_buy_amount;

    /// <summary>
    /// The expression needs MathFunctions, which the fill doesn't have, so it is built on the first
    /// call and kept. A formula that can't be parsed therefore doesn't fail during loading. The
    /// functions of the first call stay with the expression; later calls get the same object
    /// whatever they pass.
    /// </summary>
    public MathExpression LoveDirectEnergyBuyPrice(MathFunctions mathFunctions) =>
        loveDirectEnergyBuyPrice ??= new MathExpression(lovedirect_energy_buy_price_function, mathFunctions);

    public MathExpression ArtifactEnhanceGoldPrice(MathFunctions mathFunctions) =>
        artifactEnhanceGoldPrice ??= new MathExpression(artifact_enhance_gold_price, mathFunctions);

    public MathExpression ArtifactEnhanceAdvancedPrice(MathFunctions mathFunctions) =>
        artifactEnhanceAdvancedPrice ??= new MathExpression(artifact_enhance_advanced_resource_price, mathFunctions);

    /// <summary>
    /// Built once from artifact_awaken_price and then reused, in the same way as the other prices.
    /// </summary>
    public MathExpression ArtifactAwakenPrice(MathFunctions mathFunctions) =>
        artifactAwakenPrice ??= new MathExpression(artifact_awaken_price, mathFunctions);

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        var rows = new Dictionary<string, SheetRow>();
        // Of several rows with one name the first counts. Names must match the property exactly,
        // letter case included; a row that matches no property is ignored without a message, so a
        // misspelt name shows only through the constant that then lacks its row.
        foreach (var row in data) rows.TryAdd(row.Text(NameColumn), row);
        // SetMethod also finds private setters, so constants can be filled here and stay read-only
        // to other classes. Computed properties such as SheetName have none and are left out.
        foreach (var constant in typeof(Constants).GetProperties().Where(property => property.SetMethod is not null))
        {
            // An exception for one constant ends the loop, with the constants before it already
            // set and those after it untouched.
            constant.SetValue(this, ReadConstant(constant, rows.GetValueOrDefault(constant.Name)));
        }
    }

    static object? ReadConstant(PropertyInfo constant, SheetRow? row)
    {
        // Comes before the choice of a parser because float.Parse would throw on the very texts
        // this attribute tolerates. The result is a boxed float, so the attribute belongs on float
        // properties; SetValue would reject it for an int.
        if (constant.IsDefined(typeof(ZeroIfUnreadable)))
        {
            // The result of TryParse can be dropped: on failure, and for the null that a missing
            // row gives, it sets number to 0.
            float.TryParse(row?.Text(ValueColumn), NumberStyles.Float, CultureInfo.InvariantCulture, out var number);
            return number;
        }
        // Looked up by the exact type and before the row is checked. A property of a type without
        // an entry in readers throws KeyNotFoundException, whether or not the sheet has its row.
        var read = readers[constant.PropertyType];
        // A row that exists is always used, even with an empty cell. IfMissing stands in for an
        // absent row, not for an empty value.
        if (row is not null) return row.Read(ValueColumn, read);
        // The substitute is parsed like a cell, so "3" becomes an int or a ulong as the property
        // demands.
        if (constant.GetCustomAttribute<IfMissing>() is { } other) return read(other.Value);
        // What an empty cell can't say can't be left out either.
        var canBeEmpty = constant.PropertyType.IsClass && constant.PropertyType != typeof(ConfigPairNumberAndString);
        // For a missing row without IfMissing: a string becomes "", an unmarked list gets what its
        // parser makes of empty text, and an int, a bool or a property marked MustExist throws.
        // ConfigPairNumberAndString is a class but is excluded above, because Pair can't split
        // empty text.
        return canBeEmpty && !constant.IsDefined(typeof(MustExist))
            ? read("")
            : throw new SheetException($"Constants: the row {constant.Name} is missing");
    }

    /// <summary>
    /// One parser for each property type in use; a constant of a new type needs an entry here
    /// first. Numbers are parsed with the invariant culture, so one sheet reads alike on every
    /// machine. Value types need a lambda, which boxes the result, because a method that returns
    /// ulong can't itself serve as a Func returning object. A parser reports bad text by throwing.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object?>> readers = new()
    {
        [typeof(int)] = text => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture),
        [typeof(ulong)] = text => ParseCount(text),
        [typeof(float)] = text => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture),
        [typeof(bool)] = text => bool.Parse(text),
        [typeof(string)] = text => text,
        [typeof(BinaryQuest)] = text => new BinaryQuest(text),
        [typeof(List<int>)] = text => CollectionUtils.StringToIntList(text, ','),
        [typeof(List<ulong>)] = text => CollectionUtils.StringToUlongList(text, ','),
        [typeof(List<float>)] = text => CollectionUtils.StringToFloatList(text, ','),
        [typeof(List<string>)] = text => CollectionUtils.StringToStringList(text, ','),
        [typeof(List<PlayerProfileImageData>)] = text => Items(text, name => new PlayerProfileImageData(name, true)),
        [typeof(List<StageRandomEventConstantConfig>)] = text => Items(text, item => new StageRandomEventConstantConfig(item)),
        [typeof(List<ConfigPairStringAndString>)] = text => Items(text, item => new ConfigPairStringAndString(item, ':')),
        [typeof(RoamingTryItOutRewardsConfig)] = RoamingTryItOutRewardsConfig.TryParse,
        [typeof(List<BattlePassSkinsOverrideConfigData>)] =
            text => Items(text, item => new BattlePassSkinsOverrideConfigData(item), ';'),

        // resource:count
        [typeof(ConfigPairNumberAndString)] = text => Pair(text, (id, count) => new ConfigPairNumberAndString(id, ParseCount(count))),
        [typeof(List<RewardBase>)] = text => Items(text, item => Pair(item,
            (id, value) => new RewardBase(RewardType.Resource, id, value))),

        // number:what
        [typeof(List<ConfigPairNumberAndString>)] =
            text => Items(text, item => Pair(item, (number, id) => new ConfigPairNumberAndString(id, ParseCount(number)))),
        [typeof(List<ConfigPairNumberAndNumber>)] =
            text => Items(text, item => Pair(item, (key, value) => new ConfigPairNumberAndNumber(ParseCount(key), ParseCount(value)))),
    };

    /// <summary>
    /// One item that can't be read throws and fails the whole cell; it isn't skipped.
    /// </summary>
    static List<T> Items<T>(string text, Converter<string, T> read, char separator = ',') =>
        CollectionUtils.StringToStringList(text, separator).ConvertAll(read);

    /// <summary>
    /// Hands over the first two parts untrimmed and leaves their meaning to the caller, which is
    /// how one helper serves both resource:count and number:id. From "gold:5:x" it passes "gold"
    /// and "5"; the rest is ignored.
    /// </summary>
    static T Pair<T>(string text, Func<string, string, T> read)
    {
        var parts = text.Split(':');
        return parts.Length > 1 ? read(parts[0], parts[1]) : throw new FormatException($"\"{text}\" has no ':' between its two parts");
    }

    /// <summary>
    /// Accepts spaces around the digits and a leading plus. A number below zero or too large for
    /// ulong throws OverflowException; "5.0" and "1,000" throw FormatException.
    /// </summary>
    static ulong ParseCount(string text) => ulong.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    /// <summary>What counts when the sheet has no such row.</summary>
    [AttributeUsage(AttributeTargets.Property)]
    sealed class IfMissing(string value) : Attribute
    {
        /// <summary>
        /// Must be text that the parser of the property's type accepts. A wrong one is noticed when
        /// the row is missing, not while the sheet has it.
        /// </summary>
        public string Value { get; } = value;
    }

    /// <summary>The sheet needs the row, even if its cell is empty. Numbers and switches always need theirs.</summary>
    [AttributeUsage(AttributeTargets.Property)]
    sealed class MustExist : Attribute;

    /// <summary>
    /// Marks a float for which ReadConstant prefers 0 to an exception. It is checked first, so
    /// IfMissing or MustExist on the same property would have no effect.
    /// </summary>
    [AttributeUsage(AttributeTargets.Property)]
    sealed class ZeroIfUnreadable : Attribute;
}
