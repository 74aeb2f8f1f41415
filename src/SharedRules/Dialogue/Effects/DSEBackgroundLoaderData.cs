namespace Velmorin.SharedRules;

/// <summary>Sets or clears the picture behind the characters.</summary>
public sealed class DSEBackgroundLoaderData() : DialogueSceneEffectData(DialogueSceneEffectType.SetBackground)
{
    /// <summary>The address; it may hold variables.</summary>
    public string? SpriteName;

    /// <summary>A blurred copy fills what the picture leaves free.</summary>
    public bool AddBlurryFrame;
    public int BlurIterations = 4;
    public DSEBackgroundPositionData Position;
}

/// <param name="Scale">0 counts as 1.</param>
/// <param name="BlurScale">Of the blurred copy; 0 counts as 1.</param>
/// <param name="FitToAspectRatio">The picture keeps its shape instead of being stretched over the screen.</param>
public readonly record struct DSEBackgroundPositionData(float Scale, float BlurScale, float PosX, float PosY, bool FitToAspectRatio);
