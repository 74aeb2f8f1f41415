/*
 * Puts a question with yes, no and close, and hands the answer to one of two callbacks. Init
 * stores the question and both callbacks, and Toggle only shows or hides the panel. An answer
 * doesn't hide it, so that is left to the callbacks or the owner.
 */
namespace Velmorin.Client.Features;

/// <summary>Asks whether a pick is meant. It stands below the faces, without a veil, and answers once.</summary>
public sealed class DSEVisualChoiceConfirmView : Node
{
    readonly UIStateChanger stateChanger = new() { CustomTransitions = [new("*", UIStateChanger.OnState, Motion.WindowIn.Seconds, Motion.WindowIn.Ease)] };
    readonly Label question = new(Texts.Heading with { Size = 40, LineHeight = 50, Align = TextAlign.Center });
    readonly UIButton leftButton = Buttons.Quiet("#no");
    readonly UIButton rightButton = Buttons.Main("#yes").AnswersEnter();
    readonly UIButton closeButton = Buttons.Close();
    (Action? Left, Action? Right) actions;

    public DSEVisualChoiceConfirmView()
    {
        // Waits at 0.92 of its size and grows to full size when switched on.
        this.AtCenter(0, -155).Scale = new(0.92f);
        this.When(UIStateChanger.OnState, show: true, alpha: 1, place: node => node.Scale = Vector2.One, of: stateChanger);
    }

    protected override Node Layout() => new Panel(width: 720)
    {
        question,
        new ButtonRow { leftButton, rightButton },
        closeButton,
    };

    protected override void OnCreated()
    {
        leftButton.SetOnClickAction(OnLeftButton);
        // Closing counts as a no.
        closeButton.SetOnClickAction(OnLeftButton);
        rightButton.SetOnClickAction(OnRightButton);
    }

    public void Init(string text, Action cancel, Action confirm) => (question.Text, actions) = (text, (cancel, confirm));

    public void Toggle(bool on, bool instant = false) => stateChanger.Go(UIStateChanger.StateFor(on), instant);

    public void OnLeftButton() => Answer(actions.Left);

    public void OnRightButton() => Answer(actions.Right);

    void Answer(Action? action)
    {
        // Cleared before the call, so a second click finds nothing to invoke, and a callback that
        // calls Init again keeps its new actions.
        actions = default;
        action?.Invoke();
    }
}
