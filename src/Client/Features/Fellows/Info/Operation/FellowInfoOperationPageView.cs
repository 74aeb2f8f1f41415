namespace Velmorin.Client.Features;

/// <summary>What a fellow does for the building they work in: a skill that can be raised, and more that opens with time.</summary>
public sealed class FellowInfoOperationPageView(GameUi ui) : FellowInfoPageView(ui, "#fellow_page_work", "storefront-fill")
{
    static readonly (float Right, float Up, float Size)[] coinPlaces = [(-222, 50, 80), (-276, -56, 54), (226, 76, 60), (270, -56, 86)];

    readonly Picture[] coins = [.. coinPlaces.Select(place =>
        new Picture(FellowInfoCommonDataView.EarningIcon).AtCenter(place.Right, place.Up, place.Size, place.Size).Floating())];

    readonly Label skillTitleLabel = new Label(Texts.Title(36, Colors.Ink).InMiddle()).Shrinking();
    readonly Label skillDescriptionLabel = new Label(Texts.RowTitle.InMiddle()).Shrinking();
    readonly Column skillCard = new Column(14).Padded(new(20, 18, 20, 22)).On(Shapes.Card);
    readonly SectionRule effectsRule = new("#fellow_more_at_work");
    readonly Column operationEffectContainer = new(14);
    readonly UIButton upgradeButton = Buttons.Main("#upgrade", FootButton);
    [Unnamed] CostRow foot = null!;

    FellowOperationData Operation => Fellow.Config.OperationData;

    public override bool IsOffered => Character.IsOwned && (!string.IsNullOrEmpty(Operation.SkillId) || Operation.AdditionalEffects.Count > 0);

    public override bool HasDot => Fellow.Badges.OperationFellowBadge(Profile, Fellow.Id);

    public override void Refresh()
    {
        var skill = string.IsNullOrEmpty(Operation.SkillId) ? null : Ui.FindSkill(Operation.SkillId);
        skillCard.Active = foot.Active = skill is not null;
        if (skill is not null) ShowSkill(skill);

        effectsRule.Active = Operation.AdditionalEffects.Count > 0;
        operationEffectContainer.Show(Ui.FindSkills(Operation.AdditionalEffects, effect => effect.SkillId), () => new FellowInfoOperationEffectView(),
            (row, effect) => row.Init(Ui.Describe(effect.Skill, effect.Skill.LevelInitial, isFixed: true),
                Fellow.Has(effect.Entry), Ui.WhyLocked(effect.Entry)));
    }

    void ShowSkill(SkillData skill)
    {
        var level = Fellow.LevelOf(skill, FellowSkillCategory.Operation);
        skillTitleLabel.Text = Ui.Localization.GetTranslation("#fellow_info_operation_skill_label", Ui.NameOf(skill), level, skill.LevelMax);
        skillDescriptionLabel.Text = Ui.DescribeWithNext(skill, level);
        foot.Active = level < skill.LevelMax;
        if (!foot.Active) return;
        foot.Show(PriceOf(skill));
        upgradeButton.SetBadgeState(HasDot);
        upgradeButton.SetOnClickAction(() =>
        {
            if (BuyLevel(skill, FellowSkillCategory.Operation, "coin_2")) LetCoinsHop();
        });
    }

    void LetCoinsHop()
    {
        foreach (var (index, coin) in coins.Index())
        {
            this.Play(Tween.Between(0, MathF.PI, angle => coin.Position = coin.Position with { Y = coinPlaces[index].Up + 30 * MathF.Sin(angle) },
                Motion.Progress.Seconds, Ease.Linear, index * 0.05));
        }
    }

    protected override Node Layout()
    {
        skillCard.Add(skillTitleLabel, Band(skillDescriptionLabel));
        return Parts(
            new Showcase(light: 560) { new Picture("building-market").Sized(355, 250), coins.AsEnumerable() }.Sized(750, 300),
            new PageRows { skillCard, effectsRule, operationEffectContainer },
            foot = new CostRow(Ui, upgradeButton));
    }
}
