namespace Velmorin.Client.Features;

/// <summary>The visitor's eyelids. Nothing can be tapped from the moment they begin to close until they are open again.</summary>
public sealed class InteractiveSceneBlinkController() : Eyelids(SKColors.Black)
{
    const string Openness = "_DSEEyeOpenness";
    const double BlinkSeconds = 0.5;

    Tween? blinkTween;

    public bool BlocksClicks => TakesPointer;

    public void Shut()
    {
        blinkTween?.Stop();
        (blinkTween, TakesPointer) = (null, true);
        Material.SetNumber(Openness, 0);
    }

    public async Task SetOpenness(float amount, CancellationToken token)
    {
        if (amount <= 0) TakesPointer = true;
        blinkTween?.Stop();
        var mine = blinkTween = this.Play(Tween.Between(Material.GetNumber(Openness), amount, value => Material.SetNumber(Openness, value), BlinkSeconds));
        await mine.Ended(token);
        if (amount > 0 && blinkTween == mine) TakesPointer = false;
    }
}
