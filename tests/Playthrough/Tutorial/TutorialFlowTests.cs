namespace Velmorin.Playthrough;

/// <summary>How tutorials start, go from node to node, and end.</summary>
public sealed class TutorialFlowTests : PlayedTutorials
{
    /// <param name="exits">They lead to the nodes 2, 3 and 4 in this order.</param>
    /// <param name="triggers">Raised by the node's own action.</param>
    [Theory]
    [InlineData("open open", "", "2")]
    [InlineData("nowhere open", "", "3")]
    [InlineData("no yes open", "", "3")]
    [InlineData("late open", "", "3")]
    [InlineData("late soon", "", "3")]
    [InlineData("no no", "", "")]
    [InlineData("a open", "", "3")]
    [InlineData("open a", "a", "3")]
    [InlineData("a b", "b a", "3")]
    [InlineData("a a", "a", "2")]
    [InlineData("late there", "", "3")]
    [InlineData("gone late", "", "3")]
    public void The_first_exit_to_come_true_wins_after_the_work(string exits, string triggers, string reached)
    {
        StartLesson();
        var raise = Does(() => Array.ForEach(triggers.Split(' '), Tutorials.Trigger));
        var ways = exits.Split(' ').Select((exit, i) => To(exit == "nowhere" ? -1 : i + 2, exit switch
        {
            "open" or "nowhere" => null,
            "yes" => new TutorialNodeConditionInstant(),
            "no" => new TutorialNodeConditionUnlock { Unlock = new("tutorial_completed_total", "1", Id) },
            "soon" or "late" => new TutorialNodeConditionDelay { DelaySeconds = exit == "soon" ? 0.1f : 0.2f },
            "there" or "gone" => new TutorialNodeConditionWaitForObjectState { Path = Left, Value = exit == "there" },
            _ => new TutorialNodeConditionTrigger { TriggerName = exit },
        }));

        var run = Run(Step(1, [new TutorialActionDelay { DelaySeconds = 0.3f }, raise], [.. ways]), Step(2, [Note("2")]), Step(3, [Note("3")]), Step(4, [Note("4")]));

        Wait(0.25);
        Assert.Empty(Notes);
        Assert.Contains("Node 1: Working", Tutorials.DebugInfo);
        Host.Run(() => run);
        Assert.Equal(reached, string.Join(' ', Notes));
    }

    [Fact]
    public void Nothing_counts_as_gone_while_a_window_is_on_its_way()
    {
        StartLesson();
        var loading = new TaskCompletionSource();
        var shown = Windows.WithoutTaps(loading.Task);
        Run(Step(1, [], To(2, new TutorialNodeConditionWaitForObjectState { Path = "LateWindow/button" })), Step(2, [Note("gone")]));
        Settle();
        Assert.Empty(Notes);

        loading.SetResult();
        Host.Run(() => shown);
        Settle();
        Assert.Equal(["gone"], Notes);
    }

    [Fact]
    public void One_trigger_takes_one_step_and_an_earlier_one_none()
    {
        StartLesson();
        Tutorials.Trigger("go");
        Run(Step(1, [Note("1")], When(2, "go")), Step(2, [Note("2")], When(3, "go")), Step(3, [Note("3")]));

        Tutorials.Trigger("go");

        Assert.Equal(["1", "2"], Notes);
    }

    [Fact]
    public void An_action_that_is_called_off_counts_as_done_and_a_missing_node_is_an_end()
    {
        StartLesson();
        ExpectError("Duplicate node id 1.", "Node 9 not found!");

        var run = Run(Step(1, [Does(() => throw new OperationCanceledException()), new TutorialActionDelay { DelaySeconds = 99 }], To(9)), Step(1, [Note("twin")]));

        Assert.True(run.IsCompletedSuccessfully && Tutorials.IsTutorialCompleted(Id));
        Assert.Empty(Notes);
    }

