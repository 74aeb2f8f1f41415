namespace Velmorin.SharedRules.Tests;

public sealed class ConstantsTests
{
    /// <summary>The game's own rows, with some changed (a value), added or taken away (no value).</summary>
    static Constants Read(params (string Name, string? Value)[] changes)
    {
        var rows = Sheet.Load(TestContent.SheetFolder, "Constants").Rows
            .Select(row => (Name: row.Text("name"), Value: (string?)row.Text("value")))
            .ExceptBy(changes.Select(change => change.Name), row => row.Name)
            .Concat(changes.Where(change => change.Value is not null))
            .Select(row => $"{row.Name},\"{row.Value!.Replace("\"", "\"\"")}\"");
        return new Constants().Fill(Sheet.Parse("Constants.csv", "name,value\n" + string.Join('\n', rows)));
    }

    [Fact]
    public void A_missing_row_counts_as_the_constant_says()
    {
        var constants = Read(("wait_time_to_batch_commands", null), ("gallery_unlock", null), ("multi_date_unlock", null),
            ("first_roamings", null), ("dialogue_preload_max_wait", "abc"), ("game_block_slide_string_recharge_energy", null));

        Assert.Equal(3, constants.wait_time_to_batch_commands);
        Assert.True(constants.gallery_unlock.IsEmpty);
        Assert.Equal("coming_soon", constants.multi_date_unlock.GetFirst()!.quest_type);
        Assert.Empty(constants.first_roamings);
        Assert.Equal(0, constants.dialogue_preload_max_wait);
        Assert.Equal("12", constants.game_block_slide_string_recharge_energy);
    }

    [Theory]
    [InlineData("monthly_card_price", null, "Constants: the row monthly_card_price is missing")]
    [InlineData("windows_push_unlock", null, "Constants: the row windows_push_unlock is missing")]
    [InlineData("offline_reward_seconds", null, "Constants: the row offline_reward_seconds is missing")]
    [InlineData("roaming_try_it_out_price", null, "Constants: the row roaming_try_it_out_price is missing")]
    [InlineData("wait_time_to_batch_commands", "", ", column value: \"\"")]
    [InlineData("stage_rewards_for_boss", "gems", "\"gems\" has no ':' between its two parts")]
    [InlineData("stage_first_random_events", "3:evgift", "\"3:evgift\" has not the form stage_move:event")]
    public void A_fault_is_named(string name, string? value, string message) =>
        Assert.Contains(message, Assert.Throws<SheetException>(() => Read((name, value))).Message);

    [Fact]
    public void Records_are_read_from_one_cell()
    {
        var constants = Read(("roaming_try_it_out_price", "gems:50"), ("stage_negotiate_boss_reward_first_reward_values", "50:ring"),
            ("battle_pass_skins_override", "bp1:s1,s2;bp2:s3"), ("stage_first_random_events", "3_7:evgift"),
            ("roaming_try_it_out_rewards_v2", "gold: 50 (3), 500(1)"), ("refresh_daily_profile_reward", "05:30"));

        Assert.Equal(("gems", 50UL), (constants.roaming_try_it_out_price.StringValue, constants.roaming_try_it_out_price.NumberValue));
        Assert.Equal(("ring", 50UL), (constants.stage_negotiate_boss_reward_first_reward_values[0].StringValue,
            constants.stage_negotiate_boss_reward_first_reward_values[0].NumberValue));
        Assert.Equal([2, 1], constants.battle_pass_skins_override.Select(pass => pass.skin_ids.Count));
        Assert.Equal((3UL, 7UL, "evgift"), (constants.stage_first_random_events[0].StageId,
            constants.stage_first_random_events[0].StepId, constants.stage_first_random_events[0].RandomEventId));
        Assert.Equal([3, 1], constants.roaming_try_it_out_rewards_v2!.Weights);
        Assert.Equal((5, 30), (constants.RefreshDailyProfile_reward.Hour, constants.RefreshDailyProfile_reward.Minute));
    }

    [Theory]
    [InlineData("")]
    [InlineData(":50(3)")]
    [InlineData("gold:")]
    [InlineData("gold:50")]
    [InlineData("gold:50(3),x(1)")]
    [InlineData("gold:(3)")]
    public void Drawn_rewards_that_cannot_be_read_are_none(string text) => Assert.Null(RoamingTryItOutRewardsConfig.TryParse(text));
}
