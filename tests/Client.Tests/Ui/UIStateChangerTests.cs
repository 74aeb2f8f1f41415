namespace Velmorin.Client.Tests;

public sealed class UIStateChangerTests : UiTest
{
    readonly Node widget = new Node("widget").Fill();
    readonly List<string> log = [];

    public UIStateChangerTests() => Game.Root.Add(widget);

    [Fact]
    public void Each_kind_of_element_gets_there_at_its_own_moment()
    {
        var shown = new Node().When("a", show: true);
        var solid = new Node().When("a", takesPointer: true);
        var enabled = new Node().When("a", enabled: true);
        var faded = new Node { Alpha = 0 }.When("a", alpha: 1);
        var leaves = new Node().When("a", show: true, alpha: 1);
        var text = new Label(Texts.Body, "x") { Color = SKColors.Black }.When("a", color: SKColors.White);
        var picture = new Picture("gold").When("a", picture: "gems");
        var tinted = new Picture { Tint = SKColors.Black }.When("a", color: SKColors.White);
        var high = new Node().When("a", minHeight: 100);
        var moved = new Node().AtBottom(0, 10, 10).When("a", place: n => n.AtBottom(100).Sized(20, 20));
        foreach (var node in new[] { shown, solid, enabled, faded, leaves, text, picture, tinted, high, moved }) widget.Add(node);
        var changer = new UIStateChanger(widget);

        object[] Looks() => [shown.Active, solid.TakesPointer, enabled.Interactable, faded.BlocksPointer, picture.Address, leaves.Active, faded.Alpha, text.Color!.Value, tinted.Tint, high.MinHeight, moved.Position.Y, moved.Width];
        object[] off = [false, false, false, false, "gold", false, 0f, SKColors.Black, SKColors.Black, 0f, 0f, 10f];
        object[] on = [true, true, true, true, "gems", true, 1f, SKColors.White, SKColors.White, 100f, 100f, 20f];

        Host.Run(() => changer.SetState("unknown", 0));
        Assert.Equal(off, Looks());
        _ = changer.SetState("a", 1);
        Host.StepSeconds(0.5);
        // Switches wait for the end; only what fades is there, and takes the pointer, from the start.
        Assert.Equal([false, false, false, true, "gold", true], Looks()[..6]);
        Assert.InRange(faded.Alpha, 0.1f, 0.95f);
        Assert.InRange(moved.Width, 11, 19);
        Host.StepSeconds(0.6);
        Assert.Equal(on, Looks());

        _ = changer.SetState("b", 1);
        Host.StepSeconds(0.5);
        Assert.Equal([true, true, false, false, "gems", true], Looks()[..6]);
        Host.StepSeconds(0.6);
        Assert.Equal(off, Looks());
    }

    [Fact]
    public void A_new_state_completes_the_old_one_or_stops_it()
    {
        var node = new Node().When("on", alpha: 1);
        widget.Add(node);
        var changer = new UIStateChanger(widget);
        Task Set(string state, bool cancel = false, float? time = null) =>
            changer.SetState(state, time, cancelPrevious: cancel, onComplete: () => log.Add(state));

        Assert.Null(changer.CurrentState);
        var first = Set("on");
        _ = Set("off");
        Assert.True(first.IsCompleted);
        Assert.Equal(("on", 1f), (string.Join(' ', log), node.Alpha));
        var third = Set("on", cancel: true);
        Host.StepSeconds(0.15);
        Assert.False(third.IsCompleted);
        Host.StepSeconds(0.05);
        Assert.True(third.IsCompletedSuccessfully);
        Assert.Equal("on on", string.Join(' ', log));
        Assert.True(Set("off", time: 0).IsCompletedSuccessfully);
        Assert.Equal(("on on off", 0f), (string.Join(' ', log), node.Alpha));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_hears_of_the_end_does_not_overrule_the_newer_state(bool cancel)
    {
        var node = new Node().When("on", alpha: 1);
        widget.Add(node);
        var changer = new UIStateChanger(widget);
        Game.Root.Life.Start(async () =>
        {
            await changer.SetState("off", 0.2f);
            await changer.SetState("on", 0.5f);
        });
        Host.StepSeconds(0.1);
        _ = changer.SetState("off", 0.2f, cancelPrevious: cancel);
        Host.StepSeconds(1);
        Assert.Equal(("off", 0f), (changer.CurrentState, node.Alpha));
    }

    [Fact]
    public async Task Cancelling_ends_the_wait_and_not_the_change()
    {
        var node = new Node().When("on", alpha: 1);
        widget.Add(node);
        using var stop = new CancellationTokenSource();
        var change = new UIStateChanger(widget).SetState("on", 1, token: stop.Token);
        stop.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => change);
        Host.StepSeconds(1.1);
        Assert.Equal(1, node.Alpha);
    }

