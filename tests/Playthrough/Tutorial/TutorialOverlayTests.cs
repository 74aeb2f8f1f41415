namespace Velmorin.Playthrough;

public sealed class TutorialOverlayTests : PlayedTutorials
{
    static readonly TutorialNodeConnector stay = When(9, "never");

    public TutorialOverlayTests() => StartLesson();

    HoleVeil Veil => View.Fade.Find<HoleVeil>(inactiveToo: true)!;

    Label Words => View.TextBubble.Find<Label>(inactiveToo: true)!;

    static List<TutorialAction> Spotlight(string path) =>
    [
        new TutorialActionAddFade { Target = At(path), Time = 0.175f, RoundedRectParams = new(10, 24, 48) },
        new TutorialActionAddInputBlock { RectTransformPaths = [path] },
        new TutorialActionPing { Arrow = true, Circles = true, Pos = At(path) },
        Says("#tut_badge"),
    ];

    [Fact]
    public void Holes_and_pointer_stay_on_a_target_that_moves_in_a_window_that_is_resized()
    {
        Run(Step(1, [.. Spotlight(Left), new TutorialActionAddFade { Shape = HoleShape.Circle, Target = At(Right), CircleParams = new(170, 48) }], stay));
        Settle();
        AssertHole(new(500, 550), new(110, 60), scale: 1);
        Assert.Equal("left", Tapped());

        Lesson.Map.Scale = new(0.5f);
        Game.SetView(new(3840, 2400));
        Settle();

        AssertHole(new(730, 545), new(120, 70), scale: 2);
        Assert.Equal("left", Tapped());

        void AssertHole(Vector2 middle, Vector2 halfPixels, float scale)
        {
            Assert.Equal(new(middle / Game.CanvasSize, halfPixels.X, halfPixels.Y), Veil.Material.GetVectors("_RectsCW")[0]);
            Assert.Equal(new(24 * scale, 48 * scale, 0, 0), Veil.Material.GetVectors("_RectParams")[0]);
            Assert.Equal(new(Find(Right).ToCanvas(new(100, 50)) / Game.CanvasSize, 170 * scale, 48 * scale), Veil.Material.GetVectors("_Circles")[0]);
            Assert.Equal((1, middle), (Veil.Material.GetNumbers("_RectVis")[0], View.Ping.ToCanvas(default)));
        }
    }

    [Theory]
    [InlineData("is missing")]
    [InlineData("goes")]
    [InlineData("leaves the screen")]
    public void Nobody_is_locked_in_by_a_target_that(string fate)
    {
        Run(Step(1, Spotlight(fate == "is missing" ? "LessonWindow/nothing" : Left), stay));
        Settle();

        if (fate == "goes") Find(Left).Active = false;
        if (fate == "leaves the screen") Find(Left).Position = new(-900, 0);
        Settle();

        Assert.EndsWith("right", Tapped());
        Assert.False(View.Ping is { IsOn: true, Alpha: > 0 });
    }

    [Fact]
    public void The_guide_steps_aside_for_a_window_over_her_target_and_comes_back()
    {
        Run(Step(1, Spotlight(Left), stay));
        Settle();

        Show(new ConfirmWindow.ShowData("Sure?", new()));
        Assert.Equal((0, 0, 0), (View.Fade.Alpha, View.Ping.Alpha, View.TextBubble.Alpha));
        Tap("ConfirmWindow/confirmButton");
        Settle();

        Assert.Equal((1, 1, 1), (View.Fade.Alpha, View.Ping.Alpha, View.TextBubble.Alpha));
        Assert.Equal("left", Tapped());
    }

    [Fact]
    public void While_something_is_celebrated_the_light_is_on_and_she_says_nothing_new()
    {
        Run(Step(1, Spotlight(Left), When(2, "go")), Step(2, [Says("#tut_farm"), new TutorialActionClickToContinue()], When(3, "Click")), Step(3, [], stay));
        Settle();
        var before = Words.Text;

        Get<Attention>().Celebrate(1);
        Tutorials.Trigger("go");
        Wait(0.5);
        Assert.Equal((0, before), (View.Alpha, Words.Text));
        Host.Tap(Game.CanvasSize / 2);
        Host.Press(Key.Enter);

        Wait(1);
        Assert.Equal((1, 1, 1), (View.Alpha, View.Fade.Alpha, View.TextBubble.Alpha));
        Assert.NotEqual(before, Words.Text);
        Host.Tap(Game.CanvasSize / 2);
        Until(() => !View.ClickToContinue.IsOn, 1);
    }

    [Fact]
    public void A_tap_on_her_words_means_nothing_below_them()
    {
        Run(Step(1, [Says("#tut_badge")], stay));
        Wait(1);
        var words = View.TextBubble.ToCanvas(View.TextBubble.Size / 2);
        Assert.True(Game.Input.Hit(words)!.IsWithin(View.TextBubble));

        View.ClickToContinue.Toggle(true, this);
        Host.Step(2);
        Assert.True(Game.Input.Hit(words)!.IsWithin(View.ClickToContinue));
        View.ClickToContinue.Toggle(false, this);
    }

