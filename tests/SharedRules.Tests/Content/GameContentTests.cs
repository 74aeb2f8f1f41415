namespace Velmorin.SharedRules.Tests.Content;

public sealed class GameContentTests
{
    [Fact]
    public void Every_table_loads()
    {
        using var log = RecordingLog.Start();

        Assert.NotEmpty(ConfigLoader.Load(GameContent.Sheets).Tables);

        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Everything_that_a_sheet_names_exists()
    {
        var faults = new ContentCheck(GameContent.Folder).CheckAll();

        Assert.True(faults.Count == 0, $"{faults.Count} faults\n" + string.Join('\n', faults.Take(100)));
    }

    [Theory]
    [InlineData("Shops", "id,price_id", "a,silver", "there is no resource silver")]
    [InlineData("Shops", "id,label", "a,#no_such_text", "there is no text #no_such_text")]
    [InlineData("Shops", "id,reward_type,reward_id,reward_value", "a,fellow,nobody,1", "there is no reward fellow nobody")]
    [InlineData("Shops", "id,reward_type,reward_id,reward_value", "a,resource,gems,-5", "resource gems: -5 is no amount")]
    [InlineData("Story", "chapter,icon", "ch1,no_such_drawing", "there is no drawing no_such_drawing")]
    [InlineData("Story", "chapter,unlock_type,unlock_value,unlock_modulation", "ch1,fellow_level_total,5,nobody", "fellow_level_total names nobody")]
    [InlineData("Story", "chapter,unlock_type,unlock_value,unlock_modulation", "ch1,fellow_levle_total,5,", "there is no condition fellow_levle_total")]
    [InlineData("Skills", "id,level_cost_function", "a,10*(x+1", "column level_cost_function")]
    [InlineData("TutorialNode", "id,actions", "a,\"[{\"\"Ids\"\":[\"\"no_such_scene\"\"]}]\"", "Dialogue has no id no_such_scene")]
    [InlineData("Constants", "name,value", "gallery_unlock,reach_rank_total;5", "Can't parse BinaryQuest")]
    public void A_fault_is_found_and_its_place_told(string sheet, string header, string row, string fault)
    {
        var told = Assert.Single(new ContentCheck(GameContent.Folder).Check(sheet, Sheet.Parse(sheet + ".csv", header + "\n" + row)));

        Assert.StartsWith(sheet + ".csv, row 2, column ", told);
        Assert.Contains(fault, told);
    }
}
