/*
 * Offers a bundle whose main reward is a character's skin, with the skin's large picture in place
 * of the usual showpiece. The base window finds the bundle and its rewards first, then calls
 * ShowOffer, which fills the backdrop, picture, label and title made here.
 */
namespace Velmorin.Client.Features;

/// <summary>A bundle around a look.</summary>
public sealed class BundleSkinWindow(GameUi ui, BundleVisualUtils bundles) : BundleOfferWindow<BundleSkinWindow.ShowData>(ui, bundles, "")
{
    public sealed record ShowData(BundleGroupWrapper BundleGroupWrapper) : IShows<BundleSkinWindow>;

    readonly Backdrop background = new(blur: 5, wash: Colors.Wash(0.35f), vignette: true);
    readonly Picture look = new();
    readonly SkinRewardView skinRewardView = new(ui);
    readonly Sticker profitLabel = new() { Scale = new(1.6f) };

    protected override string Sound => "reward_sr";

    protected override BundleGroupWrapper FindGroup() => Data.BundleGroupWrapper;

    protected override Node Ground() => new Node { background, new TurningRays(900, opacity: 0.7f).AtCenter(ShowpieceAside, 0, 900, 900) }.Fill();

    protected override Node Showpiece() =>
        new Node { look.AtTop(60, 760, 1140), skinRewardView.AtBottom(70, 560, 118), profitLabel.AtBottomRight(30, 212) }.Fill();

    protected override void ShowOffer(BundleGroupWrapper offered)
    {
        // Relies on Rewards and Bundle being set already. First throws if no reward parses as a
        // skin, so the group's first bundle must hold one.
        var (id, labels) = (Rewards.First(reward => SkinReward.Parse(reward.RewardId) is not null).RewardId, Bundle.ConfigData.label);
        var skin = SkinReward.Parse(id)!;
        background.Address = offered.ConfigData.image.Length > 0 ? offered.ConfigData.image : BankPage.BankPicture;
        (look.Address, profitLabel.Active) = (skin.BigPicture, labels.Count > 0);
        if (profitLabel.Active) profitLabel.Text = Ui.KeyOrText(labels[0]);
        skinRewardView.Init(id);
        // Character 12 with skin 3 gives the key "#skin_12_3".
        ShowTitles($"#skin_{skin.CharacterId}_{skin.SkinId}");
    }
}
