/*
 * Tests of a speech bubble that types a line, holds it and fades out. The task from ShowText ends
 * when the line has closed or another has replaced it.
 */
namespace Velmorin.Client.Tests;

public sealed class PhraseBubbleTests : UiTest
{
    readonly CharacterPhraseBubble bubble = new();

    public PhraseBubbleTests() => Game.Root.Add(bubble);

    [Fact]
    public void A_line_is_typed_held_and_closed()
    {
        var saying = Say(new string('a', 40));
        Host.StepSeconds(0.5);
        // About 40 letters a second, so half a second shows around 20 of the 40.
        Assert.InRange(bubble.Find<Label>()!.VisibleCharacters, 17, 21);
        Host.StepSeconds(2.3);
        Assert.Equal((false, 1f), (saying.IsCompleted, bubble.Alpha));
        Host.StepSeconds(0.5);
        Assert.Equal((true, 0f), (saying.IsCompletedSuccessfully, bubble.Alpha));
    }

    [Fact]
    public void A_new_line_replaces_the_old_one_and_a_hidden_bubble_says_nothing()
    {
        var first = Say("One");
        Host.StepSeconds(1.5);
        _ = Say("Two");
        Host.StepSeconds(1.5);
        Assert.Equal((true, "Two", 1f), (first.IsCompleted, bubble.Text, bubble.Alpha));

        _ = Say("Three");
        // Switching the bubble off clears text and alpha at once, without waiting for the line.
        bubble.Active = false;
        Host.StepSeconds(0.5);
        Assert.Equal(("", 0f), (bubble.Text, bubble.Alpha));
    }

    Task Say(string line) => bubble.ShowText(line);
}
