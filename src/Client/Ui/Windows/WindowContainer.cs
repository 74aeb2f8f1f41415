/*
 * While enabled, listens for the close action and hands each press to one callback; every late
 * update drives the shelf, once one is set.
 */
namespace Velmorin.Client.Ui;

/// <summary>Holds all windows; the last active one is on top. Brings the back key.</summary>
[Unnamed]
public sealed class WindowContainer : Node, ILateUpdates
{
    public const string CloseAction = "UI/Close";

    InputAction? closeAction;
    Action? onClose;

    internal WindowShelf? Shelf { get; set; }

    /// <summary>
    /// Replaces the earlier callback rather than adding to it.
    /// </summary>
    public void AddListener(Action callback) => onClose = callback;

    void ILateUpdates.LateUpdate() => Shelf?.Update();

    protected override void OnEnabled()
    {
        closeAction = Game.Input.Action(CloseAction);
        closeAction.Performed += Close;
    }

    protected override void OnDisabled()
    {
        // Without this, a disabled container would still pass presses on.
        if (closeAction is not null) closeAction.Performed -= Close;
        closeAction = null;
    }

    void Close(float value, string control) => onClose?.Invoke();
}
