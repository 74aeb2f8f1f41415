using System.Runtime.CompilerServices;

namespace Velmorin.Playthrough;

// What a test does in the game, and how it looks at it. All waiting is in game time.
partial class PlayedGame
{
    /// <summary>A window has come or gone by then.</summary>
    const double SettleSeconds = 0.25;

    /// <summary>How long a control may take to appear.</summary>
    const double PatienceSeconds = 10;

    /// <summary>Where <see cref="Keep"/> notes faults in place of failing.</summary>
    public static readonly string? FaultsFile = Environment.GetEnvironmentVariable("VELMORIN_FAULTS");

    static readonly Lock noting = new();

    public UIWindowBase? TopWindow => Windows.LastOpenedWindow;

    public bool IsShown<T>() where T : UIWindowBase => Windows.IsWindowShown<T>();

    public T Show<T>(bool hideOtherWindows = false) where T : UIWindowBase => Settled(Host.Run(() => Windows.Show<T>(hideOtherWindows)));

    public T Show<T>(IShows<T> data, bool hideOtherWindows = false) where T : UIWindowBase => Settled(Host.Run(() => Windows.Show(data, hideOtherWindows)));

    /// <summary>Whether something is active at a path such as "ProfileWindow/claimButton".</summary>
    public bool Sees(string path) => Game.Root.Find(path) is not null;

    /// <summary>What is active at the path; waits for it a while.</summary>
    public T Find<T>(string path) where T : Node
    {
        Until(() => Sees(path), PatienceSeconds, $"\"{path}\" is on the screen");
        return Assert.IsAssignableFrom<T>(Game.Root.Find(path));
    }

    public Node Find(string path) => Find<Node>(path);

    /// <summary>All active nodes of a kind, such as the rows of a list: below the path, or in the window on top.</summary>
    public List<T> All<T>(string? path = null) where T : Node => [.. (path is null ? TopWindow! : Find(path)).Tree().OfType<T>().Where(node => node.ActiveInTree)];

    /// <summary>The words of the label at the path, or of all labels below it, as the player reads them.</summary>
    public string Text(string path) => string.Join(" ", All<Label>(path).Select(label => label.LaidOut().DrawnText).Where(text => text.Length > 0));

    /// <summary>What a key reads as in the language that the test is played in. The first value also stands for "%val%".</summary>
    public string Said(string key, params object[] values)
    {
        var texts = Get<LocalizationManager>();
        var text = values is [var first, ..] ? texts.GetTranslation(key, values).Replace("%val%", $"{first}") : texts.GetTranslation(key);
        return texts.ApplyEndings(text);
    }

    /// <summary>Whether these words stand at the path, wherever its lines break.</summary>
    public bool Reads(string path, string words) => Unspaced(Text(path)).Contains(Unspaced(words));

    /// <inheritdoc cref="Reads"/>
    public void AssertReads(string path, string words) => Assert.True(Reads(path, words), $"{path} says \"{Text(path)}\", not \"{words}\"");

    /// <summary>Taps with a finger once nothing lies over it, and lets what follows come to rest.</summary>
    public void Tap(string path) => Tap(Find(path));

    /// <inheritdoc cref="Tap(string)"/>
    public void Tap(Node node)
    {
        Until(() => IsInReach(node), PatienceSeconds, $"a tap reaches {node}");
        Host.Tap(node);
        Settle();
    }

    public void Press(Key key)
    {
        Host.Press(key);
        Settle();
    }

    /// <summary>Runs a command as a window would. It must take effect.</summary>
    public void Execute(CommandDataBase command) =>
        Assert.True(Player.Execute(command), $"{command.GetType().Name} took no effect. {log.Lines.LastOrDefault()}");

    public void Give(string resourceId, ulong count) => Change((profile, rules) => profile.AddResource(resourceId, count, rules, new Gift()));

    /// <summary>Changes the profile on both sides, for what no command does. No window hears of it.</summary>
    public void Change(Action<VelmorinGameProfile, RulesHost> change)
    {
        Sync();
        change(Profile, Player.Rules);
        Server.Profiles.Store(RulesJson.Copy(Profile));
    }

    /// <inheritdoc cref="Change(Action{VelmorinGameProfile, RulesHost})"/>
    public void Change(Action<VelmorinGameProfile> change) => Change((profile, _) => change(profile));

