namespace Velmorin.Engine.Tests;

public sealed class TextFieldTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly TextField field = new TextField(new TextStyle("Nunito-700", 26)).AtCenter(0, 0, 300, 50);
    readonly List<string> changes = [];

    public TextFieldTests()
    {
        host.Game.Fonts = TestContent.Fonts();
        host.Game.Root.Add(field);
        field.Changed += changes.Add;
        field.Focus();
    }

    public void Dispose()
    {
        host.Dispose();
        host.Game.Fonts.Dispose();
    }

    [Fact]
    public void It_takes_what_its_filter_and_its_length_let_in()
    {
        field.Text = "7";
        Assert.Empty(changes);
        field.MaxLength = 4;
        field.Filter = (_, _, c) => char.IsDigit(c) ? c : '\0';
        host.Type("a1b2\n");
        host.Type("x");
        host.Type("3456");
        Assert.Equal(["712", "7123"], changes);

        field.Filter = null;
        field.Text = "abc";
        host.Type("\U0001F600");
        Assert.Equal("abc", field.Text);
    }

    [Fact]
    public void Keys_move_select_and_delete()
    {
        host.Type("harbour");
        host.Press(Key.Home);
        host.Press(Key.Right);
        host.Press(Key.Backspace);
        host.Press(Key.Delete);
        Assert.Equal("rbour", field.Text);
        Control(Key.A);
        Control(Key.X);
        Assert.Equal(("", "rbour"), (field.Text, host.Clipboard));
        Control(Key.V);
        Control(Key.V);
        host.Game.Input.KeyDown(Key.Shift);
        host.Press(Key.Left);
        host.Press(Key.Left);
        host.Game.Input.KeyUp(Key.Shift);
        host.Type("!");
        Assert.Equal("rbourrbo!", field.Text);

        host.Tap(new System.Numerics.Vector2(815, 540));
        host.Type("<b>");
        Assert.Equal("<b>rbourrbo!", field.Text);
        host.Press(Key.Escape);
        host.Type("gone");
        Assert.Equal("<b>rbourrbo!", field.Text);
        Assert.Null(host.TextTarget);
    }

    void Control(Key key)
    {
        host.Game.Input.KeyDown(Key.Control);
        host.Press(key);
        host.Game.Input.KeyUp(Key.Control);
    }
}
