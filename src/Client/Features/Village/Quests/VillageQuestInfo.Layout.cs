/*
 * Builds the quest window out of a map banner with the quest's words and progress, a rewards card
 * and a button, leaving its fields for PrepareForShow to fill at each show.
 */
namespace Velmorin.Client.Features;

partial class VillageQuestInfo
{
    static readonly ShapeStyle dusk = new(Form.Rectangle, new Fill(Colors.DeepSea, Colors.DeepSea.WithAlpha(0), 90, Colors.DeepSea, 0.68f));

    readonly Label title = new(Texts.WindowTitle);
    readonly Label questTitleText = new Label(Texts.Title(46, Colors.Cream).OverPicture()).Shrinking();
    readonly UISlider slider = new(Colors.Stamina, height: 44, track: Colors.Cream);
    readonly RewardList rewards = new(ui, RewardCard.Normal, gap: 34);
    readonly UIButton goToButton = Buttons.Main("#label_go").AnswersEnter();
    [Unnamed] readonly Row rewardsCard = new Row(20).Padded(new(36, 24, 40, 26)).On(Shapes.SeaCard);

    protected override Node Layout()
    {
        // Filled here and not beside the field, since a C# field initializer can't use another
        // instance field such as rewards.
        rewardsCard.Add(new Picture("chest-gold").Sized(180, 180),
            new Label(Texts.Title(34, Colors.DeepSea), "#label_rewards").Shrinking().Growing(), rewards);
        return new Dialog(heading: title, icon: "scroll", width: 1060)
        {
            new Node
            {
                // Order matters: the dusk lies over the map and under the cream words, which would
                // be hard to read on the bare picture.
                new Picture("chapter-4-map").AtCenter(190, 20, 640, 360),
                new Shape(dusk).At(0, 0, 620, 270),
                questTitleText.At(40, 14, 460, 168),
                slider.At(40, 190, 500),
            }.Sized(984, 270).Clipped(24),
            rewardsCard,
            goToButton.Sized(380, 84).Centered(),
        };
    }
}
