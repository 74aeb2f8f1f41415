/*
 * Checks how a sequence of dialogues moves from step to step: by taps and keys, delays, jumps,
 * answers, skips, replays and interruptions. The scenes are mostly written in place, one string of
 * effects for each step, and handed to Play or ShowDialogueSequence; the tests then act on the
 * window and read StepNumber, Line, Triggers and the returned task. Steps count from 1, answers
 * from 0. Timing matters, since many checks stand right after a certain number of frames or
 * seconds.
 */
namespace Velmorin.Playthrough;

public sealed class DialogueFlowTests : PlayedScenes
{
    /// <summary>
    /// The first answer has no target and so leads to the following step; the second, Choice_1,
    /// sets mood and jumps to step 3.
    /// </summary>
    const string Answers = "{'Type':'Choice','Choices':[{'MessageKey':'one'},{'MessageKey':'two','GoToStep':3,'SetVariables':[{'Name':'mood','Value':'glad'}]}]}";

    [Fact]
    public void A_tap_completes_the_line_and_the_next_goes_on()
    {
        // With 90 letters the line is only about half written after a second, so the tap finds
        // something to complete.
        var sequence = Play(Say(new string('a', 90)), Say("b"), Say("c"));
        Wait(1);
        Assert.InRange(Bubble.Message.VisibleCharacters, 45, 47);
        Assert.False(Bubble.ShowsNextMark);

        Host.Tap(new Vector2(960, 150));
        Assert.Equal((1, 90, true), (StepNumber, Bubble.Message.VisibleCharacters, Bubble.ShowsNextMark));
        Press(Key.Space);
        Press(Key.Escape);
        Assert.Equal("b", Line);

        // While the words are hidden, and while another window lies on top, nothing goes on.
        Tap("DialogueWindow/HideUIButton");
        Press(Key.Enter);
        Tap("DialogueWindow/ShowUIButton");
        Show(new InfoWindow.ShowData("#yes"));
        Press(Key.Space);
        Press(Key.Escape);
        Assert.Equal("b", Line);

        // One press leaves "b" and one leaves "c". The sequence completes only if no earlier key
        // was kept and none is lost.
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.True(sequence.IsCompletedSuccessfully);
        Assert.Equal(["Started_test", "Finished_test"], Triggers);
    }

    [Fact]
    public void A_step_waits_one_frame_and_for_its_blocking_effects_only()
    {
        Play("{'Type':'DelayContinue','Time':9}…", "{'Type':'DelayContinue','Time':1,'BlocksDialogue':true}…", Say("end"));
        Assert.Equal(2, StepNumber);

        // The click does not shorten the delay: its one second still takes all 60 frames. The nine
        // seconds of the first step block nothing, so that step is already over.
        Window.OnNextClick();
        Host.Step(59);
        Assert.Equal(2, StepNumber);
        Host.Step();
        // The new step is counted one frame before it can take a tap, so code that reads
        // StepNumber alone may act too early.
        Assert.Equal((3, false), (StepNumber, Window.WaitsForTap));
        Host.Step();
        Assert.True(Window.WaitsForTap);
    }

    /// <summary>
    /// The effects stand in the second of four steps, and null means that the sequence has ended.
    /// Of several jumps the last one counts, a target past the last step ends the dialogue, and an
    /// effect that fails logs its error and lets step 3 follow, even if it blocks.
    /// </summary>
    [Theory]
    [InlineData("{'Type':'GoTo','StepId':4}", 4)]
    [InlineData("{'Type':'GoTo','StepId':1}", 1)]
    [InlineData("{'Type':'FinishDialogue'},{'Type':'GoTo','StepId':4}", 4)]
    [InlineData("{'Type':'GoTo','StepId':4},{'Type':'FinishDialogue'}", null)]
    [InlineData("{'Type':'GoTo','StepId':5}", null)]
    [InlineData("{'Type':'Choice'}", 3)]
    [InlineData("{'Type':'GoTo','StepId':0}", 3, "there is no step 0")]
    [InlineData("{'Type':'VisualChoice'}", 3, "No valid choices found")]
    [InlineData("{'Type':'CharacterUpdate','BlocksDialogue':true}", 3, "Parameter 'Name'")]
    [InlineData("{'Type':'FullscreenImage','SpriteName':'lost','TweenTime':0,'BlocksDialogue':true}", 3, "PreloadDialogue")]
    [InlineData("{'Type':'FullscreenImage','VideoName':'lost','TweenTime':0,'BlocksDialogue':true}", 3, "couldn't find asset")]
    public void After_the_second_step_comes(string effects, int? step, string? error = null)
    {
        if (error is not null) ExpectError(error);
        var sequence = Play("", effects, "", "");

        Next();
        Next();

        Assert.Equal(step, sequence.IsCompleted ? null : StepNumber);
    }

