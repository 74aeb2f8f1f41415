/*
 * Checks quest conditions against a sample player, mostly through BinaryQuest.IsUnlocked and,
 * where progress and target matter, through QuestProgressController.GetQuestState. A condition is
 * written as type, value and modulation with semicolons between them, and one string can pack
 * several conditions with operators and comma lists. The big table gives the types a pair that is
 * met and one that is not. The later tests cover the state before the tutorial, sheets that can't
 * be read, conversation steps and joined conditions. Each case builds its own player, because some
 * of them write into the profile.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ConditionTests
{
    /// <summary>Type, then a value and a modulation that the sample player meets, then ones that the player doesn't.</summary>
    [Theory]
    [InlineData("has_fellow_total", "1;tamsin", "1;osric")]
    [InlineData("has_no_fellow_total", "1;osric", "1;")]
    [InlineData("has_fellow_count_total", "2;", "3;")]
    [InlineData("fellow_level_total", "30;", "13;kofi")]
    [InlineData("fellow_level_sum_total", "42;", "31;tamsin")]
    [InlineData("fellow_limit_break_total", "20;", "11;kofi")]
    [InlineData("fellow_awaken_level_total", "2;tamsin", "1;")]
    [InlineData("fellow_count_on_awaken_level_total", "2;", "2;1")]
    [InlineData("fellow_stella_level_total", "4;tamsin", "1;osric")]
    [InlineData("fellow_rarity_total", "1;tamsin/SR", "1;tamsin/SRp")]
    [InlineData("fellow_power_sum_total", "5000;", "5001;")]
    [InlineData("fellow_aptitude_reach_total", "20;", "1000000;")]
    [InlineData("fellow_upgrade_operation_skill_total", "4;", "4;tamsin")]
    [InlineData("has_family_total", "1;", "1;elian")]
    [InlineData("has_family_count_total", "1;", "2;")]
    [InlineData("family_stella_level_total", "4;amara", "1;")]
    [InlineData("family_rarity_total", "1;amara/Any", "1;elian/N")]
    [InlineData("family_bond_total", "1;amara/Loving", "1;amara/LovingPlus")]
    [InlineData("family_intimacy_total", "1;amara", "1;elian")]
    [InlineData("family_intimacy_max_total", "120;", "121;")]
    [InlineData("family_blessing_power_total", "1;", "1000000;amara")]
    [InlineData("family_blessing_power_max_total", "80;", "81;")]
    [InlineData("family_blessing_skill_level_total", "7;amara/family_blessing_1", "8;")]
    [InlineData("family_improve_operation_skill_total", "5;", "1;amara/craft_inspiring")]
    [InlineData("family_gift_total", "5;", "5;amara")]
    [InlineData("family_go_on_random_dates_total", "5;", "3;amara/date_1")]
    [InlineData("family_go_on_random_dates_less_than_total", "5;amara", "5;")]
    [InlineData("skin_level_total", "3;", "1;fellow/tamsin/work")]
    [InlineData("seen_skin_total", "1;fellow/kofi/festive", "1;fellow/kofi/travel")]
    [InlineData("has_artifact_total", "2;", "1;parasol")]
    [InlineData("has_maximum_artifacts_total", "9;", "10;")]
    [InlineData("artifacts_level_up_total", "9;", "4;compass")]
    [InlineData("artifacts_level_up_total", "3;compass", "10;")]
    [InlineData("artifact_max_level_total", "6;", "5;compass")]
    [InlineData("artifacts_awaken_total", "1;", "1;lantern")]
    [InlineData("artifacts_enhance_total", "7;", "6;compass")]
    [InlineData("max_artifact_enhance_total", "5;", "6;")]
    [InlineData("artifacts_unique_sum_total", "3;", "4;")]
    [InlineData("artifact_recycle_count_total", "4;", "5;")]
    [InlineData("artifact_activate_skills_total", "4;", "4;compass")]
    [InlineData("fellows_with_artifact_total", "1;tamsin", "2;")]
    [InlineData("lovedirect_step_completed", "1;chat_tamsin", "2;chat_tamsin")]
    [InlineData("has_resource_now_total", "80;", "51;gold")]
    [InlineData("receive_resource_total", "100;", "31;gems")]
    [InlineData("spend_resource_total", "20;gold", "1;")]
    [InlineData("reach_income_total", "2500;", "2501;")]
    [InlineData("gacha_count_total", "10;", "9;wish")]
    [InlineData("collect_resource_from_farm_total", "15;", "16;")]
    [InlineData("three_days_bundle_finished_total", "1;", "2;")]
    [InlineData("has_special_trigger_total", "1;no_gems", "1;no_gold")]
    [InlineData("build_building_total", "3;", "1;Market")]
    [InlineData("buildings_level_total", "4;", "4;rentalstore")]
    [InlineData("buildings_level_sum_total", "8;", "5;FishFarm")]
    [InlineData("buildings_level_no_farm_sum_total", "3;", "4;")]
    [InlineData("buildings_level_lower_total", "4;", "3;")]
    [InlineData("upgrade_buildings_no_farm_total", "2;", "3;RentalStore")]
    [InlineData("hire_employees_total", "21;", "21;RentalStore")]
    [InlineData("assign_fellow_to_building_total", "2;RentalStore", "1;osric")]
    [InlineData("embassy_get_ambassadors_total", "2;", "3;")]
    [InlineData("embassy_income_ambassadors_total", "150;", "151;")]
    [InlineData("union_ambassadors_total", "1;", "2;")]
    [InlineData("embassy_train_ambassadors_total", "11;", "12;")]
    [InlineData("embassy_graduate_ambassadors_total", "3;", "4;")]
    [InlineData("village_quest_completed_total", "12;", "13;")]
    [InlineData("village_quest_not_completed_total", "13;", "12;")]
    [InlineData("complete_stage_total", "3-2;", "3-3;")]
    [InlineData("not_complete_stage_total", "47;", "46;")]
    [InlineData("roaming_sum_total", "5;", "6;")]
    [InlineData("pvp_complete_fight_total", "6;", "7;")]
    [InlineData("pvp_defeated_fellow_total", "21;", "22;")]
    [InlineData("pvp_loss_fellow_total", "17;", "18;")]
    [InlineData("pvp_max_defeated_fellows_total", "8;", "9;")]
    [InlineData("pvp_upgrade_counter_total", "2;", "3;")]
    [InlineData("reach_rank_total", "5;", "6;")]
    [InlineData("lifetime_total", "3600;", "3601;")]
    [InlineData("date_now_less_then_total", "1;2026-03-04 12:00:01", "1;2026-03-04 12:00:00")]
    [InlineData("date_now_more_then_total", "1;2026-03-04", "1;2026-03-04 12:00:00")]
    [InlineData("game_version_less_then_total", "1;1.1.1", "1;1.1.0")]
    [InlineData("game_version_more_then_total", "1;1.1", "1;1.1.0")]
    [InlineData("game_platform_total", "1;android", "1;steam")]
    [InlineData("main_tutorial_completed_total", "1;", null)]
    [InlineData("main_tutorial_not_completed_total", null, "0;")]
    [InlineData("tutorial_completed_total", "1;hire", "0;stage")]
    [InlineData("tutorial_not_completed_total", "1;roaming", "0;hire")]
    [InlineData("has_activity_total", "1;seven_days", "1;regatta")]
    [InlineData("has_activity_group_total", "1;fairs", "1;races")]
    [InlineData("is_active_activity_sub_group", "1;crowded", "1;wet")]
    [InlineData("is_active_activity_sub_group_no_cooldown", "1;newcomers", "1;crowded")]
    [InlineData("was_activity_total", "1;7", "1;8")]
    [InlineData("was_in_past_server_activity_name_total", "1;regatta", "1;fair")]
    [InlineData("activity_lifetime", "60;seven_days", "61;7")]
    [InlineData("activity_group_lifetime", "120;fairs", "1;races")]
    [InlineData("activity_sub_group_lifetime", "120;crowded", "1;wet")]
    [InlineData("last_day_quest_total", "1;104", "1;105")]
    [InlineData("has_block_slide_max_score_total", "900;", "901;")]
    [InlineData("has_block_slide_local_score_total", "300;", "301;")]
    [InlineData("coming_soon", null, "0;")]
    [InlineData("coming_soon_total", null, "0;")]
    public void Each_condition_is_met_by_some_players_only(string type, string? met, string? notMet)
    {
        // Many pairs sit right at the border of the sample's value, so the rows also fix how the
        // comparison treats equality. Intimacy of 120 is met at 120 and missed at 121, while the
        // date and version conditions are strict: at noon, "less than 12:00:00" and "more than
        // 12:00:00" both fail. Changing the sample player therefore moves the borders of many rows
        // at once.
        var sample = ConditionSample.Create();
        // The recorder has to be started before the first condition is evaluated, otherwise an
        // error logged by it would be missing from the check at the end.
        using var log = RecordingLog.Start();

        // A null marks a side that has no example: coming_soon is not met by the sample, whatever
        // the value, and main_tutorial_not_completed_total isn't either, since the sample has
        // finished the tutorial.
        if (met is not null)
        {
            // For the first row this builds "has_fellow_total;1;tamsin". The pair is also handed
            // to the assertion as its message, so a failure shows which value and modulation were
            // refused.
            Assert.True(new BinaryQuest($"{type};{met}").IsUnlocked(sample.Profile, sample.Rules.QuestProgressController), met);
        }

        if (notMet is not null)
        {
            // A miss can come from the value or from the modulation. Version 1.1 counts as lower
            // than 1.1.0, which is why "more than 1.1" is met and "more than 1.1.0" is missed by
            // the same player.
            Assert.False(new BinaryQuest($"{type};{notMet}").IsUnlocked(sample.Profile, sample.Rules.QuestProgressController), notMet);
        }

        // A condition that can't be read is also reported as not met, so a misspelt modulation in
        // the last column would pass unnoticed. The empty error log proves that the miss comes
        // from comparing the player's data.
        Assert.Empty(log.Errors);
    }

    /// <summary>
    /// Uses a plain DualRun, since the sample player has the tutorial behind it and can't show the
    /// opposite state.
    /// </summary>
    [Fact]
    public void Before_the_main_tutorial_is_completed()
    {
        var sample = new DualRun();

        // The value 0 doesn't make this one trivially true: with nothing asked for, the condition
        // still stays locked until the tutorial is done. Both lines use the same value, so the
        // different results come from the type alone.
        Assert.False(new BinaryQuest("main_tutorial_completed_total;0;").IsUnlocked(sample.Profile, sample.Rules.QuestProgressController));
        Assert.True(new BinaryQuest("main_tutorial_not_completed_total;0;").IsUnlocked(sample.Profile, sample.Rules.QuestProgressController));
    }

    /// <summary>A fault of a sheet keeps the content locked, even where nothing is asked for, and is told.</summary>
    [Theory]
    [InlineData("coming_later_total", "", "Unknown quest unlock type coming_later_total")]
    [InlineData("fellow_rarity_total", "tamsin", "invalid modulation for fellow_rarity_total: \"tamsin\". Format should be fellowId/rarity, e.g. tamsin/SSRp")]
    [InlineData("fellow_rarity_total", "nobody/SR", "Couldn't find config data for fellow nobody!")]
    [InlineData("fellow_rarity_total", "tamsin/Rare", "couldn't parse rarity \"Rare\" in modulation \"tamsin/Rare\"!")]
    [InlineData("family_bond_total", "amara/Fond", "couldn't parse bond \"Fond\" in modulation \"amara/Fond\"!")]
    [InlineData("family_blessing_skill_level_total", "nobody/family_blessing_1", "Couldn't find config data for family nobody!")]
    [InlineData("family_blessing_skill_level_total", "amara/family_blessing_99", "Couldn't find skill data for skill family_blessing_99!")]
    [InlineData("family_improve_operation_skill_total", "amara/", "invalid modulation for family_improve_operation_skill_total")]
    [InlineData("skin_level_total", "pet/amara/festive", "invalid character type \"pet\" for skin_level_total: \"pet/amara/festive\"")]
    [InlineData("seen_skin_total", "fellow/tamsin", "invalid modulation for seen_skin_total")]
    [InlineData("lovedirect_step_completed", "", "invalid modulation for lovedirect_step_completed")]
    public void A_condition_that_cannot_be_read_is_never_met(string type, string modulation, string message)
    {
        var sample = ConditionSample.Create();
        using var log = RecordingLog.Start();

        // The value asked for is "0", which a progress of 0 would reach in a plain comparison.
        // That makes the case strict: the lock has to come from the fault itself and not from
        // missing progress.
        var state = sample.Rules.QuestProgressController.GetQuestState(sample.Profile, new QuestProgressConfigData(type, "0", modulation));

        // A fault yields progress 0 of 1 instead of 0 of 0, so that code which compares the two
        // numbers, without looking at IsCompleted, also finds the quest unfinished.
        Assert.Equal((0UL, 1UL, false), (state.Progress, state.TargetProgress, state.IsCompleted));
        // Assert.Single returns the one logged error and fails if the same fault was logged twice.
        // Only the beginning is compared, because some rows give just the first part of the
        // message.
        Assert.StartsWith("[QuestProgressController] GetQuestState: " + message, Assert.Single(log.Errors));
    }

    /// <summary>
    /// The question is whether step 2 is completed. Being at step 2 is not enough, but an answer
    /// stored for it is; being at step 3 counts without a stored answer, because the conversation
    /// has moved past step 2.
    /// </summary>
    [Theory]
    [InlineData(1, null, false)]
    [InlineData(2, null, false)]
    [InlineData(2, "1", true)]
    [InlineData(3, null, true)]
    public void An_answer_in_a_conversation_completes_its_step(int currentStep, string? answer, bool isCompleted)
    {
        var sample = ConditionSample.Create();
        var direct = sample.Profile.LoveDirect.Directs!["chat_tamsin"];
        // The conversation object belongs to the sample's profile and is changed in place, so this
        // has to happen before the condition is evaluated below.
        direct.CurrentStep = currentStep;
        // Answers are keyed by the step number as text. With null the sample's own entries are
        // left as they are.
        if (answer is not null) direct.CompletedSteps["2"] = answer;
        Assert.Equal(isCompleted, new BinaryQuest("lovedirect_step_completed;2;chat_tamsin")
            .IsUnlocked(sample.Profile, sample.Rules.QuestProgressController));
    }

    /// <summary>
    /// The first field joins the types, the second and third list values and modulations by
    /// position. In the first row rank 9 is missed, tamsin and amara are there, so (no or yes) and
    /// yes is true. Without brackets "&amp;" binds tighter than "|": in the third row rank 1 is met
    /// and the rest is missed, giving yes or (no and no), where reading from left to right would
    /// give false. A comma between types means "and", and an empty string asks for nothing and is
    /// met.
    /// </summary>
    [Theory]
    [InlineData("(reach_rank_total|has_fellow_total)&has_family_total;9,1,1;,tamsin,amara", true)]
    [InlineData("(reach_rank_total|has_fellow_total)&has_family_total;1,1,1;,tamsin,elian", false)]
    [InlineData("reach_rank_total|has_fellow_total&has_family_total;1,1,1;,osric,elian", true)]
    [InlineData("reach_rank_total|has_fellow_total;9,1;,tamsin", true)]
    [InlineData("reach_rank_total,has_fellow_total;5,1;,osric", false)]
    [InlineData("", true)]
    public void Conditions_are_joined(string packed, bool isMet)
    {
        // Known from the table above: the sample reaches rank 5 but not 9, has tamsin and amara,
        // and lacks osric and elian.
        var sample = ConditionSample.Create();

        Assert.Equal(isMet, new BinaryQuest(packed).IsUnlocked(sample.Profile, sample.Rules.QuestProgressController));
    }
}
