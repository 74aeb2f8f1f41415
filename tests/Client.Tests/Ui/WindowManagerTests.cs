namespace Velmorin.Client.Tests;

public sealed class WindowManagerTests : UiTest
{
    [Fact]
    public void Stacked_windows_close_by_button_and_back_key_and_tell_the_tutorials_in_order()
    {
        List<int> counts = [];
        Windows.AddCloseButtonPressListener(counts.Add);
        Host.Press(Key.Escape);
        Host.Run(() => Windows.Show(new First.ShowData("hello")));
        Host.StepSeconds(0.3);
        Assert.Equal(["First_OnFocus", "First_OnShowStart", "First_OnShowFinish"], Tutorial.Taken());
        Host.Run(() => Windows.Show<Second>());
        Host.Run(() => Windows.Show<Plain>());
        // Without a frame that fades it, a window is there before the call returns.
        Assert.Equal(["Second_OnFocus", "Second_OnShowStart", "First_OnUnfocus", "Plain_OnFocus", "Plain_OnShowStart", "Plain_OnShowFinish", "Second_OnUnfocus"], Tutorial.Taken());
        Host.StepSeconds(0.3);
        Assert.Equal(["Second_OnShowFinish"], Tutorial.Taken());

        Host.Press(Key.Escape);
        Assert.Equal(["Plain_OnHideStart", "Plain_OnHideFinish", "Second_OnFocus", "Plain_OnUnfocus"], Tutorial.Taken());
        Host.Tap("Second/closeButton");
        Host.StepSeconds(0.3);
        Assert.Equal(["Second_OnHideStart", "Second_OnHideFinish", "First_OnFocus", "Second_OnUnfocus"], Tutorial.Taken());

        // The last window hears the back key only if it asks to.
        Host.Press(Key.Escape);
        Assert.Equal(1, Windows.CountActiveWindows);
        Host.Tap("First/closeButton");
        Host.StepSeconds(0.3);
        Assert.Equal(0, Windows.CountActiveWindows);
        Assert.Equal([0, 3, 1], counts);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_asked_for_last_holds_when_a_show_and_a_hide_meet(bool showWins)
    {
        var window = Host.Run(() => Windows.Show<Second>());
        if (showWins) Host.StepSeconds(0.3);
        var hidden = Windows.Hide(window);
        Host.Step(2);
        if (showWins)
        {
            Host.Run(() => Windows.Show<Second>());
            Assert.True(hidden.IsCompletedSuccessfully);
        }
        Host.StepSeconds(1);
        Assert.Equal(showWins, Windows.IsWindowShown<Second>());
        Assert.Equal(showWins ? 0 : 1, window.Hides);
        Assert.True(hidden.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_hammered_back_key_closes_one_window_after_the_other()
    {
        Host.Run(() => Windows.Show<Plain>());
        Host.Run(() => Windows.Show(new First.ShowData("")));
        Host.Run(() => Windows.Show<Second>());
        for (var press = 0; press < 10; press++)
        {
            Host.Press(Key.Escape);
            Host.StepSeconds(0.05);
        }
        Assert.IsType<Plain>(Windows.LastOpenedWindow);
    }

    [Fact]
    public void The_back_key_spares_a_main_screen_while_the_one_before_it_still_fades()
    {
        Host.Run(() => Windows.Show<Slow>());
        Host.StepSeconds(0.5);
        Host.Run(() => Windows.Show<Plain>(hideOtherWindows: true));
        Host.Press(Key.Escape);
        Host.StepSeconds(0.5);
        Assert.IsType<Plain>(Windows.LastOpenedWindow);
    }

    [Fact]
    public void No_tap_reaches_a_window_while_the_one_above_it_loads_or_fades()
    {
        var taps = 0;
        var button = Host.Run(() => Windows.Show(new First.ShowData(""))).Button;
        button.SetOnClickAction(() => taps++);
        Host.StepSeconds(0.3);

        var there = new Signal();
        Loader.Before = _ => there.Wait();
        _ = Windows.Show<Second>();
        Host.Tap(button);
        there.Set();
        Host.StepSeconds(0.3);
        Windows.Hide<Second>();
        Host.Tap(button);
        Assert.Equal((0, true), (taps, Windows.IsWindowShown<Second>()));

        Host.StepSeconds(0.3);
        Host.Tap(button);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_hidden_window_does_not_keep_the_focus()
    {
        var below = Host.Run(() => Windows.Show<Slow>());
        var above = Host.Run(() => Windows.Show<Plain>(hideOtherWindows: true));
        // The lower one is still fading when the upper one has gone.
        Host.Run(() => Windows.Hide(above));
        Host.StepSeconds(0.5);
        Tutorial.Taken();
        Host.Run(() => Windows.Show<Slow>());
        Assert.Equal(["Slow_OnFocus", "Slow_OnShowStart"], Tutorial.Taken());
        Assert.True(below.Active);
    }

    [Fact]
    public void A_window_may_go_while_it_comes_and_come_again_while_it_goes()
    {
        var window = Host.Run(() => Windows.GetWindow<Moody>());
        window.Comes = window.HideWindow;
        Host.Run(() => Windows.Show<Moody>());
        Host.StepSeconds(0.5);
        Assert.Equal((false, "off"), (window.Active, window.StateChanger!.CurrentState));

        window.Comes = null;
        Host.Run(() => Windows.Show<Moody>());
        window.Goes = () => _ = Windows.Show<Moody>();
        window.HideWindow();
        Host.StepSeconds(0.5);
        Assert.Equal((true, "on"), (window.Active, window.StateChanger.CurrentState));
    }

    [Fact]
    public void Data_callbacks_and_hooks_come_in_their_order()
    {
        List<string> log = [];
        var window = Host.Run(() => Windows.Show(new First.ShowData("one"), onHideStart: () => log.Add("a"), onShow: () => log.Add("shown")));
        Host.Run(() => Windows.Show(new First.ShowData("two"), onHideStart: () => log.Add("b")));
        Assert.Equal(["one", "two"], window.Prepared);
        Host.Run(() => Windows.Hide(window));
        Host.Run(() => Windows.Hide(window));
        Assert.Equal(["shown", "a", "b"], log);
        Assert.Same(window, Host.Run(() => Windows.GetWindow<First>()));
        Assert.False(window.Active);
    }

    [Fact]
    public void Two_main_screens_are_never_seen_through_each_other()
    {
        var old = Host.Run(() => Windows.Show<Slow>(hideOtherWindows: true));
        Host.StepSeconds(0.5);
        var next = Host.Run(() => Windows.Show<Other>(hideOtherWindows: true));
        while (!next.IsStill || old.Active)
        {
            Assert.InRange(Math.Min(Opacity(old), Opacity(next)), 0, 0.15f);
            Host.Step();
        }
        Assert.Equal(1, Opacity(next));

        static float Opacity(UIWindowBase window) => window.Active ? window.Find<FullScreen>()!.Alpha : 0;
    }

    [Fact]
    public void A_main_screen_hides_the_others_but_not_the_exceptions()
    {
        Host.Run(() => Windows.Show(new First.ShowData("")));
        Host.Run(() => Windows.Show<Second>());
        Host.Run(() => Windows.Show<Plain>(hideOtherWindows: true, hideWindowExceptions: ["Second"]));
        Host.StepSeconds(0.5);
        Assert.Equal((false, true, true), (Windows.IsWindowShown<First>(), Windows.IsWindowShown<Second>(), Windows.IsWindowShown<Plain>()));
        Assert.IsType<Plain>(Windows.LastOpenedWindow);
    }

    [Fact]
    public void Slow_loading_asks_to_wait_until_the_last_window_is_there()
    {
        Signal first = new(), second = new();
        Loader.Before = type => type == typeof(Second) ? first.Wait() : type == typeof(Plain) ? second.Wait() : Task.CompletedTask;
        var one = Windows.Show<Second>();
        Host.StepSeconds(0.3);
        Assert.False(Windows.IsWindowShown<LoadingWindow>());
        Host.StepSeconds(0.1);
        Assert.True(Windows.IsWindowShown<LoadingWindow>());

        var other = Windows.Show<Plain>();
        Host.StepSeconds(0.5);
        first.Set();
        Host.StepSeconds(0.5);
        Assert.True(one.IsCompletedSuccessfully);
        Assert.IsType<LoadingWindow>(Windows.LastOpenedWindow);

        second.Set();
        Host.StepSeconds(0.5);
        Assert.True(other.IsCompletedSuccessfully);
        Assert.False(Windows.IsWindowShown<LoadingWindow>());
        Assert.IsType<Plain>(Windows.LastOpenedWindow);
    }

    [Fact]
    public void Whoever_waits_keeps_the_screen_covered_however_the_others_stop()
    {
        var waiting = Host.Run(() => Windows.Show<LoadingWindow>());
        Host.Run(() => Windows.Show<LoadingWindow>());
        Host.Run(() => Windows.Hide(waiting));
        Host.Run(() => Windows.Show<Plain>(hideOtherWindows: true));
        Host.StepSeconds(0.5);
        Assert.IsType<LoadingWindow>(Windows.LastOpenedWindow);
        Windows.Hide(nameof(LoadingWindow));
        Host.StepSeconds(0.5);
        Assert.IsType<Plain>(Windows.LastOpenedWindow);
    }

    [Fact]
    public void Hiding_a_window_that_still_loads_ends_the_shows_that_wait_and_no_later_one()
    {
        var there = new Signal();
        Loader.Before = type => type == typeof(Second) ? there.Wait() : Task.CompletedTask;
        var waiting = Windows.Show<Second>();
        var alsoWaiting = Windows.Show<Second>();
        Host.Run(() => Windows.Show<Plain>(hideOtherWindows: true));
        there.Set();
        Host.StepSeconds(0.5);
        Assert.True(waiting.IsCompletedSuccessfully && alsoWaiting.IsCompletedSuccessfully);
        Assert.False(Windows.IsWindowShown<Second>());
        Host.Run(() => Windows.Show<Second>());
        Assert.True(Windows.IsWindowShown<Second>());
    }

    [Fact]
    public void A_window_that_is_hidden_when_it_has_just_arrived_does_not_appear()
    {
        var there = new Signal();
        Loader.Before = _ => there.Wait();
        _ = Windows.GetWindow<Second>();
        var waiting = Windows.Show<Second>();
        there.Set();
        Windows.Hide<Second>();
        Host.StepSeconds(0.5);
        Assert.True(waiting.IsCompletedSuccessfully);
        Assert.False(Windows.IsWindowShown<Second>());
    }

    [Fact]
    public async Task A_failed_load_is_forgotten_and_the_next_one_tries_again()
    {
        using var log = RecordingLog.Start();
        await Assert.ThrowsAsync<InvalidOperationException>(() => Windows.Show<Broken>());
        Assert.StartsWith("[WindowManager] LoadWindowAsync: Error while load window Broken. ", log.Errors[0], StringComparison.Ordinal);
        Host.Step();
        Assert.Empty(Container.Children);

        Loader.Before = _ => Task.FromException(new IOException("no such picture"));
        await Assert.ThrowsAsync<InvalidOperationException>(() => Windows.Show<Second>());
        await Assert.ThrowsAsync<InvalidOperationException>(() => Windows.GetWindow<Second>());
        Assert.Equal(0, NetworkError.Shown);
        Loader.Before = _ => Task.CompletedTask;
        Host.Run(() => Windows.Show<Second>());
        Assert.True(Windows.IsWindowShown<Second>());
    }

    [Fact]
    public void Windows_that_nobody_needed_for_days_are_unloaded()
    {
        var old = Host.Run(() => Windows.Show<Second>());
        Host.Run(() => Windows.Hide(old));
        var plain = Host.Run(() => Windows.Show<Plain>());
        Host.PassTime(WindowManager.KeepWindowsAliveTime);
        Host.Run(() => Windows.Hide(plain));
        Host.Step();
        Assert.True(old.IsDestroyed);
        Assert.False(plain.IsDestroyed);
        Assert.NotSame(old, Host.Run(() => Windows.Show<Second>()));
    }

    [Fact]
    public void A_large_picture_is_decoded_only_in_the_size_that_the_window_shows()
    {
        List<string> loads = [];
        ((AssetStore)Game.Assets).Obstacle = address =>
        {
            loads.Add(address);
            return Task.CompletedTask;
        };
        Host.Run(() => Windows.Show<Postcard>());
        Assert.Equal(["scene-deck@300"], loads);
    }

    sealed class Plain : UIWindowBase;

    sealed class Postcard : UIWindowBase
    {
        protected override Node Layout() => new Picture("scene-deck") { DrawnWidth = 300 }.AtCenter(0, 0, 300, 169);
    }

    sealed class Moody : UIWindowBase
    {
        public Action? Comes { get; set; }

        public Action? Goes { get; set; }

        protected override void OnShowStart() => Comes?.Invoke();

        protected override void OnHide() => Goes?.Invoke();

        protected override Node Layout() => new Dialog("Moody");
    }

    sealed class Slow : UIWindowBase
    {
        protected override Node Layout() => new FullScreen();
    }

    sealed class Other : UIWindowBase
    {
        protected override Node Layout() => new FullScreen();
    }

    sealed class Broken : UIWindowBase
    {
        protected override void OnCreated() => throw new InvalidOperationException("a fault in the window");
    }

    sealed class Second : UIWindowBase
    {
        public int Hides { get; private set; }

        protected override void OnHide() => Hides++;

        protected override Node Layout() => new Dialog("Second");
    }

    sealed class First : UIWindowBase<First.ShowData>
    {
        public sealed record ShowData(string Text) : IShows<First>;

        public List<string> Prepared { get; } = [];

        public UIButton Button { get; } = Buttons.Main("#yes");

        protected override void PrepareForShow() => Prepared.Add(Data.Text);

        protected override Node Layout() => new Dialog("First") { Button };
    }
}
