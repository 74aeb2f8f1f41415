/*
 * Lays out the golden pass dialog: a book with the instant rewards on the left, and two previews
 * above the buy button on the right. Layout only places the nodes; PrepareForShow fills them each
 * time. The nested Preview serves both lists, the rewards already reached and those still ahead.
 */
namespace Velmorin.Client.Features;

partial class BattlePassBuyPremiumWindow
{
    readonly Label title1TMP = new(Texts.WindowTitle);
    readonly Label title2TMP = new Label(Texts.Heading) { Height = 44 }.Shrinking();
    readonly RewardList specialResourcesRewardsContainer = new(ui, RewardCard.Small);
    readonly Row onlyResourcesRewardsContainer = new Row(10).Padded(new(26, 0)).Spreading(Spread.Center);
    readonly Picture instantIcon = new Picture().Sized(52, 52);
    readonly Label buyPremiumRewardsTMP = new Label(Texts.OnCapsule).Shrinking();
    readonly Preview activateToObtainRewards = new(ui, "#battle_pass_reached_already", Shapes.SeaCard);
    readonly Preview achieveRewards = new(ui, "#battle_pass_still_on_the_way", Shapes.Card);
    readonly UIButton buyPremiumButton = Buttons.Main(size: ButtonSize.Wide);

    protected override Node Layout()
    {
        onlyResourcesRewardsContainer.On(Shapes.Capsule).Add(instantIcon, buyPremiumRewardsTMP.Growing());
        var book = new Node
        {
            new Showcase(Lights.Gold, 800, lightAt: new(0.5f, 0.4f)).Fill(),
            new Picture("card-battle-pass") { Rotation = 8 }.AtCenter(0, 80, 420, 480).Bobbing(),
            new Column(20, Align.Center) { specialResourcesRewardsContainer, onlyResourcesRewardsContainer.Sized(400, 80) }.AtBottom(36),
        };
        // The columns need 440 + 34 + 930 = 1404 of the 1480, which leaves 76 for the dialog's
        // sides. Widen one and the other or the dialog must follow.
        return new Dialog(heading: title1TMP, width: 1480)
        {
            new Row(34, Align.Stretch)
            {
                book.Sized(440, 694),
                new Column(20) { title2TMP, activateToObtainRewards, achieveRewards, buyPremiumButton.Centered() }.Sized(930, 694),
            },
        };
    }

    /// <summary>A heading over rewards that scroll sideways.</summary>
    sealed class Preview : Node
    {
        readonly RewardList rewards;
        readonly Label nothing = new(Texts.Muted, "#label_empty");
        [Unnamed] readonly ScrollView shelf;

        public Preview(GameUi ui, string heading, ShapeStyle ground)
        {
            Height = 230;
            // The shelf wraps the reward list and is kept in a field because Show has to reset its
            // scrolling.
            shelf = Wares.Shelf(rewards = new RewardList(ui, 120, 24).Padded(new(32, 12)), Spread.Start);
            Add(new Shape(ground).Fill(), new Label(Texts.RowTitle, heading).At(26, 12), shelf.FillBottom(176, margin: 3), nothing.AtCenter(0, -20));
        }

        /// <summary>
        /// Goes back to the start of the shelf, so a place scrolled to earlier doesn't carry over
        /// to new rewards. An empty list shows the note instead.
        /// </summary>
        public void Show(List<RewardBase> shown)
        {
            rewards.Show(shown);
            (nothing.Active, shelf.Offset) = (shown.Count == 0, Vector2.Zero);
        }
    }
}
