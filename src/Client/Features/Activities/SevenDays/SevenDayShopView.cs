namespace Velmorin.Client.Features;

/// <summary>One offer of a day's shop. With many rewards it is twice as wide.</summary>
public sealed class SevenDayShopView(GameUi ui, Action onBought) : OfferView(ui)
{
    const float SmallWidth = 324;
    const int MostInSmall = 4;

    readonly Shape card = new(Shapes.Card);
    readonly Label nameText = new Label(Texts.Title(28, Colors.DeepSea).InMiddle()).Shrinking();
    readonly Showcase showcase = new(light: 440);
    readonly RewardList singleReward = new(ui, RewardCard.Large);
    readonly Grid containerRewards = new(RewardCard.Small, 116, gap: 20) { Centered = true };

    public void Init(ActivityShopWrapper offer)
    {
        var row = offer.ConfigData;
        var state = offer.IsSoldOut ? RewardVisual.VisualState.Fade : RewardVisual.VisualState.Normal;
        Width = row.rewards.Count > MostInSmall ? 2 * SmallWidth : SmallWidth;
        nameText.Text = row.labels.Exists(Ui.Localization.HasKey) ? $"#{row.activity_name}_{row.visual_group}_{row.id}" : "";
        (singleReward.Active, containerRewards.Active, containerRewards.Width) = (row.rewards.Count == 1, row.rewards.Count > 1, Width - 60);
        if (singleReward.Active) singleReward.Show(row.rewards, state);
        else containerRewards.Show(row.rewards, () => new RewardVisual(Ui, RewardCard.Small), (visual, reward) => visual.Init(reward, state));
        (card.Style, showcase.Alpha) = (row.IsFree && !offer.IsSoldOut ? Shapes.ClaimableCard : Shapes.Card, offer.IsSoldOut ? 0.45f : 1);
        ShowOffer(offer);
        buyButton.SetOnClickAction(() =>
        {
            // The red price is the whole answer to whoever can't pay.
            if (Ui.Player.Count(row.price_id) >= row.GetPrice(1) && Buy(offer)) onBought();
        });
    }

    protected override Node Layout()
    {
        Height = 520;
        showcase.Add(singleReward.Centered(), containerRewards.Centered());
        return new Node
        {
            card.Fill(),
            nameText.FillTop(66, 6, 12),
            showcase.FillTop(300, 74, 12),
            limitText.AtTop(356),
            buyButton.FillBottom(84, 24, 20),
            soldOutElement.AtCenter(0, -190),
        }.Fill();
    }
}
