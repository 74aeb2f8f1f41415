namespace Velmorin.Client.Features;

/// <summary>One door of the recruiting office. It lifts under the pointer.</summary>
public abstract class RecruitFellowTypeButton : UIButton
{
    protected const float DoorWidth = 438;

    const float Lift = 8;

    [Unnamed] readonly Node arriving = new Node().Fill();

    protected RecruitFellowTypeButton(float height)
    {
        (Width, Height, PressedScale) = (DoorWidth, height, 0.97f);
        arriving.Add(Body);
        Add(arriving);
        SetAction(() => LiftTo(Lift), ActionType.CursorEnter);
        SetAction(() => LiftTo(0), ActionType.CursorExit);
    }

    [field: Unnamed]
    protected Node Body { get; } = new Node().Fill();

    /// <param name="obtained">Empty for no such line.</param>
    public void Init(string title, string obtained, bool hasDot, Action open, bool isLocked = false)
    {
        Write(isLocked ? "#recruit_button_locked" : title, obtained, isLocked);
        SetBadgeState(hasDot);
        SetOnClickAction(open);
        Interactable = !isLocked;
    }

    public void Rise(double delay) => arriving.Arrive(new(0, -60), delay);

    protected abstract void Write(string title, string obtained, bool isLocked);

    void LiftTo(float height) => Body.Play(Body.MoveYTo(height, Motion.Change.Seconds, Motion.Change.Ease));
}
