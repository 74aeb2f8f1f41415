namespace Velmorin.SharedRules.Tests;

public sealed class DialogueTablesTests
{
    [Fact]
    public void Steps_stand_in_the_order_of_their_rows_and_a_bad_row_spoils_only_itself()
    {
        using var log = RecordingLog.Start();
        var table = new DialogueDataProvider();
        var sheet = TestContent.Table("Dialogue", "id|step|scene_data",
            ["a", "7", " "],
            ["b", "1", """{"Effects":[{"type":"Fade"}]}"""],
            ["a", "2", """{"Effects":[{"Type":"Nothing"}]}"""],
            ["a", "x", """{"autocontinue":true,"Effects":null}"""]);

        Assert.Contains("row 3", Assert.Throws<SheetException>(() => table.Fill(sheet)).Message);

        Assert.True(table.GetDialogById("a", out var a));
        Assert.Equal([(7, false), (0, true)], a.DialogSteps.Select(step => (step.Id, step.SceneStepData.AutoContinue)));
        Assert.Equal(0, table.DialogueDatabase["b"].StepCount);
        Assert.False(table.GetDialogById("A", out _));
        Assert.Null(a.GetStep(2));
        Assert.Equal(
        [
            "[DialogueDataProvider] FillFromSheetData: error in id b,  step 1",
            "[DialogueDataProvider] FillFromSheetData: error in id a,  step 2",
            "[DialogueConfigData] GetStep: stepNum should be within range [0, 2)",
        ], log.Errors);
    }

    [Fact]
    public void Every_type_is_read_and_five_block_by_themselves()
    {
        var effects = Enum.GetNames<DialogueSceneEffectType>().Select(type => Read($$"""{"Type":"{{type}}","BlocksDialogue":null}""")).ToList();

        Assert.Equal(Enum.GetValues<DialogueSceneEffectType>(), effects.Select(effect => effect.Type));
        Assert.Equal(["Choice", "GoTo", "VisualChoice", "QteCircle", "AddNextDialogue"], effects.Where(effect => effect.BlocksDialogue).Select(effect => effect.name));
        Assert.False(Read("""{"Type":"VisualChoice","BlocksDialogue":false}""").BlocksDialogue);
    }

    [Theory]
    [InlineData("""{"Type":"PointCamera","Zoom":2,"PresetData":{"X":1}}""", """{"Type":"PointCamera","PresetData":{"Zoom":2}}""")]
    [InlineData("""{"Type":"TextBubble","BubblePreset":"left","name":"x","DeselectOthers":false}""", """{"Type":"TextBubble","Name":"x","DeselectOthers":false}""")]
    [InlineData("""{"Type":"Fade","FadePreset":"Dusk","Sequence":[{"ease":"InSine"}]}""", """{"Type":"Fade","FadePreset":"Dusk","Sequence":[{"Ease":"InSine"}]}""")]
    [InlineData("""{"Type":"QteCircle","Position":{"y":1},"Unknown":1}""", """{"Type":"QteCircle","RepeatOnMiss":true,"Position":{"X":0.0,"Y":1.0},"BlocksDialogue":true}""")]
    [InlineData("""{"Type":"VisualChoice","Choices":[{"Id":"a"}]}""", """{"Type":"VisualChoice","Choices":[{"Id":"a"}],"BlocksDialogue":true}""")]
    public void An_effect_is_written_as_it_was_understood(string read, string written) =>
        Assert.Equal(written, DialogueSceneStepData.ConvertEffectToJson(Read(read), indented: false));

    [Theory]
    [InlineData("\"VideoName\":\"intro\"", "intro")]
    [InlineData("\"VideoName\":\"intro\",\"ForceVideoByUrl\":true", "host/intro.webm")]
    [InlineData("\"WebVideoUrl\":\"a.mp4\",\"CustomWebVideoDirectoryUrl\":\"other/\",\"ForceVideoByUrl\":true", "other/a.mp4")]
    [InlineData("\"ForceVideoByUrl\":true", "")]
    public void A_clip_has_its_address(string members, string address) =>
        Assert.Equal(address, ((DSEFullscreenImageData)Read($$"""{"Type":"FullscreenImage",{{members}}}""")).GetVideoAddress("host/"));

    [Fact]
    public void Of_two_rows_for_one_place_the_first_stays()
    {
        using var log = RecordingLog.Start();

        var presets = new DialoguePositionPresetDataProvider().Fill(TestContent.Table("P", "visual_name|offset_x|scale_y", ["a", "5", "tall"], ["a", "9", "2"]));
        var points = new DialogueInterestPointDataProvider().Fill(TestContent.Table("I", "visual_name|interest_point|x|y",
            ["a", "face", "1", "2e2"], ["a", "face", "3", "4"], ["a", "hat", "", "4"]));

        Assert.Equal(new("a", 15, 0, 2, 2), presets.GetPreset("a").With(new() { Offset = new(10, 0), Scale = new(2, 2) }));
        Assert.Equal(new("Default"), presets.GetPreset("b"));
        Assert.Equal([new("face", 1, 200)], points.InterestPoints["a"].Values);
        Assert.EndsWith("Duplicate preset for \"a\"", Assert.Single(log.Errors));
    }

    static DialogueSceneEffectData Read(string json) => DialogueSceneStepData.EffectFromJson(json)!;
}
