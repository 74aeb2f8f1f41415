/*
 * Sets the artifact's scene at fixed coordinates: picture and pedestal in the middle, name and
 * rarity above, the level plate, the stats and a row of controls below. Layout first fills the
 * nodes that hold others and then places them all in one root. The bottom row contains every
 * control for every state; Init switches on those that apply, and the growing ones share the
 * width.
 */
namespace Velmorin.Client.Features;

partial class ArtifactInfoContainer
{
    /// <summary>
    /// Public because the awakening page marks its own skills row with the same icon.
    /// </summary>
    public const string AptitudeIcon = FellowInfoCommonDataView.AptitudeIcon, SkillsIcon = "i_skill_artifact";

    /// <summary>
    /// Half the width of the root, which is 956 by 1080. The stats and the controls are 876 wide,
    /// which leaves 80 over, or 40 on each side when centred.
    /// </summary>
    const float Middle = 478;

    static readonly ShapeStyle plate = new(12, Shapes.Price.Fill) { Outline = new(Colors.Cream, 3) };
    static readonly ButtonSize foot = ButtonSize.Normal with { Padding = 18, MinWidth = 250 };

    readonly Label artifactName = new Label(Texts.Title(42, Colors.Cream).OverPicture().InMiddle()).Shrinking();
    readonly Picture rarityLabel = new();
    readonly Label rarityName = new(Texts.Rarity with { Size = 36, LineHeight = 44 });
    readonly Picture image = new();
    readonly Label artifactLevel = new(Texts.Title(32, Colors.Ink).InMiddle());
    readonly Stack levelPlate = new Stack { Height = 56, ChildAlign = Align.Center }.Padded(new(36, 0)).On(plate);
    readonly StatCell power = new(CommonSprites.FellowPowerIcon, "#power_title", amount => amount.Short());
    readonly StatCell aptitude = new(AptitudeIcon, "#aptitude", amount => amount.Short());
    readonly StatCell powerBuff = new("glowing-star", "#fellow_power_bonus");
    readonly StatCell skills = new(SkillsIcon, "#label_page_skills");
    /// <summary>
    /// Lies over the icon place of the skills cell. ShowStats blanks the cell's own icon whenever
    /// there is a temperament to show, so the two don't cover each other.
    /// </summary>
    readonly TemperamentDisc coreType = new(48);
    readonly Label maxAwakenCount = new Label(Texts.Strong(28, Colors.Cream).InMiddle()).Shrinking();
    readonly Label maxMateriasCount = new Label(Texts.Strong(28, Colors.Cream).InMiddle()).Shrinking();
    /// <summary>
    /// Stands in for the upgrade button when the artifact isn't owned; Init never shows both.
    /// </summary>
    readonly Row maxima = new Row(20) { Height = 88 }.Padded(new(20, 0)).On(Shapes.DarkBox);
    readonly UIButton unequipButton = Buttons.Quiet("#label_take_off", foot);
    readonly UIButton changeButton = Buttons.Second("#artifact_change", foot);
    readonly UIButton enhanceButton = Buttons.Main("#label_enhance", foot);
    readonly UIButton artifactUpgradeButton = Buttons.Price("#label_level_up", foot);
    /// <summary>
    /// A layer between the fixed 450 by 450 frame and the picture. DropOnCushion moves this node
    /// while the picture bobs and pops within it, so the motions don't fight over one position.
    /// </summary>
    [Unnamed] readonly Node landing = new Node().Fill();

    protected override Node Layout()
    {
        landing.Add(image.AtCenter(0, 0, 450, 450).Bobbing());
        levelPlate.Add(artifactLevel);
        skills.Add(coreType.At(0, 22).Floating());
        maxima.Add(maxAwakenCount.Growing(), maxMateriasCount.Growing());
        return new Node
        {
            new StillRays().AtTop(420, 0, 0),
            new Picture("artifact-pedestal").AtTop(556, 560, 240),
            new Node { landing }.AtTop(170, 450, 450),
            new Sparkle(202, 262, 56), new Sparkle(710, 230, 40), new Sparkle(730, 450, 60), new Sparkle(180, 505, 30),
            levelPlate.AtTop(690),
            artifactName.AtTop(36, 700, 64),
            rarityLabel.AtTop(102, 190, 60),
            rarityName.AtTop(106),
            new StatStrip { power, aptitude, powerBuff, skills }.AtTop(816, 876),
            new Row(24) { unequipButton, changeButton.Growing(), enhanceButton.Growing(), artifactUpgradeButton.Growing(), maxima.Growing() }.AtTop(940, 876),
        }.At(0, 0, 2 * Middle, 1080);
    }
}
