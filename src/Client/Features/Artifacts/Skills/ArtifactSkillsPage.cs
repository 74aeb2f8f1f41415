/*
 * Shows an artifact's skills as they suit its fellow, and lets the player draw a new result for
 * one and keep it. Init stores artifact and fellow and must come before selecting or enhancing;
 * ShowSkills then fills the strip, and ShowEnhanceInfo the bench and the offers. Enhance and
 * AcceptEnhance act on the selected skill through commands. After a success they only play a sound
 * and a motion themselves, without calling ShowSkills.
 */
namespace Velmorin.Client.Features;

/// <summary>An artifact's skills. Enhancing one draws a result, which waits beside it until it is kept or drawn anew.</summary>
public sealed partial class ArtifactSkillsPage(GameUi ui) : Column(12), IArtifactEnhancer
{
    const int MostSkillsWithoutArrows = 5;
    const string Question = "#artifact_two_buttons_window_enhance_";

    ArtifactItem artifact = null!;
    FellowCharacter? fellow;
    /// <summary>
    /// Survives Init, so a refresh of the same artifact keeps the player's choice. Selected uses it
    /// without a range check, so call Reset before showing an artifact that may have fewer skills.
    /// </summary>
    int selectedSkillIndex;

    /// <summary>The player asks for the skill that an awakening will bring.</summary>
    public event Action? AwakeningWanted;

    public UIButton EnhanceButton => enhanceButton;

    Constants Constants => ui.Player.Constants;

    ArtifactEnhanceServerData Selected => artifact.Skills[selectedSkillIndex];

    protected override void OnCreated()
    {
        enhanceButton.SetOnClickAction(EnhanceForGold);
        advancedReforgeButton.SetOnClickAction(AdvancedEnhance);
        acceptButton.SetOnClickAction(AcceptEnhance);
    }

    public void Reset()
    {
        selectedSkillIndex = 0;
        skillSlots.Rewind();
        // The loop reads the artifact field anew at each step, so a run left alive would carry on
        // with whichever artifact is shown next.
        EndAutoMode();
    }

    public void Init(ArtifactItem shown, FellowCharacter? wearer)
    {
        (artifact, fellow) = (shown, wearer);
        fellowPreview.ShowPerson(fellow);
        (coreType.Type, bonusName.Text) = (artifact.TypeFor(fellow), ArtifactItem.BonusNameFor(fellow));
        fellowSkillsBonus.Show((ulong)artifact.PowerBonusFor(fellow), artifact);
        prices.Active = artifact.Skills.Count > 0;
        // A run measures skills against the fellow's temperament, so it needs a fellow as well as
        // a skill.
        autoButton.Active = prices.Active && fellow is not null;
        ShowSkills();
    }

    void ShowSkills()
    {
        var skills = artifact.Skills;
        // An artifact that isn't owned gets as many slots as its config promises; indexes beyond
        // the skills it has become empty slots.
        var count = artifact.Owned is null ? artifact.Config.BaseSkillsCount : skills.Count;
        // One slot at most is added, however many such levels lie ahead. With skills added at
        // levels 3 and 6, an artifact at level 4 gets the slot and one at level 6 doesn't. Without
        // Owned the comparison is with null and gives false.
        var isOneToCome = artifact.Config.AwakenLevelsAddSkill.Exists(level => level > artifact.Owned?.AwakenLevel);
        skillSlots.Scrolls = count > MostSkillsWithoutArrows;
        skillSlots.Show(Enumerable.Range(0, count + (isOneToCome ? 1 : 0)), () => new ArtifactSkillViewItem(), (slot, index) =>
        {
            slot.Named("skill" + index.Digits()).SetOnClickAction(() => OnSelected(index));
            // The range check has to come first, as it guards skills[index]. Without a fellow
            // nothing counts as a mismatch; with one, a mismatch both fades the slot and asks for
            // its badge.
            var mismatch = index < skills.Count && fellow is not null && skills[index].CoreType != fellow.Config.Type;
            if (index < skills.Count) slot.Init(skills[index], Constants, index == selectedSkillIndex, mismatch, mismatch);
            else slot.InitEmpty();
        });

        // Cleared for each selection, because ShowEnhanceInfo returns early when no result waits
        // and would otherwise leave the previous skill's result on the bench.
        acceptButton.Active = newMark.Active = false;
        skillItemFrom.InitEmpty();
        skillItemTo.InitEmpty();
        if (skills.Count > 0) ShowEnhanceInfo(Selected);
    }

