namespace Velmorin.Playthrough;

public sealed class DirectorTests : PlayedScenes
{
    DSECharacterDirectorSettings Settings => Get<DSECharacterDirectorSettings>();

    DSECharacter this[string key] => Director.CurrentCharacters[key];

    [Fact]
    public void The_curves_of_scenes_are_the_engines() =>
        Assert.All(Enum.GetValues<Ease>(), ease => Assert.Equal(ease.ToString(), ((SceneEase)ease).ToString()));

    [Fact]
    public void Somebody_walks_in_changes_and_leaves()
    {
        Settings.TransitionPresets.Add(("Vanish", new() { FadeTarget = 0, FadeTime = 1 }));
        Play(Enter("kofi", 0.25f, ",'Expression':'smile'"),
            "{'Type':'CharacterUpdate','Name':'kofi','Layer':'Foreground','Transition':{'Flip':true}}",
            "{'Type':'CharacterUpdate','Name':'kofi','VisualName':'linh_SkeletonData','Transition':{'Flip':true,'PosTarget':{}}}",
            "{'Type':'CharacterExit','Name':'kofi','TransitionPreset':'Vanish','BlocksDialogue':true},{'Type':'CharacterExit','Name':'nobody'}");
        var (kofi, layer) = (this["kofi"], this["kofi"].Parent);
        var figure = kofi.Find<Figure>()!;

        Host.Step(14);
        Assert.Equal(480 - 90, kofi.ToCanvas(default).X, 0.1);
        Next();
        Assert.Equal(("smile", layer, true), (figure.State!.Current!.Animation, kofi.Parent, figure.World.M11 > 0));
        Next();
        Assert.Equal(("linh_SkeletonData", "idle", false), (figure.Data!.Name, figure.State!.Current!.Animation, figure.World.M11 > 0));
        Next();
        Wait(0.5);
        Assert.Equal(0.5, kofi.Alpha, 0.03);
        Until(() => Window.WaitsForTap);
        Assert.Empty(All<DSECharacter>());
    }

    [Fact]
    public void The_speaker_is_bright_and_in_front_and_has_the_bubble_on_their_side()
    {
        Play(Enter("kofi", 0.2f, ",'BubblePreset':'Left'") + "," + Enter("linh") + "," +
            Enter("bram", 0.8f, ",'SelectionRestrictionSettings':{'RestrictSelectFade':true}"),
            Say("A line that takes its time.", ",'SelectedCharacter':'kofi','Name':'#speaker_kofi'"),
            Say("b", ",'SelectedCharacter':'linh','DeselectOthers':false,'InstantSelect':true"),
            Say("c", ",'SelectedCharacter':'kofi','BubblePreset':'Right'"),
            Say(""));

        Next();
        Settle();
        Assert.Equal(["bram", "kofi"], Bright());
        Assert.Equal((DSETextBubblePreset.Left, "Kofi", this["kofi"]), (Bubble.Placement, Bubble.Speaker, this["kofi"].Parent!.Children[^1]));
        Assert.Single(All<Figure>(), figure => figure.State!.IsSpeaking);
        Next();
        Assert.Equal(["bram", "kofi", "linh"], Bright());
        Assert.Equal((DSETextBubblePreset.Left, ""), (Bubble.Placement, Bubble.Speaker));
        Next();
        Assert.Equal(DSETextBubblePreset.Right, Bubble.Placement);
        Next();
        Settle();
        Assert.Equal(["bram"], Bright());
        Assert.False(Bubble.IsOn || Director.IsTyping);

        string[] Bright() => [.. Director.CurrentCharacters.Where(entry => entry.Value.Color == SKColors.White).Select(entry => entry.Key).Order()];
    }

    [Fact]
    public void The_camera_waits_twice_and_grows_around_a_face()
    {
        ExpectError("couldn't find character \"linh\"", "couldn't find interest point \"hat\" in character \"kofi\"");
        Play(Enter("kofi", 0.25f),
            "{'Type':'PointCamera','CharacterName':'kofi','InterestPoint':'face','Zoom':2,'Time':1,'Delay':0.5}",
            "{'Type':'PointCamera','CharacterName':'linh','InterestPoint':'face'},{'Type':'PointCamera','CharacterName':'kofi','InterestPoint':'hat'}");
        Wait(1);
        var viewport = Director.Viewport;

        Next();
        Wait(0.95);
        var face = this["kofi"].GetInterestPoint("face")!;
        var before = face.ToCanvas(default);
        Assert.Equal(1, viewport.Scale.X);
        Wait(0.55);
        Assert.InRange(viewport.Scale.X, 1.3, 1.7);

        // The next pointing ends this one, also when it finds nothing itself.
        Next();
        Assert.Equal(2, viewport.Scale.X);
        Assert.True(Vector2.Distance(before, face.ToCanvas(default)) < 1);
        Next();
        Settle();
        Assert.Equal((new Vector2(0.5f), Vector2.One), (viewport.Pivot, viewport.Scale));
    }

