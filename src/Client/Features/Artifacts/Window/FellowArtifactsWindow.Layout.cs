namespace Velmorin.Client.Features;

partial class FellowArtifactsWindow
{
    /// <summary>How far each moves when it has the screen to itself.</summary>
    const float InfoToMiddle = 482, ListToMiddle = -453;

    readonly ArtifactInfoContainer artifactContainer = new(ui, badges);
    readonly ArtifactsAllContainer artifactsAllContainer = new(ui);
    readonly ArtifactUpgradeContainer artifactUpgradeContainer = new(ui, badges);
    readonly UIButton closeButton = Buttons.Back();

    protected override Node Layout() => new FullScreen("scene-library", blur: 12, wash: Colors.Wash(0.55f), vignette: true)
    {
        artifactContainer.Fill(),
        artifactsAllContainer.Fill(),
        artifactUpgradeContainer.Fill(),
        closeButton,
    };

    /// <summary>What was there glides to its new place; what comes fades in at it.</summary>
    static void Place(Node part, bool isShown, float x, bool animated)
    {
        var (wasShown, change) = (part.Active, Motion.Change);
        part.Active = isShown;
        if (!isShown) return;
        if (animated && wasShown) part.Play(part.MoveXTo(x, change.Seconds, change.Ease));
        else part.Position = new(x, 0);
        if (animated && !wasShown) part.Play(Tween.Between(0, 1, alpha => part.Alpha = alpha, change.Seconds, change.Ease));
    }
}
