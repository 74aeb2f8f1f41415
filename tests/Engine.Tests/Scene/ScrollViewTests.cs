namespace Velmorin.Engine.Tests;

public sealed class ScrollViewTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly Column rows = new(10);
    readonly ScrollView view;

    public ScrollViewTests()
    {
        for (var i = 0; i < 20; i++) rows.Add(new Node($"row{i}") { Height = 90 });
        view = new ScrollView { rows }.AtCenter(0, 0, 400, 500);
        host.Game.Root.Add(view);
        host.Step();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void It_rolls_after_a_swipe_and_comes_back_from_beyond_the_end()
    {
        Assert.Equal((1990 - 500, 1f), (view.Range.Y, view.VerticalPosition));
        host.Drag(new(960, 400), new(960, 600));
        var after = view.Offset.Y;
        Assert.InRange(after, 190, 260);
        host.StepSeconds(3);
        Assert.True(view.Offset.Y > after + 50);

        view.VerticalPosition = 1;
        host.Drag(new(960, 600), new(960, 400));
        Assert.True(view.Offset.Y < 0);
        host.StepSeconds(2);
        Assert.Equal(0, view.Offset.Y);
    }

    [Fact]
    public void The_wheel_and_code_move_it_within_its_ends()
    {
        var moves = 0;
        view.Scrolled += () => moves++;
        host.Game.Input.WheelTurned(new(960, 540), -2);
        host.StepSeconds(0.5);
        Assert.Equal(240, view.Offset.Y, 1);
        view.ScrollTo(new(0, 9999));
        host.StepSeconds(0.5);
        Assert.Equal(0, view.VerticalPosition, 3);
        Assert.True(moves > 4);
        view.Reveal(host.Find("row0"), 0);
        Assert.Equal(0, view.Offset.Y, 1);
        view.Reveal(host.Find("row8"), 0);
        Assert.Equal(890 + 20 - 500, view.Offset.Y, 1);
    }

    [Fact]
    public void It_follows_a_touchpad_that_turns_it_in_every_frame()
    {
        for (var i = 0; i < 40; i++)
        {
            host.Game.Input.WheelTurned(new(960, 540), -0.1f);
            host.Step();
        }
        Assert.InRange(view.Offset.Y, 400, 480);
        host.StepSeconds(0.5);
        Assert.Equal(480, view.Offset.Y, 1);
    }

    [Fact]
    public void A_swipe_to_the_side_moves_only_what_lies_on_its_side()
    {
        var strip = new ScrollView { Horizontal = true, Vertical = false }.AtCenter(0, -400, 400, 100);
        strip.Add(new Node { Width = 1500, Height = 100 });
        host.Game.Root.Add(strip);
        host.Step();
        foreach (var y in new[] { 540, 140 }) host.Game.Input.WheelTurned(new(960, y), 0.2f, toTheRight: 2);
        host.StepSeconds(0.5);
        Assert.Equal((240, 0), (MathF.Round(strip.Offset.X), MathF.Round(view.Offset.Y)));
    }

    [Fact]
    public void The_end_that_was_asked_for_stays_in_sight_while_rows_are_added()
    {
        view.VerticalPosition = 0;
        rows.Add(new Node { Height = 290 });
        host.Step();
        Assert.Equal(view.Range.Y, view.Offset.Y);
        foreach (var row in rows) row.Active = row.SiblingIndex < 2;
        host.Step();
        Assert.Equal(0, view.Offset.Y);
    }
}
