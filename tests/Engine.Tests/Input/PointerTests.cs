using System.Numerics;

namespace Velmorin.Engine.Tests;

public class PointerTests
{
    sealed class Pad(List<string> log, PointerUse uses) : Node
    {
        protected override PointerUse Uses => uses;

        protected override void PointerPressed(PointerEvent e) => log.Add(Name + " press");

        protected override void PointerReleased(PointerEvent e) => log.Add(Name + " release");

        protected override void PointerClicked(PointerEvent e) => log.Add(Name + " click");

        protected override void DragBegan(PointerEvent e) => log.Add(Name + " drag");

        protected override void DragEnded(PointerEvent e) => log.Add(Name + " drop");
    }

    [Fact]
    public void The_nearest_node_with_a_use_gets_the_event_and_what_lies_above_stops_it()
    {
        using var host = new HeadlessHost();
        var log = new List<string>();
        var button = new Pad(log, PointerUse.Press | PointerUse.Click) { Name = "button" }.AtCenter(0, 0, 100, 100);
        var list = new Pad(log, PointerUse.Drag) { Name = "list" }.AtCenter(0, 0, 600, 600);
        list.Add(button);
        host.Game.Root.Add(list);

        host.Tap(button);
        Assert.Equal(["button press", "button release", "button click"], log);
        log.Clear();
        host.Drag(new(960, 540), new(960, 700));
        Assert.Equal(["button press", "button release", "list drag", "list drop"], log);
        log.Clear();

        var veil = new Node { TakesPointer = true }.Fill();
        host.Game.Root.Add(veil);
        host.Tap(new Vector2(960, 540));
        veil.BlocksPointer = false;
        button.Interactable = false;
        host.Tap(button);
        button.Interactable = true;
        host.Game.Input.Filters.Add((target, _) => target != button);
        host.Tap(button);
        Assert.Empty(log);
    }

    [Fact]
    public void Whoever_goes_to_another_window_lets_go_without_a_click()
    {
        using var host = new HeadlessHost();
        var log = new List<string>();
        var button = new Pad(log, PointerUse.Press | PointerUse.Click) { Name = "button" }.AtCenter(0, 0, 100, 100);
        host.Game.Root.Add(button);
        host.Game.Input.FocusChanged += focused => log.Add(focused ? "back" : "away");
        host.Game.Input.PointerPressed(new(960, 540));
        host.Game.Input.WindowFocused(false);
        host.Step(2);
        Assert.Empty(host.Game.Input.Touches);
        host.Game.Input.WindowFocused(true);
        // The system can take a finger for a gesture of its own.
        host.Game.Input.PointerPressed(new(960, 540), finger: 1);
        host.Game.Input.PointerCancelled(finger: 1);
        host.Step(2);
        Assert.Equal(["button press", "button release", "away", "back", "button press", "button release"], log);
        host.Tap(button);
        Assert.Equal("button click", log[^1]);
    }

    [Fact]
    public void A_finger_that_has_been_let_go_lights_nothing_any_more()
    {
        using var host = new HeadlessHost();
        var isLit = false;
        var button = new Node().AtCenter(0, 0, 100, 100);
        button.Hovered += over => isLit = over;
        host.Game.Root.Add(button);
        host.Game.Input.PointerPressed(new(960, 540), finger: 1);
        host.Step();
        Assert.True(isLit);
        host.Game.Input.WindowFocused(false);
        host.Game.Input.PointerMoved(new(960, 545), finger: 1);
        host.Game.Input.PointerReleased(new(960, 545), finger: 1);
        host.Step(2);
        Assert.False(isLit);
    }

    [Fact]
    public void Fingers_count_from_their_press_and_the_first_two_stay_the_first_two()
    {
        using var host = new HeadlessHost();
        var input = host.Game.Input;
        input.PointerPressed(new(100, 100), finger: 7);
        host.Step();
        input.PointerPressed(new(200, 100), finger: 3);
        input.PointerPressed(new(300, 100), finger: 5);
        // Down and up again between two frames is a tap too.
        input.PointerReleased(new(300, 100), finger: 5);
        host.Step();
        Assert.Equal([(7, false), (3, true), (5, true)], input.Touches.Select(t => (t.Finger, t.BeganThisFrame)));
        input.PointerMoved(new(250, 100), finger: 3);
        host.Step();
        Assert.Equal([(7, 100f), (3, 250f)], input.Touches.Select(t => (t.Finger, t.Position.X)));
    }

    [Fact]
    public void A_resting_mouse_notices_what_comes_and_goes_below_it()
    {
        using var host = new HeadlessHost();
        var log = new List<bool>();
        var button = new Node().AtCenter(0, 0, 100, 100);
        button.Hovered += log.Add;
        host.Game.Root.Add(button);
        host.Step();
        Assert.Empty(log);
        host.Game.Input.PointerMoved(new(960, 540));
        host.Step();
        var window = new Node { TakesPointer = true }.Fill();
        host.Game.Root.Add(window);
        host.Step();
        Assert.Equal([true, false], log);
        window.Active = false;
        host.Step();
        host.Game.Input.PointerLeft();
        host.Step(2);
        Assert.Equal([true, false, true, false], log);
    }

    [Theory]
    [InlineData(Key.Digit1, "1")]
    [InlineData(Key.Q, "q")]
    [InlineData(Key.Escape, "escape")]
    public void Actions_hear_which_key_it_was(Key key, string expected)
    {
        using var host = new HeadlessHost();
        host.Game.Input.Bind("act", key);
        var heard = "";
        host.Game.Input.Action("act").Performed += (_, control) => heard = control;
        host.Press(key);
        Assert.Equal(expected, heard);
    }

    [Fact]
    public void Named_actions_are_switched_off_by_count()
    {
        using var host = new HeadlessHost();
        var closed = 0;
        host.Game.Input.Bind("UI/Close", Key.Escape);
        var action = host.Game.Input.Action("UI/Close");
        action.Performed += (_, control) => closed += control == "escape" ? 1 : 100;
        host.Press(Key.Escape);
        action.Disable();
        action.Disable();
        action.Enable();
        host.Press(Key.Escape);
        action.Enable();
        host.Press(Key.Escape);
        Assert.Equal(2, closed);
    }
}
