using Microsoft.Extensions.DependencyInjection;
using Velmorin.Client.Ui.Controls;
using Velmorin.Client.Ui.Windows;
using Velmorin.Engine.Hosts;
using Velmorin.Engine.Input;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Tests.Ui;

public sealed class WindowManagerTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly Tutorial tutorial = new();
    readonly WindowManager windows;

    public WindowManagerTests()
    {
        var container = new WindowContainer { Name = "Windows" }.Fill();
        host.Game.Root.Add(container);
        host.Game.Input.Bind("UI/Close", Key.Escape);
        windows = new WindowManager(host.Game, container, new WindowLoader(new ServiceCollection().BuildServiceProvider()), tutorial, new NetworkError());
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_tap_on_a_window_s_button_hides_it()
    {
        var first = host.Run(() => windows.Show(new NoteWindow.ShowData("first")));
        host.Run(() => windows.Show<PlainWindow>());
        Assert.Equal(["NoteWindow_OnFocus", "NoteWindow_OnShowStart", "NoteWindow_OnShowFinish", "PlainWindow_OnFocus", "PlainWindow_OnShowStart", "PlainWindow_OnShowFinish", "NoteWindow_OnUnfocus"], tutorial.Taken());

        host.Press(Key.Escape);
        Assert.Equal(["PlainWindow_OnHideStart", "PlainWindow_OnHideFinish", "NoteWindow_OnFocus", "PlainWindow_OnUnfocus"], tutorial.Taken());
        Assert.Equal("first", first.Text);
        host.Tap("Windows/NoteWindow/closeButton");
        Assert.Equal(0, windows.CountActiveWindows);
        Assert.Same(first, host.Run(() => windows.Show(new NoteWindow.ShowData("again"))));
        Assert.Equal("again", first.Text);
    }

    sealed class Tutorial : ITutorialModule
    {
        readonly List<string> triggers = [];

        public void Trigger(string trigger) => triggers.Add(trigger);

        public string[] Taken()
        {
            string[] taken = [.. triggers];
            triggers.Clear();
            return taken;
        }
    }

    sealed class NetworkError : INetworkErrorWindow
    {
        public void ShowNetworkError() => Assert.Fail("A window could not be loaded.");
    }

    sealed class PlainWindow : UIWindowBase;

    sealed class NoteWindow : UIWindowBase<NoteWindow.ShowData>
    {
        public sealed record ShowData(string Text) : IShows<NoteWindow>;

        readonly UIButton closeButton = new UIButton().AtCenter(0, 0, 200, 84);

        public string Text => Data.Text;

        protected override Node Layout()
        {
            HideButtons.Add(closeButton);
            return closeButton;
        }
    }
}
