/*
 * Creates the dialog's controls once and arranges them in rows: the target, the quota with its
 * magnitude, the two options and the start button. The other half of the class gives them their
 * texts and actions, lets the input fields take digits only, and copies what is entered into the
 * settings.
 */
namespace Velmorin.Client.Features;

partial class AutoUpgradeSkillWindow
{
    readonly Label title = new(Texts.WindowTitle);
    readonly Label targetTitle = new Label(Texts.RowTitle).Shrinking();
    /// <summary>
    /// Repeats the target as a sentence. ShowTarget writes it both after typing and after a step,
    /// so it follows the settings and not the field.
    /// </summary>
    readonly Label targetValue = new Label(Texts.Title(68, Colors.PositiveOnCream)).Shrinking();
    /// <summary>
    /// Four digits cap a typed target at 9999.
    /// </summary>
    readonly UITextField targetField = new(maxLength: 4) { MinWidth = 0, Width = 174 };
    readonly UIButton targetMinusButton = Buttons.Round("minus-bold", size: 68);
    readonly UIButton targetPlusButton = Buttons.Round("plus-bold", size: 68);
    readonly Picture baseResourceImage = new();
    readonly Label baseResourceOwned = new Label(Texts.Strong(26, Colors.MutedInk)).Shrinking();
    /// <summary>
    /// Nine digits keep the number at 999,999,999 or less, far inside a ulong. Larger sums come
    /// from the magnitude: 5 at magnitude 2 allows 5,000,000.
    /// </summary>
    readonly UITextField quotaField = new(maxLength: 9) { MinWidth = 0, Width = 190 };
    readonly UIButton quotaMinusButton = Buttons.Round("minus-bold", size: 68);
    readonly Label quotaMagnitude = new(Texts.Title(48, Colors.Ink).InMiddle()) { MinWidth = 60 };
    readonly UIButton quotaPlusButton = Buttons.Round("plus-bold", size: 68);
    readonly Picture advancedResourceImage = new();
    readonly UICheckBox advancedCheckBox = new();
    readonly UICheckBox allSkillsCheckBox = new();
    readonly UIButton startButton = Buttons.Main("#auto_upgrade_start", ButtonSize.Wide).AnswersEnter();

    protected override Node Layout() => new Dialog(heading: title, width: 920)
    {
        new Row(18) { new Column { targetTitle, targetValue }.Growing(), targetMinusButton, targetField, targetPlusButton }.Padded(28).On(Shapes.SeaCard),
        new Row(18)
        {
            new Column(18)
            {
                new Label(Texts.RowTitle, "#auto_upgrade_spend_at_most").Shrinking(),
                new Row(12) { baseResourceImage.Sized(50, 50), baseResourceOwned.Growing() },
            }.Growing(),
            quotaField, quotaMinusButton, quotaMagnitude, quotaPlusButton,
        }.Padded(28).On(Shapes.Card),
        new Row(18) { advancedResourceImage.Sized(54, 54), new Label(Texts.RowTitle, "#auto_upgrade_advanced_first").Shrinking().Growing(), advancedCheckBox }
            .Padded(new(26, 8)).On(Shapes.Card),
        allSkillsCheckBox.Centered(),
        startButton.Centered(),
    };
}
