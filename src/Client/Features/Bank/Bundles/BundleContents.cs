namespace Velmorin.Client.Features;

/// <summary>The rewards of an offer in a few rows, made smaller until they fit. A main reward stands first and larger.</summary>
public sealed class BundleContents : Node
{
    const float Gap = 20, Air = 22, CardShape = 1.18f, MainSize = 1.24f;
    const int InOneRow = 4;

    readonly GameUi ui;
    readonly float room, cardWidth;
    readonly int mostRows;
    readonly RewardVisual mainRewardVisual;
    readonly Column rows = new(Gap, Align.Center);
    [Unnamed] readonly Row all;

    public BundleContents(GameUi ui, float width, int mostRows, float cardWidth = 118)
    {
        (this.ui, room, this.mostRows, this.cardWidth) = (ui, width, mostRows, cardWidth);
        mainRewardVisual = new RewardVisual(ui, MathF.Round(cardWidth * MainSize));
        Add(all = new Row(Gap, Align.End) { mainRewardVisual, rows }.AtCenter(0, -Air / 2 + 2));
    }

    public void Show(List<RewardBase> rewards, bool hasMain = false, RewardVisual.VisualState state = RewardVisual.VisualState.Normal)
    {
        mainRewardVisual.Active = hasMain && rewards.Count > 0;
        if (mainRewardVisual.Active) mainRewardVisual.Init(rewards[0], state);
        var rest = mainRewardVisual.Active ? rewards[1..] : rewards;
        var count = Math.Clamp((rewards.Count + InOneRow - 1) / InOneRow, 1, mostRows);
        var columns = Math.Max(1, (rest.Count + count - 1) / count);
        rows.Active = rest.Count > 0;
        rows.Show(rest.Chunk(columns), () => new RewardList(ui, cardWidth, Gap), (row, some) => row.Show(some, state));
        // Each further row adds less height than the first.
        var (needed, height) = (all.PreferredSize(), cardWidth * CardShape * (0.35f + 0.65f * count) + 8);
        all.Scale = new(Math.Min(1, Math.Min(room / Math.Max(1, needed.X), height / Math.Max(1, needed.Y))));
        Height = height + Air;
    }
}
