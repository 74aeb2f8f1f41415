namespace Velmorin.SharedRules.Tests;

public sealed class StoryTests
{
    const string Conditions = "binary_unlock_type|binary_unlock_value|show_binary_unlock_type|show_binary_unlock_value";

    [Fact]
    public void One_condition_lists_a_chapter_and_the_other_opens_it()
    {
        using var log = RecordingLog.Start();
        var (player, quests) = (DualRun.NewPlayer(), RulesHost.Create(TestContent.Sheets).QuestProgressController);

        var story = new StoryDataProvider().Fill(TestContent.Table("Story", "chapter|type|" + Conditions,
            [" open ", "Main"], ["open", "Event"], ["", "Main"], ["small", "main"],
            ["hidden", "Main", "reach_rank_total", "9"], ["locked", "1", "", "", "reach_rank_total", "9"]));

        Assert.Equal([("open", true), ("locked", false)],
            story.ShownChapters(player, quests).Values.Select(chapter => (chapter.Chapter, chapter.IsUnlocked(player, quests))));
        Assert.Equal(["Row 1 duplicate chapter open", "Row 2 missing 'chapter'", "Row id \"small\" wrong story chapter type \"main\""],
            log.Errors.Select(line => line.Replace("[StoryDataProvider] FillFromSheetData: ", "")));
    }

    [Fact]
    public void A_later_row_replaces_a_part()
    {
        using var log = RecordingLog.Start();
        var parts = new StoryPartsDataProvider().Fill(TestContent.Table("StoryParts", "chapter|part", ["old", "1"]));

        parts.Fill(TestContent.Table("StoryParts", "chapter|part|dialogue_ids", ["a", "2", "x"], ["a", "1", "y"], ["a", " 2", "z "], ["a", "", "w"]));

        Assert.Equal([(2, "z"), (1, "y")], Assert.Single(parts.Chapters).Value.Values.Select(part => (part.Part, part.DialogueIds)));
        Assert.EndsWith("Row 3 missing 'part'", Assert.Single(log.Errors));
    }
}