    [Fact]
    public void A_later_node_takes_back_what_an_earlier_one_left()
    {
        Run(Step(1, Spotlight(Left), When(2, "go")), Step(2,
        [
            new TutorialActionRemoveFade { Target = At(Left), Time = 0.5f },
            new TutorialActionRemoveInputBlock { RectTransformPaths = [Left] },
            new TutorialActionPing(),
        ], stay));
        Settle();

        Tutorials.Trigger("go");
        Settle();

        Assert.Equal((0, true, false), (View.Fade.RoundedRectCount, Veil.Active, View.Ping.IsOn));
        Assert.Equal("left right", Tapped());
        Wait(0.5);
        Assert.False(Veil.Active);
    }

    [Fact]
    public void There_is_room_for_eight_holes_of_each_shape()
    {
        ExpectError("Max circle fade amount reached.", "Max rounded rect fade amount reached.");
        for (var i = 0; i < 18; i++) View.Fade.SetHole(new(TutorialPosition.TargetType.Screen, null, new(i / 20f, 0.75f), default), (HoleShape)(i % 2));

        Assert.Equal((8, 8), (View.Fade.CircleCount, View.Fade.RoundedRectCount));
        Assert.Equal(new(0.25f, 0.75f, 48, 48), Veil.Material.GetVectors("_Circles")[2]);
    }

    [Fact]
    public void The_bubble_types_the_name_stands_beside_its_target_and_stays_away_when_closed_at_once()
    {
        var above = new TutorialActionTextBubble { Text = "Hello, %player_name%! How is the fish today?", Pos = At(Left) with { Anchor = new(0.5f, 1), Offset = new(0, 8) } };
        ExpectError("Translation not found for key: Hello");
        RunAs("gone", Step(1, [Says("#tut_farm")]));
        Settle();
        Assert.False(View.TextBubble.IsOn);

        Run(Step(1, [above], stay));
        Wait(0.5);

        Assert.Equal("Hello, Wren! How is the fish today?", Words.Text);
        Assert.InRange(Words.VisibleCharacters, 17, 21);
        Assert.Equal(new(500, 608), View.TextBubble.ToCanvas(new(350, 0)));
        Assert.False(Sees("TutorialView/TextBubble/imageContainer"));
    }

    [Fact]
    public void Her_words_begin_when_the_window_over_them_has_gone()
    {
        Show(new ConfirmWindow.ShowData("Sure?", new Signal<bool>()));
        Run(Step(1, Spotlight(Left), stay));
        Wait(3);
        Assert.Equal(0, Words.VisibleCharacters);

        Host.Tap(Find("ConfirmWindow/confirmButton"));
        Wait(1);

        Assert.InRange(Words.VisibleCharacters, 20, 40);
    }

    [Fact]
    public void A_tap_Enter_or_Escape_goes_on_and_reaches_nothing_else_while_any_tutorial_waits_for_it()
    {
        var answer = new Signal<bool>();
        Show(new ConfirmWindow.ShowData("Sure?", answer));
        RunAs("long", Step(1, [new TutorialActionClickToContinue()], When(2, "Click")), Step(2, [new TutorialActionClickToContinue()], When(3, "Click")),
            Step(3, [new TutorialActionClickToContinue()], When(4, "Click")), Step(4, []));
        RunAs("short", Step(1, [new TutorialActionClickToContinue()], When(2, "Click")), Step(2, []));

        Host.Tap(Find("ConfirmWindow/confirmButton"));
        Assert.True(View.ClickToContinue.IsOn);
        Press(Key.Enter);
        Assert.True(View.ClickToContinue.IsOn);
        Press(Key.Escape);

        Assert.False(Tutorials.IsAnyTutorialRunning || View.ClickToContinue.IsOn || answer.IsSet);
    }

    [Fact]
    public void The_end_of_one_tutorial_leaves_the_hints_of_another()
    {
        RunAs("earlier", Step(1, [Says("#tut_free"), new TutorialActionPing { Arrow = true, HideAfter = true, Pos = At(Right) }], When(2, "Over")), Step(2, []));
        Run(Step(1, Spotlight(Left), stay));
        Settle();

        RunAs("silent", Step(1, []));
        Tutorials.Trigger("Over");
        Settle();

        Assert.True(View is { Ping.IsOn: true, TextBubble.IsOn: true, Fade.RoundedRectCount: 1 });
    }

    [Fact]
    public void The_heroine_speaks_and_the_arrow_turns_at_the_top()
    {
        var heroine = Says("#tut_embassy1", "i_character_dirodevad_preview_small");
        Run(Step(1,
        [
            .. Spotlight(Right),
            new TutorialActionTextBubble { CharacterId = "Dirodevad", Character = heroine.Character, Text = heroine.Text, Pos = heroine.Pos },
            new TutorialActionClickToContinue(),
        ], stay));

        Keep(after: 4);

        Assert.Equal(180, View.Ping.Find<Picture>()!.Rotation);
        Assert.Empty(WindowChecks.FaultsInAllLanguages(View, Get<LocalizationManager>()));
    }
}
