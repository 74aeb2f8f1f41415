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
        Control(Key.A);
        host.Type("x");
        Assert.Equal("7123", field.Text);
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

    [Fact]
    public void Control_goes_and_deletes_by_words_and_AltGr_types()
    {
        host.Type("Mira o’Hara, 12");
        Control(Key.Left);
        Control(Key.Left);
        host.Type("|");
        Assert.Equal("Mira |o’Hara, 12", field.Text);
        Control(Key.Right);
        Control(Key.Backspace);
        Control(Key.Backspace);
        Assert.Equal(", 12", field.Text);
        Control(Key.Delete);
        Assert.Equal("", field.Text);

        host.Type("Mir");
        host.Game.Input.KeyDown(Key.Alt);
        Control(Key.A);
        host.Game.Input.KeyUp(Key.Alt);
        host.Type("ą");
        Assert.Equal("Mirą", field.Text);
    }

    [Fact]
    public void A_second_click_chooses_a_word_and_a_third_one_all()
    {
        host.Type("Mira Linh");
        host.StepSeconds(1);
        var onMira = new System.Numerics.Vector2(835, 540);
        host.DoubleClick(onMira);
        host.Type("Ada");
        Assert.Equal("Ada Linh", field.Text);
        host.StepSeconds(1);
        host.DoubleClick(onMira);
        host.Tap(onMira);
        host.Type("Kofi");
        Assert.Equal("Kofi", field.Text);
    }

    [Fact]
    public void Only_somebody_elses_press_ends_the_typing()
    {
        host.Game.Root.Add(new Node { TakesPointer = true }.AtCenter(0, 200, 300, 100));
        host.Game.Root.Add(new ScrollView().AtCenter(0, -200, 300, 100));
        host.Tap(new System.Numerics.Vector2(960, 740));
        host.Type("a");
        host.Tap(new System.Numerics.Vector2(960, 340));
        host.Type("b");
        Assert.Equal("a", field.Text);
    }

    void Control(Key key)
    {
        host.Game.Input.KeyDown(Key.Control);
        host.Press(key);
        host.Game.Input.KeyUp(Key.Control);
    }
}
