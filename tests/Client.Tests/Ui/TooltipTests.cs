namespace Velmorin.Client.Tests;

public sealed class TooltipTests : UiTest
{
    readonly Node target = new Node().At(900, 500, 100, 60);

    public TooltipTests() => Game.Root.Add(target);

    Tooltips Tooltips => Service<Tooltips>();

    [Theory]
    [InlineData(900, 500, Side.Top, "above")]
    [InlineData(900, 500, Side.Left, "left")]
    // Cut off at the screen's edge it stands on the other side.
    [InlineData(900, 10, Side.Top, "below")]
    [InlineData(1800, 500, Side.Right, "left")]
    public void It_stands_beside_its_target_where_more_of_it_can_be_seen(float left, float top, Side side, string where)
    {
        target.At(left, top);
        var view = Show(side);
        var way = Middle(view) - Middle(target);
        var reach = (view.Size + target.Size) / 2;
        Vector2 expected = where switch { "above" => new(0, reach.Y), "below" => new(0, -reach.Y), _ => new(-reach.X, 0) };
        Assert.True(Vector2.Distance(expected, way) < 0.1f, $"{way} instead of {expected}");
    }

    [Fact]
    public void It_is_pushed_into_the_screen_and_without_a_target_stands_in_its_middle()
    {
        target.At(0, 500, 20, 20);
        var view = Show();
        Assert.Equal(view.Size.X / 2, Middle(view).X, 0.1f);
        Assert.Equal(Game.Root.Size / 2, Middle(Show(at: null)));
    }

    [Theory]
    [InlineData(0, "kept hidden hidden")]
    [InlineData(1, "kept kept hidden")]
    [InlineData(-1, "hidden hidden hidden")]
    public void A_press_closes_what_was_opened_after_the_touched_one(int touched, string expected)
    {
        TextTooltipView[] views = [.. new[] { 200, 900, 1600 }.Select(left =>
        {
            target.At(left, 500);
            return Show();
        })];
        Host.Tap(touched < 0 ? new Vector2(5, 5) : Middle(views[touched]));
        Assert.Equal(expected, string.Join(' ', views.Select(v => Tooltips.IsShown(v) ? "kept" : "hidden")));
    }

    [Fact]
    public void It_is_gone_as_soon_as_it_begins_to_fade_and_its_view_serves_the_next_one()
    {
        var first = Show();
        var hiding = Tooltips.HideTooltip(first);
        Assert.False(Tooltips.IsShown(first));
        Assert.True(first.Active);
        // Hiding it once more changes nothing.
        Assert.True(Tooltips.HideTooltip(first).IsCompleted);
        Host.Run(() => hiding);
        Assert.False(first.Active);
        Assert.Same(first, Show());
    }

    [Fact]
    public void It_goes_with_what_it_points_at()
    {
        var view = Show();
        target.Active = false;
        Assert.False(Tooltips.IsShown(view));
    }

    TextTooltipView Show(Side side = Side.Top) => Show(target, side);

    TextTooltipView Show(Node? at, Side side = Side.Top) =>
        Host.Run(() => Tooltips.ShowTooltip<TextTooltipView, TextTooltip>(new("Portal coin", "Opens trade with other towns."), at, side));

    static Vector2 Middle(Node node) => node.ToCanvas(node.Size / 2);
}
