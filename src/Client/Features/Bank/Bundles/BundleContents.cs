namespace Velmorin.Client.Features;

/// <summary>
/// The rewards of an offer. The more there are, the smaller their cards, down to those of lists; then there are more rows.
/// A main reward stands first and larger, where there is room.
/// </summary>
public sealed class BundleContents(GameUi ui, float width, int mostRows, float cardWidth = 118) : Node
{
    const float Air = 22, CardShape = 1.18f, MainSize = 1.15f, Step = 2;

    [Unnamed] Row? all;

    static float Gap(float card) => card < RewardCard.Small ? 10 : 20;

    public void Show(List<RewardBase> rewards, bool hasMain = false, RewardVisual.VisualState state = RewardVisual.VisualState.Normal)
    {
        var (card, columns) = Fit(rewards.Count, ref hasMain);
        var gap = Gap(card);
        all?.Destroy();
        Add(all = new Row(gap, Align.End).AtCenter(0, -Air / 2 + 2));
        if (hasMain)
        {
            var main = new RewardVisual(ui, MathF.Round(card * MainSize));
            main.Init(rewards[0], state);
            all.Add(main);
        }
        var rows = new Column(gap, Align.Center);
        rows.Show(rewards.Skip(hasMain ? 1 : 0).Chunk(columns), () => new RewardList(ui, card, gap), (row, some) => row.Show(some, state));
        if (rows.Children.Count > 0) all.Add(rows);
        // Offers side by side have one height, as long as a single row is enough.
        Height = Math.Max(cardWidth * CardShape + 8, all.PreferredSize().Y) + Air;
    }

    (float Card, int Columns) Fit(int count, ref bool hasMain)
    {
        hasMain &= count > 1;
        for (; ; hasMain = false)
        {
            for (var card = cardWidth; card >= RewardCard.InRow; card -= Step)
            {
                var columns = Columns(card, hasMain);
                var rest = hasMain ? count - 1 : count;
                // Rows of one length look fuller than a long one over a short one.
                if (columns * mostRows >= rest) return (card, (rest + mostRows - 1) / mostRows);
            }
            if (!hasMain) return (RewardCard.InRow, Columns(RewardCard.InRow, hasMain));
        }
    }

    int Columns(float card, bool hasMain) => (int)((width + Gap(card) - (hasMain ? MathF.Round(card * MainSize) + Gap(card) : 0)) / (card + Gap(card)));
}
