namespace Velmorin.Client.Features;

/// <summary>One circle button as it is drawn: its row of the sheet and what its feature says.</summary>
public sealed class HomeMainCircleButtonData(HomeMainButtonsConfigData row, HomeButton button)
{
    public string Id => row.name;

    public string iconName => row.icon;

    public string textLocalizationKey => "#" + row.name;

    public Func<Task> onClick => button.Open;

    public Func<Task>? Prepare => button.Prepare;

    public bool ShowBadge { get; set; } = button.HasDot;

    /// <summary>The answer of a dot that had to be waited for has come.</summary>
    public event Action? BadgeChecked;

    public async Task CheckBadge(CancellationToken token)
    {
        if (button.LateDot is null) return;
        ShowBadge = await button.LateDot(token);
        BadgeChecked?.Invoke();
    }
}
