namespace Velmorin.Client.Ui;

/// <summary>What was gained, card by card under a ribbon and over the whole screen. Whoever is among it is introduced.</summary>
public sealed class RewardsOnShow : Node
{
    /// <summary>Cards beyond these lie outside the view, and come together with the last.</summary>
    const int CardsInTurn = 15;

    /// <summary>So few have the whole light to themselves, and stand larger in it.</summary>
    const int MostInFullLight = 3;

    const float CardsAt = -54;

    readonly GameUi ui;
    readonly RewardRays fullLight = new() { Above = CardsAt, Light = RayLight.Cream }, quietLight = new();
    readonly TitleRibbon ribbon = new("#label_rewards");
    readonly Grid cards = new(RewardCard.Large, 217, 44, columns: 5) { Width = 1144, Centered = true, Padding = new(24, 20, 24, 36) };
    readonly Row fewCards = new(64);
    [Unnamed] readonly ScrollView viewport = new() { CentersWhatFits = true };

    public RewardsOnShow(GameUi ui)
    {
        this.ui = ui;
        this.Fill();
        viewport.Add(cards);
        Add(fullLight, quietLight, new Confetti().At(40, 0, 420, 360), new Confetti().AtTopRight(40, 0, 420, 360));
        Add(ribbon.AtCenter(0, 356), viewport.AtCenter(0, CardsAt, 1144, 620), fewCards.AtCenter(0, CardsAt));
    }

    public void Show(List<RewardBase> rewards)
    {
        var isFew = rewards.Count <= MostInFullLight;
        (fullLight.Active, quietLight.Active) = (isFew, !isFew);
        var shown = new List<RewardVisual>();
        Fill(fewCards, RewardCard.Great, isFew ? rewards : []);
        Fill(cards, RewardCard.Large, isFew ? [] : rewards);
        viewport.Offset = Vector2.Zero;
        ribbon.Pop(1.06f);
        this.PlaySound(Sounds.Reward(shown.Select(card => card.Rarity).DefaultIfEmpty().Max()));
        // It outlasts this showing: a scene on the way may hide the window.
        Life.Start(() => ui.Introductions.Introduce(rewards));

        void Fill(Node list, float cardWidth, List<RewardBase> some) => list.Show(some, () => new RewardVisual(ui, cardWidth), (card, reward) =>
        {
            card.Init(reward);
            card.Card.Appear(Math.Min(shown.Count, CardsInTurn));
            shown.Add(card);
        });
    }
}
