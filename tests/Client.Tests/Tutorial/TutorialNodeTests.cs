/*
 * Tests how a tutorial node is read from the text cells of a sheet, described for the editor and
 * written back. Most tests go through Read, which lets the JSON in them use single quotes; the
 * exceptions thrown while reading are let through to the test.
 */
using System.Text.Json;

namespace Velmorin.Client.Tests;

public sealed class TutorialNodeTests
{
    /// <summary>
    /// Quotes are swapped before parsing, so no test text may hold a real apostrophe. The node's id
    /// is always 1, and null stays null.
    /// </summary>
    static TutorialNode Read(string? actions, string? exits = null) => TutorialNode.FromData(1, actions?.Replace('\'', '"'), exits?.Replace('\'', '"'), null);

    [Theory]
    [InlineData(null)]
    [InlineData(" ")]
    [InlineData("null")]
    public void Empty_cells_give_an_empty_node(string? cell)
    {
        var node = TutorialNode.FromData(1, cell, cell, cell);
        Assert.Equal((0, 0, null), (node.Actions.Count, node.NextNodes.Count, node.EditorData.GroupName));
    }

    /// <summary>
    /// A condition named among the actions is refused, and so is an action named as a condition.
    /// ThrowsAny is needed because broken JSON such as "[{" raises a subclass of JsonException.
    /// </summary>
    [Theory]
    [InlineData("[{'$type':'TutorialNodeConditionInstant'}]", null)]
    [InlineData("[{'$type':'System.IO.FileInfo'}]", null)]
    [InlineData("[{'DelaySeconds':1}]", null)]
    [InlineData("[{", null)]
    [InlineData(null, "[{'Id':2,'Condition':{'$type':'TutorialActionEmpty'}}]")]
    public void Only_the_classes_of_a_cell_can_be_named_in_it(string? actions, string? exits) => Assert.ThrowsAny<JsonException>(() => Read(actions, exits));

    /// <summary>
    /// The first value closes its own quote, so that "Delay, Game'" can carry a suffix after the
    /// class name. Building 1 and 'RentalStore' give the same text, a null or missing number shows
    /// as 0, and of the path 'A/b' the last part is shown.
    /// </summary>
    [Theory]
    [InlineData("Delay, Game'", "'DelaySeconds':null", "Delay: <alpha=#AA>0s")]
    [InlineData("Log'", "'LogString':'hi'", "Log: <alpha=#AA>[Error] hi")]
    [InlineData("ScrollToBuilding'", "'Building':1,'Easing':'OutCubic','ZoomValue':2", "ScrollToBuilding: <alpha=#AA>RentalStore (Ease: OutCubic; Zoom: 2)")]
    [InlineData("ScrollToBuilding'", "'Building':'RentalStore','Easing':1", "ScrollToBuilding: <alpha=#AA>RentalStore (Ease: Linear; Zoom: 0)")]
    [InlineData("Ping'", "'Arrow':true,'Pos':{'Target':'Screen'}", "Ping: <alpha=#AA>Screen (X: 0; Y: 0) [Arrow]")]
    [InlineData("RemoveFade'", "'Target':null", "RemoveFade")]
    [InlineData("AddInputBlock'", "'RectTransformPaths':['A/b'],'ScreenAreas':[{'max01':{'x':1,'y':1}}]", "AddInputBlock: <alpha=#AA>b, Screen [(0, 0); (1, 1)]")]
    public void What_is_left_out_is_zero_and_enums_are_names_or_numbers(string type, string members, string described) =>
        Assert.Equal(described, Read($"[{{'$type':'TutorialAction{type},{members}}}]").Actions[0].EditorDescription);

    [Fact]
    public void Every_kind_has_its_class()
    {
        // The class name is put together from the enum's name, so a new kind without a matching
        // class, or whose description starts otherwise, fails here.
        foreach (var kind in Enum.GetNames<TutorialActionType>())
            Assert.StartsWith(kind, Read($"[{{'$type':'TutorialAction{kind}'}}]").Actions[0].EditorDescription);
        foreach (var kind in Enum.GetNames<TutorialNodeConditionType>())
            Assert.StartsWith(kind, Read(null, $"[{{'Condition':{{'$type':'TutorialNodeCondition{kind}'}}}}]").NextNodes[0].Condition!.EditorDescription);
    }

    [Fact]
    public void A_node_is_written_as_it_is_read()
    {
        const string Actions = "[{'$type':'TutorialActionAddFade','Shape':'RoundedRect'," +
            "'RoundedRectParams':{'padding':{'left':1,'top':2,'right':3,'bottom':4},'cornerRadius':36,'feather':24},'Time':0.5,'HideAfter':true," +
            "'Target':{'Target':'RectTransform','Path':'A/b','Anchor':{'x':0.5,'y':1.0},'Offset':{'x':0.0,'y':8.0}}}]";
        // The second exit has no condition, and none may appear when it is written.
        const string Exits = "[{'Id':2,'Condition':{'$type':'TutorialNodeConditionTrigger','TriggerName':'Click'}},{'Id':-1}]";

        var node = Read(Actions, Exits);

        // Compared as text, so the order of members and the form of numbers, such as 1.0, count as
        // well.
        Assert.Equal((Actions, Exits), (node.ExportActionsJson().Replace('"', '\''), node.ExportOutJson().Replace('"', '\'')));
    }
}