    [Fact]
    public void A_pick_can_be_taken_back_and_then_sends_the_others_away()
    {
        static string Option(string who, string more) => $"{{'Id':'{who}','VisualName':'{who}_SkeletonData','MoveOnStart':true,{more}}}";
        Play("{'Type':'VisualChoice','SelectionMovementSeconds':1,'NormalFade':0.2,'Choices':[" +
            Option("kofi", "'MoveToCenterIfSelected':true,'GoToStep':3,'SetVariables':[{'Name':'who','Value':'Kofi'}]") + "," +
            Option("linh", "'ExitIfNotSelected':true") + "," + Option("bram", "'ExitIfSelected':true") + "]}…", Say("skipped"), Say("%who%"));
        Wait(0.5);
        Assert.Equal([1 / 6f, 0.5f, 5 / 6f], Director.CurrentCharacters.Values.Select(character => character.AnchorMin.X));

        // A tap on somebody while the words are hidden picks nobody.
        Tap("DialogueWindow/HideUIButton");
        Tap(this["linh"].Find<UIButton>()!);
        Tap("DialogueWindow/ShowUIButton");
        Assert.False(Part<DSEVisualChoiceConfirmView>().Active);

        Tap(this["bram"].Find<UIButton>()!);
        Tap(this["kofi"].Find<UIButton>()!);
        Assert.Equal((DSEVisualChoiceViewState.Highlighted, DSEVisualChoiceViewState.Normal), (this["bram"].ChoiceState, this["kofi"].ChoiceState));
        Tap("DialogueWindow/confirmView/leftButton");
        Assert.Equal(new SKColor(204, 204, 204), this["bram"].Color);

        Tap(this["kofi"].Find<UIButton>()!);
        Wait(0.5);
        Host.Press(Key.Enter);
        Assert.Equal(1, StepNumber);
        Wait(1.2);
        Assert.Equal(("Kofi", 0.5f), (Line, this["kofi"].AnchorMin.X));
        Assert.Equal(["bram", "kofi"], Director.CurrentCharacters.Keys.Order());
        Assert.DoesNotContain(All<UIButton>(), button => button.FindAbove<DSECharacter>() is not null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_two_choices_in_one_step_only_the_last_is_asked(bool endsWithPick)
    {
        const string answer = "{'Type':'Choice','Choices':[{'MessageKey':'Yes','GoToStep':2},{'MessageKey':'No','GoToStep':3}]}";
        const string pick = "{'Type':'VisualChoice','Choices':[{'Id':'kofi','VisualName':'kofi_SkeletonData','MoveOnStart':true,'GoToStep':4}]}";
        Play((endsWithPick ? $"{answer},{pick}" : $"{pick},{answer}") + "…", Say("yes"), Say("no"), Say("kofi"));
        Wait(0.5);
        Assert.Equal((endsWithPick ? 0 : 2, endsWithPick), (All<DSEChoiceView>().Count, All<UIButton>().Exists(button => button.FindAbove<DSECharacter>() is not null)));

        Until(() =>
        {
            if (StepNumber == 1) PlayOn();
            return StepNumber > 1;
        });

        Assert.Equal(endsWithPick ? 4 : 2, StepNumber);
    }

    [Theory]
    [InlineData(0.4f, false, 4)]
    [InlineData(0.49f, false, 3)]
    [InlineData(0.9f, false, 2)]
    [InlineData(-1f, false, 2)]
    [InlineData(0.9f, true, 1)]
    public void The_ring_is_graded_by_its_size_at_the_first_tap(float size, bool repeats, int step)
    {
        Play($"{{'Type':'QteCircle','RepeatOnMiss':{(repeats ? "true" : "false")},'MissStep':3,'GoodStep':4,'PerfectStep':5}}…", "", "", "");
        var ring = Part<QteCurveIndicator>();

        Until(() => ring.Value <= size || StepNumber > 1);
        if (size >= 0) Host.Tap(new Vector2(100, 500));
        Wait(1.5);

        Assert.Equal((step, repeats), (StepNumber, ring.Active));
    }
}