    [Theory]
    [InlineData("finishes")]
    [InlineData("is cancelled")]
    [InlineData("fails in an action")]
    [InlineData("fails in a condition")]
    public void Nothing_is_left_behind_and_only_a_proper_end_pays(string end)
    {
        StartLesson();
        var (gems, finishes) = (Player.Count("gems"), end == "finishes");
        var heard = new[] { "Finished", "Cancelled" }.ToDictionary(word => word, word => Get<TutorialTriggerBus>().WaitNextAsync($"Tutorial{word}_{Id}", default));
        var run = Run(
            Step(1, Blocks(Left), To(2)),
            Step(2, [.. Blocks(Right), new TutorialActionAddTemporaryTrigger { Path = Left, Trigger = "left" }], When(3, "go")),
            Step(3, end == "fails in an action" ? [new TutorialActionDelay { DelaySeconds = 99 }, Does(() => throw new IOException())] : [],
                To(4, new TutorialNodeConditionUnlock { Unlock = end == "fails in a condition" ? new("a,b", "1", "") : new() })),
            Step(4, []));
        Settle();
        Assert.True(View is { Fade.RoundedRectCount: 2, Ping.IsOn: true, TextBubble.IsOn: true, ClickToContinue.IsOn: true, InputGate.LeavesAWay: true });
        Assert.Equal([Id], Get<GameProfileProvider>().SendCommandsBlockers);

        if (end == "is cancelled") Tutorials.StopAllTutorials();
        else Tutorials.Trigger("go");
        Settle();

        Assert.True(View is { Fade.RoundedRectCount: 0, Ping.IsOn: false, TextBubble.IsOn: false, ClickToContinue.IsOn: false, InputGate.LeavesAWay: false });
        Assert.Empty(Get<GameProfileProvider>().SendCommandsBlockers);
        Assert.False(Tutorials.IsAnyTutorialRunning);
        // Blocked keys and a locked map are handed on by a tutorial that finishes.
        Assert.Equal(finishes, Host.Run(Windows.GetWindow<VillageMainUIWindow>).Map.ManualScrollBlockers.Contains(Id));
        Assert.Equal((!finishes, true), (Game.Input.Action("UI/Close").Enabled, Game.Input.Action("UI/Confirm").Enabled));
        Assert.Equal((finishes, finishes, finishes ? gems + 10 : gems), (Tutorials.IsTutorialCompleted(Id), IsShown<RewardsWindow>(), Player.Count("gems")));
        Assert.Equal((finishes, end == "is cancelled"), (heard["Finished"].IsCompleted, heard["Cancelled"].IsCompleted));
        Assert.Equal(end.StartsWith("fails"), run.IsFaulted);
        if (run.IsFaulted) ExpectError("Node 3: Execution error");

        static List<TutorialAction> Blocks(string path) =>
        [
            new TutorialActionAddFade { Target = At(path) },
            new TutorialActionAddInputBlock { RectTransformPaths = [path], ScreenAreas = [new(Vector2.Zero, new(0.1f))], InputActions = ["UI/Close"] },
            new TutorialActionAddServerCommandsBlock(),
            new TutorialActionAddMainScrollBlock(),
            new TutorialActionPing { Arrow = true, Pos = At(path) },
            Says("#tut_farm", hideAfter: false),
            new TutorialActionClickToContinue(),
        ];
    }

    [Fact]
    public void A_reload_in_the_middle_saves_nothing()
    {
        StartLesson();
        Run(Step(1, [new TutorialActionStartDialogue { Ids = ["meet_kofi"] }, Says("#tut_farm")]));
        Until(() => Get<DialogueStepInfoProvider>().IsDialogActive);

        Reload();
        SetSail();

        Assert.False(Tutorials.IsTutorialCompleted(Id));
    }

