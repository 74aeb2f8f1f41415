namespace Velmorin.Client.Ui;

/// <summary>A round button with a picture and a name that come from a sheet, as the events at home have them.</summary>
public sealed class UIGoldCircleButtonWithText : UIButton
{
    readonly Picture icon;
    readonly Label text = new Label(Texts.RoundButtonLabel with { LineHeight = 19 }).Shrinking();

    /// <param name="room">The widest that its name may be.</param>
    public UIGoldCircleButtonWithText(float size = 96, float room = 164)
    {
        (PressedScale, Width, Height) = (0.94f, size, size);
        var pill = new Stack { text }.Padded(new(8, 5)).On(Shapes.RoundButtonPill with { Form = new Rounded(16) });
        // It reaches out of the button, and is pressed with it.
        pill.TakesPointer = true;
        Add(new Shape(Shapes.RoundButton).Fill());
        icon = new Picture { DrawnWidth = size * 0.76f }.AtCenter(0, 2, size * 0.76f, size * 0.76f);
        Add(icon);
        Add(new Column(0, Align.Center) { pill }.AtTop(size - 17, room));
    }

    public string Id { get; private set; } = "";

    /// <summary>An empty icon or key leaves the one that is there.</summary>
    public void Init(string id, string? iconName, string? textLocalizationKey, bool badgeIsActive, Action? onClick, Action? onClickCallback = null)
    {
        Id = id;
        if (!string.IsNullOrEmpty(iconName)) icon.Address = iconName;
        if (!string.IsNullOrEmpty(textLocalizationKey)) text.Text = textLocalizationKey;
        SetBadgeState(badgeIsActive);
        SetOnClickAction(() =>
        {
            onClick?.Invoke();
            onClickCallback?.Invoke();
        });
    }
}
