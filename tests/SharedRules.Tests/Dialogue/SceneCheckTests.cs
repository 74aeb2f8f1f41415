namespace Velmorin.SharedRules.Tests;

public sealed class SceneCheckTests
{
    [Fact]
    public void What_a_step_names_wrongly_is_found()
    {
        (string Effect, string Fault)[] steps =
        [
            ("""{"Type":"Explosion"}""", "Explosion"),
            ("""{"Type":"SetBackground","SpriteName":"nowhere"}""", "there is no drawing nowhere"),
            ("""{"Type":"PlayMusic","Name":"bgm_none"}""", "there is no sound bgm_none"),
            ("""{"Type":"CharacterUpdate","Name":"kofi","VisualName":"kofi_SkeletonData","Expression":"smirk"}""", "there is no expression smirk"),
            ("""{"Type":"CharacterExit","Name":"kofi","TransitionPreset":"Leave"}""", "there is no preset Leave"),
            ("""{"Type":"PointCamera","CharacterName":"kofi","InterestPoint":"hat","Zoom":2}""", "has no point hat"),
            ("""{"Type":"TextBubble","SelectedCharacter":"linh"}""", "linh has not entered"),
            ("""{"Type":"TextBubble","BubblePreset":"left"}""", "there is no bubble preset left"),
            ("""{"Type":"TextBubble","Message":"#no_such_line"}""", "there is no text #no_such_line"),
            ("""{"Type":"GoTo","StepId":40}""", "there is no step 40"),
            ("""{"Type":"QteCircle","MissStep":1}""", "there is no step 0"),
            ("""{"Type":"Choice","Choices":[]}""", "can't show 0 options"),
            ("""{"Type":"AddNextDialogue","DialogueList":["no_such_scene"]}""", "Dialogue has no id no_such_scene"),
            ("""{"Type":"Fade","Sequence":[{"Color":"#000000"}]}""", "behind a fade"),
        ];
        var sheet = TestContent.Table("Dialogue", "id|scene_data", [.. steps.Select(step => new[] { "a", $$"""{"Effects":[{{step.Effect}}]}""" })]);

        var faults = new ContentCheck(TestContent.Folder).Check("Dialogue", sheet);

        Assert.All(steps.Index(), step => Assert.Contains(step.Item.Fault, Assert.Single(faults, fault => fault.Contains($"row {step.Index + 2},"))));
    }
}
