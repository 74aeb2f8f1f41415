namespace Velmorin.Client.Ui;

/// <summary>What a tooltip shows, on dark paper with a pointer to what it explains. Derive from <see cref="TooltipView{T}"/>.</summary>
public abstract class TooltipView : Stack, IDisposable
{
    /// <summary>Room around the paper for its pointer.</summary>
    protected const float Margin = 19;
    const float PointerWidth = 36;

    readonly UIStateChanger stateChanger = new();
    readonly Shape paper = new(Shapes.Tooltip) { Floats = true };
    readonly Shape pointer = new(Shapes.Tooltip) { Floats = true, Active = false };

    protected TooltipView()
    {
        Floats = TakesPointer = true;
        Padding = new(24 + Margin, 18 + Margin);
        Add(paper.Fill(Margin));
        Add(pointer);
        this.When(UIStateChanger.OnState, alpha: 1, of: stateChanger);
    }

    public Task Show(bool instant = false) => Toggle(true, instant);

    public Task Hide(bool instant = false) => Toggle(false, instant);

    /// <summary>Ends with the change; a change that still runs stops where it is.</summary>
    public Task Toggle(bool on, bool instant = false) =>
        stateChanger.SetState(on ? UIStateChanger.OnState : UIStateChanger.OffState, instant ? 0 : null, cancelPrevious: true);

    /// <summary>Lets go of what the content holds; runs on every hide.</summary>
    public virtual void Dispose() => GC.SuppressFinalize(this);

    /// <summary>Shows the pointer at the edge that looks at the target.</summary>
    /// <param name="target">The target's middle, seen from the tooltip's.</param>
    internal void PointTo(Vector2 target, Side side)
    {
        pointer.Active = true;
        pointer.Style = new ShapeStyle(new Wedge(side), Shapes.Tooltip.Fill);
        var reach = Size / 2 - new Vector2(Margin + 22 + PointerWidth / 2);
        var along = side is Side.Top or Side.Bottom ? Limited(target.X, reach.X) : Limited(target.Y, reach.Y);
        switch (side)
        {
            case Side.Top: pointer.AtBottom(0, PointerWidth, Margin).Position = new(along, 0); break;
            case Side.Bottom: pointer.AtTop(0, PointerWidth, Margin).Position = new(along, 0); break;
            case Side.Right: pointer.AtCenter(-Size.X / 2 + Margin / 2, along, Margin, PointerWidth); break;
            default: pointer.AtCenter(Size.X / 2 - Margin / 2, along, Margin, PointerWidth); break;
        }
    }

    /// <summary>With nothing to point at, it stays in the middle of the screen.</summary>
    protected internal virtual void StandAlone() => pointer.Active = false;

    static float Limited(float at, float reach) => Math.Clamp(at, -Math.Max(0, reach), Math.Max(0, reach));
}

/// <summary>A tooltip about something.</summary>
public abstract class TooltipView<TData> : TooltipView
{
    protected TData Data { get; private set; } = default!;

    public async Task SetData(TData data)
    {
        await Toggle(false, instant: true);
        Data = data;
        await InitContent();
    }

    /// <summary>Fills the view from <see cref="Data"/>.</summary>
    protected virtual Task InitContent() => Task.CompletedTask;
}
