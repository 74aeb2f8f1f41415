/*
 * Keeps a whole number within two limits and lets two buttons move it by one, again and again
 * while held. Both go through Step, which calls Init with the limits it already has; Init clamps,
 * shows the number and fades a button at its limit. Changed is raised in Step, not in Init.
 */
namespace Velmorin.Client.Ui;

/// <summary>A small count between minus and plus.</summary>
public sealed class Stepper : Row
{
    /// <summary>Opacity of a button that can go no further.</summary>
    internal const float AtLimit = 0.4f;

    readonly UIButton minusButton = Buttons.Round("minus-bold", size: 64);
    readonly UIButton plusButton = Buttons.Round("plus-bold", size: 64);
    readonly Label count = new(Texts.Title(36, Colors.DeepSea).InMiddle()) { MinWidth = 48 };
    int min, max;

    public Stepper() : base(8)
    {
        Add(minusButton, count, plusButton);
        minusButton.RepeatsWhileHeld(() => Step(-1));
        plusButton.RepeatsWhileHeld(() => Step(1));
    }

    public event Action<int>? Changed;

    public int Value { get; private set; }

    public void Init(int value, int max, int min = 0)
    {
        (this.min, this.max) = (min, Math.Max(min, max));
        Value = Math.Clamp(value, min, this.max);
        count.Text = Value.Digits();
        minusButton.Alpha = Value > min ? 1 : AtLimit;
        plusButton.Alpha = Value < max ? 1 : AtLimit;
    }

    void Step(int by)
    {
        var before = Value;
        Init(Value + by, max, min);
        // A faded button still runs Step; at the limit the clamp gives the same number back, so
        // nobody is told.
        if (Value != before) Changed?.Invoke(Value);
    }
}
