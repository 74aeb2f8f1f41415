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

    /// <summary>It would turn every sample player into a newcomer.</summary>
    const string StartAfresh = "resetAccountButton";

    /// <summary>Logged on purpose when taps happen to spell the support code.</summary>
    const string SupportCodeLine = "Send event to bugtracker";

    static readonly Key[] Keys = [Key.Escape, Key.Escape, Key.Escape, Key.Enter, Key.Space, Key.Tab, Key.Backspace, Key.Left, Key.Right, Key.Up, Key.Down];
    static readonly string[] Words = ["Mira", " ", "0", "-1", "99999999999999999999", "<b>#x{0}", "港の灯り", new('W', 80)];

    readonly Random random = new(seed);
    readonly Dictionary<string, int> tried = [];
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

    (string What, Action Act) ChooseStep() => random.Next(100) switch
    {
        < 40 when Host.TextTarget is not null && Pick(Words) is var word => ($"type \"{word}\"", () => Host.Type(word)),
        < 66 when Control(PointerUse.Press | PointerUse.Click) is var (name, at) => ($"tap {name}", () => Host.Tap(at)),
        < 70 when Control(PointerUse.Press | PointerUse.Click) is var (name, at) => ($"tap twice {name}", () => Array.ForEach([at, at], Host.Tap)),
        < 76 when Control(PointerUse.Drag) is var (name, at) && Anywhere() is var to => ($"drag {name} to {to}", () => Host.Drag(at, Vector2.Lerp(at, to, 0.5f))),
        < 79 when Control(PointerUse.Scroll) is var (name, at) && random.Next(-8, 5) is var notches =>
            ($"wheel {notches} over {name}", () => played.Game.Input.WheelTurned(at, notches)),
        < 86 when Anywhere() is var at => ($"tap at {at}", () => Host.Tap(at)),
        < 96 when Pick(Keys) is var key => ($"press {key}", () => Host.Press(key)),
        < 99 => ("wait", () => played.Wait(4)),
        _ => ("sleep an hour", () => played.Sleep(TimeSpan.FromHours(1))),
    };

    void Do((string What, Action Act) step)
    {
        var isNew = Seen.Add(played.TopWindow?.Name ?? "nothing");
        if (PlayedGame.FaultsFile is not null && (isNew || step.What == "wait")) Look();
        steps.Add($"{steps.Count + 1,5}  in {played.TopWindow?.Name}: {step.What}");
        var loader = played.Entry.Loader;
        step.Act();
        // Often too soon for whatever has begun to be over.
        Host.StepSeconds(random.Next(4) == 0 ? 0.05 : 0.4);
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
        var (window, isAlone) = (played.TopWindow, played.Windows.CountActiveWindows <= 1);
        for (var tries = 0; window is null ? played.TopWindow is null : !window.IsDestroyed && window.Active && (!isAlone || played.TopWindow == window); tries++)
        {
            if (tries == TriesToLeave) Assert.Fail($"There is no way out of {window?.Name ?? "the empty screen"}.");
            Do(tries % 8 == 0 ? ("press Escape to leave", () => Host.Press(Key.Escape)) : ChooseStep());
        }
    }

    /// <summary>One that a finger reaches; null when there is none.</summary>
    (string Name, Vector2 At)? Control(PointerUse use)
    {
        played.Game.Root.LayoutNow();
        var choice = ActiveNodes(played.Game.Root, []).Where(node => node.Takes(use) && node.IsInteractable && node.Name != StartAfresh)
            .Select(node => (Node: node, Name: NameOf(node), At: node.ToCanvas(node.Size * new Vector2(Inner(), Inner()))))
            .OrderBy(control => tried.GetValueOrDefault(control.Name) + 3 * random.NextDouble())
            .FirstOrDefault(control => IsOnScreen(control.At) && control.Node.Tree().Contains(played.Game.Input.Hit(control.At)));
        if (choice.Node is null) return null;
        tried[choice.Name] = tried.GetValueOrDefault(choice.Name) + 1;
        return ($"{choice.Name} at {Vector2.Round(choice.At)}", choice.At);

        float Inner() => 0.2f + 0.6f * random.NextSingle();
    }

    /// <summary>Most of the tree is windows that are kept for later.</summary>
    static List<Node> ActiveNodes(Node node, List<Node> found)
    {
        if (!node.Active) return found;
        found.Add(node);
        foreach (var child in node.Children) ActiveNodes(child, found);
        return found;
    }

    static string NameOf(Node node) =>
        node is UIWindowBase || node.Parent is null ? node.Name : NameOf(node.Parent) + (string.IsNullOrEmpty(node.Name) ? "" : "/" + node.Name);

    static bool IsOnScreen(Vector2 at) => at == Vector2.Clamp(at, Vector2.Zero, Game.CanvasSize);

    Vector2 Anywhere() => Vector2.Round(Game.CanvasSize * new Vector2(random.NextSingle(), random.NextSingle()));

    T Pick<T>(T[] values) => values[random.Next(values.Length)];
}
