namespace Velmorin.Client.Features;

/// <summary>The circle buttons at home, five to a column. Those that weren't there before pop in, one after the other.</summary>
public sealed class CircleButtons : Node
{
    const int InColumn = 5;
    const float Across = 164, Down = 148, ButtonSize = 96;
    const double Interval = 0.03;

    readonly List<(UIGoldCircleButtonWithText View, HomeMainCircleButtonData Data)> shown = [];

    public static int ColumnsFor(int count) => (count + InColumn - 1) / InColumn;

    /// <summary>From the upper left corner.</summary>
    public static Vector2 PlaceOf(int index) => new(index / InColumn * Across + (Across - ButtonSize) / 2, index % InColumn * Down);

    public void Clear() => shown.Clear();

    /// <param name="enter">Gets the button that was tapped, and what it opens.</param>
    public void Show(IReadOnlyList<HomeMainCircleButtonData> buttons, Func<Node, Func<Task>, Task> enter)
    {
        var before = shown.ConvertAll(button => button.Data.Id);
        var newcomers = 0;
        shown.Clear();
        this.Show(buttons, () => new UIGoldCircleButtonWithText(ButtonSize, Across - 4), (view, data) =>
        {
            var place = PlaceOf(shown.Count);
            shown.Add((view, data));
            view.Named(data.Id).AtCenter().Init(data.Id, data.iconName, data.textLocalizationKey, data.ShowBadge, null);
            (view.AnchorMin, view.AnchorMax, view.Position) = (Vector2.UnitY, Vector2.UnitY, new(place.X + ButtonSize / 2, -place.Y - ButtonSize / 2));
            view.SetOnClickAction(() => enter(view, data.onClick));
            data.BadgeChecked += () => ShowBadge(data);
            if (!before.Contains(data.Id)) PopIn(view, newcomers++ * Interval);
        });
        LayoutNow();
        Label.ShareSizes(Children);
    }

    public (UIGoldCircleButtonWithText View, HomeMainCircleButtonData Data)? Find(string idStart) =>
        shown.FindIndex(button => button.Data.Id.StartsWith(idStart, StringComparison.Ordinal)) is >= 0 and var index ? shown[index] : null;

    /// <summary>The answer may be for a record that has been replaced since.</summary>
    void ShowBadge(HomeMainCircleButtonData data) => shown.Find(button => button.Data == data).View?.SetBadgeState(data.ShowBadge);

    static void PopIn(Node view, double delay)
    {
        (view.Scale, view.Alpha) = (new(0.6f), 0);
        view.Play(new TweenSequence().Pause(delay)
            .Chain(view.ScaleTo(1, Motion.RewardCard.Seconds, Motion.RewardCard.Ease))
            .Together(view.FadeTo(1, Motion.RewardCard.Seconds)));
    }
}
