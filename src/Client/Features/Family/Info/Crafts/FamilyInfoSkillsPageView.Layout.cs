/*
 * Builds the crafts page from top to bottom: the intimacy in the head, the total bonus of each
 * type, the ladder, and the panel of the chosen craft. Refresh fills these nodes, and SelectSkill
 * shows exactly one of attempts, locked and maxLevel in the panel.
 */
namespace Velmorin.Client.Features;

partial class FamilyInfoSkillsPageView
{
    readonly Label currentIntimacy = new(Texts.OnCapsule);
    /// <summary>
    /// Layout makes one label for each type but No, and Refresh walks these entries to write the
    /// sums.
    /// </summary>
    readonly OrderedDictionary<CoreType, Label> totalBonusTexts = [];
    readonly Column steps = new(12);
    /// <summary>
    /// Refresh moves its lower anchor: a share of 0.25 puts that at 0.75, so the top quarter of the
    /// track is coloured.
    /// </summary>
    readonly Shape progress = new(new(8, Tone.Rose.Chosen.From));
    /// <summary>
    /// The fixed height keeps the panel's size the same when the choice goes from a locked craft to
    /// an open or a finished one.
    /// </summary>
    readonly Column selection = new(8) { Height = 256, Padding = new(24, 16, 24, 28) };
    readonly TemperamentDisc coreType = new(52);
    readonly Label description = new Label(Texts.Title(32, Colors.Ink)).Shrinking();
    readonly Row attempts = new(22);
    readonly Label upgradeText = ChanceLabel();
    readonly UIButton upgradeButton = Buttons.Main(size: ButtonSize.Compact);
    readonly Label easyUpgradeText = ChanceLabel();
    readonly UIButton easyUpgradeButton = Buttons.Price(size: ButtonSize.Compact);
    readonly Column locked = new(10);
    readonly Label lockText = ChanceLabel();
    readonly UIButton lockedButton = Buttons.Second("#family_give_gift");
    readonly Label maxLevel = new Label(Texts.Title(44, Tone.Rose.Dark).InMiddle(), "#max_level").Shrinking();

    static Label ChanceLabel() => new Label(Texts.Strong(26, Tone.Rose.Dark).InMiddle()).Shrinking();

    protected override Node Layout()
    {
        var totals = new Row(6) { Height = 72, Padding = new(14, 0), Spread = Spread.Between }.On(new ShapeStyle(22, Tone.Rose.Showcase));
        // No gets no total of its own, because a craft of that type counts in each of the others.
        foreach (var type in Enum.GetValues<CoreType>().Where(type => type != CoreType.No))
        {
            totalBonusTexts[type] = new(Texts.Strong(26, Colors.White));
            totals.Add(new Row(8) { new TemperamentDisc(44) { Type = type }, totalBonusTexts[type] });
        }
        // The track is a child of the same column as the step views, so whoever looks for a view
        // among the children has to filter by type.
        steps.Add(new Shape(new(8, Colors.Track)) { progress.Fill() }.Fill(new Padding(46, 0, 688, 0)).Floating());
        attempts.Add(new Column(10) { upgradeText, upgradeButton }.Sized(340, 130), new Column(10) { easyUpgradeText, easyUpgradeButton }.Sized(340, 130));
        locked.Add(lockText, lockedButton.Centered());
        selection.On(Shapes.RoseCard).Add(
            new Row(14) { coreType, description.Growing() }.Padded(new(0, 7)).Centered(),
            new Column { attempts, locked, maxLevel }.Spreading(Spread.Center).Growing());
        return Parts(
            InHead(new Row(8) { new Picture(CommonSprites.IntimacyIcon).Sized(36, 36), currentIntimacy }
                .Padded(new(16, 0, 22, 0)).On(new ShapeStyle(Form.Pill, Colors.Ink.WithAlpha(90))), 56),
            totals,
            new PageRows { steps },
            selection);
    }
}
