/*
 * Checks when a press or key counts for the control under it and when it is refused, because the
 * player has had too little time to see what is there now. The constructor puts one button on the
 * root and lets a second pass, so it counts as seen. Each test then changes what lies at the
 * pressed place and calls Click with a chosen pause. Controls write their names into the shared
 * log, which shows who answered and in which order.
 */
using System.Numerics;

namespace Velmorin.Engine.Tests;

public sealed class PressPurposeTests : IDisposable
{
    static readonly Vector2 place = new(960, 540);

    readonly HeadlessHost host = new();
    readonly List<string> log = [];
    readonly Control button;

    public PressPurposeTests()
    {
        button = Add("button");
        host.StepSeconds(1);
    }

    PlayerInput Input => host.Game.Input;

    public void Dispose() => host.Dispose();

    /// <summary>Lies over those that are there.</summary>
    Control Add(string name)
    {
        var control = new Control(log) { Name = name }.AtCenter(0, 0, 300, 300);
        host.Game.Root.Add(control);
        return control;
    }

    /// <summary>
    /// A step follows both the press and the release, so they fall in different frames. The pause
    /// runs before the press, so a test sets the time since its last change through it.
    /// </summary>
    void Click(double after = 0, Vector2? at = null)
    {
        host.StepSeconds(after);
        Input.PointerPressed(at ?? place);
        host.Step();
        Input.PointerReleased(at ?? place);
        host.Step();
    }

    [Fact]
    public void Quick_taps_on_one_control_all_count()
    {
        // Its list is filled anew after each tap.
        button.Clicked = () => (button.Active, button.Active) = (false, true);
        // The taps come 0.05 s apart, closer than the 0.2 s refused below, yet all count because
        // the same control answers, though switched off and on.
        for (var i = 0; i < 5; i++) Click(after: 0.05);
        Assert.Equal(5, log.Count);
    }

    [Theory]
    [InlineData("opens")]
    [InlineData("uncovers")]
    [InlineData("changes")]
    public void The_second_press_of_a_double_click_does_nothing_else(string how)
    {
        var other = Add("other");
        (other.Active, button.Active) = (how == "uncovers", true);
        // Add lays the other control on top, so the button must come forward to hide it first.
        if (how == "uncovers") button.MoveToFront();
        host.StepSeconds(1);
        button.Clicked = () =>
        {
            if (how == "changes") button.Subject = "another";
            else if (how == "uncovers") button.Active = false;
            else other.Active = true;
        };
        Click();
        Click(after: 0.2);
        Assert.Equal(["button"], log);
        // A press that nobody took doesn't make the next one wait any longer.
        Click(after: 0.35);
        Assert.Equal(["button", how == "changes" ? "button" : "other"], log);
    }

    [Fact]
    public void What_cannot_have_been_seen_yet_takes_no_press()
    {
        var window = Add("window");
        window.Alpha = 0;
        var elsewhere = place + new Vector2(100, 0);
        // The window cannot be seen, yet it shields the button: the point is 100 from the centre,
        // inside both 300-wide boxes, and neither answers.
        Click(after: 1, at: elsewhere);
        window.Alpha = 0.5f;
        Click(after: 0.1, at: elsewhere);
        Assert.Empty(log);
        Click(after: 0.2, at: elsewhere);
        Assert.Equal(["window"], log);
    }

    [Fact]
    public void A_frame_that_hangs_shows_nothing()
    {
        Add("window");
        host.FrameTime = 2;
        Click();
        Assert.Empty(log);
    }

    [Fact]
    public void A_refused_press_can_still_drag()
    {
        button.Clicked = () => Add("list");
        Click();
        host.Drag(place, place + new Vector2(0, 100));
        Assert.Equal(["button", "list dragged"], log);
    }

    [Fact]
    public void A_key_pressed_twice_answers_one_control()
    {
        var dialog = Add("dialog");
        host.StepSeconds(1);
        // The handler picks the top control before it closes the dialog. The second Enter
        // therefore asks for the button 0.2 s after the dialog went and is refused, while the last
        // two both reach the button, even 0.05 s apart.
        Input.KeyPressed += _ =>
        {
            var top = dialog.Active ? dialog : button;
            if (Input.KeyIsFor(top)) log.Add(top.Name);
            dialog.Active = false;
        };
        void Enter(double after)
        {
            host.StepSeconds(after);
            Input.KeyDown(Key.Enter);
            host.Step();
        }
        Enter(after: 0);
        Enter(after: 0.2);
        Assert.Equal(["dialog"], log);
        Enter(after: 0.3);
        Enter(after: 0.05);
        Assert.Equal(["dialog", "button", "button"], log);
    }

    sealed class Control(List<string> log) : Node
    {
        public Action Clicked { get; set; } = static () => { };

        protected override PointerUse Uses => PointerUse.Press | PointerUse.Click | PointerUse.Drag;

        protected override void PointerClicked(PointerEvent e)
        {
            log.Add(Name);
            Clicked();
        }

        protected override void DragBegan(PointerEvent e) => log.Add(Name + " dragged");
    }
}
