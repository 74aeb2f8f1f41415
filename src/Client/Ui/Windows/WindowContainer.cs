namespace Velmorin.Client.Ui;

/// <summary>Holds all windows; the last active one is on top. Brings the back key.</summary>
[Unnamed]
public sealed class WindowContainer : Node
{
    public const string CloseAction = "UI/Close";

    InputAction? closeAction;
    Action? onClose;

    public void AddListener(Action callback) => onClose = callback;

    protected override void OnEnabled()
    {
        closeAction = Game.Input.Action(CloseAction);
        closeAction.Performed += Close;
    }

    protected override void OnDisabled()
    {
        if (closeAction is not null) closeAction.Performed -= Close;
        closeAction = null;
    }

    void Close(float value, string control) => onClose?.Invoke();
}
