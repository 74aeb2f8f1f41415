/*
 * Fills the pedestal scene with one artifact's name, level, stats and costs, and buys its
 * level-ups. Init is the way in: it stores the artifact, calls ShowStats and then picks the
 * visible controls by whether the artifact is owned, is worn and is being upgraded. The buttons
 * are exposed for an owner to wire, and only the upgrade button gets its action here.
 * UpgradeArtifact relies on the artifact that Init stored, and leaves new numbers to the next
 * Init.
 */
namespace Velmorin.Client.Features;

/// <summary>The artifact on its pedestal, with its numbers. Of one that isn't owned it tells what it can become.</summary>
public sealed partial class ArtifactInfoContainer(GameUi ui, ArtifactsBadgeManager badges) : Node
{
    ArtifactItem artifact = null!;

    public UIButton UnequipButton => unequipButton;

    public UIButton ChangeButton => changeButton;

    public UIButton EnhanceButton => enhanceButton;

    public UIButton UpgradeButton => artifactUpgradeButton;

    protected override void OnCreated() => artifactUpgradeButton.SetOnClickAction(UpgradeArtifact);

    /// <param name="shown">Numbers count for as long as it is the same object.</param>
    /// <param name="isUpgrading">Its pages stand beside it.</param>
    public void Init(ArtifactItem shown, FellowCharacter? fellow, bool isUpgrading)
    {
        artifact = shown;
        var (config, isOwned) = (shown.Config, shown.Owned is not null);
        var name = ui.Localization.GetTranslation(shown.NameKey);
        artifactName.Text = isOwned ? $"{name} {ui.LevelText(shown.Level).Colored(Colors.LightGold)}" : name;
        (rarityLabel.Address, rarityName.Text, image.Address) = (CommonSprites.RarityLabelIcon(config.Rarity), config.Rarity.ToLocalizationKey(), config.Image);
        (levelPlate.Active, artifactLevel.Text) = (isUpgrading, ui.Text("#level_value", shown.Level.Digits()));
        // ShowStats reads the artifact field, so the field has to be set before this call.
        ShowStats(fellow);

        maxima.Active = !isOwned;
        maxAwakenCount.Text = ui.Text("#artifact_awaken_max_level", config.AwakenCount.Digits());
        maxMateriasCount.Text = ui.Text("#artifact_materias_max_level", config.MateriasCount.Digits());
        unequipButton.Active = isOwned && fellow is not null;
        changeButton.Active = enhanceButton.Active = !isUpgrading;
        enhanceButton.SetBadgeState(badges.CanAssignSkillToFellow(shown));
        artifactUpgradeButton.Active = isUpgrading && isOwned;
        // Cost, readiness and badge concern only an owned artifact. For others the upgrade button
        // has just been hidden, so what it still holds isn't seen.
        if (!isOwned) return;
        // At the top level the button only looks unready; UpgradeArtifact still answers a click
        // there, with the reason.
        artifactUpgradeButton.LooksReady = !shown.IsAtMaxLevel;
        artifactUpgradeButton.ShowCost(ui, ResourcesUtils.ArtifactUpgradeResource, shown.UpgradePrice);
        artifactUpgradeButton.SetBadgeState(badges.CanLevelUpArtifact(shown));
    }

    void ShowStats(FellowCharacter? fellow)
    {
        var (given, type) = (artifact.PowerFor(fellow), artifact.TypeFor(fellow));
        power.Show(given, artifact);
        // An owned artifact that gives no power loses this cell, while one that isn't owned keeps
        // it for the dashes.
        power.Active = given > 0 || artifact.Owned is null;
        // Has to follow Show, which would otherwise put the number back over the dashes.
        if (artifact.Owned is null) power.Value = "--";
        aptitude.Show(artifact.Aptitude, artifact, "+");
        (powerBuff.Value, powerBuff.Caption) = ($"+{artifact.PowerBonusFor(fellow).Digits()}%", ArtifactItem.BonusNameFor(fellow));
        (skills.Value, skills.Icon, coreType.Type) = (artifact.SkillCountText(type), type == CoreType.No ? SkillsIcon : "", type);
    }

    public void UpgradeArtifact()
    {
        // Checked before buying, so that at the top level no command is sent and nothing is
        // charged.
        if (artifact.IsAtMaxLevel)
        {
            ui.Refuse("#artifact_max_level_reached_fly_text");
        }
        else if (ui.Buy(ResourcesUtils.ArtifactUpgradeResource, artifact.UpgradePrice, new ArtifactUpgradeCommand { Uid = artifact.UId }))
        {
            this.PlaySound("level_up");
            image.Pop(1.06f);
            levelPlate.Pop();
        }
    }

    /// <summary>It has just been put on.</summary>
    public void DropOnCushion()
    {
        this.PlaySound("clasp");
        landing.Arrive(from: new(0, 120));
    }
}
