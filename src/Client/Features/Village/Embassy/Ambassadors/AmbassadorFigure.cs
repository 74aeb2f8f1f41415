namespace Velmorin.Client.Features;

/// <summary>An ambassador in person, who breathes between gestures.</summary>
public sealed class AmbassadorFigure : AddressableSkeletonDataLoader
{
    const string Idle = "idle";

    /// <summary>A gesture is not begun anew sooner, however fast it is asked for.</summary>
    const double GestureSeconds = 0.7;

    (string Portrait, bool LooksLeft) shown;
    double restsFrom;

    /// <param name="greeting">The gesture with which somebody new appears.</param>
    public void Show(string portrait, bool looksLeft = false, string? greeting = null)
    {
        if (shown == (portrait, looksLeft)) return;
        shown = (portrait, looksLeft);
        Life.Start(async () =>
        {
            if (!await LoadWithView(portrait + "_SkeletonData", new SpineView(looksLeft, Animation: Idle).ToConfigString())) return;
            if (greeting is not null) Gesture(greeting);
        });
    }

    public void Gesture(string animation)
    {
        if (!Target.HasAnimation(animation) || Game.Clocks.Game < restsFrom) return;
        restsFrom = Game.Clocks.Game + GestureSeconds;
        Target.Play(animation);
        Target.Queue(Idle, loop: true);
    }

    public void Clear()
    {
        (shown, restsFrom) = (default, 0);
        Release();
    }
}
