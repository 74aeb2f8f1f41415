/*
 * Makes a FamilyCraft of each building skill found and draws the ladder, the totals and the chosen
 * craft from that one list. The choice is kept in the window's data; a tap writes the step's id
 * there and calls Refresh. For an open craft below its highest level, Offer sets the chance, price
 * and handler of both ways to practise. OnUpgradeSkill then works out the result, buys, and shows
 * it on the step's view.
 */
namespace Velmorin.Client.Features;

/// <summary>The crafts that intimacy opens, as a ladder. The chosen one is practised in a plain or in a surer way; both may fail.</summary>
public sealed partial class FamilyInfoSkillsPageView(GameUi ui) : FamilyInfoPageView(ui, "#label_page_crafts", "hammer-fill")
{
    public sealed record ShowData
    {
        public string? SkillId { get; set; }
    }

    public override bool HasDot => Member.Badges.BuildingSkillsFamilyBadge(Profile, Owned);

    ShowData Data => InfoWindow.Data.SkillsPageShowData;

    MathFunctions Functions => Ui.Player.Table<MathFunctions>();

    protected override void OnCreated() => lockedButton.SetOnClickAction(() => InfoWindow.PointAtGifts());

    public override void Refresh()
    {
        var intimacy = Member.Intimacy;
        var crafts = Ui.FindSkills(Module.GetBuildingSkillsConfigData(Profile), step => step.SkillId).ConvertAll(found =>
        {
            var level = FamilyModule.GetBuildingSkillLevel(Owned, found.Entry, found.Skill);
            return new FamilyCraft(found.Entry, found.Skill, level, found.Skill.GetValue(level, Functions), (decimal)intimacy < found.Entry.RequiredIntimacy);
        });
        // A null or unknown id falls back to the first craft. With no crafts at all this is null,
        // and the panel is hidden below.
        var selected = crafts.Find(craft => craft.Step.Id == Data.SkillId) ?? crafts.FirstOrDefault();

        currentIntimacy.Text = intimacy.Short();
        foreach (var (type, total) in totalBonusTexts)
        {
            // Locked crafts add nothing, and those of type No add to each total. With an open +10%
            // for all and an open +5% for one type, that type shows +15% and the others +10%.
            var helping = crafts.Where(craft => !craft.IsLocked && (craft.CoreType == type || craft.CoreType == CoreType.No));
            total.Text = FamilyCraft.BonusText(helping.Sum(craft => craft.Value));
        }
        steps.Show(crafts, () => new FamilyInfoBuildingSkillStepView(), (view, craft) => view.Init(craft, craft == selected, OnClickSkill));
        // With steps at 100 and 300 and an intimacy of 200, the first step gives a half and the
        // way to the second another half. That is 1 of 2 steps, so the anchor stands at 0.5.
        progress.AnchorMin = new(0, 1 - FamilyCraft.LadderShare(crafts.ConvertAll(craft => craft.Step.RequiredIntimacy), intimacy));
        selection.Active = selected is not null;
        if (selected is not null) SelectSkill(selected, intimacy);
    }

    void OnClickSkill(string stepId)
    {
        Data.SkillId = stepId;
        Refresh();
    }

    void SelectSkill(FamilyCraft craft, ulong intimacy)
    {
        (coreType.Type, description.Text) = (craft.CoreType, Ui.Describe(craft.Skill, craft.Level, isFixed: true));
        var isMax = craft.Level >= craft.Skill.LevelMax;
        (locked.Active, attempts.Active, maxLevel.Active) = (craft.IsLocked, !craft.IsLocked && !isMax, !craft.IsLocked && isMax);
        if (craft.IsLocked)
        {
            // Locked means that the intimacy is below the requirement, so this unsigned
            // subtraction can't wrap round: 300 needed and 180 there leaves 120.
            lockText.Text = Ui.Localization.GetTranslation("#family_info_skills_lock_description", (ulong)craft.Step.RequiredIntimacy - intimacy);
        }
        else if (!isMax)
        {
            Offer(upgradeText, upgradeButton, craft, easy: false);
            Offer(easyUpgradeText, easyUpgradeButton, craft, easy: true);
        }
    }

    void Offer(Label chance, UIButton button, FamilyCraft craft, bool easy)
    {
        var step = craft.Step;
        // The formula is held between 0 and 1 before it is shown; 0.725 reads as 72.5.
        var rate = Math.Clamp((easy ? step.LevelSuccessRateEasy(Functions) : step.LevelSuccessRate(Functions)).Evaluate(craft.Level), 0, 1);
        // The price is worked out once and used for both the button and its handler, so what is
        // shown is what is asked for at the tap.
        var price = new PriceConfig(easy ? step.ResourceTypeEasy : step.ResourceType, Module.GetBuildingSkillPrice(Profile, Owned, step, easy));
        chance.Text = Ui.Localization.GetTranslation("#success_rate", (rate * 100).ToString("0.##", CultureInfo.InvariantCulture));
        button.ShowCost(Ui, price.ResourceType, price.Price);
        button.SetOnClickAction(() => OnUpgradeSkill(step, easy, price));
    }

    void OnUpgradeSkill(FamilyConfigBuildingSkillData step, bool easy, PriceConfig price)
    {
        // Has to be asked before Buy. The purchase can change Owned, and the answer would then be
        // about the next attempt; the sound passed to Buy needs it as well.
        var succeeds = Module.GetBuildingSkillGain(Profile, Owned, step, easy) > 0;
        var command = new FamilyUpgradeBuildingSkillCommand { Id = Member.Id, SkillId = step.Id, EasyUpgrade = easy };
        // When nothing was bought, there is no result to tell and nothing to animate.
        if (!Buy([price], command, succeeds ? "qte_perfect" : "qte_miss")) return;
        Ui.Tell(succeeds ? "#family_upgrade_building_skill_flytext_success" : "#family_upgrade_building_skill_flytext_fail");
        steps.Children.OfType<FamilyInfoBuildingSkillStepView>().First(view => view.Id == step.Id).ShowAttempt(succeeds);
    }
}
