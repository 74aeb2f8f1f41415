namespace Velmorin.Client.Ui;

/// <summary>Asks the player to wait. Whoever shows it hides it again; it goes with the last of them.</summary>
public sealed class LoadingWindow : UIWindowBase, IUpdates
{
    const float DegreesASecond = 70;

    /// <summary>The button may come to lie under the pointer: the second half of a double click must not reach it.</summary>
    const double SecondsBeforeCancel = 1.5;

    readonly Picture wheel = new("ships-wheel");
    readonly Label hint = new(Texts.Strong(32, Colors.Cream).InMiddle());
    readonly UIButton cancelButton = Buttons.Second("#button_cancel");
    Action? giveUp;
    double waitBegan;

    public LoadingWindow() => KeepLoaded = true;

    /// <summary>For a wait that the player has to end: says what to do, and offers to give up.</summary>
    public void WaitForPlayer(string whatToDo, Action onGiveUp) => (hint.Text, giveUp, waitBegan) = (whatToDo, onGiveUp, Game.Clocks.Real);

    public void StopWaitingForPlayer() => (hint.Text, giveUp, cancelButton.Active) = ("", null, false);

    /// <summary>Whoever waits can't close it.</summary>
    public override void OnClosePress() => giveUp?.Invoke();

    protected override void OnCreated()
    {
        cancelButton.SetOnClickAction(OnClosePress);
        StopWaitingForPlayer();
    }

    protected override Node Layout() => new FullScreen(veil: Colors.Veil)
    {
        wheel.AtCenter(0, 40, 200, 200),
        new Label(Texts.Waiting, "#label_wait").AtCenter(0, -110),
        hint.AtCenter(0, -180),
        cancelButton.AtCenter(0, -290),
    };

    void IUpdates.Update()
    {
        wheel.Rotation = -(float)(Game.Clocks.Real * DegreesASecond % 360);
        cancelButton.Active = giveUp is not null && Game.Clocks.Real - waitBegan >= SecondsBeforeCancel;
    }
}
