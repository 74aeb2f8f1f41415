namespace Velmorin.Client.Ui;

/// <summary>How long a change takes, and along which curve.</summary>
/// <param name="Delay">Seconds before it begins.</param>
public readonly record struct Motion(float Seconds, Ease Ease, float Delay = 0)
{
    public static readonly Motion Change = new(0.175f, Ease.OutCubic);
    public static readonly Motion Press = new(0.1f, Ease.OutQuad);
    public static readonly Motion WindowIn = new(0.175f, Ease.OutBack);
    public static readonly Motion WindowOut = new(0.125f, Ease.InQuad);
    public static readonly Motion Progress = new(0.35f, Ease.OutCubic);
    public static readonly Motion CountUp = new(0.6f, Ease.OutCubic);
    public static readonly Motion RewardCard = new(0.175f, Ease.OutBack);

    /// <summary>A card of the highest rarity takes its time.</summary>
    public static readonly Motion BestRewardCard = new(0.35f, Ease.OutBack);

    /// <summary>A floating text rises over the whole time and fades at its end.</summary>
    public static readonly Motion FloatingText = new(0.9f, Ease.OutQuad);
    public static readonly Motion FloatingTextFade = new(0.3f, Ease.OutQuad, 0.6f);

    /// <summary>A coin's way to the counter.</summary>
    public static readonly Motion FlyingCoin = new(0.6f, Ease.InQuad);
}
