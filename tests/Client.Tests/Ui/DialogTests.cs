namespace Velmorin.Client.Tests;

public sealed class DialogTests() : UiTest(services => services
    .AddSingleton<ISupport>(Services)
    .AddSingleton<IPlayerResources>(Services))
{
    static DialogServices Services => new();

    readonly List<string> log = [];

    void Open<T>(IShows<T> data) where T : UIWindowBase
    {
        Host.Run(() => Windows.Show<Backdrop>());
        Host.Run(() => Windows.Show(data));
        Host.StepSeconds(0.3);
    }

    [Fact]
    public void A_confirmed_price_is_paid_once()
    {
        Game.Input.Bind(TwoButtonsWindow.ConfirmInputAction, Key.Enter);
        Open(new TwoButtonsWindow.ShowData("#yes", "Ready text", "#no", "#yes", () => log.Add("cancel"), () => log.Add("pay"), "gems", 70));
        Assert.Contains("Ready text", Probe.TextOf(Host.Find("TwoButtonsWindow")));
        Assert.Equal("<color=#ff5555>50</color>/70|Yes", Probe.TextOf(Host.Find("TwoButtonsWindow/rightConfirmButton")));
        Host.Press(Key.Enter);
        Host.Press(Key.Enter);
        Host.StepSeconds(0.3);
        Assert.Equal(["pay"], log);
        Assert.False(Windows.IsWindowShown<TwoButtonsWindow>());
    }

    [Fact]
    public void A_closed_question_takes_no_answer_and_an_answer_may_ask_the_next()
    {
        Game.Input.Bind(TwoButtonsWindow.ConfirmInputAction, Key.Enter);
        TwoButtonsWindow.ShowData Question(string name, Action? next = null) => new("#yes", name, "#no", "#yes", () => log.Add("no"), () =>
        {
            log.Add(name);
            next?.Invoke();
        });
        Open(Question("first"));
        Host.Tap("TwoButtonsWindow/closeButton");
        Host.Press(Key.Enter);
        Host.Press(Key.Escape);
        Host.StepSeconds(0.3);
        Assert.Empty(log);

        Open(Question("first", () => _ = Windows.Show(Question("second"))));
        Host.Press(Key.Enter);
        Host.StepSeconds(0.3);
        Assert.Contains("second", Probe.TextOf(Host.Find("TwoButtonsWindow")));
        Host.Press(Key.Enter);
        Host.Press(Key.Escape);
        Host.StepSeconds(0.3);
        Assert.Equal(["first", "second"], log);
        Assert.False(Windows.IsWindowShown<TwoButtonsWindow>());
    }

    [Fact]
    public void The_key_confirms_nothing_that_lies_below_another_window()
    {
        Game.Input.Bind(TwoButtonsWindow.ConfirmInputAction, Key.Enter);
        Open(new TwoButtonsWindow.ShowData("#yes", "Buy?", "#no", "#yes", null, () => log.Add("pay")));
        Host.Run(() => Windows.Show(new InfoWindow.ShowData("News")));
        Host.StepSeconds(0.3);
        Host.Press(Key.Enter);
        Host.StepSeconds(0.3);
        Assert.Empty(log);
        Assert.False(Windows.IsWindowShown<InfoWindow>());
        Host.Press(Key.Enter);
        Assert.Equal(["pay"], log);
    }

    [Fact]
    public void Going_back_cancels_and_the_cross_only_closes()
    {
        var question = new TwoButtonsWindow.ShowData("#yes", "#no", "#no", "#yes", () => log.Add("cancel"));
        Open(question);
        Host.Press(Key.Escape);
        Host.StepSeconds(0.3);
        Assert.Equal(["cancel"], log);
        Open(question);
        Host.Tap("TwoButtonsWindow/closeButton");
        Host.StepSeconds(0.3);
        Assert.Equal(["cancel"], log);
        Assert.False(Windows.IsWindowShown<TwoButtonsWindow>());
    }

    [Fact]
    public void An_own_action_decides_whether_the_message_closes()
    {
        Open(new InfoWindow.ShowData("#yes", () => log.Add("own")));
        Host.Tap("InfoWindow/okButton");
        Host.Press(Key.Escape);
        Host.Tap("InfoWindow/closeButton");
        Host.StepSeconds(0.3);
        Assert.Equal(["own", "own", "own"], log);
        Assert.True(Windows.IsWindowShown<InfoWindow>());
        Open(new InfoWindow.ShowData("#yes"));
        Host.Tap("InfoWindow/okButton");
        Host.StepSeconds(0.3);
        Assert.False(Windows.IsWindowShown<InfoWindow>());
    }

    [Theory]
    [InlineData("confirmButton", true)]
    [InlineData("cancelButton", false)]
    [InlineData("closeButton", false)]
    [InlineData("", false)] // A main screen hides it.
    public void A_question_is_answered_once(string button, bool answer)
    {
        var signal = new Signal<bool>();
        Open(new ConfirmWindow.ShowData("Sure?", signal));
        if (button.Length > 0) Host.Tap("ConfirmWindow/" + button);
        else Host.Run(() => Windows.Show<Backdrop>(hideOtherWindows: true));
        Host.Press(Key.Escape);
        Assert.Equal(answer, Host.Run(() => signal.Wait()));
        Host.StepSeconds(0.3);
        Assert.False(Windows.IsWindowShown<ConfirmWindow>());
    }

    [Fact]
    public void A_question_that_nobody_has_seen_is_answered_with_no()
    {
        var (signal, loaded) = (new Signal<bool>(), new Signal());
        Loader.Before = _ => loaded.Wait();
        var opening = Windows.Show(new ConfirmWindow.ShowData("Sure?", signal));
        Windows.HideAll([]);
        loaded.Set();
        Host.Run(() => opening);
        Assert.False(Host.Run(() => signal.Wait()));
    }

    [Fact]
    public void A_question_that_another_one_replaces_is_answered_with_no()
    {
        var (first, second) = (new Signal<bool>(), new Signal<bool>());
        Open(new ConfirmWindow.ShowData("Sell?", first));
        Open(new ConfirmWindow.ShowData("Build?", second));
        Assert.False(Host.Run(() => first.Wait()));
        Host.Tap("ConfirmWindow/confirmButton");
        Assert.True(Host.Run(() => second.Wait()));
    }

    [Fact]
    public void A_question_without_words_of_its_own_has_the_usual_ones()
    {
        Open(new ConfirmWindow.ShowData("Sure?", new Signal<bool>(), "Title", "Build", "Wait"));
        Assert.Equal("Title|Sure?|Wait|Build", Probe.TextOf(Host.Find("ConfirmWindow")));
        Open(new ConfirmWindow.ShowData("Sure?", new Signal<bool>()));
        Assert.Equal("Sure?|#no|#yes", Probe.TextOf(Host.Find("ConfirmWindow")));
    }

    sealed class Backdrop : UIWindowBase;
}