    /// <summary>Runs frames; for more than a few seconds, long ones.</summary>
    public void Wait(double seconds) => InFramesOf(seconds > 5 ? 0.1 : Host.FrameTime, () => Host.StepSeconds(seconds));

    /// <summary>The machine sleeps for so long, and wakes with one very long frame.</summary>
    public void Sleep(TimeSpan time)
    {
        InFramesOf(time.TotalSeconds, () => Host.Step());
        Settle();
    }

    public void Settle() => Host.StepSeconds(SettleSeconds);

    public void Until(Func<bool> condition, double mostSeconds = 60, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        try
        {
            Host.Until(condition, mostSeconds);
        }
        catch (TimeoutException)
        {
            var top = Overlay.Active ? $"the overlay \"{Overlay.Text}\"" : Entry.Loader.Scope is null ? "nothing" : TopWindow?.Name;
            Assert.Fail($"Not true after {mostSeconds} s: {what}. On top is {top}.\n{string.Join('\n', log.Errors)}");
        }
    }

    /// <summary>The way back from the browser is a real socket: the game's time stands still until something has come over it.</summary>
    public void UntilBrowserIsBack(Func<bool> condition) => InFramesOf(0, () => Assert.True(SpinWait.SpinUntil(() =>
    {
        Host.Step();
        return condition();
    }, TimeSpan.FromMinutes(1)), string.Join('\n', log.Errors)));

    /// <summary>Whether the game waits for the player to pay, and the page for that has opened. An older one may never have been answered.</summary>
    public bool IsAtPaymentPage => Game.Root.Find("LoadingWindow/hint") is Label { Text.Length: > 0 }
        && Host.Browser.Opened is [.., var page] && Server.Portal.FindPayment(PortalVisitor.PaymentOn(page)) is { } payment
        && Store.GetString(PendingPurchase.CommandDataToApplyRewardPrefsKey)?.Contains(payment.TransactionId) == true;

    /// <summary>Answers the portal's payment page, which a tap has just opened, and waits until the game has dealt with that.</summary>
    /// <param name="decision">Or "cancel".</param>
    public void PayInBrowser(string decision = "pay")
    {
        AnswerPaymentPage(decision);
        Until(() => !IsShown<LoadingWindow>());
        Settle();
    }

    /// <summary>The same up to the frame in which the game hears of it.</summary>
    public void AnswerPaymentPage(string decision = "pay")
    {
        Until(() => IsAtPaymentPage, PatienceSeconds);
        var before = LogLines.Count;
        PortalVisitor.Submit(Server, Host.Browser.Opened[^1], ("decision", decision));
        UntilBrowserIsBack(() => LogLines.Skip(before).Any(line => line.Contains("Quillora result.success")));
    }

    /// <summary>
    /// A picture for the gallery: what is on top must pass the checks that all windows share. With VELMORIN_PICTURES=1 the screen
    /// is drawn into artifacts/gallery/. With VELMORIN_FAULTS=FILE the faults in the spoken language go there, and the test goes on.
    /// </summary>
    /// <param name="after">Seconds for things to come to rest.</param>
    public void Keep([CallerMemberName] string name = "", double after = 0.6)
    {
        Wait(after);
        if (Pictures.AreWanted)
        {
            using var picture = Host.Picture();
            Pictures.Keep(picture, $"gallery/{GetType().Name}/{name.ToLowerInvariant().Replace('_', '-')}");
        }
        Node top = Overlay.Active ? Overlay : TopWindow!;
        if (FaultsFile is { Length: > 0 })
        {
            lock (noting) File.AppendAllLines(FaultsFile, WindowChecks.Faults(top).Select(fault => $"{fault} [{GetType().Name}]"));
            return;
        }
        var faults = WindowChecks.FaultsInAllLanguages(top, Get<LocalizationManager>());
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
    }

    void InFramesOf(double seconds, Action steps)
    {
        (var usual, Host.FrameTime) = (Host.FrameTime, seconds);
        steps();
        Host.FrameTime = usual;
    }

    public bool IsInReach(Node node)
    {
        Game.Root.LayoutNow();
        var hit = Game.Input.Hit(node.ToCanvas(node.Size / 2));
        return hit is not null && node.IsInteractable && (node.Tree().Contains(hit) || hit.Tree().Contains(node));
    }

    static string Unspaced(string text) => string.Concat(text.Where(letter => !char.IsWhiteSpace(letter)));

    T Settled<T>(T result)
    {
        Settle();
        return result;
    }

    sealed class Gift : CommandDataBase;
}
