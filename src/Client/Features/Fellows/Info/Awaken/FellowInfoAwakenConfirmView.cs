namespace Velmorin.Client.Features;

/// <summary>Says what the next awakening brings, and does it.</summary>
public sealed class FellowInfoAwakenConfirmView(GameUi ui) : UIWindowBase<FellowInfoAwakenConfirmView.ShowData>
{
    public sealed record ShowData(FellowCharacter Fellow, Action Done) : IShows<FellowInfoAwakenConfirmView>;

    readonly Label ranks = new Label(Texts.Title(36, Colors.Ink).InMiddle()).Shrinking();
    readonly Column skillInfoContainer = new(14);
    readonly SkillRow newSkill = new(tone: Tone.Violet);
    readonly UIButton upgradeButton = Buttons.Main("#label_awaken", CharacterPage.FootButton).AnswersEnter();

    /// <summary>An awakening without a price is free.</summary>
    public static void ShowPrice(UIButton button, GameUi ui, AwakenLevelData awakening)
    {
        if (awakening.Cost is [var price, ..]) button.ShowCost(ui, price.ResourceType, price.Price);
        else button.InitCenteredText("#label_awaken");
    }

    protected override void OnCreated() => upgradeButton.SetOnClickAction(Awaken);

    protected override void OnFocus()
    {
        var fellow = Data.Fellow;
        if (fellow.NextAwakening is not { } next) return;
        ranks.Text = ui.FromTo(RankText(next.Level - 1), RankText(next.Level));
        ShowPrice(upgradeButton, ui, next);

        var rising = ui.FindSkills(fellow.Config.AwakenSkills, entry => entry.SkillId)
            .Select(found => (found.Entry, found.Skill, Level: fellow.LevelOf(found.Skill, FellowSkillCategory.AwakenEffect) + 1))
            .Where(found => found.Level <= found.Skill.LevelMax);
        skillInfoContainer.Show(rising, () => new SkillRow(), (row, found) =>
        {
            var staysLocked = !fellow.Has(found.Entry) && !Opens(found.Entry);
            var text = ui.Describe(found.Skill, found.Level) + (staysLocked ? "\n" + ui.WhyLocked(found.Entry) : "");
            row.Init(found.Skill.Icon, ui.NameOf(found.Skill, found.Level), text, isLocked: staysLocked);
        });

        var opens = fellow.Config.AptitudeSkills.Find(Opens);
        var skill = opens is null ? null : ui.FindSkill(opens.SkillId);
        newSkill.Active = skill is not null;
        if (skill is not null) newSkill.Init(skill.Icon, ui.NameOf(skill, skill.LevelInitial), ui.Describe(skill, skill.LevelInitial), "#new_skill");

        bool Opens(FellowUnlockableSkillData entry) =>
            FellowCharacter.ConditionsOf(entry, FellowQuestTypes.AwakenLevel).Any(part => part.GetQuestValue(null, null) == (ulong)next.Level);
    }

    string RankText(int rank) => Localization.GetTranslation("#fellow_info_awaken_rank", rank);

    void Awaken()
    {
        // A second tap while the window goes must not buy the awakening after this one.
        if (!IsAtRest || Data.Fellow.NextAwakening is not { } next) return;
        if (!ui.Buy(next.Cost, new FellowUpgradeAwakenLevelCommand { Id = Data.Fellow.Id })) return;
        this.PlaySound("rank_up");
        Data.Done();
        HideWindow();
    }

    protected override Node Layout() => new Dialog("#label_page_awaken", width: 1200)
    {
        new Row(26, Align.Stretch)
        {
            new Showcase(Tone.Violet) { new Picture("awaken-pearl").Sized(320, 320) }.Sized(400, 440),
            new Column(14) { ranks, skillInfoContainer, newSkill, new Node().Growing(), upgradeButton }.Growing(),
        },
    };
}
