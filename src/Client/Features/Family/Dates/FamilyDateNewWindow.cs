namespace Velmorin.Client.Features;

/// <summary>An invitation: the date that follows has not been had before.</summary>
public sealed class FamilyDateNewWindow : UIWindowBase
{
    const double BeatSeconds = 1.2;

    readonly Picture letter = new("date-letter");
    readonly UIButton closeButton = Buttons.Main("#date_lets_go", ButtonSize.Wide).HidesWindow().AnswersEnter();

    public override bool IsGreatMoment => true;

    protected override void OnShowStart()
    {
        this.PlaySound("message_received");
        letter.Arrive(new(-160, -60));
        this.Play(Tween.Between(24, 4, degrees => letter.Rotation = degrees, Motion.CountUp.Seconds, Ease.OutBack));
        Showing.Every(BeatSeconds, () => letter.Pop(1.03f));
    }

    protected override Node Layout() => DateScreen.With(
        new TitleRibbon("#date_new").AtTop(56),
        new Node { letter.AtCenter(0, 0, 800, 622) }.AtTop(262, 800, 622),
        closeButton.AtBottom(62));
}
