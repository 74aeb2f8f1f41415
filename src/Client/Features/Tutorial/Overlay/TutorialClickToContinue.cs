namespace Velmorin.Client.Features;

/// <summary>The whole screen as a button that raises "Click". Enter does the same, and answers no window meanwhile.</summary>
public sealed class TutorialClickToContinue : Node
{
    public const string Trigger = "Click";

    const string KeyAction = "Tutorial/Continue";

    readonly UIButton button = new() { PressedScale = 1, Active = false };
    readonly HashSet<object> waiting = [];

    public TutorialClickToContinue(ITutorialModule tutorial)
    {
        Add(button.Fill());
        button.SetOnClickAction(() => tutorial.Trigger(Trigger));
    }

    public bool IsOn => button.Active;

    /// <param name="waiter">Tutorials run side by side: the button stays until the last has had its tap.</param>
    public void Toggle(bool on, object waiter)
    {
        if (on) waiting.Add(waiter);
        else waiting.Remove(waiter);
        if (waiting.Count > 0 == IsOn) return;
        button.Active = waiting.Count > 0;
        if (button.ActiveInTree) TakeEnter(button.WhileActive);
    }

    protected override void OnCreated()
    {
        Game.Input.Bind(KeyAction, Key.Enter);
    }

    void TakeEnter(Lifetime shown)
    {
        var (own, confirm) = (Game.Input.Action(KeyAction), Game.Input.Action(TwoButtonsWindow.ConfirmInputAction));
        own.Performed += Press;
        confirm.Disable();
        shown.OnEnd(() =>
        {
            own.Performed -= Press;
            // Not within the key press that has ended it.
            Game.MainQueue.Post(confirm.Enable);
        });

        void Press(float value, string control) => button.Click();
    }
}
