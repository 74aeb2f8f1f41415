/*
 * Tests of how long things live: repeating work tied to one showing of a window, to an active node
 * or to a whole scope, and clicks that are still running. Other cases cover the shared clock,
 * child placement and windows that fail. Host drives the frames, so waits are game time moved by
 * its steps. The small windows at the end count ticks, throw in a chosen step or ask for a service
 * that is not there.
 */
namespace Velmorin.Client.Tests;

public sealed class LifetimeTests : UiTest
{
    [Fact]
    public void A_loop_of_one_showing_ends_with_it_and_never_runs_twice()
    {
        var window = Host.Run(() => Windows.Show<Ticking>());
        Host.Run(() => Windows.Show<Ticking>());
        // The loop also ticks at once on opening, so the count starts anew here: 3.1 seconds then
        // hold the ticks at 1, 2 and 3. A second loop left over from the first showing would
        // double them.
        window.Ticks = 0;
        Host.StepSeconds(3.1);
        Assert.Equal(3, window.Ticks);

        Host.Run(() => Windows.Hide(window));
        Host.StepSeconds(3);
        // Ends is 2 because showing the open window again already ended its first showing.
        Assert.Equal((3, 2), (window.Ticks, window.Ends));
        Assert.Equal(0, Game.RunningWork);
    }

    [Fact]
    public void The_end_of_a_scope_ends_its_windows_pools_and_work()
    {
        var window = Host.Run(() => Windows.Show<Ticking>());
        var view = Service<Pools>().GetPool(() => new Node()).Get();
        // This wait never comes true, so only the token of the scope can end it.
        Service<ScopeNode>().Life.Start(token => Game.Frame.Until(() => false, token));
        Service<ScopeNode>().Dispose();
        Host.Step(2);
        Assert.True(window.IsDestroyed && view.IsDestroyed);
        Assert.Empty(Game.Root.Children);
        Assert.Equal((0, 0), (Game.RunningWork, Game.Tweens.Count));
    }

    [Fact]
    public void What_runs_while_a_node_is_active_ends_when_one_above_is_switched_off()
    {
        var (node, ticks) = (new Node(), 0);
        Game.Root.Add(new Node { node });
        node.WhileActive.Every(0.5, () => ticks++);
        Host.StepSeconds(0.6);
        // The ticks at 0 and 0.5 seconds have happened by now. Switching the parent off ends the
        // loop for good, and switching it on does not revive it, though WhileActive then offers a
        // fresh life.
        node.Parent!.Active = false;
        node.Parent.Active = true;
        Host.StepSeconds(1);
        Assert.Equal(2, ticks);
        Assert.False(node.WhileActive.IsOver);
    }

    [Fact]
    public void A_button_ignores_taps_while_its_click_runs()
    {
        var (button, clicks) = (Buttons.Main("Go"), 0);
        button.SetOnClickAction(async () =>
        {
            if (++clicks == 1) await Game.Frame.Delay(0.5);
        });
        Game.Root.Add(button);
        Host.Tap(button);
        Host.Tap(button);
        Assert.Equal(1, clicks);
        Host.StepSeconds(0.5);
        // Only the first click waits. Later ones finish at once, so two calls in a row both count.
        button.Click();
        button.Click();
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void Commands_and_windows_read_one_clock_which_can_jump_and_stand_still()
    {
        Host.PassTime(TimeSpan.FromDays(30));
        Assert.Equal(Game.Clocks.UtcNow, RulesClock.TimeOfDay);

        var (before, answered) = (Game.Clocks.UtcNow, false);
        Host.StandsStill = () => !answered;
        // The answer is posted from a pool thread after 20 ms of real time and must arrive within
        // the one Step below. It is true only if the game clock has not moved meanwhile.
        Task.Delay(20).ContinueWith(_ => Game.MainQueue.Post(() => answered = Game.Clocks.UtcNow == before), TaskScheduler.Default);
        Host.Step();
        Assert.True(answered);
    }

    [Fact]
    public void Children_from_a_list_go_where_single_ones_go()
    {
        foreach (var holder in new Node[] { new ScrollList(), new Dialog(), new UIButton() })
        {
            Node one = new(), other = new();
            holder.Add(one);
            holder.Add(new[] { other });
            // These holders pass children on to an inner node, and the overload for lists must
            // take the same way.
            Assert.NotSame(holder, other.Parent);
            Assert.Same(one.Parent, other.Parent);
        }
    }

    [Theory]
    [InlineData("PrepareForShow")]
    [InlineData("OnShowStart")]
    [InlineData("OnHide")]
    public void A_window_whose_step_fails_still_comes_and_goes(string step)
    {
        Host.ThrowsErrors = false;
        ExpectError(step + " failed");
        // The step name travels as the window's data, so Fail throws in that step alone.
        var window = Host.Run(() => Windows.Show<Failing, string>(step));
        Host.StepSeconds(0.4);
        Assert.Equal(1, window.Find<Panel>()!.Alpha);
        Host.Run(() => Windows.Hide(window));
        Assert.Equal(0, Windows.CountActiveWindows);
    }

    [Fact]
    public void A_window_that_cannot_be_made_says_why()
    {
        ExpectError(nameof(Needy));
        var failure = Assert.Throws<InvalidOperationException>(() => Host.Run(() => Windows.Show<Needy>()));
        // The outer exception names the window, the inner one the service that could not be
        // supplied.
        Assert.Contains(nameof(IFormatProvider), failure.InnerException!.Message);
    }

    sealed class Ticking : UIWindowBase
    {
        public int Ticks, Ends;

        protected override Node Layout() => new Dialog();

        protected override void OnShowStart()
        {
            Showing.Every(1, () => Ticks++);
            Showing.OnEnd(() => Ends++);
        }
    }

    sealed class Failing : UIWindowBase<string>
    {
        protected override Node Layout() => new Dialog();

        protected override void PrepareForShow() => Fail(nameof(PrepareForShow));

        protected override void OnShowStart() => Fail(nameof(OnShowStart));

        protected override void OnHide() => Fail(nameof(OnHide));

        void Fail(string step)
        {
            if (step == Data) throw new InvalidOperationException(step + " failed");
        }
    }

    sealed class Needy : UIWindowBase
    {
        public Needy(IFormatProvider missing) => _ = missing;
    }
}
