namespace Velmorin.Client.Ui;

public static class EnterKey
{
    /// <summary>Enter presses this button while it can be seen in the window on top.</summary>
    public static T AnswersEnter<T>(this T button) where T : UIButton
    {
        button.Add(new Listener());
        return button;
    }

    sealed class Listener : Node
    {
        InputAction Confirm => Game.Input.Action(TwoButtonsWindow.ConfirmInputAction);

        protected override void OnEnabled() => Confirm.Performed += Press;

        protected override void OnDisabled() => Confirm.Performed -= Press;

        // Not while the window comes or goes: one press must not answer two windows, nor one of them twice.
        void Press(float value, string control)
        {
            if (IsInteractable && FindAbove<UIWindowBase>() is { IsAtRest: true } && FindAbove<UIButton>() is { } button && Game.Input.KeyIsFor(button)) button.Click();
        }
    }
}
