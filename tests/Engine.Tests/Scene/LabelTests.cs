/*
 * Checks how labels measure, wrap, shrink, translate and keep their layout. Each test puts labels
 * into a headless game with test fonts, lets a step or LayoutNow lay them out, and reads their
 * size or LaidOut, which holds the scale and the text drawn. Labels set to shrink within one grid
 * share one scale, so a change to one text can alter its neighbours.
 */
namespace Velmorin.Engine.Tests;

public sealed class LabelTests : IDisposable
{
    static readonly TextStyle body = new("Nunito-700", 26, 36);

    readonly HeadlessHost host = new();

    public LabelTests() => host.Game.Fonts = TestContent.Fonts();

    public void Dispose()
    {
        // The host goes first, since its game still holds the fonts.
        host.Dispose();
        host.Game.Fonts.Dispose();
    }

    [Fact]
    public void It_is_as_large_as_its_text_and_wraps_where_a_column_ends()
    {
        var free = new Label(body, "A harbour to call your own");
        var wrapped = new Label(body, free.Text);
        host.Game.Root.Add(free.AtCenter());
        host.Game.Root.Add(new Column { wrapped }.At(0, 0, 200));
        host.Step();
        Assert.Equal((MathF.Ceiling(free.PreferredWidth), 36), (free.Size.X, free.Size.Y));
        // The column is 200 wide, so the text breaks into two lines of 36.
        Assert.Equal((200, 72), (wrapped.Size.X, wrapped.Size.Y));

        wrapped.Text = "Short";
        host.Game.Root.LayoutNow();
        Assert.Equal(36, wrapped.Size.Y);
    }

    [Fact]
    public void Texts_of_one_grid_have_the_size_of_the_smallest()
    {
        var labels = new[] { "Tea", "The harbourmaster", "Kofi" }.Select(text => new Label(body, text) { Fit = TextFit.Shrink }).ToList();
        host.Game.Root.Add(new Grid(180, 40, columns: 2) { labels }.Fill());
        host.Step();
        // An upper bound below 1 makes sure that the long text really had to shrink; otherwise
        // equal scales would prove nothing.
        Assert.InRange(labels[1].LaidOut().Scale, TextStyle.SmallestFit, 0.95f);
        Assert.Single(labels.Select(label => label.LaidOut().Scale).Distinct());

        labels[1].Text = "Ilvar";
        host.Step();
        Assert.All(labels, label => Assert.Equal(1, label.LaidOut().Scale));
    }

    [Fact]
    public void They_keep_it_while_something_beside_them_moves()
    {
        var labels = new[] { "Tea", "The harbourmaster", "Kofi" }.Select(text => new Label(body, text) { Fit = TextFit.Shrink }).ToList();
        // The labels sit in a row and a column of their own, so the grid has to find them deeper
        // down than its direct children.
        var grid = new Grid(200, 80, columns: 2) { labels.Select(label => new Row { new Column { label }.Growing() }) };
        host.Game.Root.Add(grid.Fill());
        for (var frame = 0; frame < 3; frame++)
        {
            host.Step();
            Assert.InRange(Assert.Single(labels.Select(label => label.LaidOut().Scale).Distinct()), TextStyle.SmallestFit, 0.95f);
            // Forces a new layout in the next frame although no text has changed. The shared scale
            // must come out the same each time and not jump back to 1.
            grid.MarkLayout();
        }

        labels[1].Text = "Ilvar";
        host.Step();
        Assert.All(labels, label => Assert.Equal(1, label.LaidOut().Scale));
    }

    [Theory]
    [InlineData("#ok", "Fine")]
    [InlineData("#1 of the Harbour", "#1 of the Harbour")]
    public void Only_a_single_word_is_a_key(string text, string shown)
    {
        // Translates whatever it is asked, so the second text stays as it is only if it is never
        // taken for a key.
        host.Game.Translate = _ => "Fine";
        var label = new Label(body, text);
        host.Game.Root.Add(label);
        Assert.Equal(shown, label.LaidOut().DrawnText);
    }

    [Fact]
    public void Unchanged_labels_are_laid_out_once_and_make_no_garbage()
    {
        var labels = Enumerable.Range(0, 200).Select(i => new Label(body, $"Label number {i} of <color=#0C8F5F>many</color>")).ToList();
        host.Game.Root.Add(new Grid(180, 80, columns: 10) { labels }.Fill());
        host.Step();
        using var surface = Images.NewSurface(1920, 1080);
        // The first drawing may fill caches; only the one measured below must allocate nothing.
        host.Game.Draw(surface.Canvas);
        var before = labels.ConvertAll(l => l.LaidOut());

        Assert.Equal(0, Garbage.Of(() => host.Game.Draw(surface.Canvas)));

        labels[0].Text += "!";
        // Going to another language and back before the next frame must not cost the other 199
        // labels their layout.
        host.Game.Fonts.Language = "pl";
        host.Game.Fonts.Language = "en";
        host.Step();
        Assert.Equal(199, labels.Where((l, i) => l.LaidOut() == before[i]).Count());
    }
}
