namespace Velmorin.Client.Features;

/// <summary>The whole screen as a button that raises "Click". Enter does the same, and answers no window meanwhile.</summary>
public sealed class TutorialClickToContinue : Node
{
    public const string Trigger = "Click";

    readonly UIButton button = new() { PressedScale = 1, Active = false };
    readonly HashSet<object> waiting = [];

    public TutorialClickToContinue(ITutorialModule tutorial, HappyMoment moment)
    {
        Add(button.Fill());
        button.SetOnClickAction(() =>
        {
            // The guide hasn't begun to speak yet.
            if (!moment.IsOn) tutorial.Trigger(Trigger);
        });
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

    void TakeEnter(Lifetime shown)
    {
        var confirm = Game.Input.Action(TwoButtonsWindow.ConfirmInputAction);
        Game.Input.KeyPressed += Press;
        confirm.Disable();
        shown.OnEnd(() =>
        {
            Game.Input.KeyPressed -= Press;
            // Not within the key press that has ended it.
            Game.MainQueue.Post(confirm.Enable);
        });
    }

    void Press(Key key)
    {
        if (key == Key.Enter && Game.Input.KeyIsFor(button)) button.Click();
    }
}
