namespace Velmorin.Client.Ui;

/// <summary>Shows all people, or those of one temperament.</summary>
public sealed class CoreTypeFilter : Row
{
    const float DiscSize = 56;

    readonly Dictionary<CoreType, ChosenRing> rings = [];
    Action<CoreType>? onFilterChanged;

    public CoreTypeFilter() : base(6)
    {
        (Height, Padding) = (80, new(8, 0));
        this.On(Shapes.Capsule);
        foreach (var type in Enum.GetValues<CoreType>())
        {
            var face = type == CoreType.No ? All() : new TemperamentDisc(DiscSize) { Type = type };
            (rings[type] = new ChosenRing(DiscSize / 2, 6)).Fill(-2);
            var button = new UIButton { rings[type], new Stack { face }.Padded(4).Fill() }.Named(type.ToString());
            button.SetOnClickAction(() => SetFilter(type, withNotify: true));
            Add(button);
        }
        SetFilter(CoreType.No, withNotify: false);
    }

    public CoreType SelectedCoreType { get; private set; }

    public void Init(Action<CoreType> changed) => onFilterChanged = changed;

    public void SetFilter(CoreType coreType, bool withNotify)
    {
        SelectedCoreType = coreType;
        foreach (var (type, ring) in rings) ring.Active = type == coreType;
        if (withNotify) onFilterChanged?.Invoke(coreType);
    }

    /// <summary>True for those who pass the filter.</summary>
    public bool Lets(CoreType type) => SelectedCoreType == CoreType.No || SelectedCoreType == type;

    static Node All()
    {
        var pill = new Stack { Height = DiscSize, MinWidth = 100, Padding = new(18, 0) };
        pill.Add(new Label(Texts.Strong(26, Colors.DeepSea).InMiddle(), "#label_all"));
        return pill.On(new ShapeStyle(Form.Pill, Shapes.RoundButton.Fill));
    }
}
