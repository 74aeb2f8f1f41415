/*
 * Compares an artifact's awakening level and skill count with what its next awakening gives, and
 * sells that awakening. Init must come first and needs an owned artifact. A null AwakenPrice means
 * that no awakening is left: the left picture, the arrow and the button then go, and the remaining
 * picture moves to the middle. AwakeArtifact pays and plays the effects, while the texts change
 * only through Init.
 */
namespace Velmorin.Client.Features;

/// <summary>An artifact as it is and as its next awakening leaves it.</summary>
public sealed class ArtifactAwakenPage : Column
{
    /// <summary>
    /// Offset of the right picture from the middle of the stage; the left one stands 20 further
    /// out, at -210.
    /// </summary>
    const float Apart = 190;

    readonly Picture imageLeft = new();
    readonly Picture imageRight = new();
    readonly Picture arrow = new("arrow-right-bold") { Tint = Colors.LightGold };
    readonly Label awakenTotal = new Label(Texts.Shine(46) with { Strokes = [] }).Shrinking();
    readonly ChangeRow awakenLevel = new();
    readonly ChangeRow skillsCount = new(ArtifactInfoContainer.SkillsIcon, "#label_page_skills");
    readonly UIButton awakenButton = Buttons.Main("#label_awaken", CharacterPage.FootButton);
    /// <summary>
    /// An anchor without a size of its own. The glow, the rays and the right picture are placed
    /// around it, so Init moves all three by moving this node.
    /// </summary>
    [Unnamed] readonly Node awakened;
    readonly GameUi ui;
    readonly ArtifactsBadgeManager badges;
    ArtifactItem artifact = null!;

    public ArtifactAwakenPage(GameUi ui, ArtifactsBadgeManager badges) : base(16)
    {
        (this.ui, this.badges) = (ui, badges);
        awakened = new Node { new Glow(420), new TurningRays(460), imageRight.AtCenter(0, 0, 280, 280) };
        var stage = new Node { awakened, imageLeft.AtCenter(-Apart - 20, -34, 220, 220), arrow.AtCenter(-34, -34, 64, 64), awakenTotal.AtTop(18, 700, 70) };
        Add(new Stack { stage.Clipped(24) }.On(new ShapeStyle(24, Tone.Violet.Showcase)).Growing(), awakenLevel, skillsCount, awakenButton);
        awakenButton.SetOnClickAction(AwakeArtifact);
    }

    public void Init(ArtifactItem shown)
    {
        artifact = shown;
        var (config, level, skills, price) = (shown.Config, shown.Owned!.AwakenLevel, shown.Skills.Count, shown.AwakenPrice);
        var more = awakenButton.Active = imageLeft.Active = arrow.Active = price is not null;
        imageLeft.Address = imageRight.Address = config.Image;
        awakened.AtCenter(more ? Apart : 0, -34, 0, 0);
        awakenTotal.Text = ui.Text("#artifact_awaken_level_total", level.Digits()).Replace("%max%", config.AwakenCount.Digits());
        awakenLevel.Init(ui.IconOf(ResourcesUtils.ArtifactAwakenResource), "#label_page_artifact");
        awakenLevel.Show(LevelText(level), more ? LevelText(level + 1) : "");
        // If level 3 adds a skill, an artifact at level 2 with 4 skills shows 4 and 5; if it
        // doesn't, 4 and 4. With no awakening left the second text is empty.
        skillsCount.Show(skills.Digits(), more ? (skills + (config.AwakenLevelsAddSkill.Contains(level + 1) ? 1 : 0)).Digits() : "");
        // The 0 is never seen, since the button is hidden whenever the price is null.
        awakenButton.ShowCost(ui, ResourcesUtils.ArtifactAwakenResource, price ?? 0);
        awakenButton.SetBadgeState(badges.CanAwakenArtifact(shown));
    }

    string LevelText(int level) => ui.Text("#artifact_awaken_level", level.Digits());

    public void AwakeArtifact()
    {
        // The method is public and can be called without the button, so it checks for itself that
        // an awakening is left.
        if (artifact.AwakenPrice is not { } price) return;
        if (!ui.Buy(ResourcesUtils.ArtifactAwakenResource, price, new ArtifactAwakenCommand { Uid = artifact.UId })) return;
        this.PlaySound("rank_up");
        imageRight.Pop(1.25f);
        awakenTotal.Pop();
    }
}
