namespace Velmorin.Client.Features;

/// <summary>One thing that a box can become, and how often the player takes it.</summary>
public sealed class RewardItemSelect : ListRow
{
    readonly GameUi ui;
    readonly RewardVisual rewardVisual;
    readonly Label nameText = new Label(Texts.RowTitle with { Size = 25, LineHeight = 26 }).Shrinking();
    readonly Stepper stepper = new() { Gap = 2 };
    Action<int>? onChange;

    public RewardItemSelect(GameUi ui)
    {
        (this.ui, rewardVisual, Height, Padding) = (ui, new(ui, 68, square: true), 88, new(14, 0, 10, 4));
        stepper.Changed += count => onChange?.Invoke(count);
    }

    public string Id { get; private set; } = "";

    /// <param name="each">So many for one box.</param>
    public void Init(string id, ulong each, Action<int> changed)
    {
        var reward = new RewardBase(RewardType.Resource, id, each);
        (Id, Name, onChange, nameText.Text) = (id, id, changed, $"{ui.WordsOf(reward).Name} ×{each.Short()}");
        rewardVisual.Init(reward);
    }

    /// <param name="left">Boxes that aren't spoken for.</param>
    public void ShowCount(int count, int left)
    {
        stepper.Init(count, count + left);
        Ground = count > 0 ? Shapes.SeaCard : Shapes.Card;
    }

    protected override Node Layout() => new Row(14) { rewardVisual, nameText.Growing(), stepper };
}
