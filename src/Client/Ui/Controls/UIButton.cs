using Velmorin.Engine.Input;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Controls;

/// <summary>Everything that can be pressed.</summary>
public class UIButton : Node
{
    Action? onClick;

    /// <summary>Replaces what a click does.</summary>
    public void SetOnClickAction(Action? action) => onClick = action;

    protected override PointerUse Uses => PointerUse.Press | PointerUse.Click | PointerUse.Hover;

    protected override void PointerClicked(PointerEvent e) => onClick?.Invoke();
}
