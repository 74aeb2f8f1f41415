using System.Text.RegularExpressions;

namespace Velmorin.SharedRules.Tests;

public sealed class TutorialRulesTests
{
    static TutorialSaveProgressCommand Save(string id, bool isCompleted) => new() { Id = id, Progress = new(isCompleted, NodeId: 3) };

    [Fact]
    public void Only_the_first_completion_pays_and_it_cannot_be_taken_back()
    {
        var run = new DualRun();
        var before = Gems();

        run.Run(Save("intro", false));
        Assert.Equal((false, before), (run.Profile.Tutorial.IsCompleted("intro"), Gems()));
        run.Run(Save("intro", true), Save("intro", true), Save("intro", false));
        Assert.True(run.Profile.Tutorial.IsCompleted("intro"));
        run.Run(Save("intro", true), Save("scenes", true));

        Assert.Equal(before + 50, Gems());
        Assert.Equal(new(true, 3), run.Profile.Tutorial.TutorialProgress["intro"]);

        ulong Gems() => run.Profile.GetResourceCount("gems", run.Rules);
    }

    /// <summary>The tutorial "scenes" starts by its own condition, and only then looks which scene is due.</summary>
    [Fact]
    public void Every_scene_of_the_story_that_is_due_starts_the_story()
    {
        var due = Regex.Matches(Row("TutorialNode").Text("next_nodes"), @"seen_\w+").Select(match => match.Value);

        Assert.Empty(due.Except(Row("Tutorial").Text("binary_unlock_modulation").Split(',')));

        static SheetRow Row(string sheet) => Sheet.Load(TestContent.SheetFolder, sheet).Rows.First(row => row.Text("id") == "scenes");
    }

    [Fact]
    public void An_unknown_tutorial_is_stored_and_logged()
    {
        var run = new DualRun();

        run.Try(Save("gone", true));

        Assert.True(run.Profile.Tutorial.IsCompleted("gone"));
        Assert.Contains(run.Log, line => line.Contains("No tutorial config data found for tutorial gone"));
    }

    [Fact]
    public void The_main_tutorial_is_marked_as_the_command_says()
    {
        var run = new DualRun();
        Assert.True(run.Run(new TutorialSetMainTutorCompletedCommand { Completed = true }).Profile.Tutorial.MainTutorialCompleted);
        Assert.False(run.Run(new TutorialSetMainTutorCompletedCommand()).Profile.Tutorial.MainTutorialCompleted);
    }

    [Fact]
    public void A_row_that_cannot_be_read_ends_the_fill_and_names_its_tutorial()
    {
        var table = new TutorialConfigDataProvider();
        var sheet = TestContent.Table(table.SheetName, "id|start_trigger|binary_unlock_type|binary_unlock_value|binary_unlock_modulation",
            ["a", " A ,,B", "", "", ""], ["b", "A", "complete_stage_total", "3-x", ""]);

        var fault = Assert.Throws<SheetException>(() => table.FillFromSheetData(sheet.Rows, ""));

        Assert.StartsWith("[TutorialConfigDataProvider] error in id:[b]", fault.Message);
        Assert.Equal(["A", "", "B"], Assert.Single(table.Tutorials.Values).StartTriggers);
    }

    [Fact]
    public void Node_rows_keep_their_order_and_faulty_ones_are_left_out()
    {
        using var log = RecordingLog.Start();
        var table = new TutorialNodeConfigDataProvider();

        table.FillFromSheetData(TestContent.Table(table.SheetName, "id|node_id|actions",
            ["a", " 7 ", "first"], ["b", "7", ""], ["a", "-2", ""], ["a", "7", "again"], ["c", "x", ""], ["", "1", "lost"]).Rows, "");

        Assert.Equal([new(7, "first", "", ""), new(-2, "", "", "")], table.Nodes["a"].Data);
        Assert.Equal((1, 0), (table.Nodes["b"].Data.Count, table.Nodes["c"].Data.Count));
        Assert.Collection(log.Errors,
            line => Assert.Contains("Duplicate node id 7 in tutorial a, skipping", line),
            line => Assert.Contains("Invalid node_id field, skipping", line),
            line => Assert.Contains("Missing id field, skipping", line));
    }

    [Theory]
    [InlineData("mira", "bun", "mira_bun", "mira_bun_map")]
    [InlineData("mira", "flow", "mira_flow", null)]
    [InlineData("mira", "none", "mira", null)]
    [InlineData("i_tamsin_small", "bun", "i_tamsin_small", null)]
    public void A_guide_has_the_first_portrait_that_fits_her_look(string id, string hair, string address, string? colorMap)
    {
        var table = new CharacterCustomPreviewConfigDataProvider();
        table.FillFromSheetData(TestContent.Table(table.SheetName, "id|preview|requirements",
            ["mira", "never", "hair"], ["mira", "mira_bun/mira_bun_map", "hair / bun,dress/red"], ["mira", "mira_flow", "hair/flow"]).Rows, "");

        Assert.Equal(new(address, colorMap), table.GetPreview(id, new() { Slots = new() { ["hair"] = hair, ["dress"] = "red" } }));
    }
}
