/*
 * Tests of the input gate, an overlay that closes the screen to taps except for whitelisted
 * controls and areas, and that blocks named input actions by count. Two buttons lie under it, and
 * each writes its name into a shared list. Tapped() clears that list, taps both and returns what
 * got through, so one string shows what is open. An empty whitelist leaves everything tappable.
 */
namespace Velmorin.Client.Tests;

public sealed class InputGateTests : UiTest
{
    readonly InputGate gate = new();
    readonly List<string> taps = [];
    readonly UIButton left;
    readonly UIButton right;

    public InputGateTests()
    {
        left = Button("left", 400);
        right = Button("right", 1400);
        Game.Root.Add(new Node("Village") { left, right }.Fill());
        Game.Root.Add(gate);
    }

    UIButton Button(string name, float x)
    {
        var button = new UIButton { Name = name }.AtBottomLeft(x, 500, 100, 80);
        button.SetOnClickAction(() => taps.Add(name));
        return button;
    }

    string Tapped()
    {
        taps.Clear();
        Host.Tap(left);
        Host.Tap(right);
        return string.Join(' ', taps);
    }

    [Fact]
    public void Only_what_is_allowed_can_be_tapped()
    {
        Assert.Equal("left right", Tapped());

        gate.AddAllowedTargetPath("Village/left");
        Assert.Equal("left", Tapped());
        left.Active = false;
        gate.AddAllowedTargetPath("Village/notYet");
        // With its control switched off, the path still keeps the gate shut. True from
        // IsRaycastLocationValid means the gate catches the tap there.
        Assert.Equal("", Tapped());
        Assert.True(gate.IsRaycastLocationValid(new(450, 540)));
        left.Active = true;
        gate.RemoveAllowedTargetPath("Village/left");
        Assert.Equal("left right", Tapped());

        // A path that found nothing never counts, also when the control comes later.
        Game.Root.Find("Village")!.Add(new Node("notYet").Fill());
        gate.AddAllowedAreaFromRectTransform("area", right, padding: 10);
        // The id is taken by the padded rectangle, and this second area does not widen it: left
        // stays shut.
        gate.AddAllowedArea01("area", new(Vector2.Zero, Vector2.One));
        Assert.Equal("right", Tapped());
        // The button starts at (1400, 500), so padding 10 opens the area from (1390, 490), edge
        // included.
        Assert.False(gate.IsRaycastLocationValid(new(1390, 490)));
        Assert.True(gate.IsRaycastLocationValid(new(1389, 490)));
        gate.ClearWhitelist();
        Assert.Equal("left right", Tapped());
    }

    /// <summary>
    /// A path whose control was found and then destroyed still counts, unlike one that found
    /// nothing.
    /// </summary>
    [Fact]
    public void A_destroyed_control_keeps_the_rest_out_of_reach()
    {
        gate.AddAllowedTargetPath("Village/left");
        left.DestroyNow();
        Host.Tap(right);
        Assert.Empty(taps);
    }

    [Fact]
    public void Actions_are_blocked_by_count_and_released_with_the_gate()
    {
        var closed = 0;
        Game.Input.Action("UI/Close").Performed += (_, _) => closed++;
        gate.AddBlockedInputAction("UI/Close");
        Host.Press(Key.Escape);
        gate.AddBlockedInputAction("UI/Close");
        gate.RemoveBlockedInputAction("UI/Close");
        Host.Press(Key.Escape);
        Assert.Equal((0, 1), (closed, gate.BlockedInputActions["UI/Close"]));
        Assert.Equal("left right", Tapped());
        gate.RemoveBlockedInputAction("UI/Close");
        Host.Press(Key.Escape);
        Assert.Equal(1, closed);
        // One removal too many must not push the count below zero, or the next block would have no
        // effect.
        gate.RemoveBlockedInputAction("UI/Close");
        gate.AddBlockedInputAction("UI/Close");
        Host.Press(Key.Escape);
        gate.DestroyNow();
        Host.Press(Key.Escape);
        Assert.Equal(2, closed);
    }
}
