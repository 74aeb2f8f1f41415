namespace Velmorin.Client.Features;

/// <summary>
/// The rewards of an offer. The more there are, the smaller their cards, down to those of lists; then there are more rows.
/// A main reward stands first and larger, where there is room.
/// </summary>
/// <param name="mostHeight">What is higher still is scrolled.</param>
public sealed class BundleContents(GameUi ui, float width, int mostRows, float mostHeight, float cardWidth = 118) : Node
{
    const float Air = 22, CardShape = 1.18f, MainSize = 1.15f, Step = 2;
    const int InOneRow = 4;

    /// <summary>The half one tells that there are more.</summary>
    const float ScrolledRows = 2.5f;

    [Unnamed] Node? shown;

    /// <param name="Main">Width of the main reward's card; 0 without one.</param>
    readonly record struct Fit(float Card, int Columns, float Main);

    public void Show(List<RewardBase> rewards, bool hasMain = false, RewardVisual.VisualState state = RewardVisual.VisualState.Normal)
    {
        var fit = FitOf(rewards.Count, hasMain && rewards.Count > 1);
        var gap = GapOf(fit.Card);
        shown?.DestroyNow();
        // A main reward stands on one line with a single row, and beside the middle of several.
        var others = fit.Main > 0 ? rewards.Count - 1 : rewards.Count;
        var all = new Row(gap, others > fit.Columns ? Align.Center : Align.End);
        if (fit.Main > 0)
        {
            var main = new RewardVisual(ui, fit.Main);
            main.Init(rewards[0], state);
            all.Add(main);
        }
        var rows = new Column(gap, Align.Center);
        rows.Show(rewards.Skip(fit.Main > 0 ? 1 : 0).Chunk(fit.Columns), () => new RewardList(ui, fit.Card, gap), (row, some) => row.Show(some, state));
        all.Add(rows);
        var height = all.PreferredSize().Y;
        if (height > mostHeight)
        {
            height = ScrolledRows * (fit.Card * CardShape + gap);
            shown = new ScrollView { new Column(0, Align.Center) { all }.Padded(new(0, Air, 0, 0)) }.Sized(width + Air, height);
        }
        else shown = all;
        Add(shown.AtCenter(0, -Air / 2 + 2));
        // Offers side by side have one height, as long as a single row is enough.
        Height = Math.Max(cardWidth * MainSize * CardShape + 8, height) + Air;
    }

    /// <summary>The largest cards that fit.</summary>
    Fit FitOf(int count, bool hasMain)
    {
        var rows = Math.Clamp(Shared(count, InOneRow), 1, mostRows);
        var columns = Math.Max(1, Shared(hasMain ? count - 1 : count, rows));
        for (var card = cardWidth; card >= RewardCard.InRow; card -= Step)
        {
            var main = hasMain ? MathF.Round(card * MainSize) : 0;
            if (columns <= ColumnsOf(card, main)) return new(card, columns, main);
        }
        if (hasMain) return FitOf(count, hasMain: false);
        // Rows of one length look fuller than long ones over a short one.
        return new(RewardCard.InRow, Shared(count, Shared(count, ColumnsOf(RewardCard.InRow, 0))), 0);
    }

    int ColumnsOf(float card, float main) => (int)((width + GapOf(card) - (main > 0 ? main + GapOf(card) : 0)) / (card + GapOf(card)));

    static float GapOf(float card) => card < RewardCard.Small ? 10 : 20;

    /// <summary>How many each gets, or the first of them.</summary>
    static int Shared(int count, int among) => (count + among - 1) / among;
}
