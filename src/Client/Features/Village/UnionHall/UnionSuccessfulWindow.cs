/*
 * Celebrates a union: the player's ambassador and the offered one come in from two sides, with a
 * handshake between them and a reward. Layout sets the places, then PrepareForShow fills the cards
 * from ShowData and starts the movements and the sound. UnionRequestWindow passes a copy of the
 * ambassador made before the pairing, so the income and the reward are worked out from that
 * earlier state.
 */
namespace Velmorin.Client.Features;

/// <summary>Two ambassadors have found each other.</summary>
public sealed class UnionSuccessfulWindow(GameUi ui) : UIWindowBase<UnionSuccessfulWindow.ShowData>
{
    public sealed record ShowData(AmbassadorsUnionOfferDTO AmbassadorOffer, AmbassadorServerData Ambassador) : IShows<UnionSuccessfulWindow>;

    const float Apart = 240;

    readonly TitleRibbon ribbon = new("#label_union_done", width: AmbassadorMoment.RibbonWidth);
    readonly Partner own = new();
    readonly Partner offered = new();
    readonly Picture handshake = new("handshake");
    readonly RewardVisual reward = new(ui);

    /// <summary>
    /// The outer nodes hold the places, so that Arrive can move a partner inside them.
    /// </summary>
    protected override Node Layout() => AmbassadorMoment.Screen(ribbon, 0,
        new Node { own.Fill() }.AtCenter(-400, -50, 480, 720),
        new Node { offered.Fill() }.AtCenter(400, -50, 480, 720),
        new Node { new Glow(380), handshake.Fill() }.AtCenter(0, 70, 210, 210),
        AmbassadorMoment.TapToContinue(this),
        reward.AtCenter(0, -220));

    protected override void PrepareForShow()
    {
        var (offer, ambassador) = Data;
        own.Card.Greet(ambassador, "wave");
        // The offered one stands on the right, so it is turned left to face the player's own.
        offered.Card.Greet(offer.Rarity, offer.Portrait, offer.AmbassadorName, "wave", looksLeft: true);
        (own.Earnings.Text, offered.Earnings.Text) = (ui.IncomeText(ambassador.Earnings), ui.IncomeText(offer.Earnings));
        reward.Init(VillageCommandProcessor.GetInsightReward(ui.Player.Profile, ui.Player.Rules, ambassador));

        // Opposite offsets on one axis: each partner travels 240 from its own side towards the
        // handshake.
        own.Arrive(new(-Apart, 0));
        offered.Arrive(new(Apart, 0));
        reward.Card.Appear(5);
        handshake.Pop(1.25f);
        this.PlaySound("reward_ssr");
    }

    sealed class Partner : Column
    {
        /// <summary>
        /// Card and Earnings exist by now, as C# runs property initializers before the
        /// constructor's body.
        /// </summary>
        public Partner() : base(22) => Add(Card, Earnings);

        public AmbassadorCard Card { get; } = new(480, 616, frame: 8);

        public AmbassadorFact Earnings { get; } = new("i_resource_gold", "#label_income");
    }
}
