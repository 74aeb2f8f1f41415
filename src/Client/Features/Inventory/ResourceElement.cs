namespace Velmorin.Client.Features;

/// <summary>One item on a shelf, with how many the player has.</summary>
public sealed class ResourceElement : Node
{
    const double BreathSeconds = 1;

    readonly ChosenRing selectIcon = new(22);
    readonly RewardVisual resourceButton;
    readonly GameUi ui;
    Tween? breathing;

    public ResourceElement(GameUi ui)
    {
        (this.ui, resourceButton) = (ui, new(ui));
        selectIcon.SetParent(resourceButton.ContentNode, 0);
        Add(resourceButton.AtTop(0));
    }

    public ResourceConfigData Item { get; private set; } = null!;

    public string ResourceId => Item.id;

    public bool IsSelected
    {
        get => selectIcon.Active;
        set
        {
            breathing?.Stop();
            (selectIcon.Active, selectIcon.Alpha) = (value, 1);
            if (value) breathing = this.Play(selectIcon.FadeTo(0.6f, BreathSeconds, Ease.InOutSine).Repeat(backAndForth: true));
        }
    }

    public void InitResource(ResourceConfigData item, bool hasDot, Action<ResourceElement> onClick)
    {
        (Item, Name) = (item, item.id);
        resourceButton.Init(new RewardBase(RewardType.Resource, item.id, ui.Player.Count(item.id)), onClick: _ => onClick(this));
        resourceButton.SetBadgeState(hasDot);
    }

    protected override void OnDisabled() => IsSelected = false;
}
