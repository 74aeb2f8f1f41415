using Velmorin.Engine.Tweens;

namespace Velmorin.Client.Ui.Theme;

/// <summary>How long a change takes, and along which curve.</summary>
public readonly record struct Motion(float Seconds, Ease Ease)
{
    public static readonly Motion Change = new(0.175f, Ease.OutCubic);
    public static readonly Motion Press = new(0.1f, Ease.OutQuad);
    public static readonly Motion WindowIn = new(0.175f, Ease.OutBack);
    public static readonly Motion WindowOut = new(0.125f, Ease.InQuad);
    public static readonly Motion Progress = new(0.35f, Ease.OutCubic);
    public static readonly Motion CountUp = new(0.6f, Ease.OutCubic);
    public static readonly Motion RewardCard = new(0.175f, Ease.OutBack);
    public static readonly Motion FloatingText = new(0.9f, Ease.OutQuad);
}
