namespace Velmorin.Client.Features;

/// <summary>A page that only fellows have, and only those who have joined.</summary>
public abstract class FellowInfoPageView(GameUi ui, string title, string tabIcon) : CharacterPage(ui, title, tabIcon)
{
    protected FellowInfoWindow InfoWindow => (FellowInfoWindow)Window;

    protected FellowCharacter Fellow => (FellowCharacter)Character;

    protected FellowOwnedData Owned => Fellow.Owned!;

    /// <summary>What the next level of a skill costs.</summary>
    protected PriceConfig PriceOf(SkillData skill) =>
        new(skill.CostResourceId, skill.GetUpgradeCost(FellowModule.GetBoughtLevels(Owned, skill.Id), 1, Ui.Player.Table<MathFunctions>()));

    protected bool BuyLevel(SkillData skill, FellowSkillCategory category, string sound) =>
        Buy([PriceOf(skill)], new FellowUpgradeSkillCommand { Id = Fellow.Id, SkillId = skill.Id, SkillCategory = category, Levels = 1 }, sound);

    /// <summary>What a skill does, on a pale band.</summary>
    protected static Stack Band(Label text) => new Stack { text }.Padded(new(18, 14)).On(Shapes.SeaCard with { Edge = null });
}