    [Fact]
    public void The_sheet_says_who_starts_and_tutorials_chain()
    {
        var (tutorials, nodes) = (new TutorialConfigDataProvider(), new TutorialNodeConfigDataProvider());
        tutorials.FillFromSheetData(Sheet.Parse("Tutorial.csv", """
            id,start_trigger,repeatable,binary_unlock_type,binary_unlock_value,binary_unlock_modulation,reward_types,reward_ids,reward_values
            once,"go, TutorialStarted_once",false,,,,,,
            again,go,true,,,,resource,gems,5
            locked,go,false,tutorial_completed_total,1,nothing,,,
            intro2,TutorialFinished_again,false,,,,,,
            nodeless,other,false,,,,,,
            """).Rows, "");
        var logged = tutorials.Tutorials.Keys.SkipLast(1).Select(id => $$"""{{id}},1,"[{'$type':'TutorialActionLog','LogType':'Log','LogString':'ran {{id}}'}]" """.Trim());
        nodes.FillFromSheetData(Sheet.Parse("TutorialNode.csv", string.Join('\n', logged.Prepend("id,node_id,actions")).Replace("'", "\"\"")).Rows, "");
        Sheets = new([.. Sheets.Tables.Where(table => table is not (TutorialConfigDataProvider or TutorialNodeConfigDataProvider)), tutorials, nodes]);
        ExpectError("No nodes for tutorial nodeless found!");
        Start(tutorials: true);
        var gems = Player.Count("gems");

        Tutorials.Trigger("go");
        Settle();
        Press(Key.Escape);
        foreach (var trigger in (string[])["go", "Go", "other"]) Tutorials.Trigger(trigger);
        Settle();

        Assert.Equal(["once", "again", "intro2", "again"], LogLines.Where(line => line.Contains(nameof(TutorialActionLog))).Select(line => line.Split("ran ")[1]));
        Assert.Equal((gems + 5, false, true), (Player.Count("gems"), IsShown<RewardsWindow>(), Profile.Tutorial.MainTutorialCompleted));
    }

    [Fact]
    public void A_button_raises_its_trigger_only_while_the_node_lasts()
    {
        StartLesson();
        Lesson.Map.Active = false;
        var tap = new TutorialActionAddTemporaryTrigger { Path = Left, Trigger = "left" };
        Run(Step(1, [tap], When(2, "left")), Step(2, [Does(() => Lesson.Taps.Add("trigger"))], When(3, "left")), Step(3, [Note("too far")]));
        Settle();
        Lesson.Map.Active = true;

        Assert.Equal("trigger left right", Tapped());
        Assert.Equal("left right", Tapped());
        Assert.Empty(Notes);
    }

    [Fact]
    public void Commands_wait_for_the_block_to_go()
    {
        StartLesson();
        Sync();
        Run(Step(1, [new TutorialActionAddServerCommandsBlock()], When(2, "go")), Step(2, [new TutorialActionRemoveServerCommandsBlock()], When(3, "never")));
        Execute(new TutorialSetMainTutorCompletedCommand());

        Wait(6);
        Assert.True(Stored());
        Tutorials.Trigger("go");
        Until(() => !Stored(), 5);

        bool Stored() => Server.Profiles.Find(Profile._id)!.Tutorial.MainTutorialCompleted;
    }

    [Fact]
    public void Small_actions_tell_the_funnel_the_log_and_the_windows()
    {
        StartLesson();
        Show<ChangeLanguageWindow>();
        ExpectError("Ask a programmer to add HomeMainWindow", "no_such_picture", "Can't find button with path LessonWindow", "'x'");

        Host.Run(() => RunAs("small", Step(1,
        [
            new TutorialActionEmpty(),
            new TutorialActionHideWindow { WindowName = nameof(ChangeLanguageWindow) },
            new TutorialActionShowWindow { WindowName = "HomeMainWindow" },
            new TutorialActionPreloadAddressableDependencies { Addresses = ["pointer-arrow", "no_such_picture"] },
            new TutorialActionAddTemporaryTrigger { Path = nameof(LessonWindow) },
            new TutorialActionStatistic { FunnelNum = "x" },
            new TutorialActionStatistic { FunnelNum = "150", Description = "here" },
        ])));
        Settle();

        Assert.Same(Lesson, TopWindow);
        var step = RulesJson.Read<TutorialRequestDTO>(System.Text.Encoding.UTF8.GetString(Network.Calls.FindLast(call => call.Address.EndsWith(ServerPaths.TutorialAnalytics))!.Body!))!;
        Assert.Equal(("150", "small", "here", "tutorial_funnel", LoginId), (step.funnelNum, step.tutorialId, step.description, step.eventName, step.loginId));
    }
}
