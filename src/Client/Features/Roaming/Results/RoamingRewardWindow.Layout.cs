namespace Velmorin.Client.Features;

partial class RoamingRewardWindow
{
    readonly AddressableSkeletonDataLoader member = new();
    readonly Confetti hearts = new(8, hearts: true);
    readonly RewardVisual reward = new(ui, 340);
    readonly CharacterCard fellowCard = new(400, 520);
    [Unnamed] readonly Node prize = new();
    readonly BondHeart heart = new(260);
    readonly Label gainLabel = new Label(Texts.Title(46, Colors.DeepSea).InMiddle()).Shrinking();
    readonly Label descriptionLabel = new(Texts.DialogText);
    readonly FameGained fame = new(ui);
    readonly IncomeFameSliders incomeFameSliders = new(ui);
    readonly UIButton okButton = Buttons.Main("#label_ok").HidesWindow().AnswersEnter();

    protected override Node Layout()
    {
        prize.Add(reward.AtCenter(), fellowCard.AtCenter());
        var panel = new Panel("#roaming_meeting", width: 820, icon: "sparkling-heart", gap: 18)
        {
            heart.Centered(),
            gainLabel,
            descriptionLabel,
            fame,
            incomeFameSliders,
            new ButtonRow { okButton },
        };
        return MeetingScreen.Around(panel, member, hearts.At(100, 100, 860, 600), prize.Fill());
    }
}
