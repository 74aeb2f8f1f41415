namespace Velmorin.Client.Ui;

/// <param name="Chance">0 to 1.</param>
public sealed record RewardWithChanceAndLimitData(RewardBase Reward, float Chance, int AvailableCount = 0, int TotalCount = 0, bool ShowLimit = false)
{
    /// <summary>It came already, and can't come again.</summary>
    public bool IsTaken => this is { ShowLimit: true, AvailableCount: 0 };
}

/// <summary>A card with its chance, and how many of it are left to be drawn.</summary>
public sealed class RewardVisualWithChanceAndLimit : RewardVisualWithChance
{
    readonly CountPill counter = new();

    public RewardVisualWithChanceAndLimit(GameUi ui, float width = RewardCard.Normal, bool onDark = false) : base(ui, width, onDark) =>
        Visual.Card.Add(counter.AtTopRight(-14, -16));

    public void Init(RewardWithChanceAndLimitData data, RewardVisual.VisualState state = RewardVisual.VisualState.Normal)
    {
        counter.Text = data.ShowLimit ? $"{data.AvailableCount.Digits()}/{data.TotalCount.Digits()}" : "";
        Init(data.Reward, data.Chance, data.IsTaken ? RewardVisual.VisualState.Claimed : state);
    }
}
