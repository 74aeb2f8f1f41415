namespace Velmorin.Client.Ui;

/// <summary>
/// Darkens what lies behind a window and keeps the pointer from it. Once no window behind is coming or going, it blurs them.
/// The blur is a still picture, so it is taken again when they change.
/// </summary>
public sealed class Veil : Shape, IUpdates
{
    readonly List<UIWindowBase> pictured = [];
    readonly List<UIWindowBase> behind = [];
    UIBlurredScreencap? blur;
    UIWindowBase? window;

    public Veil(SKColor color) : base(new ShapeStyle(Form.Rectangle, color))
    {
        this.Fill();
        TakesPointer = true;
    }

    public void Update()
    {
        if (blur is null || window is { IsLeaving: true }) return;
        FindWindowsBehind();
        var areStill = behind.TrueForAll(static other => other.IsStill);
        if (blur.Active) blur.Active = areStill && behind.SequenceEqual(pictured);
        else if (areStill && IsSeen())
        {
            pictured.Clear();
            pictured.AddRange(behind);
            blur.Active = true;
        }
    }

    protected override void OnCreated()
    {
        if (ControlServices.Of(Game).Blur is null) return;
        window = FindAbove<UIWindowBase>();
        Add(blur = new UIBlurredScreencap { Veil = Style.Fill.From, Behind = this, Active = false });
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        blur?.Active = false;
    }

    void FindWindowsBehind()
    {
        behind.Clear();
        if (window?.Parent?.Children is not { } windows) return;
        for (var i = 0; windows[i] != window; i++)
        {
            if (windows[i] is UIWindowBase { Active: true } other) behind.Add(other);
        }
    }

    /// <summary>Only a veil that is drawn can tell what lies behind it from what lies in front.</summary>
    bool IsSeen()
    {
        var opacity = 1f;
        for (Node? node = this; node is not null; node = node.Parent) opacity *= node.Alpha;
        return opacity > 0.01f && window?.Parent?.LastActiveChild() == window;
    }
}
