namespace Velmorin.Client.Tests;

public sealed class SpeechTests : UiTest
{
    [Fact]
    public void A_tap_shows_the_whole_text_and_the_next_one_goes_on()
    {
        var panel = new SpeechPanel();
        Game.Root.Add(panel);
        panel.Say("Nerys", "", new string('a', 90));
        var text = (Label)panel.Find("text")!;
        Host.StepSeconds(1);
        Assert.Equal(45, text.VisibleCharacters);
        Assert.True(panel.Finish());
        Assert.Equal(90, text.VisibleCharacters);
        Assert.False(panel.Finish());

        // The next sentence begins anew, also in the middle of one.
        panel.Say("", "", "No");
        Assert.Equal(0, text.VisibleCharacters);
        Assert.False(panel.Find("namePlate", inactiveToo: true)!.Active);
    }
}
