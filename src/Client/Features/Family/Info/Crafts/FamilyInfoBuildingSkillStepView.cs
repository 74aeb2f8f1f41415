/*
 * Draws one craft as a card, with the intimacy that it needs to its left. Init sets all that
 * depends on the craft and on the choice, and hands a tap back to the page with the step's id.
 * After an attempt the page finds the view by that Id and calls ShowAttempt.
 */
namespace Velmorin.Client.Features;

/// <summary>One step of the ladder of crafts: the intimacy that it asks for, whom it helps, and by how much.</summary>
public sealed class FamilyInfoBuildingSkillStepView : UIButton
{
    static readonly ShapeStyle chosen = Shapes.Card with { Fill = Colors.Hex(0xFFF3C4), Outline = new(Colors.Gold, 4) };

    readonly CountPill requiredIntimacy = new(height: 42) { Sign = "heart-fill" };
    readonly Shape ground = new(Shapes.Card);
    readonly TemperamentChip coreType = new();
    readonly UISlider fill = new(height: 20) { Width = 170 };
    readonly Label value = new Label(Texts.Title(32, Colors.PositiveOnCream) with { Align = TextAlign.Right }).Shrinking();
    readonly LockDisc lockDisc = new(46);
    /// <summary>
    /// Holds all but the intimacy pill, so that a failed attempt shakes the card while the pill
    /// stays in place.
    /// </summary>
    [Unnamed] readonly Node card = new Node().Fill();

    public FamilyInfoBuildingSkillStepView() => (Height, PressedScale, ClickSound) = (74, 0.98f, Sounds.Tab);

    public string Id { get; private set; } = "";

    public void Init(FamilyCraft craft, bool isSelected, Action<string> onClick)
    {
        Name = Id = craft.Step.Id;
        (requiredIntimacy.Text, requiredIntimacy.Color) = (craft.Step.RequiredIntimacy.Digits(), craft.IsLocked ? Colors.PaperEdge : Tone.Rose.Chosen.To);
        // The choice is asked before the lock, so a locked craft that is chosen still gets the
        // gold outline.
        ground.Style = isSelected ? chosen : craft.IsLocked ? Shapes.SandCard : Shapes.Card;
        (coreType.Type, coreType.Alpha) = (craft.CoreType, craft.IsLocked ? 0.55f : 1);
        fill.Color = TemperamentLook.Of(craft.CoreType)?.Fill ?? Colors.Progress;
        // A locked craft has an empty bar whatever its level. An open one at level 5 of 20 fills a
        // quarter.
        fill.SlideTo(craft.IsLocked ? 0 : (ulong)craft.Level, (ulong)craft.Skill.LevelMax, "");
        (value.Text, value.Active, lockDisc.Active) = (FamilyCraft.BonusText(craft.Value), !craft.IsLocked, craft.IsLocked);
        SetBadgeState(!craft.IsLocked && FellowBadgeManager.IsHardlyKnown(craft.Value));
        SetOnClickAction(() => onClick(Id));
    }

    public void ShowAttempt(bool hasSucceeded)
    {
        // Success pops the bonus. Otherwise left runs from 1 to 0 and the card swings three times,
        // ever less: a quarter of the way in, left is 0.75, the sine is 1 and the card stands 9
        // aside. At the end it is back at 0.
        if (hasSucceeded) value.Pop(1.3f);
        else this.Play(Tween.Between(1, 0, left => card.Position = new(MathF.Sin(left * 3 * MathF.Tau) * 12 * left, 0), Motion.Progress.Seconds, Ease.Linear));
    }

    protected override Node Layout()
    {
        card.Add(ground.Fill(), coreType.At(14, 12), fill.AtTopRight(136, 27), value.AtTopRight(22, 16, 108), lockDisc.AtTopRight(30, 14));
        return new Node { requiredIntimacy.At(0, 16, 112), new Node { card }.Fill(new Padding(126, 0, 0, 0)) }.Fill();
    }
}
