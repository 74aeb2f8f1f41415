namespace Velmorin.SharedRules.Tests;

public sealed class GameContentTests
{
    [Fact]
    public void Every_table_loads()
    {
        using var log = RecordingLog.Start();

        Assert.NotEmpty(ConfigLoader.Load(TestContent.SheetFolder).Tables);

        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Everything_that_a_sheet_names_exists()
    {
        var faults = new ContentCheck(TestContent.Folder).CheckAll();

        Assert.True(faults.Count == 0, $"{faults.Count} faults\n" + string.Join('\n', faults.Take(100)));
    }

    [Fact]
    public void Every_text_is_there_in_every_language()
    {
        var faults = Sheet.Load(TestContent.SheetFolder, "Localization").Rows
            .Select(row => (Key: row.Text("key"), Lacks: row.Columns.Where(language => row.OptionalText(language) is not { Length: > 0 }).ToList()))
            .Where(text => text.Lacks.Count > 0).Select(text => $"{text.Key} lacks {string.Join(", ", text.Lacks)}").ToList();

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Every_skill_raises_what_its_target_has()
    {
        var rules = RulesHost.Create(TestContent.Sheets);
        var commands = rules.CommandTypes.All.Select(type => type.Name).ToHashSet();

        Assert.All(rules.Config<SkillsDataProvider>(DualRun.NewPlayer()).Skills.Values, skill =>
        {
            if (skill.BuffTarget!.Category == BuffCategory.Resource) Assert.Subset(commands, skill.BuffType.Split(',').ToHashSet());
            else Assert.Contains(skill.BuffType, BuffTypeRegistry.GetNamesFor(skill.BuffTarget.Category));
        });
    }

    /// <summary>Many have no row of their own: their picture and texts follow from their character.</summary>
    [Fact]
    public void Everything_that_players_can_hold_has_a_picture_and_texts()
    {
        var rules = RulesHost.Create(TestContent.Sheets);
        var player = DualRun.NewPlayer();
        var pictures = Sheet.Load(TestContent.Folder, "addresses").Rows.Select(row => row.Text("address")).ToHashSet();
        var texts = rules.Config<LanguageDataProvider>(player).translations["English"].Value;
        IEnumerable<string> ids =
        [
            .. rules.Config<ResourcesConfigProvider>(player).resources.Keys,
            .. rules.Config<FellowDataProvider>(player).FellowDictionary.Keys.Select(id => "fellowfragment_" + id),
            .. rules.Config<FamilyDataProvider>(player).FamilyDictionary.Keys.SelectMany(id => new[] { "familyfragment_" + id, "blessing_point_" + id }),
            "fellowskin_tamsin_festive", "fellowskinfragment_tamsin_festive", "familyskin_amara_festive", "familyskinfragment_amara_festive",
        ];

        var missing = ids.SelectMany(id =>
        {
            var (name, description) = rules.ResourcesProvider.GetRewardLocalization(player, new RewardBase(RewardType.Resource, id, 1), new KeysOnly());
            return new[] { name, description }.Where(key => !texts.ContainsKey(key.ToLowerInvariant()))
                .Append(rules.ResourcesProvider.GetResource(player, id)!.icon).Where(needed => !pictures.Contains(needed));
        });

        Assert.Empty(missing);
    }

    [Fact]
    public void Each_rush_sells_bundles()
    {
        var (rules, player) = (RulesHost.Create(TestContent.Sheets), DualRun.NewPlayer());

        Assert.Subset(rules.Config<BundleGroupsConfigsProvider>(player).BundleGroups.Values.Select(group => group.activity_name).ToHashSet(),
            rules.Config<EventsRankingRushConfigProvider>(player).events.Values.Select(rush => rush.activity_name).ToHashSet());
    }

    [Theory]
    [InlineData("Shops", "id,price_id", "a,silver", "there is no resource silver")]
    [InlineData("Shops", "id,price_id", "a,roaming_dummy_resource", "nothing leads to roaming_dummy_resource")]
    [InlineData("ResourcesGoTo", "resource_id,go_to_quest", "guild_ticket,main_window_shop_buy_item_only_go_to", "main_window_shop_buy_item_only_go_to doesn't give guild_ticket")]
    [InlineData("ResourcesGoTo", "resource_id,go_to_quest,go_to_quest_value", "event_coin,bundles_only_go_to,reels", "reels doesn't sell event_coin")]
    [InlineData("Achievements", "id,quest_type,quest_value,modulation", "1,has_family_count_total,7,", "has_family_count_total asks for more than there is")]
    [InlineData("Shops", "id,label", "a,#no_such_text", "there is no text #no_such_text")]
    [InlineData("Shops", "id,reward_type,reward_id,reward_value", "a,fellow,nobody,1", "there is no reward fellow nobody")]
    [InlineData("Shops", "id,reward_type,reward_id,reward_value", "a,resource,gems,-5", "resource gems: -5 is no amount")]
    [InlineData("Story", "chapter,icon", "ch1,no_such_drawing", "there is no drawing no_such_drawing")]
    [InlineData("Story", "chapter,unlock_type,unlock_value,unlock_modulation", "ch1,fellow_level_total,5,nobody", "fellow_level_total names nobody")]
    [InlineData("Story", "chapter,unlock_type,unlock_value,unlock_modulation", "ch1,fellow_levle_total,5,", "there is no condition fellow_levle_total")]
    [InlineData("Skills", "id,level_cost_function", "a,10*(x+1", "column level_cost_function")]
    [InlineData("TutorialNode", "id,actions", "a,\"[{\"\"Ids\"\":[\"\"no_such_scene\"\"]}]\"", "Dialogue has no id no_such_scene")]
    [InlineData("MicrotransactionEventBarrel", "reward_set_id,rare_rewards", "1,\"resource,gems,1,1\"", "there is no Super reward")]
    [InlineData("MicrotransactionEventRecruit", "reward_set_id,rare_rewards", "1,\"resource,gems,1,1\"", "not the chances of the gacha recruitEvent1")]
    [InlineData("Constants", "name,value", "gallery_unlock,reach_rank_total;5", "Can't parse BinaryQuest")]
    public void A_fault_is_found_and_its_place_told(string sheet, string header, string row, string fault)
    {
        var told = Assert.Single(new ContentCheck(TestContent.Folder).Check(sheet, Sheet.Parse(sheet + ".csv", header + "\n" + row)));

        Assert.StartsWith(sheet + ".csv, row 2, column ", told);
        Assert.Contains(fault, told);
    }
}
