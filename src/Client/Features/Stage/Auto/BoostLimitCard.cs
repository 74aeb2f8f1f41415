/*
 * Lets the player pick a whole number from 0 to a maximum with a slider and two step buttons. The
 * three controls all go through Set, which checks the lock and the range, and Draw then shows the
 * value that holds. Init must come first, as it gives the maximum and the unlock condition.
 */
namespace Velmorin.Client.Features;

/// <summary>How many boosts of one kind the crew may buy.</summary>
public sealed class BoostLimitCard(GameUi ui, string resourceId, string textKey) : ListRow
{
    readonly LockDisc lockSign = new LockDisc(44).AtTopRight(-8, -8);
    readonly Label label = new Label(Texts.RowTitle).Shrinking();
    readonly UIButton minusButton = Buttons.Round("minus-bold", size: 64);
    readonly Slider slider = new() { WholeNumbers = true };
    readonly UIButton plusButton = Buttons.Round("plus-bold", size: 64);
    BinaryQuest unlock = new();

    public int Value { get; private set; }

    protected override Node Layout()
    {
        Height = 150;
        var controls = new Row(20) { minusButton, slider.Growing(), plusButton };
        return new Row(26) { new IconTile(ui.IconOf(resourceId), 112) { lockSign }, new Column(10) { label, controls }.Growing() };
    }

    protected override void OnCreated()
    {
        minusButton.SetOnClickAction(() => Set(Value - 1));
        plusButton.SetOnClickAction(() => Set(Value + 1));
        slider.Changed += value => Set((int)value);
    }

    /// <summary>What was chosen before stays.</summary>
    public void Init(int max, BinaryQuest condition)
    {
        (slider.Max, unlock, lockSign.Active) = (max, condition, !ui.Player.IsUnlocked(condition));
        Draw();
    }

    void Set(int value)
    {
        // The lock is checked before the range, so a locked card answers each touch. With a
        // maximum of 5, plus at 5 asks for 6 and is refused, and the value stays 5.
        if (ui.CheckUnlocked(unlock) && value >= 0 && value <= slider.Max)
        {
            Value = value;
            this.PlaySound("wheel_tick");
        }
        // Needed after a refusal too: the slider has already moved under the finger and must go
        // back to Value.
        Draw();
    }

    void Draw()
    {
        slider.SetSilently(Value);
        label.Text = ui.Text(textKey, Value.Digits()).Replace("%max%", ((int)slider.Max).Digits());
    }
}
