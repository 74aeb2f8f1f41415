namespace Velmorin.Client.Features;

/// <summary>What is said about a housemate's bonds.</summary>
public static class BondTexts
{
    /// <summary>What the housemate's own skill gives at each bond that raises it.</summary>
    /// <param name="reached">The list begins with the last step up to this bond, which stands out.</param>
    public static string Steps(GameUi ui, FamilyConfigData config, FamilyBond reached = FamilyBond.Acquainted)
    {
        if (ui.FindSkill(config.SkillId) is not { } skill) return "";
        var current = config.SkillUpgrades.TakeWhile(bond => bond <= reached).LastOrDefault();
        return string.Join("\n\n", config.SkillUpgrades.Index().Where(step => step.Item >= current).Select(step =>
        {
            var name = ui.Localization.GetTranslation(FamilyModule.GetBondLocalization(step.Item)) + ": ";
            return (step.Item == current ? name.Colored(BondLook.Of(current).Ribbon.To) : name) + ui.Describe(skill, skill.LevelInitial + step.Index + 1);
        }));
    }

    /// <summary>"B+", in the colour of its letter.</summary>
    public static string Grade(GameUi ui, Rarity rarity) => ui.Localization.GetTranslation(rarity.ToLocalizationKey()).Colored(rarity.ToString()[0] switch
    {
        'S' => BondLook.Of(FamilyBond.Loving).Ribbon.To,
        'A' => BondLook.Of(FamilyBond.Affectionate).Ribbon.To,
        'B' => BondLook.Of(FamilyBond.Friendly).Ribbon.To,
        'C' => Colors.PositiveOnCream,
        _ => Colors.MutedInk,
    });
}