    void ShowEnhanceInfo(ArtifactEnhanceServerData skill)
    {
        ShowOffer(enhanceButton, goldChances, isAdvanced: false);
        ShowOffer(advancedReforgeButton, advancedChances, isAdvanced: true);
        skillItemFrom.Init(skill, Constants);
        // No temperament in the last result means that none is waiting, so the right side stays
        // empty.
        if (skill.LastCoreTypeResult == CoreType.No) return;

        // Better means another temperament or a higher value: from 12, a 13 of the same
        // temperament can be accepted but another 12 can't. Whether it suits the fellow only
        // changes the look of the accept button, and without a fellow suits is false.
        var isBetter = skill.LastCoreTypeResult != skill.CoreType || skill.LastValueResult > skill.Value;
        var suits = skill.LastCoreTypeResult == fellow?.Config.Type;
        (newMark.Active, acceptButton.Active, acceptButton.LooksReady) = (true, isBetter, suits);
        skillItemTo.Init(new() { CoreType = skill.LastCoreTypeResult, Value = skill.LastValueResult }, Constants, isFadeEnabled: !isBetter || !suits);
    }

    void ShowOffer(UIButton button, Label chances, bool isAdvanced)
    {
        // Enhance asks for the price with the same arguments, so the button shows what will be
        // charged.
        var (resourceId, price) = artifact.EnhancePrice(Selected, isAdvanced);
        var (weights, least) = ArtifactsCommandProcessor.GetEnhanceChances(Constants, isAdvanced);
        button.ShowCost(ui, resourceId, price);
        chances.Text = $"{least.Digits()}%-{(least + weights.Count - 1).Digits()}%";
    }

    public void OnSelected(int index)
    {
        if (artifact.Owned is null) return;
        // An index past the last skill belongs to the slot that an awakening will fill, so the
        // click offers to awaken instead of selecting.
        if (index >= artifact.Skills.Count)
        {
            ui.Show(new TwoButtonsWindow.ShowData("#materia_two_buttons_window_title", "#artifact_two_buttons_window_skill_from_awaken",
                "#button_cancel", "#yes", RightConfirmButtonAction: AwakeningWanted));
            return;
        }
        selectedSkillIndex = index;
        ShowSkills();
        skillSlots.Reveal(index);
    }

    public void EnhanceForGold() => Enhance(isAdvanced: false);

    public void AdvancedEnhance() => Enhance(isAdvanced: true);

    /// <summary>Asks before a result is thrown away that would help the fellow.</summary>
    void Enhance(bool isAdvanced, bool isForce = false)
    {
        // The question's "again" button calls back with isForce, which keeps the same question
        // from coming up a second time.
        if (!isForce && fellow is not null && ArtifactAutoEnhanceController.CanAcceptEnhance(Selected, fellow.Config))
        {
            ui.Show(new TwoButtonsWindow.ShowData(Question + "title", Question + "descr", Question + "again", Question + "yes",
                () => Enhance(isAdvanced, isForce: true), AcceptEnhance)
            { BackKeyOnlyCloses = true });
            return;
        }
        var (resourceId, price) = artifact.EnhancePrice(Selected, isAdvanced);
        if (!ui.Buy(resourceId, price, new ArtifactEnhanceCommand { Uid = artifact.UId, Index = selectedSkillIndex, IsAdvanced = isAdvanced })) return;
        this.PlaySound("card_flip");
        skillItemTo.FlipIn();
    }

    /// <summary>Asks before a skill is replaced by one that does less for the fellow.</summary>
    public void AcceptEnhance()
    {
        // Kept in locals because the answer may come later: Accept then gets the index that the
        // question was about, even if the selection has moved.
        var (skill, index) = (Selected, selectedSkillIndex);
        // An equal value passes here, though ShowEnhanceInfo doesn't call it better. With the
        // fellow's temperament on both sides, 12 for 12 goes through at once and 11 for 12 asks
        // first. Without a fellow there is no question.
        var isNoWorse = skill.LastCoreTypeResult != skill.CoreType || skill.LastValueResult >= skill.Value;
        if (fellow is null || (skill.LastCoreTypeResult == fellow.Config.Type && isNoWorse))
        {
            Accept(index);
            return;
        }
        ui.Show(new TwoButtonsWindow.ShowData(Question + "title", Question + "replace_descr", Question + "cancel", Question + "replace",
            RightConfirmButtonAction: () => Accept(index)));
    }

    void Accept(int index)
    {
        if (!ui.Player.Execute(new ArtifactAcceptEnhanceCommand { Uid = artifact.UId, Index = index })) return;
        this.PlaySound("qte_good");
        skillItemFrom.Pop();
    }
}
