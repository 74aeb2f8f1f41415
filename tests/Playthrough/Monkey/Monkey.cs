namespace Velmorin.Playthrough;

/// <summary>
/// Taps, drags and types at random on whatever it sees, preferring what it has tried least. It fails on an error line, the
/// error overlay, unequal profiles and a screen that it can't leave, and tells the steps that led there. With VELMORIN_FAULTS it also notes what
/// the window checks find on its way.
/// </summary>
sealed class Monkey(PlayedGame played, int seed)
{
    const int CheckEvery = 60;
    const int TriesToLeave = 250;
    const int StepsTold = 60;

    /// <summary>Logged on purpose when taps happen to spell the support code.</summary>
    const string SupportCodeLine = "Send event to bugtracker";

    readonly MonkeyChoices choose = new(seed);
    readonly List<string> steps = [];

    /// <summary>The windows that were on top.</summary>
    public SortedSet<string> Seen { get; } = [];

    /// <summary>Those that it took to leave a window included.</summary>
    public int StepsDone => steps.Count;

    HeadlessHost Host => played.Host;

    public void Play(int count)
    {
        Host.FrameTime = 1 / 20d;
        try
        {
            for (var step = 1; step <= count; step++)
            {
                Do(ChooseStep());
                if (step % CheckEvery != 0) continue;
                // A tutorial holds commands back, and must not be disturbed in that.
                if (played.Get<GameProfileProvider>().SendCommandsBlockers.Count == 0) played.Sync();
                Leave();
            }
            played.Sync();
            Check();
        }
        catch (Exception fault)
        {
            throw new InvalidOperationException($"{fault.Message}\nThe monkey of seed {seed} had come there by:\n{string.Join('\n', steps.TakeLast(StepsTold))}", fault);
        }
    }

    (string What, Action Act) ChooseStep() => choose.Random.Next(100) switch
    {
        < 40 when Host.TextTarget is not null && choose.AnyWord() is var word => ($"type \"{word}\"", () => Host.Type(word)),
        < 66 when choose.Control(played.Game, PointerUse.Press | PointerUse.Click) is var (name, at) => ($"tap {name}", () => Host.Tap(at)),
        < 70 when choose.Control(played.Game, PointerUse.Press | PointerUse.Click) is var (name, at) => ($"double-click {name}", () => Host.DoubleClick(at)),
        < 76 when choose.Control(played.Game, PointerUse.Drag) is var (name, at) && choose.Anywhere() is var to => ($"drag {name} to {to}", () => Host.Drag(at, Vector2.Lerp(at, to, 0.5f))),
        < 79 when choose.Control(played.Game, PointerUse.Scroll) is var (name, at) && choose.Random.Next(-8, 5) is var notches =>
            ($"wheel {notches} over {name}", () => played.Game.Input.WheelTurned(at, notches)),
        < 86 when choose.Anywhere() is var at => ($"tap at {at}", () => Host.Tap(at)),
        < 96 when choose.AnyKey() is var key => ($"press {key}", () => Host.Press(key)),
        // Not in the middle of a purchase: one that takes so long ends with an error.
        99 when played.TopWindow is not LoadingWindow => ("sleep an hour", () => played.Sleep(TimeSpan.FromHours(1))),
        _ => ("wait", () => played.Wait(4)),
    };

    void Do((string What, Action Act) step)
    {
        var isNew = Seen.Add(played.TopWindow?.Name ?? "nothing");
        if (PlayedGame.FaultsFile is not null && (isNew || step.What == "wait")) Look();
        steps.Add($"{steps.Count + 1,5}  in {played.TopWindow?.Name}: {step.What}");
        var loader = played.Entry.Loader;
        step.Act();
        // Often too soon for whatever has begun to be over.
        Host.StepSeconds(choose.Random.Next(4) == 0 ? 0.05 : 0.4);
        var reloads = played.Entry.Loader != loader || played.Entry.IsReloading;
        if (!reloads && played.IsAtPaymentPage) played.PayInBrowser();
        Check();
        if (!reloads) return;

        // It has chosen another language, or the like.
        played.Until(() => played.Entry.Loader != loader);
        played.WaitForTitle();
        played.SetSail();
        Check();
    }

    void Look()
    {
        played.Wait(1.5);
        if (!played.Entry.IsReloading && played.TopWindow is not null) played.Keep(after: 0);
    }

    void Check()
    {
        if (played.UnexpectedErrors.Contains(SupportCodeLine)) played.ExpectError(SupportCodeLine);
        if (played.UnexpectedErrors is [var error, ..]) Assert.Fail("An error was logged: " + error);
        if (!played.Entry.IsReloading && played.Overlay.Active) Assert.Fail("The error overlay says: " + played.Overlay.Text);
    }

    /// <summary>What is on top must go. A screen that is there alone must at least lead to another.</summary>
    void Leave()
    {
        var window = played.TopWindow;
        var isAlone = window?.Parent!.Children.Any(other => other != window && other is UIWindowBase { Active: true, IsLeaving: false }) != true;
        for (var tries = 0; window is null ? played.TopWindow is null : !window.IsDestroyed && window.Active && (!isAlone || played.TopWindow == window); tries++)
        {
            if (tries == TriesToLeave) Assert.Fail($"There is no way out of {window?.Name ?? "the empty screen"}.");
            Do(tries % 8 == 0 ? ("press Escape to leave", () => Host.Press(Key.Escape)) : ChooseStep());
        }
    }
}