    [Fact]
    public void An_answer_jumps_and_changes_later_lines_of_its_own_dialogue()
    {
        // The three variables come from different places: the player's name from the game, mood
        // from the answer, day from the caller.
        var line = Say("%player_name% is %mood% on %day%");
        Begun(Dialogues.ShowDialogueSequence([Scene("a", Answers + "…", Say("skipped"), line), Scene("b", line)],
            variables: new Dictionary<string, string> { ["day"] = "Monday" }));
        var answer = Find("DialogueWindow/choices/Choice_1");

        Host.Tap(answer);
        Assert.Equal(1, StepNumber);
        Tap(answer);
        Assert.Equal("Wren is glad on Monday", Line);
        Next();
        // What an answer sets ends with its dialogue, so scene b shows %mood% unfilled, while the
        // caller's day holds for the whole sequence.
        Assert.Equal("Wren is %mood% on Monday", Line);
    }

    [Fact]
    public void A_tap_beside_the_answers_completes_their_question_and_takes_none()
    {
        Play(Say(new string('a', 90)) + "," + Answers + "…", "", Say("b"));
        Wait(1);

        Host.Tap(new Vector2(200, 700));
        // The first tap writes out the 90 letters. In a plain step the second would go on, but
        // here the step stays 1 until an answer is taken.
        Host.Tap(new Vector2(200, 700));

        Assert.Equal((1, 90), (StepNumber, Bubble.Message.VisibleCharacters));
        Tap("DialogueWindow/choices/Choice_1");
        Assert.Equal("b", Line);
    }

    [Fact]
    public void A_skip_ends_one_dialogue_whatever_its_step_waits_for()
    {
        ExpectError("AddNextDialogue: Dialogue with id lost not found");
        var sequence = Begun(Dialogues.ShowDialogueSequence(
        [
            Scene("a", "{'Type':'AddNextDialogue','DialogueList':[' card_kofi','lost']}," + Answers + "…"),
            Scene("empty"),
            Scene("b", "{'Type':'ToggleSkipButton'}", "{'Type':'ToggleSkipButton','Value':true}", ""),
        ], showBackButton: true));

        Window.OnSkip();
        // The second skip comes at once and must not take card_kofi along, which was put in
        // directly after the running dialogue.
        Window.OnSkip();
        Assert.Equal("card_kofi", Window.CurrentDialogueId);
        Tap("DialogueWindow/BackButton");
        Press(Key.S);
        // By now b is running, and its first step has taken the skip button away, so S must not
        // end it. The next step brings the button back.
        Assert.False(sequence.IsCompleted || Sees("DialogueWindow/SkipButton"));
        Next();
        Tap("DialogueWindow/SkipButton");

        Assert.True(sequence.IsCompletedSuccessfully);
        // A dialogue without steps still reports its start and its end.
        Assert.Equal(new[] { "a", "card_kofi", "empty", "b" }.SelectMany(id => new[] { "Started_" + id, "Finished_" + id }), Triggers);
    }

