namespace Velmorin.Client.Features;

/// <summary>The places for fellows in a building. Each opens with so many workers.</summary>
public sealed class FellowSlots(GameUi ui) : Row(18)
{
    Node? free;

    /// <summary>An open place was tapped.</summary>
    public event Action? Chosen;

    /// <summary>Where somebody could be put. In a full house that is the first place.</summary>
    public Node Free => free ?? Children[0];

    public void Show(VillageBuilding building)
    {
        var (profile, fellows, record) = (ui.Player.Profile, ui.Player.Rules.FellowModule, building.Record);
        var invites = building.CanAssignAnyFellow;
        free = null;
        this.Show(building.Config.fellows_requirements.Index(), () => new AddFellowButton(), (button, slot) =>
        {
            var isOpen = record.employeeCount >= slot.Item;
            if (!isOpen)
            {
                button.Tile.ShowLocked(slot.Item.Digits(), sign: "user-fill");
            }
            else if (record.fellows.ElementAtOrDefault(slot.Index) is { } id && profile.TryGetFellow(id, out var fellow)
                && fellows.GetAssets(profile, fellow) is { } assets)
            {
                button.Tile.Init(fellows.GetRarity(profile, fellow), assets.PreviewSmall, bonusText: "+" + building.BonusOf(fellow));
            }
            else
            {
                button.Tile.ShowEmpty();
                free ??= button;
            }
            button.SetBadgeState(isOpen && invites);
            button.SetOnClickAction(() =>
            {
                if (isOpen) Chosen?.Invoke();
                else ui.Refuse(new QuestProgressConfigData("hire_employees_total", slot.Item.Digits(), building.Type.ToString()).GetDescription(ui.Localization));
            });
        });
    }
}
