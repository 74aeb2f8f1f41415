namespace Velmorin.Client.Features;

/// <summary>Which housemate suits a quest.</summary>
public static class FamilyUtils
{
    public static bool HasLevelCapacityToUpgradeAnyBlessingSkill(FamilyOwnedData member, GameUi ui) =>
        FamilyBlessingSkill.AllOf(ui, member).Exists(skill => skill.Price is not null);

    public static bool CanUpgradeAnyBlessingSkill(FamilyOwnedData member, GameUi ui) =>
        FamilyBlessingSkill.AllOf(ui, member).Exists(skill => skill.CanBePaid(ui.Player));
}
