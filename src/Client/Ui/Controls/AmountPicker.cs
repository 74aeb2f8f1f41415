namespace Velmorin.Client.Ui;

/// <summary>How many: a count between Min and Max, over a slider between minus and plus.</summary>
public sealed class AmountPicker : Column
{
    static readonly ButtonSize edgeButton = ButtonSize.Small with { MinWidth = 124 };

    readonly UIButton minButton = Buttons.Quiet("#label_min", edgeButton);
    readonly UIButton maxButton = Buttons.Quiet("#label_max", edgeButton);
    readonly UIButton minusButton = Buttons.Round("minus-bold", size: 64);
    readonly UIButton plusButton = Buttons.Round("plus-bold", size: 64);
    readonly Label count = new(Texts.Title(44, Colors.DeepSea).InMiddle());
    readonly Slider slider = new();
    ulong value, min, max, step = 1;
    ulong? outOf;

    public AmountPicker(bool hasMinAndMax = true) : base(22)
    {
        minButton.Active = maxButton.Active = hasMinAndMax;
        Add(new Row { minButton, count.Growing(), maxButton });
        Add(new Row(20) { minusButton, slider.Growing(), plusButton });
        minButton.SetOnClickAction(() => Value = step);
        maxButton.SetOnClickAction(() => Value = max);
        minusButton.RepeatsWhileHeld(() => Value -= Math.Min(step, value));
        plusButton.RepeatsWhileHeld(() => Value += Math.Min(step, max - value));
        // The slider only knows the share: its numbers are too coarse for millions.
        slider.Changed += share => Value = min + (ulong)Math.Round((max - min) * (decimal)share);
    }

    public event Action<ulong>? Changed;

    /// <summary>Stays within the range, and tells <see cref="Changed"/> of a change.</summary>
    public ulong Value
    {
        get => value;
        set
        {
            var before = this.value;
            Show(value);
            if (this.value != before) Changed?.Invoke(this.value);
        }
    }

    /// <param name="step">What plus and minus change, and where Min goes.</param>
    /// <param name="outOf">Stands behind the count: "5/12".</param>
    public void Init(ulong max, ulong start = 1, ulong step = 1, ulong? outOf = null, ulong min = 0)
    {
        (this.min, this.max, this.step, this.outOf) = (Math.Min(min, max), max, step, outOf);
        minButton.LooksReady = maxButton.LooksReady = max > 0;
        minusButton.Alpha = plusButton.Alpha = max > 0 ? 1 : Stepper.AtLimit;
        Show(start);
    }

    void Show(ulong amount)
    {
        value = Math.Clamp(amount, min, max);
        count.Text = outOf is { } whole ? $"{value.Digits()}/{whole.Digits()}" : value.Digits();
        slider.SetSilently(max > min ? (float)((double)(value - min) / (max - min)) : 0);
    }
}
