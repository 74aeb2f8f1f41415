namespace Velmorin.Client.Features;

/// <summary>A question with two answers that look alike. Skipped, it goes on waiting.</summary>
public sealed class StageEventQuestionWindow(GameUi ui) : StageEventWindow(ui)
{
    const string First = "1", Second = "2";

    static readonly ButtonSize answer = ButtonSize.Large with { Text = 32 };

    readonly CustomizationSpineLoader heroine = new();
    readonly UIButton firstOptionButton = Buttons.Second(size: answer);
    readonly UIButton secondOptionButton = Buttons.Second(size: answer);
    readonly UIButton skipButton = Buttons.Quiet("#label_skip", ButtonSize.Small with { MinWidth = 220 }).HidesWindow();

    protected override Node Layout()
    {
        var bubble = new Shape(new(new Bubble(30, 44), Colors.White)) { new Label(Texts.Title(76, Colors.Teal), "?").AtCenter(0, 10) };
        bubble.At(660, 40, 128, 124).Moved(time => bubble.Position = new(660, -40 + MathF.Round(6 * (float)Math.Sin(time / 1.6 * Math.Tau))));
        var deck = new Node { new Picture("scene-deck") { DrawnWidth = 1084 }.AtCenter(0, 0, 1084, 610), heroine.AtTop(-30, 520, 736), bubble }.At(0, 0, 1084, 440).Clipped(24);
        return new Dialog(heading: titleLabel, width: 1160, icon: "event-bottle", closes: false)
        {
            new Node { deck, new Stack { descriptionLabel }.Padded(new(34, 24)).On(Shapes.Card).AtBottom(0, 940) }.Sized(1084, 500),
            new Row(28) { firstOptionButton.Sized(528, 108), secondOptionButton.Sized(528, 108) }.Padded(new(0, 20, 0, 10)),
            skipButton.Centered(),
        };
    }

    protected override void OnCreated()
    {
        firstOptionButton.SetOnClickAction(() => Choose(First));
        secondOptionButton.SetOnClickAction(() => Choose(Second));
    }

    protected override void PrepareForShow()
    {
        base.PrepareForShow();
        firstOptionButton.InitCenteredText(Data.ChoiceKey(Data.IsWinAnswer(First)));
        secondOptionButton.InitCenteredText(Data.ChoiceKey(Data.IsWinAnswer(Second)));
        Showing.Start(async () =>
        {
            await heroine.ShowHeroine(Ui.Player);
            if (heroine.Target.HasAnimation("think")) heroine.Target.Play("think", loop: true);
        });
    }

    protected override void OnHide() => heroine.Release();

    void Choose(string choice) => Answer(new MakeRandomEventDecisionCommand { Id = Data.Id, Choice = choice }, Data.IsWinAnswer(choice));
}
