namespace Velmorin.Client.Features;

/// <summary>The whole screen as a button that raises "Click". Enter and Escape do the same, and answer no window meanwhile.</summary>
public sealed class TutorialClickToContinue : Node
{
    public const string Trigger = "Click";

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
        if (button.ActiveInTree) TakeKeys(button.WhileActive);
    }

    void TakeKeys(Lifetime shown)
    {
        InputAction[] answers = [Game.Input.Action(TwoButtonsWindow.ConfirmInputAction), Game.Input.Action(WindowContainer.CloseAction)];
        Game.Input.KeyPressed += Press;
        foreach (var answer in answers) answer.Disable();
        shown.OnEnd(() =>
        {
            Game.Input.KeyPressed -= Press;
            // Not within the key press that has ended it.
            Game.MainQueue.Post(() => Array.ForEach(answers, answer => answer.Enable()));
        });
    }

    void Press(Key key)
    {
        if (key is Key.Enter or Key.Escape && Game.Input.KeyIsFor(button)) button.Click();
    }
}
