using System.Numerics;
using Velmorin.Engine.Hosts;
using Velmorin.Engine.Input;
using Velmorin.Engine.Scene;

namespace Velmorin.Engine.Tests.Input;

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
        Assert.Equal(["button press", "list drag", "button release", "list drop"], log);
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
    public void Named_actions_are_switched_off_by_count()
    {
        using var host = new HeadlessHost();
        var closed = 0;
        host.Game.Input.Bind("UI/Close", Key.Escape);
        var action = host.Game.Input.Action("UI/Close");
        action.Performed += (_, control) => closed += control == "Escape" ? 1 : 100;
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
