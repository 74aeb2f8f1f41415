namespace Velmorin.Client.Features;

/// <summary>Tells that a level has opened something more that a fellow does at work.</summary>
public sealed class FellowInfoOperationSkillUnlockPopup(GameUi ui) : UIWindowBase<FellowInfoOperationSkillUnlockPopup.ShowData>
{
    /// <param name="View">Leads to the page with the skill.</param>
    public sealed record ShowData(FellowCharacter Fellow, SkillData Skill, ulong Level, Action View) : IShows<FellowInfoOperationSkillUnlockPopup>;

    readonly Picture portraitImage = new();
    readonly Label unlockText = new(Texts.Heading.InMiddle());
    readonly Label descriptionText = new(Texts.DialogText);
    readonly UIButton okButton = Buttons.Quiet("#label_ok").HidesWindow();
    readonly UIButton viewButton = Buttons.Main("#fellow_view_skill").AnswersEnter();

    protected override void OnCreated() => viewButton.SetOnClickAction(() =>
    {
        Data.View();
        HideWindow();
    });

    protected override void PrepareForShow()
    {
        var (fellow, skill, level, _) = Data;
        portraitImage.Address = fellow.WornAssets.PreviewSmall;
        var name = Localization.GetTranslation(fellow.TextKey(FellowLocalization.Name));
        unlockText.Text = Localization.GetTranslation("#fellow_info_operation_skill_unlocked_condition", name, level);
        descriptionText.Text = Localization.GetTranslation("#fellow_info_operation_skill_unlocked_description",
            "\n" + ui.Describe(skill, skill.LevelInitial, isFixed: true));
    }

    protected override void OnShowStart() => this.PlaySound("quest_done");

    protected override Node Layout() => new Dialog("#new_skill", width: 1040)
    {
        new Row(26)
        {
            new Showcase { portraitImage.AtBottom(0, 320, 320).Floating() }.Sized(340, 330).Clipped(24),
            new Column(20) { unlockText, new Stack { descriptionText }.Padded(24).On(Shapes.SeaCard) }.Growing(),
        },
        new ButtonRow { okButton, viewButton },
    };
}