    [Theory]
    [InlineData("closed", "open", 0.5f, Ease.Linear)]
    [InlineData(null, "open", 1f, Ease.Linear)]
    [InlineData("open", "closed", 0f, Ease.Default)]
    [InlineData("open", "lit", 0.175f, Ease.Default)]
    public void The_first_transition_that_fits_gives_time_and_curve(string? from, string to, float seconds, Ease ease)
    {
        var node = new Node { Alpha = 0 }.Otherwise(alpha: 0).When(to, alpha: 1);
        widget.Add(node);
        var changer = new UIStateChanger(widget)
        {
            CustomTransitions = [new("closed", "open", 0.5f, Ease.Linear), new("*", "open", 1, Ease.Linear), new("open", "closed", 0), new("", "open", 9)],
        };
        if (from is not null) _ = changer.SetState(from, 0);
        var change = changer.SetState(to);
        if (ease == Ease.Linear)
        {
            Host.StepSeconds(seconds / 2);
            Assert.Equal(0.5f, node.Alpha, 1);
            Host.StepSeconds(seconds / 2 - 0.05);
            Assert.False(change.IsCompleted);
        }
        Host.StepSeconds(seconds == 0 ? 0 : 0.2);
        Assert.True(change.IsCompletedSuccessfully);
    }

    [Fact]
    public void Inner_widgets_and_named_changers_keep_to_themselves()
    {
        var pages = new UIStateChanger();
        var own = new Node("own").When("x", show: true);
        var innerPart = new Node("part").When("x", show: true);
        var inner = new Node("inner") { innerPart }.When("x", show: true);
        var page = new Node("page").When("x", show: true, of: pages);
        _ = new UIStateChanger(inner);
        foreach (var node in new[] { own, inner, page }) widget.Add(node);
        var changer = new UIStateChanger(widget);

        _ = changer.SetState("x", 0);
        Assert.Equal((true, true, false, false), (own.Active, inner.Active, innerPart.Active, page.Active));
        _ = pages.SetState("x", 0);
        Assert.True(page.Active);
        Assert.Throws<InvalidOperationException>(() => new UIStateChanger(widget));
    }

    [Fact]
    public void A_row_stays_lit_while_the_mouse_is_on_a_button_inside()
    {
        var button = new Probe { Name = "button" }.AtCenter(0, 0, 50, 50);
        var row = new Node("row") { button }.AtCenter(0, 0, 400, 100);
        widget.Add(row);
        var hover = new UIHover(row);
        Game.Input.PointerMoved(new(800, 540));
        Host.Step();
        Assert.Equal("on", hover.CurrentState);
        Game.Input.PointerMoved(new(960, 540));
        Host.Step();
        Assert.Equal("on", hover.CurrentState);
        hover.IsHighlightable = false;
        Assert.Equal("off", hover.CurrentState);
        Game.Input.PointerMoved(new(10, 10));
        Host.Step();
        hover.IsHighlightable = true;
        Assert.Equal("off", hover.CurrentState);
    }
}
