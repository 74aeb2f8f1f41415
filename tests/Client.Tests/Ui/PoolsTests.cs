/*
 * Tests that refilling a list takes rows from the pool before new ones are made. Fill binds the
 * pool to the list of shown rows, gets as many as asked and trims the rest, which are switched off
 * and disposed but not destroyed.
 */
namespace Velmorin.Client.Tests;

public sealed class PoolsTests : UiTest
{
    sealed class Row : Node, IDisposable
    {
        public int Disposed { get; private set; }

        public void Dispose() => Disposed++;
    }

    [Fact]
    public void A_list_that_is_filled_anew_uses_its_rows_again()
    {
        var pools = Service<Pools>();
        var pool = pools.GetPool<Row>();
        // Type and name decide which pool it is. The factory given here is used for rows made
        // afterwards.
        Assert.Same(pool, pools.GetPool(() => new Row { Name = "later" }));
        Assert.NotSame(pool, pools.GetPool<Row>(name: "other"));
        var list = new Column(0);
        Game.Root.Add(list);
        var shown = new List<Row>();

        var first = Fill(3);
        var second = Fill(1);
        Assert.Equal(first.Take(1), second);
        Assert.Equal((1, false, 1), (list.Children.Count, first[2].ActiveInTree, first[2].Disposed));
        // A row destroyed while it rests in the pool must not be handed out again.
        first[1].DestroyNow();
        var third = Fill(4);
        Assert.Equal(third, list.Children);
        Assert.Equal([first[0], first[2]], third.Intersect(first));
        Assert.Equal("later", third[3].Name);

        Row[] Fill(int count)
        {
            var rows = pool.Bind(shown, list);
            for (var i = 0; i < count; i++) rows.Get();
            rows.Trim();
            return [.. shown];
        }
    }
}
