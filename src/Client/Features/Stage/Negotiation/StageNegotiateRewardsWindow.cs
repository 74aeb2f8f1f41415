namespace Velmorin.Client.Features;

/// <summary>The lantern is back: what the boss gave with it, and how near the next rank is now.</summary>
public sealed class StageNegotiateRewardsWindow(GameUi ui) : UIWindowBase<List<RewardBase>>
{
    /// <summary>More cards than these must be smaller.</summary>
    const int MostLargeCards = 6;

    readonly TitleRibbon ribbon = new("#label_agreement");
    readonly RewardList largeCards = new(ui, RewardCard.Large, 40);
    readonly RewardList cards = new(ui, RewardCard.Normal, 34);
    readonly RankMedal rankMedal = new(130);
    readonly Label profileRankNameText = new Label(Texts.Heading).Shrinking();
    readonly IncomeFameSliders sliders = new(ui) { Gap = 2, Width = 520 };
    readonly UIButton closeButton = new UIButton().HidesWindow().AnswersEnter();

    protected override PointerUse Uses => PointerUse.Click;

    protected override Node Layout()
    {
        closeButton.Add(new Label(Texts.DialogText.OverPicture(), "#tutorial_tap_to_continue").Fill());
        return new FullScreen(veil: Colors.RewardVeil)
        {
            new RewardRays { Above = 180, Light = RayLight.Cream },
            new Confetti().At(40, 0, 420, 360),
            new Confetti().AtTopRight(40, 0, 420, 360),
            new Node { new Glow(560), new Picture("reef-lantern").AtCenter(0, 0, 196, 310) }.AtCenter(0, 180),
            ribbon.AtTop(36),
            largeCards.AtCenter(0, -110),
            cards.AtCenter(0, -110),
            new Row(24) { rankMedal, profileRankNameText.Growing(), sliders }.Padded(new(28, 0)).On(Shapes.Card).AtBottom(116, 1080, 172),
            closeButton.AtBottom(24, 700, 72),
        };
    }

    protected override void PointerClicked(PointerEvent e) => HideWindow();

    protected override void OnShowStart()
    {
        var rank = ui.Player.Profile.Profile.PlayerRank;
        (rankMedal.Rank, profileRankNameText.Text) = (rank, RankMedal.NameOf(rank));
        sliders.Empty();
        sliders.Init(slides: true);

        var (used, other) = Data.Count > MostLargeCards ? (cards, largeCards) : (largeCards, cards);
        other.Show([]);
        used.Show(Data);
        foreach (var (order, card) in used.Children.OfType<RewardVisual>().Take(Data.Count).Index()) card.Card.Appear(order);
        ribbon.Pop(1.06f);
        this.PlaySound("victory");
    }
}
