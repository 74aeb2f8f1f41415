namespace Velmorin.Client.Ui;

/// <summary>Shows or hides the node.</summary>
public sealed class GameObjectToggleState(Node target) : StateValues<bool>(target, false)
{
    public override void SetStateInstant(string state) => Target.Active = ValueIn(state);

    public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default) => SwitchAtEnd(state, time, token);
}

/// <summary>Lets the node take the pointer, or the pointer pass through it.</summary>
public sealed class GraphicRaycastTargetToggleState(Node target) : StateValues<bool>(target, false)
{
    public override void SetStateInstant(string state) => Target.TakesPointer = Target.BlocksPointer = ValueIn(state);

    public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default) => SwitchAtEnd(state, time, token);
}

/// <summary>Colours a picture, a shape or a ring.</summary>
public sealed class ImageColorState(Node target) : StateValues<SKColor>(target, SKColors.White)
{
    public override void SetStateInstant(string state) => Color = ValueIn(state);

    public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default) =>
        Tween.To(() => Color, c => Color = c, ValueIn(state), time, ease).For(Target);

    internal SKColor Color
    {
        get => Target switch
        {
            Picture picture => picture.Tint,
            Shape shape => shape.Style.Fill.From,
            Ring ring => ring.Color,
            _ => throw new InvalidOperationException($"{Target} has no colour."),
        };
        private set
        {
            if (Target is Picture picture) picture.Tint = value;
            else if (Target is Shape shape) shape.Style = shape.Style with { Fill = value };
            else ((Ring)Target).Color = value;
        }
    }
}

public sealed class TextColorState(Label label) : StateValues<SKColor>(label, SKColors.White)
{
    public override void SetStateInstant(string state) => label.Color = ValueIn(state);

    public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default) =>
        label.ColorTo(ValueIn(state), time, ease);
}

/// <summary>Changes the picture, by its address.</summary>
public sealed class ImageSpriteState(Picture picture) : StateValues<string>(picture, "")
{
    public override void SetStateInstant(string state) => picture.Address = ValueIn(state);

    public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default) => SwitchAtEnd(state, time, token);
}

public sealed class LayoutElementMinHeightState(Node target) : StateValues<float>(target, -1)
{
    public override void SetStateInstant(string state) => Height = ValueIn(state);

    public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default) =>
        Tween.To(() => Height, h => Height = h, ValueIn(state), time, ease).For(Target);

    float Height
    {
        get => Target.MinHeight;
        set
        {
            Target.MinHeight = value;
            Target.MarkLayout();
        }
    }
}

/// <summary>Moves, sizes, turns and scales the node.</summary>
public sealed class RectTransformState(Node target) : StateValues<RectTransformParams>(target, RectTransformParams.CaptureFrom(target))
{
    public override void SetStateInstant(string state) => ValueIn(state).ApplyTo(Target);

    public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default)
    {
        var to = ValueIn(state);
        var change = new TweenSequence()
            .Together(Target.ScaleTo(to.LocalScale, time, ease))
            .Together(Target.RotateTo(to.RotationZ, time, ease));
        return RectTransformParams.IsPlacedByOthers(Target) ? change : change
            .Together(Target.MoveTo(to.AnchoredPosition, time, ease))
            .Together(Target.AnchorMinTo(to.AnchorMin, time, ease))
            .Together(Target.AnchorMaxTo(to.AnchorMax, time, ease))
            .Together(Target.PivotTo(to.Pivot, time, ease))
            .Together(Target.ResizeTo(to.SizeDelta, time, ease));
    }
}

/// <summary>Fades the node with all below it. Invisible things take no pointer, from the moment in which they begin to fade.</summary>
public sealed class CanvasGroupAlphaState(Node target) : StateValues<float>(target, 0)
{
    /// <summary>Off: it takes the pointer or not, whatever its opacity.</summary>
    public bool ToggleInteractableOnZero { get; init; } = true;

    /// <summary>Switches the node off when it has faded away, and on before it appears.</summary>
    public bool DisableGameObjectOnZero { get; init; }

    public override void SetStateInstant(string state)
    {
        var alpha = ValueIn(state);
        SwitchPointer(alpha > 0);
        if (DisableGameObjectOnZero) Target.Active = alpha > 0;
        Target.Alpha = alpha;
    }

    public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default)
    {
        var alpha = ValueIn(state);
        SwitchPointer(alpha > 0);
        if (DisableGameObjectOnZero && alpha > 0) Target.Active = true;
        return Target.FadeTo(alpha, time, ease).OnComplete(() =>
        {
            if (DisableGameObjectOnZero && alpha == 0 && !token.IsCancellationRequested) Target.Active = false;
        });
    }

    void SwitchPointer(bool on)
    {
        if (ToggleInteractableOnZero) Target.Interactable = Target.BlocksPointer = on;
    }
}

/// <summary>Lets the node be used. That ends at once, and begins when the change is done.</summary>
public sealed class ToggleComponentState(Node target) : StateValues<bool>(target, false)
{
    public override void SetStateInstant(string state) => Target.Interactable = ValueIn(state);

    public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default)
    {
        if (ValueIn(state)) return SwitchAtEnd(state, time, token);
        SetStateInstant(state);
        return new TweenSequence();
    }
}
