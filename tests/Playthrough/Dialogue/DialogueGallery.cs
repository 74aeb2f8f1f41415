/*
 * Keeps pictures of scenes for people to look at; apart from the helpers' own checks, nothing is
 * asserted about them. A test brings a scene to the wanted moment, with PlayTo for scenes of the
 * game or Play and Scene for ones written in place, and then calls Keep, which can let some time
 * pass first. Each_step does this for whole scenes on request.
 */
namespace Velmorin.Playthrough;

public sealed class DialogueGallery : PlayedScenes
{
    [Theory]
    [InlineData("date_repeat_1", 2, "one")]
    [InlineData("meet_dario", 2, "two")]
    [InlineData("story_2_2", 18, "three")]
    [InlineData("story_winter_1", 1, "title")]
    [InlineData("card_kofi", 1, "postcard")]
    public void Scene_at(string id, int step, string name)
    {
        PlayTo(id, step);
        Keep(name, after: 4);
    }

    [Fact]
    public void Camera()
    {
        PlayTo("date_amara_2", effect => effect is DSEPointCameraData);
        Keep(after: 3);
    }

    [Fact]
    public void Shake()
    {
        Play("{'Type':'SetBackground','SpriteName':'scene-deck'}," + $"{Enter("Dirodevad", 0.22f)},{Enter("bastian")},{Enter("kofi", 0.78f)}," +
            "{'Type':'CameraShakePersistent','Translation':1,'Rotation':1,'Frequency':12}");
        Keep(after: 1);
    }

    [Fact]
    public void Choice()
    {
        PlayTo("date_amara_1", effect => effect is DSEChoiceData);
        Wait(3);
        PointAt(Find("DialogueWindow/choices/Choice_1"));
        Keep();
    }

    [Fact]
    public void Pick()
    {
        PlayTo("story_2_2", effect => effect is DSEVisualChoicesData);
        Keep();
        var tamsin = Director.CurrentCharacters["pick-tamsin"].Find<UIButton>()!;
        PointAt(tamsin);
        Tap(tamsin);
        Keep("pick-confirm");
    }

    [Fact]
    public void Ring()
    {
        PlayTo("story_1_1", effect => effect is DSEQteCircleData);
        Keep(after: 0.6);
        // Stops at the first frame with the ring below 0.4, so the key must follow without another
        // wait or the ring is caught at a different size.
        Until(() => Part<QteCurveIndicator>().Value < 0.4f);
        Host.Press(Key.Space);
        Keep("ring-perfect", after: 0.4);
    }

    [Fact]
    public void What_no_scene_of_the_game_uses()
    {
        // Three steps, each left by one Next below: a blurred frame with an image as a character,
        // then blur and blink, then a clip over everything.
        Begun(Dialogues.ShowDialogueSequence([Scene("rare",
            "{'Type':'SetBackground','SpriteName':'card-lake','AddBlurryFrame':true,'Position':{'FitToAspectRatio':true}}," +
            "{'Type':'ToggleBackgroundBlur'},{'Type':'ToggleTapToContinue','Value':true}," + Enter("kofi", 0.3f, ",'ShowShadow':true") +
            ",{'Type':'CharacterUpdate','Name':'cat','VisualName':'i_resource_gems','VisualType':'Image'," +
            "'ImageSettings':{'Size':{'X':300,'Y':300},'PosOffset':{'X':400,'Y':400}}}," +
            Say("A sharp picture in a blurred frame."),
            "{'Type':'DynamicBlur','Sequence':[{'Strength':2}]},{'Type':'EyeBlink','Color':'#102','Sequence':[{'Value':0.25}]}," + Say("Waking up."),
            "{'Type':'DynamicBlur','Sequence':[{}]},{'Type':'EyeBlink','Sequence':[{'Value':1}]},{'Type':'ToggleTapToContinue'}," +
            "{'Type':'FullscreenImage','SpriteName':'scene-deck','VideoName':'v_loading_screen','ShowVideoProgressBar':true}," +
            Say("A clip.", ",'BubblePreset':'Scene'"))],
            showBackButton: true));
        Keep("frame", after: 1);
        Next();
        Keep("waking");
        Next();
        Keep("clip", after: 2);
        Tap("DialogueWindow/HideUIButton");
        Keep("hidden");
    }

    /// <summary>For looking through whole scenes: VELMORIN_SCENES=story_1_1,meet_kofi gives a picture of each step.</summary>
    [Fact]
    public void Each_step()
    {
        // Without the variable the list is empty, and the test passes without playing anything.
        foreach (var id in (Environment.GetEnvironmentVariable("VELMORIN_SCENES") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var sequence = Begun(Dialogues.ShowDialogueSequence(id));
            while (!sequence.IsCompleted)
            {
                var step = StepNumber;
                // Steps that go on by themselves get no picture. The number has two digits, 7
                // becoming 07, so that the files sort in playing order.
                if (Window.WaitsForTap) Keep($"steps/{id}-{step:00}", after: 5.1);
                while (!sequence.IsCompleted && StepNumber == step) PlayOn();
                // A new step takes a tap only one frame after it is counted. Without this frame
                // WaitsForTap would still be false above and the picture would be left out.
                Host.Step();
            }
        }
    }

    /// <summary>
    /// FindIndex counts from 0 and steps from 1. If no effect fits, -1 becomes 0, which is no step,
    /// and the scene is not played on.
    /// </summary>
    void PlayTo(string id, Func<DialogueSceneEffectData, bool> isIt) =>
        PlayTo(id, Get<DialogueDataProvider>().DialogueDatabase[id].DialogSteps.FindIndex(step => step.SceneStepData.Effects.Any(isIt)) + 1);

    void PlayTo(string id, int step)
    {
        // A jump may pass over the wanted step, and the scene may end before it, so the loop stops
        // at any later step or at the end.
        var sequence = Begun(Dialogues.ShowDialogueSequence(id, variables: RepeatedDate));
        while (StepNumber < step && !sequence.IsCompleted) PlayOn();
    }

    void PointAt(Node node)
    {
        // The middle of the node, turned into canvas coordinates; the frame after it lets the node
        // react before a picture is taken.
        Game.Input.PointerMoved(node.ToCanvas(node.Size / 2));
        Host.Step();
    }
}
