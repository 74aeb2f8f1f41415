namespace Velmorin.Client.Features;

/// <summary>Which circle buttons stand at home now: the sheet gives order and locks, each feature the rule of its own.</summary>
public sealed class HomeMainButtonsHelper(Player player, ClientActivities activities, ScopeNode scope, IEnumerable<HomeButtonRule> rules)
{
    OrderedDictionary<string, HomeMainButtonsConfigData> Rows => player.Table<HomeMainButtonsConfigProvider>().homeMainButtons;

    public IReadOnlyList<HomeMainCircleButtonData> GetActiveButtons(int limit, out bool isMoreThanLimit)
    {
        CheckActivities();
        isMoreThanLimit = false;
        List<HomeMainCircleButtonData> buttons = [];
        foreach (var row in Rows.Values)
        {
            if (!player.IsUnlocked(row.binaryUnlockData) || !TryGetCircleButtonData(row, out var button)) continue;
            isMoreThanLimit = buttons.Count >= limit;
            if (isMoreThanLimit) break;
            buttons.Add(button);
        }
        return buttons;
    }

    /// <summary>A row whose rule fails is left out, so that one misspelt name doesn't take the whole screen with it.</summary>
    public bool TryGetCircleButtonData(HomeMainButtonsConfigData configData, [NotNullWhen(true)] out HomeMainCircleButtonData? circleButtonData)
    {
        circleButtonData = null;
        try
        {
            if (rules.FirstOrDefault(rule => rule.Covers(configData.name))?.Ask(configData.name) is not { } button) return false;
            circleButtonData = new(configData, button);
        }
        catch (Exception error)
        {
            LogUtil.LogError(this, $"The home button '{configData.name}' is skipped: {error}");
            return false;
        }
        scope.Life.Start(circleButtonData.CheckBadge);
        return true;
    }

    /// <summary>One for each row: whether its button stands, as the screen will ask it.</summary>
    public IEnumerable<Action> Questions() => Rows.Values.Select(row => (Action)(() =>
    {
        if (player.IsUnlocked(row.binaryUnlockData)) rules.FirstOrDefault(rule => rule.Covers(row.name))?.Ask(row.name);
    }));

    public bool IsHomeMainButtonUnlocked(string buttonName) => Rows.TryGetValue(buttonName, out var row) && player.IsUnlocked(row.binaryUnlockData);

    /// <summary>Whether the button stands, and the resource can be earned behind it.</summary>
    public bool LeadsTo(string buttonName, string resourceId) => IsHomeMainButtonUnlocked(buttonName) &&
        rules.FirstOrDefault(rule => rule.Covers(buttonName))?.Ask(buttonName) is { } button && button.Gives?.Invoke(resourceId) != false;

    public void CheckActivities() => activities.CheckActivities();
}
