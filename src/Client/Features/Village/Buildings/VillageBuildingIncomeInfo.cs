/*
 * Breaks a building's income down into the buffs behind it. PrepareForShow fetches the building's
 * wrapper from the GoldCalculator, and the headline income and both lists are worked out from that
 * one wrapper. ShowAdditions lists amounts of gold, ShowMultipliers lists shares as percentages,
 * and each total is the sum of the lines above it.
 */
namespace Velmorin.Client.Features;

/// <summary>Where a building's income comes from: what adds to it, and what multiplies it.</summary>
public sealed partial class VillageBuildingIncomeInfo(GameUi ui) : UIWindowBase<VillageBuildingIncomeInfo.ShowData>
{
    public sealed record ShowData(VillageBuilding Building) : IShows<VillageBuildingIncomeInfo>;

    VelmorinGameProfile Profile => ui.Player.Profile;

    GoldCalculator Gold => ui.Player.Rules.GoldCalculator;

    protected override void PrepareForShow()
    {
        var building = Data.Building;
        // The wrapper must exist for this type of building: a null would get past the ! and fail
        // where the income is read.
        var earner = Gold.GetBuildingWrapper(Profile, building.Type)!;
        (nameText.Text, descriptionText.Text, coreType.Type) = (building.NameKey, building.DescriptionKey, building.Config.buildingCoreType);
        incomeTitleText.Text = ui.Text("#income_description_sec", earner.VillageBuildingIncome.Short());
        buildingImage.Show(building);
        ShowAdditions(earner);
        ShowMultipliers(earner);
    }

    void ShowAdditions(GoldCalculator.BuildingWrapper earner)
    {
        var parts = Gold.GetBuildingIncomeBuffs(earner, Profile, StatBuffCalculationType.Addition);
        // Employees and fellows are calculated apart from the stat buffs. They join the list
        // before it is shown, so that they get lines and count in the total.
        parts.Add(("employees", Gold.EmployeesBuildingIncomeBuff(Profile, earner)));
        parts.Add(("Fellow", ui.Player.Rules.FellowModule.FellowBuildingBaseValueIncomeAdditionBuff(Profile, earner)));

        additionBuffs.Show(parts, () => new VillageBuildingIncomeEntryView(),
            (line, part) => line.Init("#village.building.add_income_buff:" + part.BuffId, PerSecond(part.Value)));
        additionBuffTotalLabel.Text = Localization.GetTranslation("#village.building.add_income_total", PerSecond(parts.Sum(part => part.Value)));

        string PerSecond(decimal gold) => ui.Text("#income_description_short", GoldCalculator.GetResourceValueForUI(gold));
    }

    /// <summary>A source that has both kinds of multiplier gets one line, where its base one stands.</summary>
    void ShowMultipliers(GoldCalculator.BuildingWrapper earner)
    {
        var final = Gold.GetBuildingIncomeBuffs(earner, Profile, StatBuffCalculationType.FinalMultiplier);
        var basic = Gold.GetBuildingIncomeBuffs(earner, Profile, StatBuffCalculationType.BaseMultiplier);
        // Sources with only a final multiplier come first, then each base one with the final value
        // of the same id added, or 0 if Find meets none. With final A 0.2 and B 0.1 and base A
        // 0.3, the lines are B 0.1 and A 0.5.
        var parts = final.ExceptBy(basic.Select(part => part.BuffId), part => part.BuffId)
            .Concat(basic.Select(part => part with { Value = part.Value + final.Find(other => other.BuffId == part.BuffId).Value }))
            .ToList();

        multiplierBuffs.Show(parts, () => new VillageBuildingIncomeEntryView(),
            (line, part) => line.Init("#village.building.mult_income_buff:" + part.BuffId, $"+{Percent(part.Value)}%"));
        // Shares are added up, not multiplied: lines of 0.1 and 0.5 give a total of 60.
        finalMultiplierBuffTotalLabel.Text = Localization.GetTranslation("#village.building.mult_income_total", Percent(parts.Sum(part => part.Value)));

        static string Percent(decimal share) => GoldCalculator.GetResourceValueForUI(share * 100);
    }
}
