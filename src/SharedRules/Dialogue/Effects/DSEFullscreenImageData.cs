namespace Velmorin.SharedRules;

/// <summary>Covers the stage with a picture, a clip or both. A record with neither uncovers it.</summary>
public sealed class DSEFullscreenImageData() : DialogueSceneEffectData(DialogueSceneEffectType.FullscreenImage)
{
    public string? SpriteName, VideoName;

    /// <summary>File and directory of a clip on the web, where they aren't the usual ones.</summary>
    public string? WebVideoUrl, CustomWebVideoDirectoryUrl;
    public bool ForceVideoByUrl;
    public bool ShowVideoProgressBar;

    /// <summary>The clip plays once and keeps its last frame.</summary>
    public bool StopAfterPlayed;

    /// <summary>The clip fades in and out in each round.</summary>
    public bool FadeLoopEnds;
    public int BlurIterations = 4;

    /// <summary>Seconds in which the whole layer comes or goes.</summary>
    public float TweenTime = 0.2f;
    public bool DoNotPreload;

    /// <summary>The clip's address in the catalogue or, where the record says so, on the web. Empty without a clip.</summary>
    public string GetVideoAddress(string usualDirectory)
    {
        if (!ForceVideoByUrl) return VideoName ?? "";
        var directory = string.IsNullOrEmpty(CustomWebVideoDirectoryUrl) ? usualDirectory : CustomWebVideoDirectoryUrl;
        if (!string.IsNullOrEmpty(WebVideoUrl)) return directory + WebVideoUrl;
        return string.IsNullOrEmpty(VideoName) ? "" : directory + VideoName + ".webm";
    }
}
