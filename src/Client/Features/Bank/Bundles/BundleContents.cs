namespace Velmorin.Client.Features;

/// <summary>
/// The rewards of an offer. The more there are, the smaller their cards, down to those of lists; then there are more rows.
/// A main reward stands first and larger, where there is room.
/// </summary>
public sealed class BundleContents(GameUi ui, float width, int mostRows, float cardWidth = 118) : Node
{
    const float Air = 22, CardShape = 1.18f, MainSize = 1.15f, Step = 2;

    [Unnamed] Row? all;

    /// <param name="Main">Width of the main reward's card; 0 without one.</param>
    readonly record struct Fit(float Card, int Columns, float Main);

    public void Show(List<RewardBase> rewards, bool hasMain = false, RewardVisual.VisualState state = RewardVisual.VisualState.Normal)
    {
        var fit = (hasMain && rewards.Count > 1 ? FitOf(rewards.Count - 1, MainSize) : null) ?? FitOf(rewards.Count, 0) ?? new(RewardCard.InRow, ColumnsOf(RewardCard.InRow, 0), 0);
        var gap = GapOf(fit.Card);
        all?.DestroyNow();
        Add(all = new Row(gap, Align.End).AtCenter(0, -Air / 2 + 2));
        if (fit.Main > 0)
        {
            var main = new RewardVisual(ui, fit.Main);
            main.Init(rewards[0], state);
            all.Add(main);
        }
        var rows = new Column(gap, Align.Center);
        rows.Show(rewards.Skip(fit.Main > 0 ? 1 : 0).Chunk(fit.Columns), () => new RewardList(ui, fit.Card, gap), (row, some) => row.Show(some, state));
        all.Add(rows);
        // Offers side by side have one height, as long as a single row is enough.
        Height = Math.Max(cardWidth * CardShape + 8, all.PreferredSize().Y) + Air;
    }

    /// <summary>The largest cards with which so many stand in the rows; null when not even the smallest do.</summary>
    Fit? FitOf(int count, float mainSize)
    {
        for (var card = cardWidth; card >= RewardCard.InRow; card -= Step)
        {
            var main = MathF.Round(card * mainSize);
            // Rows of one length look fuller than a long one over a short one.
            if (ColumnsOf(card, main) * mostRows >= count) return new(card, Math.Max(1, (count + mostRows - 1) / mostRows), main);
        }
        return null;
    }

    int ColumnsOf(float card, float main) => (int)((width + GapOf(card) - (main > 0 ? main + GapOf(card) : 0)) / (card + GapOf(card)));

    static float GapOf(float card) => card < RewardCard.Small ? 10 : 20;
}
