namespace Velmorin.Client.Features;

partial class ThreeDaysBundleWindow
{
    readonly Guest fellow = new(ui), family = new(ui);
    readonly Row changePageButtons = new(22);
    readonly Label title = new Label(Texts.Title(44, Colors.Cream).InMiddle().OverPicture()).Shrinking();
    [Unnamed] readonly Row gifts = new(22);
    readonly Row previews = new(22);
    readonly Picture plus = new Picture("plus-bold").Sized(40, 40);
    readonly RewardList rewardVisuals = new(ui, RewardCard.Large, 34);
    readonly UIButton purchaseButton = Buttons.Main(size: ButtonSize.Wide);
    readonly UIButton claimButton = Buttons.Main("#button_claim", ButtonSize.Wide).AnswersEnter();
    readonly Label waitUntilTomorrowTMP = new Label(Texts.DialogText, "#three_days_bundle_wait").Shrinking();
    readonly Row receivedMark = Stamp.Claimed();
    readonly UIButton closeButton = Buttons.CloseScreen();

    protected override Node Layout()
    {
        gifts.Add(previews, plus, rewardVisuals);
        return new FullScreen("dialogue-harbour-dusk", blur: 5, wash: Colors.Wash(0.55f), vignette: true, topFade: true)
        {
            fellow.At(-30, 0, 590, 1080),
            family.AtTopRight(-30, 0, 590, 1080),
            new Label(Texts.Hero(84), "#home_main_three_days_bundle").Shrinking().AtTop(44, 1300, 124),
            changePageButtons.AtTop(186),
            new Shape(Wares.Card)
            {
                Wares.Field(Lights.Lagoon).FillTop(510, Wares.Frame, Wares.Frame),
                title.FillTop(80, 22, 30),
                gifts.AtCenter(0, 36),
                new Node { purchaseButton, claimButton, waitUntilTomorrowTMP.Fill(), receivedMark }.FillBottom(120, 26, 30),
            }.AtTop(296, 740, 690),
            closeButton,
        };
    }

    /// <summary>One of the two who come with the bundle, with their plate.</summary>
    sealed class Guest : Node
    {
        readonly GameUi ui;
        readonly Seller figure = new();
        readonly UIButton button = new() { PressedScale = 1 };
        readonly CharacterViewInfo plate;
        int day;

        public Guest(GameUi ui)
        {
            (this.ui, plate) = (ui, new(ui));
            Add(figure.AtTop(90, 780, 1170), button.AtTop(200, 360, 640), plate.AtBottom(96, 440, 118));
        }

        public void Show((RewardBase Reward, int Day)? guest, Lifetime showing)
        {
            var person = guest is { } known ? ui.PersonOf(known.Reward) : null;
            Active = person is not null;
            if (person is null) return;
            day = guest!.Value.Day;
            plate.InitCharacter(person, isTaken: ClaimedBy(ui.Player) > day,
                line: person.Kind == RewardType.Family ? ui.Text("#invite_on_n_day", (day + 1).Digits()) : null);
            button.SetOnClickAction(() => ui.GoToPerson(person.AsReward));
            figure.Show(person.DefaultAssets.AnimationBig, showing, day == ClaimedBy(ui.Player) ? "wave" : null);
        }

        public void GreetOn(int shownDay)
        {
            if (Active && shownDay == day) figure.Greet("wave");
        }
    }
}
