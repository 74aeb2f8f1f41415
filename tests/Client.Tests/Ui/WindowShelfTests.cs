namespace Velmorin.Client.Tests;

public sealed class WindowShelfTests : UiTest
{
    [Theory]
    [InlineData("back key")]
    [InlineData("shown again")]
    [InlineData("cover fades")]
    public void A_window_under_a_full_screen_one_gives_its_pictures_back_and_returns_as_it_was(string how)
    {
        var lower = Show<Lower>();
        var (before, size, handles) = (Pixels(), lower.House.Size, OpenHandles);
        var upper = Show<Upper>();
        Assert.False(lower.IsShelved);

        Host.StepSeconds(7);
        Assert.True(lower.IsShelved);
        Assert.Equal(handles - 1, OpenHandles);
        Assert.Equal(size, lower.House.Size);

        if (how == "back key") Host.Press(Key.Escape);
        else if (how == "shown again") Host.Run(() => Windows.Show<Lower>());
        else upper.Alpha = 0;
        Host.Step(1);
        Assert.False(lower.IsShelved);
        Host.StepSeconds(1);
        Assert.True(before.SequenceEqual(Pixels()));
    }

    [Fact]
    public void A_dialog_is_no_cover_and_of_a_stack_only_the_next_window_comes_back()
    {
        var lower = Show<Lower>();
        var question = Show<Question>();
        Host.StepSeconds(7);
        Assert.False(lower.IsShelved);

        var upper = Show<Upper>();
        Show<Top>();
        Host.StepSeconds(7);
        Host.Press(Key.Escape);
        Host.StepSeconds(1);
        Assert.Equal((true, true, false), (lower.IsShelved, question.IsShelved, upper.IsShelved));
    }

    int OpenHandles => ((AssetStore)Host.Game.Assets).OpenHandles;

    T Show<T>() where T : UIWindowBase
    {
        var window = Host.Run(() => Windows.Show<T>());
        Host.StepSeconds(1);
        return window;
    }

    byte[] Pixels()
    {
        using var picture = Host.Game.TakePicture();
        using var bitmap = SKBitmap.FromImage(picture);
        return bitmap.Bytes;
    }

    sealed class Lower : UIWindowBase
    {
        public Picture House { get; } = new("building-market");

        protected override Node Layout() => new FullScreen("scene-market", blur: 6) { House, new Glow(400) };
    }

    sealed class Question : UIWindowBase
    {
        protected override Node Layout() => new Dialog("Question");
    }

    class Upper : UIWindowBase
    {
        protected override Node Layout() => new FullScreen("scene-library", blur: 6);
    }

    sealed class Top : Upper;
}
