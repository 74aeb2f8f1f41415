namespace Velmorin.Playthrough;

// Her finger, her eyes and the time that they take.
partial class Beginner
{
    const double FrameSeconds = 0.1;

    /// <summary>Between two taps; for taking in another window; and for watching the map move and the pointer come.</summary>
    const double TapSeconds = 0.3, GlanceSeconds = 1, WaySeconds = 1.5;

    /// <summary>About 180 words a minute.</summary>
    const double LettersASecond = 16;

    /// <summary>Of a window's words she reads no more than this.</summary>
    const int MostLetters = 160;

    const int StepsTold = 40;

    readonly DateTimeOffset began = game.Time.GetUtcNow();
    readonly HashSet<string> wordsRead = [];
    readonly HashSet<string> seen = [];
    readonly List<string> steps = [];

    TimeSpan Now => game.Time.GetUtcNow() - began;

    UIWindowBase? Top => game.TopWindow;

    /// <summary>In the window on top, by the end of its path.</summary>
    Node? Control(string name) =>
        Top?.Tree().FirstOrDefault(node => node is { ActiveInTree: true, Name.Length: > 0 } && name.EndsWith(node.Name, StringComparison.Ordinal)
            && node.Path.EndsWith("/" + name, StringComparison.Ordinal));

    static bool HasDot(Node? control) => control?.Find<NotificationDot>() is not null;

    UITab? Tab(MainChangeController.MainType screen) => Top?.Find<MainChangeController>()?[screen];

    bool Tap(string name, double thenWatch = GlanceSeconds) => Tap(Control(name), thenWatch);

    /// <summary>False when it isn't there, or her finger can't get at it.</summary>
    /// <param name="thenWatch">If another window comes.</param>
    bool Tap(Node? control, double thenWatch = GlanceSeconds)
    {
        if (control is not { ActiveInTree: true } || !BringIntoReach(control)) return false;
        TapAt(control.ToCanvas(control.Size / 2), control.Path, thenWatch);
        return true;
    }

    /// <summary>Only if it has a red dot.</summary>
    bool TapDot(Node? control)
    {
        if (!HasDot(control) || !Tap(control)) return false;
        Attend();
        return true;
    }

    void Tick(string name)
    {
        if (Control(name) is UICheckBox { State: false } box) Tap(box);
        Attend();
    }

    bool TapScreen()
    {
        TapAt(Game.CanvasSize / 2, "the screen");
        return true;
    }

    void TapAt(Vector2 place, string what, double thenWatch = GlanceSeconds) => Do("tap " + what, () => game.Host.Tap(place), thenWatch);

    /// <summary>The back key.</summary>
    bool Close()
    {
        Do("back", () => game.Host.Press(Key.Escape), GlanceSeconds / 2);
        return true;
    }

    void BackToMainScreen()
    {
        for (Attend(); !IsMainScreen(Top); Attend()) Close();
    }

    void Open(MainChangeController.MainType screen)
    {
        BackToMainScreen();
        if (Tab(screen) is { ActiveStateChanger.CurrentState: not UIStateChanger.OnState } tab) Tap(tab);
        BackToMainScreen();
    }

    /// <summary>She drags a list or the map until it is under her finger.</summary>
    bool BringIntoReach(Node control)
    {
        for (var drags = 0; drags < 4 && !game.IsInReach(control); drags++)
        {
            if (((Node?)control.FindAbove<ScrollView>() ?? (Top as VillageMainUIWindow)?.Map) is not { } view) return false;
            var middle = view.ToCanvas(view.Size / 2);
            var way = Vector2.Clamp(middle - control.ToCanvas(control.Size / 2), -view.Size / 3, view.Size / 3);
            Do("drag towards " + control.Path, () => game.Host.Drag(middle, middle + way, frames: 3), 0);
            Watch(GlanceSeconds);
        }
        return game.IsInReach(control);
    }

    void Do(string what, Action move, double thenWatch)
    {
        var window = Top;
        Look(window?.Name ?? "nothing");
        steps.Add($"{Now:h\\:mm\\:ss}  quest {QuestNumber}, in {window?.Name}: {what}");
        move();
        Watch(TapSeconds - 2 * FrameSeconds);
        if (Top != window || Top is { IsAtRest: false }) Watch(thenWatch);
    }

    /// <summary>What is new to her; words that she knows take a glance.</summary>
    void Read(UIWindowBase? window)
    {
        var words = WordsOf(window!);
        if (wordsRead.Add(string.Concat(words.Where(char.IsLetter)))) Read(words[..Math.Min(words.Length, MostLetters)]);
    }

    /// <summary>In one long frame.</summary>
    void Read(string words)
    {
        game.Host.FrameTime = Math.Max(FrameSeconds, words.Length / LettersASecond);
        game.Host.Step();
        game.Host.FrameTime = FrameSeconds;
    }

    static string WordsOf(Node node) =>
        string.Join(' ', node.Tree().OfType<Label>().Where(label => label.ActiveInTree).Select(label => label.LaidOut().DrawnText));

    /// <summary>Time passes, and with it comes the question whether she still gets on.</summary>
    void Watch(double seconds)
    {
        game.Host.StepSeconds(seconds);
        Diary.Note(game.Profile, Now);
        if (game.Overlay.Active) Fail("The error overlay says: " + game.Overlay.Text);
        if (Now - (Diary[$"quest {QuestNumber - 1}"] ?? TimeSpan.Zero) > patience) Fail($"She has not got on for {patience.TotalMinutes} minutes.");
    }

    /// <summary>With VELMORIN_PICTURES=1 each sight is kept once for each quest, in the order in which she saw them.</summary>
    void Look(string what)
    {
        if (!Pictures.AreWanted || !seen.Add($"{QuestNumber} {what}")) return;
        using var picture = game.Host.Picture();
        Pictures.Keep(picture, $"first-hour/{Now:h\\-mm\\-ss}-quest-{QuestNumber}-{what}");
    }

    void Fail(string why) => Assert.Fail($"Quest {QuestNumber}, in {Top?.Name}: {why}\nShe had come there by:\n{string.Join('\n', steps.TakeLast(StepsTold))}");
}
