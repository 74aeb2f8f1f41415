/*
 * Lets the player pick the least income a partner must have, and hands it to OnClick when it is
 * confirmed. Both round buttons send the next value through UpdateUI, which keeps current, its
 * text and the look of the buttons in step. The bounds and the step are shares of the ambassador's
 * earnings, computed from Data at each use.
 */
namespace Velmorin.Client.Features;

/// <summary>How much a partner must earn at least: from half of the ambassador's own earnings to four fifths.</summary>
public sealed class UnionRequirementWindow(GameUi ui) : UIWindowBase<UnionRequirementWindow.ShowData>
{
    /// <param name="OnClick">Hears the chosen requirement.</param>
    public sealed record ShowData(AmbassadorServerData Ambassador, Action<ulong> OnClick) : IShows<UnionRequirementWindow>;

    const float MinPercentage = 0.5f, MaxPercentage = 0.8f, StepPercentage = 0.1f;

    readonly UIButton decreaseButton = Buttons.Round("minus-bold");
    readonly UIButton increaseButton = Buttons.Round("plus-bold");
    readonly Label requirementText = new Label(Texts.BigNumber.InMiddle() with { Color = Colors.DeepSea }).Shrinking();
    readonly Label rangeText = new(Texts.Muted.InMiddle());
    readonly UIButton confirmButton = Buttons.Main("#label_ok", ButtonSize.Normal with { MinWidth = 340 }).AnswersEnter();
    ulong current;

    bool CanIncrease => current + Share(StepPercentage) <= Share(MaxPercentage);

    /// <summary>
    /// Adds on the right instead of subtracting on the left, since an unsigned current below the
    /// step would wrap round to a huge number.
    /// </summary>
    bool CanDecrease => current >= Share(MinPercentage) + Share(StepPercentage);

    protected override Node Layout() => new Dialog("#union_minimum_title", width: 840, icon: "handshake", gap: 24)
    {
        new Row(20) { decreaseButton, requirementText.Growing(), increaseButton }.Padded(new(44, 34)).On(Shapes.SeaCard),
        rangeText,
        confirmButton.Centered(),
    };

    protected override void OnCreated()
    {
        // At the limit the press hands back current, which UpdateUI takes without a pop.
        increaseButton.SetOnClickAction(() => UpdateUI(CanIncrease ? current + Share(StepPercentage) : current));
        decreaseButton.SetOnClickAction(() => UpdateUI(CanDecrease ? current - Share(StepPercentage) : current));
        confirmButton.SetOnClickAction(() =>
        {
            Data.OnClick(current);
            HideWindow();
        });
    }

    protected override void PrepareForShow()
    {
        rangeText.Text = $"{Share(MinPercentage).Short()} - {Share(MaxPercentage).Short()}";
        // Each show starts at the upper bound, so an earlier choice isn't kept.
        UpdateUI(Share(MaxPercentage));
    }

    void UpdateUI(ulong requirement)
    {
        if (Active && requirement != current) requirementText.Pop(1.08f);
        (current, requirementText.Text) = (requirement, ui.IncomeText(requirement));
        (increaseButton.Alpha, decreaseButton.Alpha) = (CanIncrease ? 1 : Stepper.AtLimit, CanDecrease ? 1 : Stepper.AtLimit);
    }

    /// <summary>
    /// The cast drops the fraction. Earnings of 1234 give bounds of 617 and 987 and a step of 123,
    /// so the player goes down 987, 864, 741, 618 and stops there, as 618 is less than 617 + 123.
    /// </summary>
    ulong Share(float part) => (ulong)(Data.Ambassador.Earnings * part);
}