    [Fact]
    public void A_replay_rushes_through_its_first_steps_with_the_answers_it_was_given()
    {
        var scene = Scene("a", Enter("kofi") + "," + Answers, Say("skipped"), "{'Type':'DelayContinue','Time':9,'BlocksDialogue':true}", Say("%mood%"), "");

        // Three steps are rushed, with answer 1 for the question. It jumps from step 1 to step 3,
        // whose nine seconds must not be waited for: eight frames are enough to reach step 4, with
        // kofi already in place.
        Begun(Dialogues.ShowDialogueSequence([scene], skipDialogueData: new(3, [1])));
        Host.Step(8);

        Assert.Equal((4, "glad", Vector2.Zero), (StepNumber, Line, Director.CurrentCharacters["kofi"].Position));
    }

    [Fact]
    public void A_sequence_that_follows_at_once_finds_the_window_up_and_one_that_interrupts_opens_it_anew()
    {
        async Task Both()
        {
            await Dialogues.ShowDialogueSequence([Scene("a", "")]);
            await Dialogues.ShowDialogueSequence([Scene("b", "", "")]);
        }

        var both = Begun(Both());
        Settle();
        Next();
        // The step is in the loop's header, so the first check comes before any frame has passed
        // and a window closed for a single frame is noticed.
        for (var i = 0; i < 20; i++, Host.Step()) Assert.Equal(UIStateChanger.OnState, Window.StateChanger!.CurrentState);

        var interruption = Dialogues.ShowDialogueSequence([Scene("c", Say("c"))]);
        // Checked without a frame between: the interrupted caller is freed within the call that
        // interrupts it.
        Assert.True(both.IsCompletedSuccessfully);
        Host.Step();
        Assert.Equal(UIStateChanger.OffState, Window.StateChanger!.CurrentState);
        Wait(1);
        Assert.Equal(("c", false), (Line, interruption.IsCompleted));
    }

    [Fact]
    public void Nobody_is_left_waiting()
    {
        ExpectError("ShowDialogueSequence: Dialogue with id lost not found");
        Assert.True(Dialogues.ShowDialogueSequence("").IsCompletedSuccessfully);
        Assert.True(Dialogues.ShowDialogueSequence("lost").IsCompletedSuccessfully);
        Assert.False(IsShown<DialogueWindow>());

        // Replaced without being asked, hidden by somebody else, destroyed.
        var replaced = Play("");
        var hidden = Show(new DialogueWindow.ShowData([Scene("b", "")])).WaitUntilSequenceFinished();
        Assert.True(replaced.IsCompletedSuccessfully);
        Windows.HideAll([]);
        Settle();
        Assert.True(hidden.IsCompletedSuccessfully);
        Assert.False(Get<DialogueStepInfoProvider>().IsDialogActive);
        var destroyed = Begun(Dialogues.ShowDialogueSequence("story_1_1"));
        Reload();
        Assert.True(destroyed.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_slow_preload_shows_the_wheel_and_is_not_waited_for_for_ever()
    {
        Play("");
        // Put in front of the other effects, so that this one is asked to preload ChangeName.
        Window.SceneEffects.Effects.Insert(0, new NeverLoaded());
        Next();
        Settle();

        _ = Dialogues.ShowDialogueSequence([Scene("slow", "{'Type':'ChangeName'}")]);
        Wait(0.25);
        Assert.False(Sees("DialogueWindow/preloadWheel"));
        // About 5.15 seconds in, the wheel still turns, even after a skip; at about 5.65 the
        // preload has been given up and the dialogue starts. The limit must lie between the two.
        Wait(4.9);
        Window.OnSkip();
        Assert.True(Sees("DialogueWindow/preloadWheel"));
        Wait(0.5);
        Assert.False(Sees("DialogueWindow/preloadWheel"));
        Assert.Equal("Started_slow", Triggers.Last());
    }

    sealed class NeverLoaded : DSEBaseEffect, IDSEPreloadable
    {
        public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.ChangeName];

        public override Task Play(DialogueSceneEffectData data, SkipEffectData skip) => Task.CompletedTask;

        /// <summary>
        /// Nobody else holds this signal, so only the token can end the wait.
        /// </summary>
        public Task Preload(DialogueSceneEffectData data, CancellationToken token) => new Signal().Wait(token);
    }
}
