using Velmorin.Client.Ui.Controls;
using Velmorin.Client.Ui.Windows;
using Velmorin.Engine.Input;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Tests.Ui;

public sealed class WindowManagerTests : UiTest
{
    [Fact]
    public void A_tap_on_a_window_s_button_hides_it()
    {
        var first = Host.Run(() => Windows.Show(new NoteWindow.ShowData("first")));
        Host.Run(() => Windows.Show<PlainWindow>());
        Assert.Equal(["NoteWindow_OnFocus", "NoteWindow_OnShowStart", "NoteWindow_OnShowFinish", "PlainWindow_OnFocus", "PlainWindow_OnShowStart", "PlainWindow_OnShowFinish", "NoteWindow_OnUnfocus"], Tutorial.Taken());

        Host.Press(Key.Escape);
        Assert.Equal(["PlainWindow_OnHideStart", "PlainWindow_OnHideFinish", "NoteWindow_OnFocus", "PlainWindow_OnUnfocus"], Tutorial.Taken());
        Assert.Equal("first", first.Text);
        Host.Tap("Windows/NoteWindow/closeButton");
        Assert.Equal(0, Windows.CountActiveWindows);
        Assert.Same(first, Host.Run(() => Windows.Show(new NoteWindow.ShowData("again"))));
        Assert.Equal("again", first.Text);
    }

    sealed class PlainWindow : UIWindowBase;

    sealed class NoteWindow : UIWindowBase<NoteWindow.ShowData>
    {
        public sealed record ShowData(string Text) : IShows<NoteWindow>;

        readonly UIButton closeButton = new UIButton().HidesWindow().AtCenter(0, 0, 200, 84);

        public string Text => Data.Text;

        protected override Node Layout() => closeButton;
    }
}
